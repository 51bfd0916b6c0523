/*
 * Runs the quests screen: it picks a category, orders the cards of each section and marks what has
 * been on show as seen. OnInitialize selects the first category and then follows the model's start
 * category, the quest list and incoming rewards until the view model is disposed of. A change of
 * category goes through SelectCategory, which scrolls back and reports the tab.
 */
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsViewModel.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Quests {

MEMBERS(QuestsSectionViewModel);
MEMBERS(QuestsViewModel);

std::string QuestsSectionViewModel::SectionNameLabel() const {
    return Localize("QUESTS_TYPE_" + Core::ToUpper(Core::NameOf(Model->Section())));
}

// Orders a section as finished quests, VIP pass quests, unfinished quests, future quests. With A
// finished, B running, a VIP card V and a future card F the list is A, V, B, F.
std::vector<Core::Ref<Core::Client::UI::ModelBase>> QuestsSectionViewModel::SortedItems() const {
    std::vector<Core::Ref<QuestItemModel>> quests(Model->Quests.Items().begin(), Model->Quests.Items().end());
    quests.insert(quests.end(), Model->SocialQuests.Items().begin(), Model->SocialQuests.Items().end());
    // The sort is stable, so on a tie ordinary quests stay ahead of social ones, which were
    // appended after them.
    std::ranges::stable_sort(quests, Client::UI::Models::Quests::QuestsComparer(), &QuestItemModel::Quest);
    // The cut is made at the first unfinished quest, so it parts the two groups only as long as
    // QuestsComparer puts finished ones first. If all are finished, it is the end of the list and
    // the VIP cards follow them.
    const auto running =
        std::ranges::find_if(quests, [](const auto& model) { return !model->Quest()->IsDone(); });

    std::vector<Core::Ref<Core::Client::UI::ModelBase>> items(quests.begin(), running);
    items.insert(items.end(), Model->VipPassQuests.Items().begin(), Model->VipPassQuests.Items().end());
    items.insert(items.end(), running, quests.end());
    items.insert(items.end(), Model->FutureQuests.Items().begin(), Model->FutureQuests.Items().end());
    return items;
}

void QuestsViewModel::OnInitialize() {
    // Gives the screen a category even if the model's start category is Undefined, which is
    // ignored below.
    SelectCategory(QuestCategory::NonTasks, true);
    Core::Rx::Follow([this] { return Model->StartCategory(); },
                     [this](QuestCategory category) {
                         if (category != QuestCategory::Undefined) SelectCategory(category, true);
                     })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow([this] { return _quests->Quests(); }, [this](const auto&) { ScrolledBack.Invoke(); })
        .AddTo(CompositeDisposable());
    _quests->RewardsReceived()
        .Subscribe([this](const auto& rewards) {
            if (const auto window = Open<Rewards::RewardSeriesViewModel>()) window->SetRewards(rewards);
        })
        .AddTo(CompositeDisposable());
    Run(LookAtTabs());
}

// Has no end of its own. The wait comes before the marking, and the shown sections are asked for
// anew each round, so a change of tab is picked up.
Core::Coroutines::Coroutine QuestsViewModel::LookAtTabs() {
    constexpr float Glance = 0.5f; // one that is left at once wasn't looked at
    for (;;) {
        co_yield Glance;
        for (const auto& section : ShownSections()) section->MarkAsSeen();
    }
}

void QuestsViewModel::OnFocusedChanged(bool isFocused) {
    if (!isFocused) return;
    _topControls->SetState(Client::UI::TopControlsState::TrophyRoadState);
    ScrolledBack.Invoke();
}

void QuestsViewModel::SelectCategory(QuestCategory category, bool isAutoOpen) {
    // When SetCategory returns false, nothing is scrolled and no event is sent.
    if (!SetCategory(category)) return;
    ScrolledBack.Invoke();
    Publish(
        Analytics::GameViewEventQuestsScreenAppear{.Tab = Core::NameOf(category), .IsAutoOpen = isAutoOpen});
}

std::string QuestsViewModel::ScreenState() const {
    const auto sections = ShownSections();
    // True for no sections at all too, so an empty list also shows the all-complete state.
    const bool isEmpty =
        std::ranges::all_of(sections, [](const auto& section) { return section->IsEmpty(); });
    return isEmpty ? "AllComplete-State" : "Scroll-State";
}

std::string QuestsViewModel::AllCompletedText() const {
    switch (Category()) {
    case QuestCategory::Tasks: return Localize("QUESTS_ALL_TASKS_COMPLETED");
    case QuestCategory::Events: return Localize("QUESTS_ALL_EVENTS_COMPLETED");
    default: return Localize("QUESTS_ALL_QUESTS_COMPLETED");
    }
}

} // namespace Game::Client::Engine::UI::ViewModels::Quests
