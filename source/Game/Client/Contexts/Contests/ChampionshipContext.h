/*
 * Declares the championship feature of a room and the store that carries its unseen news to the
 * next visit. Initialize and Dispose of ContextBase drive it: OnInitialize takes the news from the
 * store and OnDispose puts back what is still there. In between, server messages and replies
 * change the properties.
 */
#pragma once

#include "Game/Client/Analytics/IAnalyticSystem.h"
#include "Game/Client/Contexts/Contests/IChampionshipInfoIO.h"
#include "Game/Client/Contexts/Contests/IChampionshipsContext.h"
#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Contexts {

/// What the player hasn't seen when he leaves the hub. His next visit has it: the server tells it once.
struct ChampionshipNews {
    Core::Ref<const ChampionshipFinishedData> Finished;
    Core::Ref<const ChampionshipPlaceChangedData> PlaceChanged;
};

class ChampionshipContext final : public ContextBase, public IChampionshipsContext {
    CLASS(ChampionshipContext, ContextBase, IChampionshipsContext)
    PROPERTY(IsChampionshipActive, bool) = false;
    // 0 is also the index of the first league, so it doesn't show whether the server has answered;
    // ChampionshipId does.
    PROPERTY(LeagueId, int) = 0;
    PROPERTY(TopLeagueId, int) = 0;
    PROPERTY(ExpireTime, Core::DateTime);
    PROPERTY(ChampionshipId, int64_t) = 0;
    PROPERTY(ChampionshipFinishedData, Core::Ref<const Contexts::ChampionshipFinishedData>);
    PROPERTY(ChampionshipPlaceChangedData, Core::Ref<const Contexts::ChampionshipPlaceChangedData>);

public:
    int UnlockReputation() const override;
    // Clearing the property is also what keeps the news from the next visit, as OnDispose saves
    // the property's value.
    void MarkChampionshipFinishedDataSeen() override { SetChampionshipFinishedData(nullptr); }
    void MarkChampionshipPlaceChangedDataSeen() override { SetChampionshipPlaceChangedData(nullptr); }
    Core::Rx::Observable<Core::Ref<const GetChampInfoS2C>> GetChampionshipInfo(bool withUsers,
                                                                               bool withDefs) override;

protected:
    void OnInitialize() override;
    // Overwrites both fields, so news marked as seen is saved as null and doesn't return.
    void OnDispose() override { *_unseen = {ChampionshipFinishedData_, ChampionshipPlaceChangedData_}; }

private:
    void OnFinished(const Common::Protocol::ChampFinishedS2C& message);
    void OnPlaceChanged(const Common::Protocol::ChampPlaceChangedS2C& message);
    void Take(const GetChampInfoS2C& info);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<IChampionshipInfoIO> _infoIO = Core::Service;
    Core::Dep<Analytics::IAnalyticSystem> _analytics = Core::Service;
    // Has to be the same object for successive contexts; with one for each, the unseen news would
    // be lost.
    Core::Dep<ChampionshipNews> _unseen = Core::Service;
};

} // namespace Game::Client::Contexts
