#pragma once

#include "Game/Common/Definitions/Enums/LicenceFlags.h"
#include "Game/Common/Definitions/Enums/ResourceType.h"
#include "Game/Common/Entities/Ads/AdRewardsEntry.h"
#include "Game/Common/Entities/Badges/UserBadgesEntry.h"
#include "Game/Common/Entities/BattlePass/BattlePassTierEntry.h"
#include "Game/Common/Entities/Champ/ProfileChampEntry.h"
#include "Game/Common/Entities/DailyReward/DailyRewardEntry.h"
#include "Game/Common/Entities/DynamicShop/DynamicShopEntry.h"
#include "Game/Common/Entities/LoginReward/DailyLoginRewardEntry.h"
#include "Game/Common/Entities/Modes/GameModeSlotDto.h"
#include "Game/Common/Entities/Profile/UserProfileBattleEntry.h"
#include "Game/Common/Entities/ReferralBonuses/ReferralBonusEntry.h"
#include "Game/Common/Entities/Social/ShortUserInfo.h"
#include "Game/Common/Entities/SpecialOffer/UserSpecialOfferEntry.h"
#include "Game/Common/Entities/Treasury/TreasuryEntry.h"

namespace Game::Common::Entities::Profile {

using Ads::AdRewardsEntry;
using Badges::UserBadgesEntry;
using BattlePass::BattlePassTierEntry;
using Champ::ProfileChampEntry;
using DailyReward::DailyRewardEntry;
using Definitions::Enums::GameModeConfigSlot;
using Definitions::Enums::LicenceFlags;
using Definitions::Enums::ResourceType;
using DynamicShop::DynamicShopEntry;
using Inventory::CustomizationItemEntry;
using Inventory::InventorySlotEntry;
using LoginReward::DailyLoginRewardEntry;
using Modes::UserGameModeSlotEntry;
using ReferralBonuses::ReferralBonusEntry;
using Social::FriendGiftsEntry;
using SpecialOffer::UserSpecialOfferEntry;
using Treasury::TreasuryEntry;

/// All that the server keeps of a player.
struct UserProfileEntry {
    RECORD(UserProfileEntry);

    int64_t Id = 0;
    int Level = 0;
    Core::Text Name = "UNDEFINED";
    GameModeCode CurrentGameMode = GameModeCode::Undefined;
    int LastBpSeasonId = -1;
    Core::DateTime LastFightAt;
    Core::Box<InventorySlotEntry> InventorySlot = Core::New;
    Core::SortedMap<int, Core::Box<UserCharacterDto>> Characters = Core::New; // by character id
    Core::SortedMap<int, Core::Box<UserGameModeSlotEntry>> GameModeSlots = Core::New;
    Core::SortedMap<int, Core::Box<CustomizationItemEntry>> CustomizationItems = Core::New; // by item id
    Core::SortedMap<ResourceType, int> Resources = Core::New;
    Core::SortedMap<ResourceType, Core::DateTime> ResourceExpireTime = Core::New;
    Core::SortedMap<int, bool> ReachedTrGoals = Core::New; // true once the reward is taken
    Core::Box<UserSpecialOfferEntry> SpecialOffer;
    Core::SortedMap<int, int> ChestSequences = Core::New;
    Core::List<uint8_t> CompletedScenarios = Core::New; // of the meta tutorial
    bool IsMetaTutorialSkipped = false;
    Core::SortedMap<int, Core::Box<BattlePassTierEntry>> BpTiers = Core::New;
    Core::List<int> BpPremiums = Core::New; // seasons whose premium pass was bought
    int BpTiersBought = 0;
    int LastShownBpSeasonId = -1;
    Core::Set<int> BoughtGoods = Core::New;
    Core::Box<TreasuryEntry> Treasury;
    Core::Box<DailyRewardEntry> DailyReward = Core::New;
    Core::Text TestGroup;
    bool IsTeamMember = false;
    int PrivacyPolicyVersion = 0;
    Core::SortedMap<int, int> BpFinalRewards = Core::New; // how many are left to claim, by season
    FeatureCodes AvailableFeatures = FeatureCodes::None;
    Core::List<int> PromoCodes = Core::New;
    Core::Box<AdRewardsEntry> AdRewards = Core::New;
    Core::Box<ProfileChampEntry> Champ = Core::New;
    Core::Box<DynamicShopEntry> DynamicShop = Core::New;
    Core::List<BattleBoosterType> ActiveBattleBoosters = Core::New;
    Core::SortedMap<LicenceFlags, Core::DateTime> Licences = Core::New; // a key may hold several flags
    Core::Box<DailyRewardEntry> VipDailyReward = Core::New;
    int AvatarId = 0;
    Core::List<int> AvatarIds;
    int NameStyleId = 0;
    Core::List<int> NameStyleIds;
    Core::Text CountryCode;
    Core::Box<ReferralBonusEntry> ReferralBonus = Core::New;
    Core::Box<UserBadgesEntry> Badges = Core::New;
    Core::Box<DailyLoginRewardEntry> DailyLoginReward = Core::New;
    Core::SortedMap<GameModeCode, Core::List<GameModeConfigSlot>> OnboardGameModeSlots;
    int UniversalCards = 0; // can become any character's cards
    Core::Box<FriendGiftsEntry> FriendGifts = Core::New;

    /// Whether the player may enter the menus, or must still play the first matches.
    bool IsMetaRoomAllowed() const;
    /// Fails when the selected character isn't owned.
    UserProfileBattleEntry ToBattleProfile() const;
};

struct RuntimeUserProfile {
    RECORD(RuntimeUserProfile);

    Core::Text UserCode; // by which friends invite the player
    Core::SortedSet<int> ActiveSubscriptionGoodIds;
};

/// What changed a profile. After InitProfile the state is new as a whole.
ENUM(UserProfileChangeType, int, ReadOnly = -1, Undefined, Battle, InitProfile, Quest, AdPoint, Champ,
     GameModeSlot, Social, HighScores);

struct UserProfileDiffDto {
    RECORD(UserProfileDiffDto);

    Core::Map<ResourceType, int> ResourcesDiff = Core::New;
};

} // namespace Game::Common::Entities::Profile
