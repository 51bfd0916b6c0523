/*
 * Declares the quest news of the hub. Most of it is computed from the quest list on reading, but
 * HasUnseenEvent is stored, as working it out writes to the prefs; it stays false until
 * OnInitialize has started the watch.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/Contexts/Rewards/QuestsContext.h"
#include "Game/Client/GameModes/GameModeController.h"
#include "Game/Client/SeenEntities/SeenEntitiesManager.h"

namespace Game::Client::UI::Models::TitleScreen {

using Core::Client::UI::ModelBase;

class TitleScreenQuestsSubModel : public ModelBase {
    CLASS(TitleScreenQuestsSubModel, ModelBase)
    COMPUTED(HasFinishedTasks, bool);
    COMPUTED(HasUnseenQuests, bool);
    PROPERTY(HasUnseenEvent, bool) = false; // the first event that a player meets isn't announced
    COMPUTED(ClientEventType, Common::Entities::Quest::ClientEventQuestType);

protected:
    void OnInitialize() override;

private:
    Core::Ref<Client::Quests::QuestRx> EventQuest() const;
    bool WasSeen(const Client::Quests::QuestRx& quest) const;
    // Writes FirstShownEventQuest, so it belongs in the setter of the watch and not in the
    // function that is watched.
    bool IsNewEvent(const Core::Ref<Client::Quests::QuestRx>& quest, bool wasSeen);

    Core::Dep<Contexts::IQuestsContext> _quests = Core::Service;
    Core::Dep<GameModes::GameModeController> _modes = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
