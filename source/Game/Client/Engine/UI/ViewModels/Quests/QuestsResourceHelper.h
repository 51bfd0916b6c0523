#pragma once

#include "Core/Client/ILocalizer.h"
#include "Game/Client/Quests/IQuestManager.h"

/// What a quest is called, and how it looks.
namespace Game::Client::Engine::UI::ViewModels::Quests::QuestsResourceHelper {

using Client::Quests::QuestRx;

/// "Win 3 matches": with the quest's amount, and with what it is tied to. A big event says it in its own
/// words.
std::string GetDescription(const QuestRx& quest, const Core::Client::ILocalizer& localizer,
                           bool isBigEvent = false);
/// Nothing for a quest that is no event.
std::string GetEventHeader(const QuestRx& quest, const Core::Client::ILocalizer& localizer);
/// Of its plate.
std::string GetBackgroundColorName(const QuestRx& quest);

/// The sprite's whole name.
std::string SelectQuestIcon(Common::Entities::Quest::QuestIcon icon);

} // namespace Game::Client::Engine::UI::ViewModels::Quests::QuestsResourceHelper
