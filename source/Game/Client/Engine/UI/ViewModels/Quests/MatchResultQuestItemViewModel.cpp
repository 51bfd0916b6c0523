/*
 * Shows a quest's progress after a match, either at once in its final state or as an animation
 * from the count before the match to the count after it. ShowCount writes the label for both ways.
 */
#include "Game/Client/Engine/UI/ViewModels/Quests/MatchResultQuestItemViewModel.h"

#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"

namespace Game::Client::Engine::UI::ViewModels::Quests {

MEMBERS(MatchResultQuestItemViewModel);

using namespace GameViewEvents;
using Client::Quests::ClientQuestSection;
using Client::Stuff::ClientStuffType;

Core::Ref<Client::Stuff::StuffData> MatchResultQuestItemViewModel::ShownReward() const {
    const auto reward = Model->Reward();
    // A range test on the enum, so it relies on the amounts standing together between these two
    // members; a type added between them would count as an amount too.
    const bool isAmount = reward && reward->Type >= ClientStuffType::Resources_Vudovaz &&
                          reward->Type <= ClientStuffType::Resources_DiverOdodadu;
    return isAmount ? reward : nullptr;
}

void MatchResultQuestItemViewModel::ShowCount(int count) {
    // A locked quest keeps its count even when full. Unlocked, 5 of 5 gives a finished text, 4 of
    // 5 the count.
    if (count >= Quest().Amount() && !Quest().IsLocked())
        SetProgressBarLabel(Localize(Quest().Section() == ClientQuestSection::Task
                                         ? "QUESTS_COMPLETED"
                                         : "QUESTS_REWARD_WAS_CLAIMED"));
    else
        SetProgressBarLabel(Quest().CountText(count));
}

Core::Ref<Tween::Tween> MatchResultQuestItemViewModel::BuildAnimation(const Tween::TweenManager& tweens) {
    constexpr float StepTime = 0.1f;
    // With a counter of 5 and a delta of 2 the label runs from 3 to 5.
    const int after = Quest().Counter(), before = after - Quest().Delta();
    SetAlpha(0);
    SetProgressBarAnimationFill(0);
    ShowCount(before);
    auto chain = tweens.BuildTweenChain();
    chain.Value(0.0f, 1.0f, StepTime, [this](float alpha) { SetAlpha(alpha); })
        .TweenAction([isDone = IsDone()] {
            if (isDone)
                Publish<GameViewEventCompletedQuestProgress>();
            else
                Publish<GameViewEventQuestProgress>();
        })
        .Value(0, 100, StepTime, [this](int percents) { SetProgressBarAnimationFill(percents); })
        .Value(before, after, StepTime, [this](int count) { ShowCount(count); });
    // An unfinished quest gets no checkmark step, and CheckmarkAlpha is left as it was.
    if (IsDone()) {
        SetCheckmarkAlpha(0);
        chain.TweenAction([] { Publish<GameviewEventCheckmark>(); })
            .Value(0.0f, 1.0f, StepTime, [this](float alpha) { SetCheckmarkAlpha(alpha); });
    }
    return chain.Sequence();
}

} // namespace Game::Client::Engine::UI::ViewModels::Quests
