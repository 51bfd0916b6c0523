/*
 * Declares the client's observable model of the player: one property for each part of the profile,
 * a stream of resource changes, and a few queries on top. The properties are written by the
 * controller itself, from server profiles and, for tiredness, from the passing of time. Calls such
 * as SaveMetaTutorialScenario send a message and leave the properties alone until the server
 * answers with a changed profile. Initialize has to come first; before it the properties hold the
 * defaults given here.
 */
#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Extensions/IService.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Game/Client/Analytics/IAnalyticSystem.h"
#include "Game/Client/GameServer/GameServerState.h"
#include "Game/Client/Messaging/IGameServerApi.h"
#include "Game/Client/UserProfile/AttentionMarkerTypeCalculator.h"
#include "Game/Client/UserProfile/FriendGiftRx.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"
#include "Game/Common/Helpers/CharacterTirednessData.h"
#include "Game/Common/Helpers/LicenceData.h"
#include "Game/Common/Protocol/ProfileMessages.h"

namespace Game::Client::UserProfile {

using Common::Definitions::Enums::LicenceFlags;
using Common::Definitions::Enums::ResourceType;
using Common::Entities::Profile::UserProfileChangeType;
using Common::Entities::Profile::UserProfileEntry;
using Common::Helpers::CharacterTirednessData, Common::Helpers::LicenceData;

// One resource before and after a change. Both values are totals, not differences: 5 and 7 mean a
// gain of 2.
struct ResourceChangeData {
    UserProfileChangeType ChangeType = UserProfileChangeType::Undefined;
    ResourceType Type = ResourceType::Undefined;
    int OldValue = 0;
    int NewValue = 0;
};

/// The player, as the server has last told. All of a change is there before anybody hears of it.
class UserProfileController : public Core::Rx::ReactiveObject, public Core::IService {
    CLASS(UserProfileController, Core::Rx::ReactiveObject)
    template <class K, class T> using BoxMap = Core::SortedMap<K, Core::Box<T>>;

    // Starts as an empty entry rather than null, because HasStuffItem dereferences it without a
    // check.
    PROPERTY(Profile, Core::Ref<const UserProfileEntry>) = Core::Make<UserProfileEntry>(); // as a whole
    PROPERTY(ProfileId, int64_t) = 0;
    PROPERTY(Name, std::string);
    PROPERTY(NameStyleId, int) = 0;
    PROPERTY(NameStyleIds, Core::List<int>);
    PROPERTY(AvatarId, int) = 0;
    PROPERTY(AvatarIds, Core::List<int>);
    PROPERTY(CountryCode, std::string);
    PROPERTY(UserBadges, Core::Box<Common::Entities::Badges::UserBadgesEntry>);
    PROPERTY(PrivacyPolicyVersion, int) = 0;
    // Worked out by a method of the profile entry, not copied from a field.
    PROPERTY(IsMetaRoomAllowed, bool) = false;
    PROPERTY(AvailableFeatures, Common::Definitions::Enums::FeatureCodes){};
    PROPERTY(Licences, LicenceData);
    PROPERTY(IsTeamMember, bool) = false;

    PROPERTY(CurrentGameMode, Common::Definitions::Enums::GameModeCode){};
    // Keeps its last value when a profile comes without an inventory slot.
    PROPERTY(SelectedItems, Common::Entities::Inventory::InventorySlotEntry);
    PROPERTY(Characters, BoxMap<int, Common::Entities::Inventory::UserCharacterDto>);
    // Derived from Characters and the server's clock, so it can change while no message arrives.
    // Its keys are the ids of the characters owned.
    PROPERTY(CharacterTiredness, Core::SortedMap<int, CharacterTirednessData>);
    PROPERTY(CustomizationItems, BoxMap<int, Common::Entities::Inventory::CustomizationItemEntry>);
    PROPERTY(UniversalCards, int) = 0;
    // A missing key means 0; GetResourceValue takes care of that.
    PROPERTY(Resources, Core::SortedMap<ResourceType, int>);
    PROPERTY(ActiveBattleBoosters, Core::List<Common::Definitions::Enums::BattleBoosterType>);
    // May be empty, which TellAnalytics checks before it reads the level.
    PROPERTY(Treasury, Core::Box<Common::Entities::Treasury::TreasuryEntry>);

    PROPERTY(TrophyRoadReachedGoals, Core::SortedMap<int, bool>);
    PROPERTY(ProfileChamp, Core::Box<Common::Entities::Champ::ProfileChampEntry>);
    // Stays -1 until a profile has been stored, as does the last shown season below.
    PROPERTY(BattlePassCurrentSeasonId, int) = -1;
    PROPERTY(BattlePassLastShownSeasonId, int) = -1;
    PROPERTY(BattlePassBoughtSeasonsIds, Core::List<int>);
    PROPERTY(BattlePassTiers, BoxMap<int, Common::Entities::BattlePass::BattlePassTierEntry>);
    PROPERTY(BattlePassTiersBought, int) = 0;
    PROPERTY(BattlePassFinalRewards, Core::SortedMap<int, int>);

    PROPERTY(AdRewards, Core::Box<Common::Entities::Ads::AdRewardsEntry>);
    PROPERTY(DailyReward, Core::Box<Common::Entities::DailyReward::DailyRewardEntry>);
    PROPERTY(VipDailyReward, Core::Box<Common::Entities::DailyReward::DailyRewardEntry>);
    PROPERTY(DailyLoginReward, Core::Box<Common::Entities::LoginReward::DailyLoginRewardEntry>);
    PROPERTY(SpecialOffer, Core::Box<Common::Entities::SpecialOffer::UserSpecialOfferEntry>);
    PROPERTY(DynamicShop, Core::Box<Common::Entities::DynamicShop::DynamicShopEntry>);
    PROPERTY(ReferralBonus, Core::Box<Common::Entities::ReferralBonuses::ReferralBonusEntry>);
    // The raw list of tests and groups; GetTestGroup takes it apart.
    PROPERTY(TestGroup, std::string);
    // The ids are single bytes here as in the message that saves them.
    PROPERTY(SavedMetaTutorialScenarios, Core::List<uint8_t>);
    PROPERTY(IsMetaTutorialSkipped, bool) = false;

public:
    UserProfileController(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager);
    // The message handler captures this, so the subscription ends before any of the members is
    // destroyed.
    ~UserProfileController() override { _subscriptions.Clear(); }

    /// From then on the server's changes count.
    void Initialize(const UserProfileEntry& profile);

    /// 0 for what the player never had.
    int GetResourceValue(ResourceType type) const;
    /// All zero for characters that the player doesn't own.
    CharacterTirednessData GetCharacterTiredness(int characterId) const;
    bool HasFeatures(Common::Definitions::Enums::FeatureCodes codes) const {
        return Core::HasFlags(AvailableFeatures(), codes);
    }
    /// Whether the player owns what can be had only once.
    bool HasStuffItem(int stuffId) const;
    /// "a" in a test that the profile doesn't list.
    std::string GetTestGroup(std::string_view testName) const;

    /// One item for each resource whose amount the server has changed.
    Core::Rx::Observable<ResourceChangeData> ResourceChange() const {
        // Hands out only the observable side of the subject, so that items are sent by the
        // controller alone.
        return Core::Rx::Observable<ResourceChangeData>(_resourceChange);
    }
    // The same object for the controller's whole life. Apply updates it in place, so it can be
    // held on to across profiles.
    const Core::Ref<FriendGiftRx>& FriendGifts() const { return _friendGifts; }
    const AttentionMarkerTypeCalculator& AttentionMarkersCalculator() const { return _attentionMarkers; }

    /// The player has gone through that step of the menus' tutorial.
    void SaveMetaTutorialScenario(int id);
    /// One item, true, when the server has taken note.
    Core::Rx::Observable<bool> SkipMetaTutorial();

    int DisposeOrder() const override { return 0; }
    void Reset() override;
    /// Until the next Initialize the player stays as he was, whatever the server tells.
    void Dispose() override;

private:
    // The common path of Initialize and of server messages. It doesn't look at _isInitialized; the
    // callers see to that.
    void Apply(const Core::Ref<const UserProfileEntry>& profile);
    /// Gives the members that have changed.
    std::vector<const Core::Member*> Store(const Core::Ref<const UserProfileEntry>& profile);
    // Call it after Apply, with the amounts from before it; the new ones are read from Resources_.
    void TellResources(const Core::SortedMap<ResourceType, int>& before, UserProfileChangeType changeType);
    // Called once for each changed member, just before that member is announced, so analytics is
    // up to date when listeners run.
    void TellAnalytics(const Core::Member& changed);
    // Reads Characters_, which must be stored already.
    Core::SortedMap<int, CharacterTirednessData> ComputeTiredness() const;
    // Runs until killed; started by Reset alone, which ends the previous run first.
    Core::Coroutines::Coroutine Rest();

    Core::Dep<Messaging::IGameServerApi> _gameServerApi = Core::Service;
    Core::Dep<GameServer::GameServerState> _serverState = Core::Service;
    Core::Dep<Analytics::IAnalyticSystem> _analytics = Core::Service;
    // Built with a reference to this controller while that is still under construction, and asked
    // to validate its markers at each Initialize.
    AttentionMarkerTypeCalculator _attentionMarkers;
    Core::Ref<FriendGiftRx> _friendGifts = Core::Make<FriendGiftRx>();
    // Created in the constructor before the subscription, whose handler sends into it.
    Core::Ref<Core::Rx::ISubject<ResourceChangeData>> _resourceChange;
    // Holds the subscription to profile changes from construction to destruction; Dispose doesn't
    // clear it.
    Core::Rx::CompositeDisposable _subscriptions;
    // Owns the running Rest, so killing it stops the updates of tiredness.
    Core::Coroutines::CoroutineOwner _coroutines;
    // True between Initialize and Dispose. While it is false, server changes are dropped and Reset
    // starts no coroutine.
    bool _isInitialized = false;
};

} // namespace Game::Client::UserProfile
