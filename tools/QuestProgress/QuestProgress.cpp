#include "tools/QuestProgress/QuestProgress.h"

#include "Game/Common/Helpers/BattleWinLogic.h"

namespace Tools::QuestProgress {

using namespace Game::Common::Entities::Quest;
using enum QuestDescription;
using Record = PlayerBattleRawStatsDto;

namespace {

int WantedBy(const QuestClientInfo& quest, QuestRelation relation) {
    const auto found = quest.Relations.find(relation);
    return found != quest.Relations.end() ? found->second : 0;
}

bool IsFor(const QuestClientInfo& quest, QuestRelation relation, int value) {
    const int wanted = WantedBy(quest, relation);
    return wanted == 0 || wanted == value;
}

int Wins(const Record& record) {
    return HasWon(record);
}

/// What each description counts: a number of the match, one kind of zombie in a table of it, or more.
struct Rule {
    QuestDescription Description;
    int Record::*Count = nullptr;
    Core::Map<int, int> Record::*CountOfKind = nullptr;
    int (*Counted)(const Record& record) = nullptr;
    bool IsInOneMatch = false;

    int Of(const QuestClientInfo& quest, const Record& record) const {
        if (Count) return record.*Count;
        if (Counted) return Counted(record);
        const auto& counts = record.*CountOfKind;
        const auto found = counts.find(WantedBy(quest, QuestRelation::Zombie));
        return found != counts.end() ? found->second : 0;
    }
};

constexpr auto One = [](const Record&) { return 1; };
const Rule Rules[] = {
    {.Description = Play, .Counted = One},
    {.Description = Play_Mode, .Counted = One},
    {.Description = Win, .Counted = Wins},
    {.Description = Win_Zuv, .Counted = Wins},
    {.Description = Win_Mode, .Counted = Wins},
    {.Description = First_Zuv, .Counted = [](const Record& record) { return int(record.Place == 1); }},
    {.Description = First_Murble, .Counted = [](const Record& record) { return int(record.IsFirstLeader); }},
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
};

const Rule* RuleOf(const QuestClientInfo& quest) {
    const auto rule = std::ranges::find(Rules, quest.ClientTextId, &Rule::Description);
    return rule != std::end(Rules) ? rule : nullptr;
}

} // namespace

bool HasWon(const Record& record) {
    using enum Game::Common::Definitions::Enums::GameModeCode;
    return record.GameMode == CoopTrain
               ? record.Place == 1
               : Game::Common::Helpers::BattleWinLogic::IsWinPlace(record.Place, record.GameMode);
}

bool CanAdvance(const QuestClientInfo& quest) {
    const bool isOfAChannel = quest.SpecialType >= SpecialQuestType::DidAvarAvu9496;
    const bool isVideo = quest.SpecialType == SpecialQuestType::Static && quest.ClientTextId == Default;
    return isOfAChannel || isVideo || RuleOf(quest);
}

int ProgressOf(const QuestClientInfo& quest, const Record& record, int characterId) {
    const auto* rule = RuleOf(quest);
    if (!rule || !IsFor(quest, QuestRelation::Character, characterId) ||
        !IsFor(quest, QuestRelation::GameMode, static_cast<int>(record.GameMode)))
        return 0;
    const int count = rule->Of(quest, record);
    return rule->IsInOneMatch && count < quest.Amount ? 0 : count;
}

} // namespace Tools::QuestProgress
