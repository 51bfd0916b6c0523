#pragma once

#include "Core/Client/ILocalizer.h"
#include "Game/Client/Engine/Tween/TweenManager.h"
#include "Game/Client/Fight/UI/MatchResults/MatchResultPlayerInfoModelRevised.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

using namespace Client::Fight::UI::MatchResults;

/// The user's place or his team's result, the trophies that it has brought, and how far they take his
/// character.
class RankPanel : public Core::Rx::ReactiveObject {
    CLASS(RankPanel, Core::Rx::ReactiveObject)
    PROPERTY(PlaceLabel, std::string);
    PROPERTY(RankPointsReceivedLabel, std::string);
    PROPERTY(IsRankPointsReceivedVisible, bool) = false;
    PROPERTY(DifficultyLevel, std::string); // before the match
    PROPERTY(LeagueInPercents, int) = 0;    // of that before the match; beyond them lie other leagues
    COMPUTED(CharLeagueLabel, std::string) { return std::to_string(Shown().League); }
    COMPUTED(CharDifficultyProgressBarLabel, std::string);
    COMPUTED(ProgressBarCharDifficultyFillValue, float);
    PROPERTY(AnchoredPosition, Kit::Vector2);
    PROPERTY(PanelAlpha, float) = 0;
    PROPERTY(GainsScale, Kit::Vector3);
    PROPERTY(GainsColor, Kit::Color) = {1, 1, 1, 0};

public:
    RankPanel(const MatchResultPlayerInfoModelRevised& model, Core::Ref<Core::Client::ILocalizer> localizer);

    Core::Ref<Tween::Tween> BuildTween(const Tween::TweenManager& tweens);

private:
    Core::Ref<Tween::Tween> BuildCountingTween(const Tween::TweenManager& tweens);
    struct Progress {
        int League, Percents;
    };
    Progress Shown() const;

    const MatchResultPlayerInfoModelRevised& _model;
    Core::Ref<Core::Client::ILocalizer> _localizer;
};

} // namespace Game::Client::Engine::Fight::UI::MatchResults
