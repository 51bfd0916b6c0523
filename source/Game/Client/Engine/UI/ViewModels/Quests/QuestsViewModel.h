#pragma once

#include "Game/Client/Engine/UI/ViewModels/Quests/QuestItemViewModels.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Quests/QuestsModel.h"

namespace Game::Client::Engine::UI::ViewModels::Quests {

using Client::UI::Models::Quests::QuestCategory;
using Client::UI::Models::Quests::QuestsModel;
using Client::UI::Models::Quests::QuestsSectionModel;
using Core::Client::UI::ViewModelCollection;

/// Quests that are renewed together, with when that is.
class QuestsSectionViewModel final : public ViewModelBase<QuestsSectionModel> {
    CLASS(QuestsSectionViewModel, ViewModelBase<QuestsSectionModel>)
public:
    /// Done quests, the card of the VIP pass, those to do, and those to come.
    std::vector<Core::Ref<Core::Client::UI::ModelBase>> SortedItems() const;

    COMPUTED(SectionNameLabel, std::string);
    COMPUTED(IsTimerStarted, bool) { return Model->ExpireTime().has_value(); }
    COMPUTED(ExpireTime, Core::DateTime) { return Model->ExpireTime().value_or(Core::DateTime()); }
    PROPERTY(Items, ViewModelCollection<Core::Client::UI::ViewModel, &Self_::SortedItems>);
};

/// All that the player could try next, in three tabs.
class QuestsViewModel final : public ViewModelBase<QuestsModel> {
    CLASS(QuestsViewModel, ViewModelBase<QuestsModel>,
          Core::Client::UI::Screen<"prefabs_screens_questsscreen">)
    PROPERTY(Category, QuestCategory) = QuestCategory::Undefined;

public:
    std::vector<Core::Ref<QuestsSectionModel>> ShownSections() const { return Model->SectionsOf(Category()); }

    PROPERTY(Sections, ViewModelCollection<QuestsSectionViewModel, &Self_::ShownSections>);
    COMPUTED(HasNewQuests, bool) { return Model->HasNewQuests(); }
    COMPUTED(HasNewTasks, bool) { return Model->HasNewTasks(); }
    COMPUTED(HasNewEvents, bool) { return Model->HasNewEvents(); }
    COMPUTED(ScreenState, std::string);
    COMPUTED(AllCompletedText, std::string);
    EVENT(ScrolledBack); // to the begin of the list
    METHOD(SetQuestsSectionClickHandler) { SelectCategory(QuestCategory::NonTasks, false); }
    METHOD(SetTasksSectionClickHandler) { SelectCategory(QuestCategory::Tasks, false); }
    METHOD(SetEventsSectionClickHandler) { SelectCategory(QuestCategory::Events, false); }

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override;

private:
    void SelectCategory(QuestCategory category, bool isAutoOpen);
    /// A tab that he has had before him is no news, however long its list is.
    Core::Coroutines::Coroutine LookAtTabs();

    Core::Dep<Contexts::IQuestsContext> _quests = Core::Service;
    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Quests
