#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"

namespace Game::Common::Entities::Quest {

ENUM(QuestType, int, Daily = 1, Season, Task);
ENUM(ClientQuestSection, int, Daily = 1, Season, Task, Event);
ENUM(ClientEventQuestType, int, None, Win, Battle, Resources);
/// Quests that only the client can see done.
ENUM(SpecialQuestType, int, None, Static, DidAvarAvu9496 = 11, DuredarUdi10956);
/// To what a quest is tied. With each goes a number: an id, a game mode, a zombie kind or a threshold.
ENUM(QuestRelation, int, None, Character, GameMode, CustomizationItem, Threshold, Zombie, Timing);
/// The texts about zombie kinds are found by these names.
ENUM(QuestZombieLocalizationKeys, int, ZOMBIE_COMMON = 1, ZOMBIE_SKILLED, ZOMBIE_SPECIAL, ZOMBIE_PINK = 6,
     ZOMBIE_COP, ZOMBIE_DOCTOR, ZOMBIE_SOLDIER, ZOMBIE_MACDON, ZOMBIE_POMPEL, ZOMBIE_SERGEANT, ZOMBIE_HAND);
/// Texts and pictures are found by the names; of two with one value the first is used.
ENUM(QuestDescription, int, Default, Collector, Trap, Kill_Zombie, Perk, Play, Win, Kill_Zombie_Zuv, Perk_Zuv,
     Win_Zuv, Play_Mode, Win_Mode, Drop_Murble, Collect_From_Grave_Zuv, Drop_Battery, Drop_Aid = 14, Rage,
     Trap_By_Zombie = 19, Customize, Upgrade_Character, Upgrade_Characters, Unlock_Characters, Unlock_Skin,
     Unlock_Skins, Unlock_Stand, Unlock_Stands, Unlock_Grave, Unlock_Graves, Rank, Rank_Character,
     Kill_Zombie_Current, Damage_Zombie_Current, Damage_Zombie, Kill_Zombie_Current_Zuv,
     Kill_Zombie_Current_Mode, Collector_Zuv, Trap_Zuv, Rage_Zuv, First_Zuv, Grave_Zuv, Steal_Zuv,
     Kill_Zombie_Current_Mode_In_Single, Drop_Murble_Zuv_In_Single, Collector_Mode, Collector_Mode_In_Single,
     Rage_Zuv_In_Single, Leader_Zuv_Mode, Trap_Zuv_In_Single, Youtube, Discord, Make_Friends, Have_Friends,
     Play_In_Team, Vip, Collect_From_Grave, Leader, First_Murble);
ENUM(QuestIcon, int, None, Collector, Trap, Zombie, Mode_Solo = 5, Collector_Coop = 5, Mode_Coop, Mode_Hard,
     Mode_Lama, Mode_Flag, Rage = 13, Upgrade = 15, Customize, Unlock, Rank, Play, Zombie_Common,
     Zombie_Doctor, Zombie_Skilled, Zombie_Soldier, Zombie_Pink, Zombie_Cop, Zombie_Special, Zombie_MacDon,
     Zombie_Pompel, First, Grave, Steal = 34, Win, Youtube, Discord, Friend, Team, Zombie_Sergeant,
     Zombie_Hand, Vip = 43, Zuv_Bedwetter = 6001, Zuv_Pooper, Zuv_Freezie, Zuv_Chakra, Zuv_Dislike, Zuv_Nemo,
     Zuv_Sodapop, Zuv_Roxy, Zuv_Tweech, Zuv_Crafter, Zuv_Pony, Zuv_Barista, Zuv_Teleporter, Zuv_Tatoogirl,
     Zuv_Teacher, Zuv_Last = 6015);

/// Whether the icon shows a character; its value is that character's id.
constexpr bool IsCharacter(QuestIcon icon) {
    return icon >= QuestIcon::Zuv_Bedwetter && icon <= QuestIcon::Zuv_Last;
}
constexpr bool IsMode(QuestIcon icon) {
    return icon >= QuestIcon::Mode_Solo && icon <= QuestIcon::Mode_Flag;
}

/// What a quest asks and gives.
struct QuestClientInfo {
    RECORD(QuestClientInfo);

    int Id = 0;
    QuestType Type{};
    bool IsPaid = false; // only for owners of the battle pass
    bool IsVip = false;  // only for holders of the VIP pass
    int Amount = 0;
    int RewardStuffId = 0;
    int RewardStuffCount = 0;
    QuestDescription ClientTextId = QuestDescription::Default;
    QuestIcon ClientIconId = QuestIcon::None;
    int Order = 0;
    Core::Map<QuestRelation, int> Relations;
    SpecialQuestType SpecialType = SpecialQuestType::None;
    ClientQuestSection Section{};
    Quest::ClientEventQuestType ClientEventQuestType = Quest::ClientEventQuestType::None;
};

/// The quest that a video completes.
constexpr int AdQuestId = 666001;
constexpr bool IsOfAChannel(const QuestClientInfo& quest) {
    return quest.SpecialType >= SpecialQuestType::DidAvarAvu9496;
}
/// The player takes its reward by a tap. All others are paid when they are done.
constexpr bool IsClaimed(const QuestClientInfo& quest) {
    return quest.Type == QuestType::Task || quest.Id == AdQuestId || IsOfAChannel(quest);
}

/// How many new quests come on each day of the week, from Sunday on.
struct QuestRollingInfo {
    RECORD(QuestRollingInfo);

    Core::List<int> DailyCount;
    Core::List<int> DailyVipCount;
    Core::List<int> SeasonCountFree;
    Core::List<int> SeasonCountPaid;
    Core::List<int> SeasonCountVip;
};

} // namespace Game::Common::Entities::Quest
