#pragma once

#include "Game/Client/Engine/Tween/TweenManager.h"
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsItemViewModelBase.h"

namespace Game::Client::Engine::UI::ViewModels::Quests {

using Client::UI::Models::Quests::MatchResultQuestItemModel;

/// A quest with what the match has brought it. Without its animation it stands there as it ends.
class MatchResultQuestItemViewModel final : public QuestsItemViewModelBase<MatchResultQuestItemModel> {
    CLASS(MatchResultQuestItemViewModel, QuestsItemViewModelBase<MatchResultQuestItemModel>)
    COMPUTED(Progress, std::string) { return fmt::format("+{}", Quest().Delta()); }
    COMPUTED(AnimatedFillAmount, float) {
        return ProgressBarFillAmount() * static_cast<float>(ProgressBarAnimationFill()) / 100;
    }
    PROPERTY(ProgressBarLabel, std::string);
    PROPERTY(ProgressBarAnimationFill, int) = 100; // per cent of the bar's final fill
    PROPERTY(Alpha, float) = 1;
    PROPERTY(CheckmarkAlpha, float) = 1;

public:
    /// The row goes to its begin at once.
    Core::Ref<Tween::Tween> BuildAnimation(const Tween::TweenManager& tweens);

protected:
    void OnInitialize() override { ShowCount(Quest().Counter()); }
    /// There is room for an amount, but not for a thing.
    Core::Ref<Client::Stuff::StuffData> ShownReward() const override;

private:
    void ShowCount(int count);
};

} // namespace Game::Client::Engine::UI::ViewModels::Quests
