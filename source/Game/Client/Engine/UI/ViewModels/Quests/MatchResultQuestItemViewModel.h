#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/Tween/TweenManager.h"
#include "Game/Client/UI/Models/Quests/QuestItemModels.h"

namespace Game::Client::Engine::UI::ViewModels::Quests {

using Client::UI::Models::Quests::MatchResultQuestItemModel;

/// A quest with what the match has brought it. Without its animation it stands there as it ends.
class MatchResultQuestItemViewModel final : public Core::Client::UI::ViewModelBase<MatchResultQuestItemModel> {
    CLASS(MatchResultQuestItemViewModel, Core::Client::UI::ViewModelBase<MatchResultQuestItemModel>)
    COMPUTED(QuestLabel, std::string);
    COMPUTED(SpriteQuestIcon, std::string);
    COMPUTED(Reward, Core::Ref<Client::Stuff::StuffData>);
    COMPUTED(Progress, std::string) { return fmt::format("+{}", Quest().Delta()); }
    COMPUTED(IsLocked, bool) { return Quest().IsLocked(); }
    COMPUTED(IsEvent, bool) { return Quest().Section() == Client::Quests::ClientQuestSection::Event; }
    COMPUTED(IsDone, bool);
    COMPUTED(ProgressBarFillAmount, float);
    PROPERTY(ProgressBarLabel, std::string);
    PROPERTY(ProgressBarAnimationFill, int) = 100; // per cent of the bar's final fill
    PROPERTY(Alpha, float) = 1;
    PROPERTY(CheckmarkAlpha, float) = 1;

public:
    /// The row goes to its begin at once.
    Core::Ref<Tween::Tween> BuildAnimation(const Tween::TweenManager& tweens);

protected:
    void OnInitialize() override { ShowCount(Quest().Counter()); }

private:
    const Client::Quests::QuestRx& Quest() const { return *Model->Quest(); }
    void ShowCount(int count);
};

} // namespace Game::Client::Engine::UI::ViewModels::Quests
