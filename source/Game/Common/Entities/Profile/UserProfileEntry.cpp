/*
 * Registers the fields of the full profile, its runtime companion and the resource changes. It
 * also answers two questions from the stored state: whether the player may enter the menus, and
 * what he brings into a match.
 */
#include "Game/Common/Entities/Profile/UserProfileEntry.h"

namespace Game::Common::Entities::Profile {

FIELDS(UserProfileEntry, Id, Level, Name, CurrentGameMode, LastBpSeasonId, LastFightAt, InventorySlot,
       Characters, GameModeSlots, CustomizationItems, Resources, ResourceExpireTime, ReachedTrGoals,
       SpecialOffer, ChestSequences, CompletedScenarios, IsMetaTutorialSkipped, BpTiers, BpPremiums,
       BpTiersBought, LastShownBpSeasonId, BoughtGoods, Treasury, DailyReward, TestGroup, IsTeamMember,
       PrivacyPolicyVersion, BpFinalRewards, AvailableFeatures, PromoCodes, AdRewards, Champ, DynamicShop,
       ActiveBattleBoosters, Licences, VipDailyReward, AvatarId, AvatarIds, NameStyleId, NameStyleIds,
       CountryCode, ReferralBonus, Badges, DailyLoginReward, OnboardGameModeSlots, UniversalCards,
       FriendGifts);
FIELDS(RuntimeUserProfile, UserCode, ActiveSubscriptionGoodIds);
FIELDS(UserProfileDiffDto, ResourcesDiff);

bool UserProfileEntry::IsMetaRoomAllowed() const {
    // Slots listed under Undefined hold the player back; a missing entry and an empty list both
    // let him in.
    const auto waiting = OnboardGameModeSlots.Get(GameModeCode::Undefined);
    return !waiting || waiting->empty();
}

// NetPlayerId, TeamId and Boosters keep their defaults, even when ActiveBattleBoosters has
// entries.
UserProfileBattleEntry UserProfileEntry::ToBattleProfile() const {
    UserProfileBattleEntry profile;
    profile.Id = Id;
    profile.Level = Level;
    profile.Name = Name;
    // Must come before the lookup below, which uses this id as its key.
    profile.CharacterId = InventorySlot->Character;
    profile.Character = Characters.At(profile.CharacterId);
    profile.Badges = Badges;
    profile.NameStyleId = NameStyleId;
    profile.GameMode = CurrentGameMode;
    profile.AvailableFeatures = AvailableFeatures;
    return profile;
}

} // namespace Game::Common::Entities::Profile
