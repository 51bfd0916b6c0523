/*
 * Decides what the quest cards say and what a tap on them does. A tap goes through a chain of
 * tests on the quest's state, and ends in an info message, in the model finishing the quest, or in
 * PlayIt, which has the model select the related character or mode and leaves the screen. The
 * social card also opens a feedback link, and the VIP card opens the VIP pass screen.
 */
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestItemViewModels.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Vip/VipPassViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Quests {

MEMBERS(QuestsItemViewModel);
MEMBERS(SocialQuestItemViewModel);
MEMBERS(FutureQuestItemViewModel);
MEMBERS(VipQuestItemViewModel);

using Client::App::FeedbackLincCode;
using Client::Quests::UserQuestState;
using Client::UI::Models::Quests::SmartSelection;
using Common::Entities::Quest::SpecialQuestType;
using Core::Client::Engine::UI::Extensions::InfoMessage;
using Core::Client::UI::IUIManager;

namespace {

/// Chooses what the quest is about, and leads to the hub, or says why it can't.
void PlayIt(QuestItemModel& model, IUIManager& screens) {
    const auto quest = model.Quest(); // the model goes with the screen
    // The call both makes the choice and reports on it, so it must run once per tap. On Unrelated
    // and Locked the player stays on the screen with a message.
    switch (model.SelectRelatedEntity()) {
    case SmartSelection::Unrelated: InfoMessage(screens, "QUESTS_UNRELATED_ON_CLICK"); return;
    case SmartSelection::Locked: InfoMessage(screens, "QUESTS_LOCKED_DUE_RELATED_ENTITY"); return;
    case SmartSelection::Selected: break;
    }
    // The screen is closed before the message is shown, and the analytics event reads the quest
    // through the reference taken above.
    screens.CloseLastView();
    Core::Client::GameEventSystem::Publish(Analytics::GameViewEventQuestSmartSelection{
        .QuestId = quest->Id(), .QuestProgression = quest->Progress()});
    InfoMessage(screens, "QUEST_ON_SMART_SELECTION");
}

} // namespace

std::string QuestsItemViewModel::ProgressBarAmountLabel() const {
    // A lock outweighs the state: a locked quest shows its count even if it is already completed.
    if (Quest().State() == UserQuestState::Running || Quest().IsLocked())
        return Quest().CountText(Quest().Counter());
    return Localize(Quest().IsClaimed() ? "QUESTS_CLAIM_REWARD" : "QUESTS_REWARD_WAS_CLAIMED");
}

std::string QuestsItemViewModel::SpecialQuestLabel() const {
    // VIP is asked first, so a quest that is both VIP and paid carries the VIP label.
    if (Quest().IsVip()) return Localize("QUESTS_SPECIAL_VIPPASS");
    return Quest().IsPaid() ? Localize("QUESTS_SPECIAL_MURBLEPASS") : "";
}

// The order of the tests matters. An ad quest leaves by its own handler before any other test, and
// the lock comes before the completed state, so a tap on a locked quest explains the lock instead
// of finishing it.
void QuestsItemViewModel::QuestItemClickHandler() {
    if (Quest().IsAd())
        AdQuestItemClickHandler();
    else if (Quest().IsLocked())
        InfoMessage(*_screens, Quest().IsVip() ? "QUESTS_LOCKED_DUE_TO_NO_VIP"
                                               : "ON_LOCKED_QUESTS_SMART_SELECTION_TOOLTIP");
    else if (Quest().State() == UserQuestState::Completed)
        Model->FinishQuest();
    else if (IsLockedDueRelation())
        InfoMessage(*_screens, "QUESTS_LOCKED_DUE_RELATED_ENTITY");
    else
        PlayIt(*Model, *_screens);
}

// Completed and running quests have a label; in other states it is empty.
std::string SocialQuestItemViewModel::ButtonLabel() const {
    if (Quest().State() == UserQuestState::Completed) return Localize("QUESTS_CLAIM_REWARD");
    if (Quest().State() != UserQuestState::Running) return "";
    return Localize(Quest().SpecialType() == SpecialQuestType::DuredarUdi10956
                        ? "QUEST_SOCIAL_JOIN_BUTTON"
                        : "QUEST_SOCIAL_SUBSCRIBE_BUTTON");
}

void SocialQuestItemViewModel::QuestItemClickHandler() {
    if (Quest().IsLocked()) {
        InfoMessage(*_screens, "ON_LOCKED_QUESTS_SMART_SELECTION_TOOLTIP");
        return;
    }
    if (Quest().State() == UserQuestState::Completed) return Model->FinishQuest();
    if (Quest().State() == UserQuestState::Running) {
        Model->CompleteSpecialQuest();
        // The link is chosen by the same special type as the wording in ButtonLabel, so a new type
        // has to be added in both places.
        _links->ShareFeedback(Quest().SpecialType() == SpecialQuestType::DuredarUdi10956
                                  ? FeedbackLincCode::Discord
                                  : FeedbackLincCode::Youtube);
    }
    PlayIt(*Model, *_screens);
}

void VipQuestItemViewModel::ClickHandler() {
    Open<Vip::VipPassViewModel>();
}

} // namespace Game::Client::Engine::UI::ViewModels::Quests
