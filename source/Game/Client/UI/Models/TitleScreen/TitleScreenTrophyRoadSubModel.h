#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Rewards/TrophyRoadContext.h"
#include "Game/Client/Stuff/StuffExtractorService.h"

namespace Game::Client::UI::Models::TitleScreen {

using Core::Client::UI::ModelBase;

/// Where the player is on the trophy road.
class TitleScreenTrophyRoadSubModel : public ModelBase {
    CLASS(TitleScreenTrophyRoadSubModel, ModelBase)
public:
    struct Road {
        int Current = 0;    // reputation
        int RequireMin = 0; // where the bar begins
        int RequireMax = 0; // and ends
        Core::Ref<Stuff::StuffData> Reward;
        std::optional<Contexts::TrophyRoadRewardData> NextReward;
        bool HaveNewAvailableGoals = false; // a reward waits
        bool IsEnded = false;
        friend bool operator==(const Road&, const Road&) = default;
    };
    PROPERTY(Place, Road);
    COMPUTED(TrophyRoadNotificationCount, int) { return _trophyRoad->AvailableGoalsCount(); }

protected:
    void OnInitialize() override;

private:
    /// What it was before, when there is no road.
    Road Find() const;

    Core::Dep<Contexts::ITrophyRoadContext> _trophyRoad = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
