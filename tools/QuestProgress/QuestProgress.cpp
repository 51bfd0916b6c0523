/*
 * Works out what a played match adds to a quest, how far a player already is by what he has, and
 * whether he can begin it. The quest's ClientTextId picks a row of the table Rules, and that row
 * names the source of the number: a field of the match record, a function over the match or a
 * function over the owner. The quest's Relations narrow this to a hero, a mode or a kind of
 * zombie, and its Amount sets the goal. Nothing is kept between calls.
 */
#include "tools/QuestProgress/QuestProgress.h"

#include "Core/Base/Flags.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"
#include "Game/Common/Helpers/BattleWinLogic.h"
#include "Game/Common/Helpers/LicenceData.h"

namespace Tools::QuestProgress {

using namespace Game::Common::Entities::Quest;
using enum QuestDescription;
using Record = PlayerBattleRawStatsDto;
using Game::Common::Definitions::InventorySharedModel;
using Game::Common::Definitions::Enums::FeatureCodes;

namespace {

// A relation that the quest lacks gives 0, which IsFor takes as no wish at all.
int WantedBy(const QuestClientInfo& quest, QuestRelation relation) {
    const auto found = quest.Relations.find(relation);
    return found != quest.Relations.end() ? found->second : 0;
}

bool IsFor(const QuestClientInfo& quest, QuestRelation relation, int value) {
    const int wanted = WantedBy(quest, relation);
    // With Character 6 among the relations a match of hero 7 doesn't count; without that relation
    // both 6 and 7 do.
    return wanted == 0 || wanted == value;
}

int Wins(const PlayedMatch& match) {
    // The bool becomes 1 or 0, so a won match adds one.
    return HasWon(match.Record);
}

// A key that is missing counts as 0, and the map stays as it is.
template <class Map, class Key> int CountOf(const Map& counts, Key key) {
    const auto found = counts.find(key);
    return found != counts.end() ? found->second : 0;
}

int Supplies(const PlayedMatch& match) {
    using enum Game::Common::Definitions::Enums::ArenaResourceType;
    const auto& taken = match.Record.CollectedResources;
    // Two of Health and three of RageEnergy make 5.
    return CountOf(taken, Health) + CountOf(taken, RageEnergy);
}

/// By such as he has roused, and by any while his perk held the player.
int CaughtByZombies(const PlayedMatch& match) {
    using enum Game::Common::Definitions::Enums::KillAssistTag;
    const auto& assists = match.Record.KillAssistsByTags;
    return CountOf(assists, Enemy) + CountOf(assists, StatusEffect) + CountOf(assists, Wall);
}

// ---- What he has

const Game::Common::Entities::Inventory::UserCharacterDto* HeroOf(const QuestClientInfo& quest,
                                                                  const Owner& owner) {
    // Null stands for a hero he doesn't have. Otherwise the pointer leads into the owner's data
    // and must not outlive it.
    const auto hero = owner.User.Characters.find(WantedBy(quest, QuestRelation::Character));
    return hero != owner.User.Characters.end() ? &*hero->second : nullptr;
}

// The getter of the definitions is a template argument, so each instance keeps the plain signature
// that Rule::Reached can point to. Items at Level 0 don't count as unlocked.
template <auto Defs> int Unlocked(const QuestClientInfo&, const Owner& owner) {
    const auto& defs = (Game::Common::Definitions::BaseDataFacade::Instance().InventoryModel().*Defs)();
    return static_cast<int>(std::ranges::count_if(owner.User.CustomizationItems, [&](const auto& item) {
        return item.second->Level > 0 && defs.Contains(item.first);
    }));
}
constexpr auto Skins = &Unlocked<&InventorySharedModel::CharacterSkinDefs>;
constexpr auto Stands = &Unlocked<&InventorySharedModel::PedestalDefs>;
constexpr auto Graves = &Unlocked<&InventorySharedModel::GraveDefs>;

int Heroes(const QuestClientInfo&, const Owner& owner) {
    return static_cast<int>(owner.User.Characters.size());
}

// Players count levels and ranks from 1 on.
int LevelOfHero(const QuestClientInfo& quest, const Owner& owner) {
    const auto* hero = HeroOf(quest, owner);
    // A stored Level of 4 gives 5, and a hero he lacks gives 0. So a hero at the lowest level, who
    // gives 1, still differs from none.
    return hero ? hero->Level + 1 : 0;
}
int RankOfHero(const QuestClientInfo& quest, const Owner& owner) {
    const auto* hero = HeroOf(quest, owner);
    return hero ? hero->Rank + 1 : 0;
}
int BestRank(const QuestClientInfo&, const Owner& owner) {
    // Stays 0 for a player without heroes.
    int best = 0;
    for (const auto& [id, hero] : owner.User.Characters) best = std::max(best, hero->Rank + 1);
    return best;
}

int Friends(const QuestClientInfo&, const Owner& owner) {
    return owner.Friends;
}

int HasVipPass(const QuestClientInfo&, const Owner& owner) {
    using namespace Game::Common::Helpers;
    // Gives 1 or 0, so an Amount of 1 is met by having the pass.
    return LicenceData{owner.User.Licences}.HasLicence(LicenceFlags::RoleVipPass);
}

/// Besides what his heroes came in.
bool HasToWear(const Owner& owner) {
    const auto& items = Game::Common::Definitions::BaseDataFacade::Instance().InventoryModel();
    // A skin counts if he also has the hero it belongs to; pedestals and graves need no hero.
    // Whatever is at Level 0 is left out.
    return std::ranges::any_of(owner.User.CustomizationItems, [&](const auto& item) {
        const auto skin = items.CharacterSkinDefs().Get(item.first);
        return item.second->Level > 0 &&
               (items.PedestalDefs().Contains(item.first) || items.GraveDefs().Contains(item.first) ||
                (skin && owner.User.Characters.Contains(skin->CharacterId)));
    });
}
bool HasToUpgrade(const Owner& owner) {
    // There is one entry for each level, and the stored Level starts at 0. With 10 entries a hero
    // at 8 can still rise (9 < 10), one at 9 can't (10 < 10). The size is signed, as Level + 1 is
    // compared with it.
    const auto levels =
        std::ssize(Game::Common::Definitions::BaseDataFacade::Instance().CharacterUpgradeRequirementsDefs());
    return std::ranges::any_of(owner.User.Characters,
                               [&](const auto& hero) { return hero.second->Level + 1 < levels; });
}

/// What each description asks for. In a match that is a number of it, one kind of zombie in a table of it, or
/// more; or it is something that he is to have. With neither he does it in the hub, and the service counts
/// it.
struct Rule {
    // The key by which RuleOf finds the row, so a description should stand in one row alone.
    QuestDescription Description;
    int Record::*Count = nullptr;
    Core::Map<int, int> Record::*CountOfKind = nullptr;
    int (*Counted)(const PlayedMatch& match) = nullptr;
    // The Amount has to be reached within a single match; ProgressOf gives 0 for less.
    bool IsInOneMatch = false;
    // Measures the total he has now, not what a match adds.
    int (*Reached)(const QuestClientInfo& quest, const Owner& owner) = nullptr;
    // The feature that has to be among the player's AvailableFeatures before he can begin.
    FeatureCodes Door = FeatureCodes::None;
    bool (*CanBegin)(const Owner& owner) = nullptr; // always, without it

    // A row sets at most one of the three sources. One with none of them, such as those with
    // Reached, gives 0 for any match. CountOfKind looks up the zombie that the quest names, so a
    // kind that is not in the table gives 0 as well.
    int Of(const QuestClientInfo& quest, const PlayedMatch& match) const {
        if (Count) return match.Record.*Count;
        if (Counted) return Counted(match);
        return CountOfKind ? CountOf(match.Record.*CountOfKind, WantedBy(quest, QuestRelation::Zombie)) : 0;
    }
};

constexpr auto One = [](const PlayedMatch&) { return 1; };
// Rows with the same source, such as Win and Win_Mode, count alike here; hero and mode come from
// the quest's Relations, which ProgressOf checks. Fields left out keep the defaults of Rule, and
// those given must follow the order in which Rule declares them.
const Rule Rules[] = {
    {.Description = Play, .Counted = One},
    {.Description = Play_Mode, .Counted = One},
    {.Description = Win, .Counted = Wins},
    {.Description = Win_Zuv, .Counted = Wins},
    {.Description = Win_Mode, .Counted = Wins},
    {.Description = First_Zuv,
     .Counted = [](const PlayedMatch& match) { return int(match.Record.Place == 1); }},
    {.Description = First_Murble,
     .Counted = [](const PlayedMatch& match) { return int(match.Record.IsFirstLeader); }},
    {.Description = Collector, .Count = &Record::VudovazTakenAway},
    {.Description = Collector_Zuv, .Count = &Record::VudovazTakenAway},
    {.Description = Collector_Mode, .Count = &Record::VudovazTakenAway},
    {.Description = Collector_Mode_In_Single, .Count = &Record::VudovazTakenAway, .IsInOneMatch = true},
    {.Description = Collect_From_Grave, .Count = &Record::VudovazFromGraves},
    {.Description = Collect_From_Grave_Zuv, .Count = &Record::VudovazFromGraves},
    {.Description = Kill_Zombie, .Count = &Record::ZombiesKilled},
    {.Description = Kill_Zombie_Zuv, .Count = &Record::ZombiesKilled},
    {.Description = Kill_Zombie_Current, .CountOfKind = &Record::ZombiesKilledByTags},
    {.Description = Kill_Zombie_Current_Zuv, .CountOfKind = &Record::ZombiesKilledByTags},
    {.Description = Kill_Zombie_Current_Mode, .CountOfKind = &Record::ZombiesKilledByTags},
    {.Description = Kill_Zombie_Current_Mode_In_Single,
     .CountOfKind = &Record::ZombiesKilledByTags,
     .IsInOneMatch = true},
    {.Description = Damage_Zombie, .Count = &Record::DamageToZombies},
    {.Description = Damage_Zombie_Current, .CountOfKind = &Record::DamageToZombiesByTags},
    {.Description = Perk, .Count = &Record::PerkUsages},
    {.Description = Perk_Zuv, .Count = &Record::PerkUsages},
    {.Description = Rage, .Count = &Record::RageUsages},
    {.Description = Rage_Zuv, .Count = &Record::RageUsages},
    {.Description = Rage_Zuv_In_Single, .Count = &Record::RageUsages, .IsInOneMatch = true},
    {.Description = Trap, .Count = &Record::KillAssists},
    {.Description = Trap_Zuv, .Count = &Record::KillAssists},
    {.Description = Trap_Zuv_In_Single, .Count = &Record::KillAssists, .IsInOneMatch = true},
    {.Description = Trap_By_Zombie, .Counted = CaughtByZombies},
    {.Description = Drop_Murble, .Count = &Record::VudovazPutIntoCollector},
    {.Description = Drop_Murble_Zuv_In_Single,
     .Count = &Record::VudovazPutIntoCollector,
     .IsInOneMatch = true},
    {.Description = Drop_Battery, .Counted = Supplies},
    {.Description = Grave_Zuv, .Count = &Record::VudovazFromGraves},
    {.Description = Steal_Zuv, .Count = &Record::VudovazByPerk},
    {.Description = Leader, .Count = &Record::SecondsAsLeader},
    {.Description = Leader_Zuv_Mode, .Count = &Record::SecondsAsLeader},
    {.Description = Play_In_Team,
     .Counted = [](const PlayedMatch& match) { return int(match.IsInTeam); },
     .Door = FeatureCodes::Squads},
    {.Description = Customize, .Door = FeatureCodes::Arsenal, .CanBegin = HasToWear},
    {.Description = Upgrade_Characters, .Door = FeatureCodes::Arsenal, .CanBegin = HasToUpgrade},
    {.Description = Upgrade_Character, .Reached = LevelOfHero, .Door = FeatureCodes::Arsenal},
    {.Description = Unlock_Characters, .Reached = Heroes, .Door = FeatureCodes::Arsenal},
    {.Description = Unlock_Skin, .Reached = Skins, .Door = FeatureCodes::Arsenal},
    {.Description = Unlock_Skins, .Reached = Skins, .Door = FeatureCodes::Arsenal},
    {.Description = Unlock_Stand, .Reached = Stands, .Door = FeatureCodes::Arsenal},
    {.Description = Unlock_Stands, .Reached = Stands, .Door = FeatureCodes::Arsenal},
    {.Description = Unlock_Grave, .Reached = Graves, .Door = FeatureCodes::Arsenal},
    {.Description = Unlock_Graves, .Reached = Graves, .Door = FeatureCodes::Arsenal},
    {.Description = Rank, .Reached = BestRank},
    {.Description = Rank_Character, .Reached = RankOfHero},
    {.Description = Make_Friends, .Door = FeatureCodes::Friends},
    {.Description = Have_Friends, .Reached = Friends, .Door = FeatureCodes::Friends},
    {.Description = Vip, .Reached = HasVipPass, .Door = FeatureCodes::Shop},
};

// Null for a description without a row, which each caller has to handle. The table is static, so
// the pointer stays good.
const Rule* RuleOf(const QuestClientInfo& quest) {
    const auto rule = std::ranges::find(Rules, quest.ClientTextId, &Rule::Description);
    return rule != std::end(Rules) ? rule : nullptr;
}

} // namespace

bool HasWon(const Record& record) {
    using enum Game::Common::Definitions::Enums::GameModeCode;
    // CoopTrain is won by the first place alone; for the other modes BattleWinLogic decides by
    // place and mode.
    return record.GameMode == CoopTrain
               ? record.Place == 1
               : Game::Common::Helpers::BattleWinLogic::IsWinPlace(record.Place, record.GameMode);
}

bool CanAdvance(const QuestClientInfo& quest) {
    // Takes in this value and those above it, so it depends on the order of SpecialQuestType.
    const bool isOfAChannel = quest.SpecialType >= SpecialQuestType::DidAvarAvu9496;
    // Default has no row in Rules, so such a quest has to be let through here.
    const bool isVideo = quest.SpecialType == SpecialQuestType::Static && quest.ClientTextId == Default;
    return isOfAChannel || isVideo || RuleOf(quest);
}

int ProgressOf(const QuestClientInfo& quest, const PlayedMatch& match) {
    const auto* rule = RuleOf(quest);
    // Hero and mode must both fit, or the match adds nothing, however much was done in it.
    if (!rule || !IsFor(quest, QuestRelation::Character, match.CharacterId) ||
        !IsFor(quest, QuestRelation::GameMode, static_cast<int>(match.Record.GameMode)))
        return 0;
    const int count = rule->Of(quest, match);
    // For an Amount of 5 in one match, 4 gives 0 and 7 gives the full 7, not cut down to 5.
    // Without IsInOneMatch the 4 would count as 4.
    return rule->IsInOneMatch && count < quest.Amount ? 0 : count;
}

std::optional<int> Reached(const QuestClientInfo& quest, const Owner& owner) {
    const auto* rule = RuleOf(quest);
    // An empty result says that the quest isn't measured by what he has; 0 says that it is, and
    // that he has nothing of it yet.
    return rule && rule->Reached ? std::optional(rule->Reached(quest, owner)) : std::nullopt;
}

bool CanBegin(const QuestClientInfo& quest, const Owner& owner) {
    const auto* rule = RuleOf(quest);
    // A quest without a row has no condition known here, so it isn't held back.
    if (!rule) return true;
    // All three must hold: the feature is open to him, there is something to do it with, and the
    // goal isn't met already. With an Amount of 3 for Unlock_Characters, a player with two heroes
    // can begin, one with three can't.
    return Core::HasFlags(owner.User.AvailableFeatures, rule->Door) &&
           (!rule->CanBegin || rule->CanBegin(owner)) &&
           (!rule->Reached || rule->Reached(quest, owner) < quest.Amount);
}

} // namespace Tools::QuestProgress
