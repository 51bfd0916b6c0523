/*
 * Makes up computer rivals for a match, so that the same seed and wishes give the same ones.
 * FindRivals draws ids and levels from one seeded generator, and MakeRival turns an id into a
 * person: name, badges, hero and taste all follow from the id, the level only decides what he may
 * wear already. Somebody met again is therefore the same, at whatever level.
 */
#include "tools/GameService/Matches/Rivals.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/CharacterModelCollection.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Helpers/CharLeagueLevelCalculator.h"
#include "tools/GameService/Players/Player.h"
#include "tools/GameService/Rewards/Badges.h"
#include "tools/GameService/Social/Contest.h"

#include <random>

namespace Tools::GameService {

using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Enums::GameModeCode;
using Game::Common::Definitions::Enums::InventoryItemType;

namespace {

// Together with the number of heroes this bounds the ids that FindRivals draws.
constexpr size_t PeopleOfEachHero = 1000;

/// The libraries' distributions differ from system to system.
int Draw(std::mt19937_64& numbers, size_t count) {
    // A plain remainder gives the same result everywhere for the same seed. The count must not be
    // 0.
    return static_cast<int>(numbers() % count);
}

template <class Defs> int IdAt(const Defs& defs, int index) {
    return std::next(defs.begin(), index)->first;
}

/// By their places among the definitions, in any order. In the lesson of traps rivals have perks that hold
/// somebody where he is.
std::vector<int> HeroesFor(GameModeCode mode, std::mt19937_64& numbers) {
    using enum Game::Common::Definitions::Models::Inventory::AbilityLogic;
    const auto& definitions = BaseDataFacade::Instance();
    std::vector<int> heroes;
    int index = 0;
    for (const auto& [id, hero] : definitions.CharacterDefs()) {
        const auto ability = definitions.PerkDefs().At(hero->DefaultItems->Perk).AbilityLogic;
        const bool isHolding = ability == Bedwetter || ability == Freezie || ability == Nemo;
        if (mode != GameModeCode::BattleNewbieKillAssist || isHolding) heroes.push_back(index);
        // Counts the heroes left out, too, because MakeRival finds a hero by his place among all
        // definitions.
        ++index;
    }
    // Shuffled by hand with Draw, since std::shuffle may order them differently from library to
    // library.
    for (size_t i = heroes.size(); i > 1; --i)
        std::swap(heroes[i - 1], heroes[static_cast<size_t>(Draw(numbers, i))]);
    return heroes;
}

std::vector<int> LevelsOf(int league) {
    std::vector<int> levels;
    const auto& steps = BaseDataFacade::Instance().CharacterDefs().begin()->second->UpgradesByLevels;
    // One level more than there are steps, as level 0 needs none. The steps of the first hero
    // stand for those of all.
    for (int level = 0; level <= std::ssize(steps); ++level)
        if (Game::Common::Helpers::CharLeagueLevelCalculator::GetCharLeagueLevel(level, 0) == league + 1)
            levels.push_back(level);
    // Draw divides by the size of this list, so it must not be empty.
    if (levels.empty()) levels.push_back(0);
    return levels;
}

/// "Bobbin Otter" is taken by "Bobbin Plum", too; in large matches first names come again.
bool IsTaken(std::string_view name, std::span<const UserProfileBattleEntry> rivals) {
    constexpr size_t FirstNames = 7;
    // Below seven rivals the first name with its space is compared, from seven on the whole name.
    const auto told = rivals.size() < FirstNames ? name.substr(0, name.find(' ') + 1) : name;
    return std::ranges::any_of(
        rivals, [&](const auto& other) { return std::string_view(other.Name.String()).starts_with(told); });
}

} // namespace

UserProfileBattleEntry MakeRival(int64_t id, int level) {
    const auto& definitions = BaseDataFacade::Instance();
    const auto info = Stranger(id);
    // Maps negative ids to numbers from 0 on: -1 becomes 0, -74 becomes 73.
    const auto number = id < 0 ? -1 - id : id;
    UserProfileBattleEntry rival;
    rival.Id = id;
    rival.Name = info.UserName;
    rival.NameStyleId = info.NameStyleId;
    rival.Badges = info.Badges;
    rival.CharacterId =
        IdAt(definitions.CharacterDefs(), static_cast<int>(number % std::ssize(definitions.CharacterDefs())));
    rival.Character = NewCharacter(rival.CharacterId);
    auto& character = *rival.Character;
    character.Level = level;
    const auto& model = definitions.CharacterModels()[rival.CharacterId];
    std::mt19937_64 taste(static_cast<uint64_t>(number));
    const auto choose = [&](InventoryItemType slot, const auto& items) {
        // The draw must come before the test for the slot. If a locked slot skipped it, all later
        // slots would get other numbers, and he would change his clothes when a level unlocks one.
        const int item = IdAt(items, Draw(taste, items.size())); // drawn at any level, so that he keeps it
        if (model.IsSlotUnlocked(slot, level)) character.*WornIn(slot) = item;
    };
    choose(InventoryItemType::Perk, model.Perks);
    choose(InventoryItemType::MainWeapon, model.MainWeapons);
    choose(InventoryItemType::RageWeapon, model.RageWeapons);
    choose(InventoryItemType::Skin, model.Skins);
    choose(InventoryItemType::Pedestal, model.Pedestals);
    choose(InventoryItemType::Grave, model.Graves);
    return rival;
}

UserProfileBattleEntry StandInFor(const UserProfileBattleEntry& user) {
    return MakeRival(-user.Id - 1'000'000, user.Character->Level);
}

std::vector<UserProfileBattleEntry> FindRivals(const PackDefinitions::MatchSetup& match, size_t count,
                                               const RivalsWanted& wanted,
                                               std::span<const UserProfileBattleEntry> users) {
    const bool isForNewcomers = Game::Common::Definitions::Enums::IsOnboardMode(match.GameMode);
    const auto levels = isForNewcomers ? std::vector{0} : LevelsOf(wanted.League);
    int least = 0;
    // In this mode no rival is below the highest level among the users.
    if (match.GameMode.Mode == GameModeCode::BattleForVudovazHardcore)
        for (const auto& user : users) least = std::max<int>(least, user.Character->Level);
    std::mt19937_64 numbers(static_cast<uint64_t>(wanted.Seed));
    const auto heroes = HeroesFor(match.GameMode.Mode, numbers);
    const auto kinds = static_cast<int>(BaseDataFacade::Instance().CharacterDefs().size());
    std::vector<UserProfileBattleEntry> rivals;
    // Without a suitable hero the result is empty; the remainder below would have nothing to
    // divide by.
    while (rivals.size() < count && !heroes.empty()) {
        // Built so that the remainder by the number of heroes gives the hero back. With 10 heroes,
        // person 7 and hero 3 make 73; MakeRival gets -74, returns to 73 and finds hero 3. Heroes
        // take turns, so none comes twice before each of the list has had his place.
        const int id = Draw(numbers, PeopleOfEachHero) * kinds + heroes[rivals.size() % heroes.size()];
        const int level = levels[static_cast<size_t>(Draw(numbers, levels.size()))];
        auto rival = MakeRival(-1 - id, std::max(level, least));
        // Somebody turned down here has used up his draws but not the turn of his hero: the next
        // try is another person with the same hero.
        if (LeastLeagueWith(*rival.Badges) <= wanted.Championship && !IsTaken(rival.Name.String(), rivals))
            rivals.push_back(std::move(rival));
    }
    return rivals;
}

} // namespace Tools::GameService
