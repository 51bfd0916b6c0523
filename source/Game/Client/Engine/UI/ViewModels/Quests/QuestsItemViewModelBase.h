/*
 * Common base of the view models that show a quest, templated on the model so that each keeps its
 * own model type. Its computed members read the quest through Quest() and leave wording, icon and
 * colour to QuestsResourceHelper. Derived classes add their own labels and handlers, and may
 * override ShownReward to narrow which reward is seen.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsResourceHelper.h"
#include "Game/Client/UI/Models/Quests/QuestItemModels.h"

namespace Game::Client::Engine::UI::ViewModels::Quests {

using Client::Quests::QuestRx;
using Core::Client::UI::ViewModelBase;

/// What all say who show a quest.
template <class TModel> class QuestsItemViewModelBase : public ViewModelBase<TModel> {
    CLASS(QuestsItemViewModelBase, ViewModelBase<TModel>)
    COMPUTED(QuestId, int) { return Quest().Id(); }
    // The developer settings are optional; without them the id stays hidden.
    COMPUTED(ShowQuestId, bool) { return _developers && _developers->MetaSettings.ShowQuestsId(); }
    COMPUTED(QuestLabel, std::string) { return QuestsResourceHelper::GetDescription(Quest(), *_localizer); }
    COMPUTED(SpriteQuestIcon, std::string) {
        return QuestsResourceHelper::SelectQuestIcon(Quest().ClientIconId());
    }
    // The colour name becomes a state name: "Purple" gives "Purple-State". The view's states must
    // be named to match.
    COMPUTED(FooterGroupState, std::string) {
        return QuestsResourceHelper::GetBackgroundColorName(Quest()) + "-State";
    }
    COMPUTED(ProgressBarFillAmount, float) { return Quest().Progress(); }
    // Goes through the virtual ShownReward, so an override changes what the view gets without a
    // second property.
    COMPUTED(Reward, Core::Ref<Client::Stuff::StuffData>) { return ShownReward(); }
    COMPUTED(IsSpecialQuestLocked, bool) { return Quest().IsLocked(); }
    /// Only then is it paid.
    COMPUTED(IsDone, bool) { return Quest().IsDone() && !Quest().IsLocked(); }
    COMPUTED(IsVip, bool) { return Quest().IsVip(); }

    COMPUTED(IsEvent, bool) { return Quest().Section() == Client::Quests::ClientQuestSection::Event; }
    COMPUTED(EventQuestLabel, std::string) {
        return QuestsResourceHelper::GetDescription(Quest(), *_localizer, true);
    }
    COMPUTED(EventHeader, std::string) { return QuestsResourceHelper::GetEventHeader(Quest(), *_localizer); }
    COMPUTED(IsEventTimerActive, bool) { return Quest().ExpiresAt().has_value(); }
    // Without an expiry this is a default DateTime, which is no real end; IsEventTimerActive tells
    // the two cases apart.
    COMPUTED(EventExpireTime, Core::DateTime) { return Quest().ExpiresAt().value_or(Core::DateTime()); }

protected:
    virtual Core::Ref<Client::Stuff::StuffData> ShownReward() const { return this->Model->Reward(); }
    // Dereferences without a test, so the model must hold a quest whenever a member is read. The
    // "this->" is needed because Model belongs to a base that depends on TModel.
    const QuestRx& Quest() const { return *this->Model->Quest(); }

    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;

private:
    Core::Maybe<DebugTools::DevToolSettings> _developers = Core::Service;
};
template <class TModel> TEMPLATE_MEMBERS(QuestsItemViewModelBase<TModel>)

} // namespace Game::Client::Engine::UI::ViewModels::Quests
