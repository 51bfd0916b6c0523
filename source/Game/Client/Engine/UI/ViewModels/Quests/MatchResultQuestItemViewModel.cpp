#include "Game/Client/Engine/UI/ViewModels/Quests/MatchResultQuestItemViewModel.h"

#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsResourceHelper.h"

namespace Game::Client::Engine::UI::ViewModels::Quests {

MEMBERS(MatchResultQuestItemViewModel);

using namespace GameViewEvents;
using Client::Quests::ClientQuestSection;
using Client::Quests::UserQuestState;
using Client::Stuff::ClientStuffType;

std::string MatchResultQuestItemViewModel::QuestLabel() const {
    return QuestsResourceHelper::GetDescription(Quest(), *_services->Resolve<Core::Client::ILocalizer>());
}

std::string MatchResultQuestItemViewModel::SpriteQuestIcon() const {
    return QuestsResourceHelper::SelectQuestIcon(Quest().ClientIconId());
}

/// There is room for an amount, but not for a thing.
Core::Ref<Client::Stuff::StuffData> MatchResultQuestItemViewModel::Reward() const {
    const auto reward = Model->Reward();
    const bool isAmount = reward && reward->Type >= ClientStuffType::Resources_Vudovaz &&
                          reward->Type <= ClientStuffType::Resources_DiverOdodadu;
    return isAmount ? reward : nullptr;
}

bool MatchResultQuestItemViewModel::IsDone() const {
    return Quest().State() == UserQuestState::Completed || Quest().State() == UserQuestState::Finished;
}

float MatchResultQuestItemViewModel::ProgressBarFillAmount() const {
    if (Quest().Amount() <= 0) return 0;
    const auto share = static_cast<float>(Quest().Counter()) / static_cast<float>(Quest().Amount());
    return std::min(share, 1.0f) * static_cast<float>(ProgressBarAnimationFill()) / 100;
}

void MatchResultQuestItemViewModel::ShowCount(int count) {
    const int amount = Quest().Amount();
    if (count >= amount && !IsLocked())
        SetProgressBarLabel(Localize(Quest().Section() == ClientQuestSection::Task
                                         ? "QUESTS_COMPLETED"
                                         : "QUESTS_REWARD_WAS_CLAIMED"));
    else
        SetProgressBarLabel(fmt::format("{}/{}", std::clamp(count, 0, std::max(amount, 0)), amount));
}

Core::Ref<Tween::Tween> MatchResultQuestItemViewModel::BuildAnimation(const Tween::TweenManager& tweens) {
    constexpr float StepTime = 0.1f;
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
    if (IsDone()) {
        SetCheckmarkAlpha(0);
        chain.TweenAction([] { Publish<GameviewEventCheckmark>(); })
            .Value(0.0f, 1.0f, StepTime, [this](float alpha) { SetCheckmarkAlpha(alpha); });
    }
    return chain.Sequence();
}

} // namespace Game::Client::Engine::UI::ViewModels::Quests
