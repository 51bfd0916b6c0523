#pragma once

#include "Core/Client/ILocalizer.h"
#include "Game/Client/Quests/IQuestManager.h"

/// What a quest is called, and how it looks.
namespace Game::Client::Engine::UI::ViewModels::Quests::QuestsResourceHelper {

using Client::Quests::QuestRx;

/// "Win 3 matches": with the quest's amount, and with what it is tied to.
std::string GetDescription(const QuestRx& quest, const Core::Client::ILocalizer& localizer);

/// The sprite's whole name.
std::string SelectQuestIcon(Common::Entities::Quest::QuestIcon icon);

} // namespace Game::Client::Engine::UI::ViewModels::Quests::QuestsResourceHelper
