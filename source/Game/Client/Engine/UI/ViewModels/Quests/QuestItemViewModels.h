#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/App/IShareFeedbackManager.h"
#include "Game/Client/Engine/UI/ViewModels/AdButton/AdButtonViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsItemViewModelBase.h"

namespace Game::Client::Engine::UI::ViewModels::Quests {

using Client::UI::Models::Quests::FutureQuestItemModel;
using Client::UI::Models::Quests::QuestItemModel;
using Client::UI::Models::Quests::SocialQuestItemModel;
using Client::UI::Models::Quests::VipQuestItemModel;
using Core::Client::UI::SubViewModel;

/// A quest on its card. A tap takes its reward, says why it can't be done, or chooses what it is about.
class QuestsItemViewModel final : public QuestsItemViewModelBase<QuestItemModel> {
    CLASS(QuestsItemViewModel, QuestsItemViewModelBase<QuestItemModel>)
    COMPUTED(ProgressBarAmountLabel, std::string);
    COMPUTED(SpecialQuestLabel, std::string); // the pass that it needs
    /// The quest for a video has its button as long as it runs.
    COMPUTED(QuestStates, std::string) {
        return Quest().IsAd() && !Quest().IsDone() ? "AdQuest-State" : "Quest-State";
    }
    COMPUTED(IsNew, bool) { return Model->IsNew(); }
    COMPUTED(IsLockedDueRelation, bool) {
        return !Quest().IsLocked() && Model->UnlockTime() != Core::DateTime();
    }
    COMPUTED(UnlockTime, Core::DateTime) { return Model->UnlockTime(); }
    PROPERTY(AdButton, SubViewModel<AdButton::AdButtonViewModel, &QuestItemModel::AdButton>);
    METHOD(QuestItemClickHandler);
    METHOD(AdQuestItemClickHandler) {
        if (Quest().State() == Client::Quests::UserQuestState::Completed) Model->FinishQuest();
    }

private:
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
};

/// A quest that leads to a channel of ours.
class SocialQuestItemViewModel final : public QuestsItemViewModelBase<SocialQuestItemModel> {
    CLASS(SocialQuestItemViewModel, QuestsItemViewModelBase<SocialQuestItemModel>)
    COMPUTED(ButtonLabel, std::string);
    COMPUTED(IsNew, bool) { return Model->IsNew(); }
    METHOD(QuestItemClickHandler);

private:
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
    Core::Dep<Client::App::IShareFeedbackManager> _links = Core::Service;
};

class FutureQuestItemViewModel final : public ViewModelBase<FutureQuestItemModel> {
    CLASS(FutureQuestItemViewModel, ViewModelBase<FutureQuestItemModel>)
    COMPUTED(State, std::string) { return Model->IsRerollAvailable() ? "RerollState" : "CommonState"; }
    PROPERTY(AdButton, SubViewModel<AdButton::AdButtonViewModel, &FutureQuestItemModel::AdButton>);
};

class VipQuestItemViewModel final : public ViewModelBase<VipQuestItemModel> {
    CLASS(VipQuestItemViewModel, ViewModelBase<VipQuestItemModel>)
    METHOD(ClickHandler);
};

} // namespace Game::Client::Engine::UI::ViewModels::Quests
