#pragma once

#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Quests/QuestsModel.h"

namespace Game::Client::Engine::UI::ViewModels::Quests {

using Client::UI::Models::Quests::MatchResultQuestItemModel;
using Client::UI::Models::Quests::QuestCategory;
using Client::UI::Models::Quests::QuestSectionModel;
using Client::UI::Models::Quests::QuestsModel;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;

/// A quest on its card.
class QuestItemViewModel final : public ViewModelBase<MatchResultQuestItemModel> {
    CLASS(QuestItemViewModel, ViewModelBase<MatchResultQuestItemModel>)
    COMPUTED(QuestLabel, std::string);
    COMPUTED(SpriteQuestIcon, std::string);
    COMPUTED(FooterGroupState, std::string); // the colour of its plate
    COMPUTED(ProgressBarAmountLabel, std::string);
    COMPUTED(ProgressBarFillAmount, float);
    COMPUTED(Reward, Core::Ref<Client::Stuff::StuffData>) { return Model->Reward(); }
    COMPUTED(IsSpecialQuestLocked, bool) { return Quest().IsLocked(); }
    COMPUTED(SpecialQuestLabel, std::string) { return Localize(Quest().IsVip() ? "VIP_PASS_NAME" : "MURBLEPASS_NAME"); }
    METHOD(ClickHandler);

private:
    const Client::Quests::QuestRx& Quest() const { return *Model->Quest(); }
    bool IsDone() const;

    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
    Core::Dep<Contexts::IQuestsContext> _quests = Core::Service;
};

class QuestSectionViewModel final : public ViewModelBase<QuestSectionModel> {
    CLASS(QuestSectionViewModel, ViewModelBase<QuestSectionModel>)
    COMPUTED(SectionNameLabel, std::string);
    COMPUTED(ExpireTime, Core::DateTime) { return Model->ExpireTime().value_or(Core::DateTime()); }
    COMPUTED(IsTimerStarted, bool) { return Model->ExpireTime().has_value(); }
    PROPERTY(Quests, ViewModelCollection<QuestItemViewModel, &QuestSectionModel::Quests>);
};

/// All that the player could try next.
class QuestsViewModel final : public ViewModelBase<QuestsModel>, public App::IBackButton {
    CLASS(QuestsViewModel, ViewModelBase<QuestsModel>, Core::Client::UI::Screen<"prefabs_screens_questsscreen">)
    PROPERTY(Sections, ViewModelCollection<QuestSectionViewModel, &QuestsModel::Sections>);
    COMPUTED(Category, QuestCategory) { return Model->Category(); }
    COMPUTED(IsEmpty, bool) { return Model->Sections.Items().empty(); }
    METHOD(ChangeCategory, QuestCategory category) { Model->SetCategory(category); }
    METHOD(CloseClickHandler) override { Model->SafeDispose(); }

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override {
        if (isFocused) _topControls->SetState(Client::UI::TopControlsState::None);
    }

private:
    Core::Dep<Contexts::IQuestsContext> _quests = Core::Service;
    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Quests
