#pragma once

#include "Core/Client/ILocalizer.h"
#include "Game/Client/Engine/Tween/TweenManager.h"
#include "Game/Client/Fight/UI/MatchResults/MatchResultPlayerInfoModelRevised.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

using namespace Client::Fight::UI::MatchResults;

/// The user's place, the trophies that it has brought, and how far they take his character.
class RankPanel : public Core::Rx::ReactiveObject {
    CLASS(RankPanel, Core::Rx::ReactiveObject)
    PROPERTY(PlaceLabel, std::string);
    PROPERTY(RankPointsReceivedLabel, std::string);
    PROPERTY(IsRankPointsReceivedVisible, bool) = false;
    PROPERTY(DifficultyLevel, std::string); // before the match
    PROPERTY(CharLeagueLabel, std::string);
    PROPERTY(CharDifficultyProgressBarLabel, std::string);
    PROPERTY(ProgressBarCharDifficultyFillValue, float) = 0;
    PROPERTY(AnchoredPosition, Kit::Vector2);
    PROPERTY(PanelAlpha, float) = 0;
    PROPERTY(GainsScale, Kit::Vector3);

public:
    RankPanel(const MatchResultPlayerInfoModelRevised& model, Core::Ref<Core::Client::ILocalizer> localizer);

    Core::Ref<Tween::Tween> BuildTween(const Tween::TweenManager& tweens);

private:
    Core::Ref<Tween::Tween> BuildCountingTween(const Tween::TweenManager& tweens);
    /// Per cent of the league before the match; beyond them lie other leagues.
    void ShowProgress(int percents);

    const MatchResultPlayerInfoModelRevised& _model;
    Core::Ref<Core::Client::ILocalizer> _localizer;
};

} // namespace Game::Client::Engine::Fight::UI::MatchResults
