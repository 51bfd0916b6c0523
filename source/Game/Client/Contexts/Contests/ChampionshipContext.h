#pragma once

#include "Game/Client/Analytics/IAnalyticSystem.h"
#include "Game/Client/Contexts/Contests/IChampionshipInfoIO.h"
#include "Game/Client/Contexts/Contests/IChampionshipsContext.h"
#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Contexts {

class ChampionshipContext final : public ContextBase, public IChampionshipsContext {
    CLASS(ChampionshipContext, ContextBase, IChampionshipsContext)
    PROPERTY(IsChampionshipActive, bool) = false;
    PROPERTY(LeagueId, int) = 0;
    PROPERTY(TopLeagueId, int) = 0;
    PROPERTY(ExpireTime, Core::DateTime);
    PROPERTY(ChampionshipId, int64_t) = 0;
    PROPERTY(ChampionshipFinishedData, Core::Ref<const Contexts::ChampionshipFinishedData>);
    PROPERTY(ChampionshipPlaceChangedData, Core::Ref<const Contexts::ChampionshipPlaceChangedData>);

public:
    int UnlockReputation() const override;
    void MarkChampionshipFinishedDataSeen() override { SetChampionshipFinishedData(nullptr); }
    void MarkChampionshipPlaceChangedDataSeen() override { SetChampionshipPlaceChangedData(nullptr); }
    Core::Rx::Observable<Core::Ref<const GetChampInfoS2C>> GetChampionshipInfo(bool withUsers,
                                                                               bool withDefs) override;

protected:
    void OnInitialize() override;

private:
    void OnFinished(const Common::Protocol::ChampFinishedS2C& message);
    void OnPlaceChanged(const Common::Protocol::ChampPlaceChangedS2C& message);
    void Take(const GetChampInfoS2C& info);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<IChampionshipInfoIO> _infoIO = Core::Service;
    Core::Dep<Analytics::IAnalyticSystem> _analytics = Core::Service;
};

} // namespace Game::Client::Contexts
