/*
 * Carries out developer commands, and registers nothing unless the settings allow them. Fight
 * commands are passed on to Fights; the others set up the next match, send the client out of a
 * room or change the player's profile. Handing things out walks through all definitions with one
 * of three tests that choose what is wanted. In the switch, a command that is done returns, while
 * one that is unknown or has an unfit value breaks out and is logged.
 */
#include "Core/Base/Flags.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Enums/FeatureCodes.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Protocol/CheatMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "tools/GameService/Rewards/Gifts.h"
#include "tools/GameService/Rewards/Shop.h"
#include "tools/GameService/Service.h"

namespace Tools::GameService {

using namespace Core::Flags;
using namespace Game::Common::Protocol;
using Game::Common::Definitions::Enums::FeatureCodes;
using Game::Common::Definitions::Enums::ResourceType;
using namespace Game::Common::Definitions;
using Derived::StuffDef;
using Enums::InventoryItemType;
using Enums::StuffTypeCode;

namespace {

InventoryItemType ItemTypeOf(const StuffDef& stuff) {
    // Ids are looked up among inventory items whatever the stuff is, so the type must be checked
    // as well: an avatar could share its number with a weapon. None stands for both other stuff
    // and an unknown item.
    const auto item = BaseDataFacade::Instance().InventoryModel().InventoryItems().Get(stuff.EntityId);
    return stuff.TypeId == StuffTypeCode::Inventory && item ? item->ItemType() : InventoryItemType::None;
}
bool IsCharacter(const Player& player, const StuffDef& stuff) {
    // Characters he already has are left out, so handing out all of them does not give any a
    // second time.
    return stuff.TypeId == StuffTypeCode::Character && !player.Profile.Characters.Contains(stuff.EntityId);
}
bool IsLook(const Player&, const StuffDef& stuff) {
    // Leans on the order of InventoryItemType: what comes after RageWeapon is for looks, what
    // comes up to it is equipment. A new item type lands in one group or the other by its place in
    // the enum.
    return stuff.TypeId == StuffTypeCode::Avatar || stuff.TypeId == StuffTypeCode::NameStyle ||
           ItemTypeOf(stuff) > InventoryItemType::RageWeapon;
}
/// A weapon or perk of somebody whom he has.
bool IsEquipment(const Player& player, const StuffDef& stuff) {
    const auto type = ItemTypeOf(stuff);
    if (type == InventoryItemType::None || type > InventoryItemType::RageWeapon) return false;
    const auto item = BaseDataFacade::Instance().InventoryModel().InventoryItems().Get(stuff.EntityId);
    // The item is there, since its type was not None. One that cannot be worn in a slot gives null
    // here and is refused.
    const auto* wearable = dynamic_cast<const Models::Inventory::ISlotInventory*>(&*item);
    // Looks at the characters he has at this moment, so equipment for all of them needs
    // HandAllCharacters before HandAllEquip.
    return wearable && std::ranges::any_of(wearable->ValidCharacters(),
                                           [&](int id) { return player.Profile.Characters.Contains(id); });
}

void GiveAll(Player& player, bool (*isWanted)(const Player&, const StuffDef&)) {
    // Only stuff that goes to the player's own inventory is considered, which passes over the
    // cards of characters, for they have a slot code of their own.
    for (const auto& [id, stuff] : BaseDataFacade::Instance().StuffDefs())
        if (stuff.SlotId == Enums::SlotCode::InventorySelf && isWanted(player, stuff)) Give(player, id);
}

/// What a new player owns, and nothing else; his progress stays.
void TakeAll(Player& player, const Player& newPlayer) {
    auto& user = player.Profile;
    const auto& first = newPlayer.Profile;
    const int id = first.InventorySlot->Character;
    // A copy of the new player's character, into which the old progress is carried before the
    // characters are cleared. If he had this one at level 7 and another at level 5, the first
    // stays at 7 and the other is gone with its level.
    auto look = first.Characters.At(id);
    if (const auto known = user.Characters.Get(id)) {
        look.Level = known->Level;
        look.Cards = known->Cards;
        look.Rank = known->Rank;
        look.Reputation = known->Reputation;
    }
    user.Characters.clear();
    user.Characters[id] = look;
    user.InventorySlot = first.InventorySlot;
    user.CustomizationItems = first.CustomizationItems;
    user.AvatarIds = first.AvatarIds;
    user.NameStyleIds = first.NameStyleIds;
    user.AvatarId = first.AvatarId;
    user.NameStyleId = first.NameStyleId;
}

void SetLevels(Player& player, int level) {
    // A level is kept in one byte, so it must fit into 0 to 255.
    for (auto& [id, character] : player.Profile.Characters) character->Level = static_cast<uint8_t>(level);
}

} // namespace

void AddDeveloperAnswers(GameService::Service& service) {
    if (!service.Settings.AllowsDeveloperCommands) return;
    service.On<CheatDevModeCommandC2S>([&service](Connection& client, const auto& message) {
        service.Fights.RunCommand(client, message.Command);
    });
    service.On<CheatMetaGameC2S>([&service](Connection& client, const CheatMetaGameC2S& message) {
        using enum CheatMetaGameCommandCode;
        const int value = message.Value;
        switch (message.Command) {
        // The next match belongs to the service and not to the player, so the choice holds for
        // whoever starts it.
        case ChangeBattleLocation: service.NextMatch.Location = value; return;
        case ChangeBattleLeague:
            // A value equal to the number of boundaries still passes, as that many boundaries part
            // one league more: with 9 of them, 9 is taken and 10 is refused.
            if (value > static_cast<int>(
                            BaseDataFacade::Instance().CharacterPowerDefs()->LeaguePowerBoundaries.size()))
                break;
            service.NextMatch.League = value;
            return;
        case QuitRoom: {
            QuitRoomS2C quit;
            quit.Reason = static_cast<QuitRoomReason>(value);
            return client.Send(quit);
        }
        case BoostResources:
            return service.ChangePlayer(*client.Player, [](Player& player) {
                for (const auto type :
                     {ResourceType::Vudovaz, ResourceType::ZidaDurudud, ResourceType::DiverOdodadu})
                    player.Profile.Resources[type] += 10'000;
            });
        case ToggleFeature:
            if (value < 1 || value > ToEntityId(FeatureCodes::HighScores)) break; // no feature has that id
            return service.ChangePlayer(*client.Player, [&](Player& player) {
                auto& features = player.Profile.AvailableFeatures;
                // Exclusive or flips just this one flag, so the same command sent twice leaves the
                // features as they were.
                features = features ^ Game::Common::Definitions::Enums::FromEntityId(value);
            });
        case ResetTutorial:
            return service.ChangePlayer(*client.Player, [&](Player& player) {
                // A fresh player is made just for his slots, and with the tutorial on, whatever
                // the service's own settings say about it.
                player.Profile.OnboardGameModeSlots =
                    NewPlayer({.BeginsWithTutorial = true}).Profile.OnboardGameModeSlots;
                player.Profile.CompletedScenarios.clear();
                player.Profile.IsMetaTutorialSkipped = false;
            });
        case HandAllCharacters:
            return service.ChangePlayer(*client.Player, [](Player& player) { GiveAll(player, IsCharacter); });
        case HandAllInventory:
            return service.ChangePlayer(*client.Player, [](Player& player) { GiveAll(player, IsLook); });
        case HandAllEquip:
            return service.ChangePlayer(*client.Player, [](Player& player) { GiveAll(player, IsEquipment); });
        case ResetHandAll:
            return service.ChangePlayer(
                *client.Player, [&](Player& player) { TakeAll(player, NewPlayer(service.Settings)); });
        case BoostCharacters:
            return service.ChangePlayer(*client.Player, [](Player& player) {
                const auto& costs = BaseDataFacade::Instance().CharacterUpgradeRequirementsDefs();
                // Levels count from 0, so the last one is the number of rows less one: 11 rows
                // give level 10.
                SetLevels(player, static_cast<int>(costs.size()) - 1);
            });
        case ResetCharacters:
            return service.ChangePlayer(*client.Player, [](Player& player) { SetLevels(player, 0); });
        case ActivateOffer:
            // An offer that the shop does not know is logged and leaves the profile alone.
            if (!BaseDataFacade::Instance().Shop().Goods().Contains(value)) break;
            return service.ChangePlayer(*client.Player,
                                        [&](Player& player) { GiveOffer(player.Profile, value); });
        default: break;
        }
        service.Settings.Log(fmt::format("Nothing follows from {} with {}", message.Command, value));
    });
}

} // namespace Tools::GameService
