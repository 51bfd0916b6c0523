/*
 * Builds the texts, colour names and sprite paths of a quest from its data. Descriptions and event
 * headers are found under locale keys put together from enum names, so renaming a member changes
 * the key that is looked up. A description is then filled in from a dictionary with the amount and
 * the names of what the quest is tied to. Colours and icons are plain names for the view.
 */
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsResourceHelper.h"

#include "Core/Base/Ascii.h"
#include "Core/Logging/LogManager.h"
#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Enums/GameModeCode.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

namespace Game::Client::Engine::UI::ViewModels::Quests::QuestsResourceHelper {

using namespace Common::Entities::Quest;
using Common::Definitions::Enums::GameModeCode;

namespace {

// A mode without a case is shown by its bare number, so a new mode needs a line here to get a
// name.
std::string NameOfMode(int mode) {
    switch (static_cast<GameModeCode>(mode)) {
    case GameModeCode::BattleForVudovaz: return "GAMEMODE_SOLO_NAME";
    case GameModeCode::BattleForVudovazHardcore: return "GAMEMODE_HARD_NAME";
    case GameModeCode::FlagCapture: return "GAMEMODE_FLAG_NAME";
    case GameModeCode::CoopHotSpot: return "GAMEMODE_COOP_NAME";
    case GameModeCode::CoopLama: return "GAMEMODE_LAMA_NAME";
    default: return std::to_string(mode);
    }
}

/// A locale key, or a text that has none.
std::string NameOf(QuestRelation relation, int value) {
    switch (relation) {
    case QuestRelation::Character: return fmt::format("CHARACTER_{}_NAME", value);
    case QuestRelation::GameMode: return NameOfMode(value);
    case QuestRelation::Zombie: return Core::Format("{0}", static_cast<QuestZombieLocalizationKeys>(value));
    // Hours and minutes packed into one number: 1830 gives "18.30" and 905 gives "09.05".
    case QuestRelation::Timing: return fmt::format("{:02}.{:02}", value / 100, value % 100);
    default: return std::to_string(value);
    }
}

} // namespace

std::string GetBackgroundColorName(const QuestRx& quest) {
    // The first match wins: a finished quest is yellow whether it is an ad, a task or an event.
    // The event type is looked at only for unfinished event quests.
    if (quest.IsDone()) return "Yellow";
    if (quest.IsAd()) return "Ads";
    if (quest.Section() == ClientQuestSection::Task) return "Purple";
    if (quest.Section() != ClientQuestSection::Event) return "Green";
    switch (quest.ClientEventQuestType()) {
    case ClientEventQuestType::Win: return "Yellow";
    case ClientEventQuestType::Battle: return "Purple";
    case ClientEventQuestType::Resources: return "Pink";
    default: return "None";
    }
}

std::string GetEventHeader(const QuestRx& quest, const Core::Client::ILocalizer& localizer) {
    if (quest.ClientEventQuestType() == ClientEventQuestType::None) return "";
    // For the type Win the key is "QUEST_EVENT_WIN_HEADER".
    return localizer.Localize("QUEST_EVENT_" + Core::ToUpper(Core::NameOf(quest.ClientEventQuestType())) +
                              "_HEADER");
}

std::string GetDescription(const QuestRx& quest, const Core::Client::ILocalizer& localizer, bool isBigEvent) {
    Core::Map<Core::Text, Core::Text> values;
    values["amount"] = std::to_string(quest.Amount());
    // A relation with value 0 is left out, so its placeholder gets no value. The keys are
    // lower-cased enum names, as "gamemode" for GameMode, and the placeholders in the locale texts
    // must match them.
    for (const auto& [relation, value] : quest.Relations())
        if (value != 0) values[Core::ToLower(Core::NameOf(relation))] = NameOf(relation, value);
    const auto key =
        "QUEST_DESC_" + Core::ToUpper(Core::NameOf(quest.ClientTextId())) + (isBigEvent ? "_EVENT" : "");
    return Client::UI::Extensions::FormatFromDictionary(localizer, key, values);
}

std::string SelectQuestIcon(QuestIcon icon) {
    // A character icon has the character's id as its number, which is why it can be cast and
    // looked up in the definitions. An unknown id is logged and gives an empty path.
    if (IsCharacter(icon)) {
        const auto& characters = Common::Definitions::BaseDataFacade::Instance().CharacterDefs();
        const auto character = characters.Get(static_cast<int>(icon));
        if (character) return fmt::format("atlases/specifics/skins/{}", character->DefaultItems->Skin);
        Core::LogManager::GetLogger("Quests")->Error("A quest shows character {0}, whom nobody knows", icon);
        return "";
    }
    const auto name = Core::ToLower(Core::NameOf(icon));
    // Modes and other icons lie in different atlases, but both end in the lower-cased enum name.
    return (IsMode(icon) ? "atlases/newcommon/Icons-icon_" : "atlases/specifics/quests/icon_quest_") + name;
}

} // namespace Game::Client::Engine::UI::ViewModels::Quests::QuestsResourceHelper
