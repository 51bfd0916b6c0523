/*
 * Keeps the client's view of the player's profile in step with the server and tells listeners what
 * has changed. A profile comes in through Initialize or a ChangeProfileS2C message and goes to
 * Apply, which stores all values first and only then reports each changed member to analytics and
 * listeners. Messages, unlike Initialize, also yield one item for each changed resource. Between
 * profiles the coroutine Rest follows the server's clock and refreshes the characters' tiredness.
 * Messages count only between Initialize and Dispose, which _isInitialized marks.
 */
#include "Game/Client/UserProfile/UserProfileController.h"

#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Messaging/Extensions.h"
#include "Game/Common/ABTest/AbTestGroupCollection.h"
#include "Game/Common/ABTest/AbTestNames.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Models/Treasury/TreasuryDef.h"
#include "Game/Common/Helpers/UserProfileExtensions.h"
#include "Game/Common/Protocol/ProgressionMessages.h"

namespace Game::Client::UserProfile {

MEMBERS(UserProfileController);

using Analytics::SharedProperty;
using Common::Definitions::BaseDataFacade;
using Common::Protocol::ChangeProfileS2C;

namespace {

// Resources that are mirrored into the shared analytics properties. TellAnalytics walks this
// table, so another mirrored resource needs only a line here.
constexpr std::pair<ResourceType, SharedProperty> SharedResources[] = {
    {ResourceType::BattlePoints, SharedProperty::ResourceBPoint},
    {ResourceType::Vudovaz, SharedProperty::ResourceMurble},
    {ResourceType::ZidaDurudud, SharedProperty::ResourceGoldMurble},
    {ResourceType::TotalReputation, SharedProperty::ResourceTotalReputation},
    {ResourceType::TotalReputationMax, SharedProperty::ResourceTotalReputationMax},
};

// A resource missing from the map counts as 0, so callers needn't tell "never had" from "has
// none".
int AmountOf(const Core::SortedMap<ResourceType, int>& resources, ResourceType type) {
    const auto amount = resources.Get(type);
    return amount ? *amount : 0;
}

// Rounds towards zero and isn't capped: 2 of 3 gives 66, 150 of 100 gives 150. A capacity of 0 or
// less gives 0 instead of a division by zero. The product is taken in 64 bits, since amount * 100
// leaves the range of int from 21,474,837 on.
int Percent(int amount, int capacity) {
    return capacity > 0 ? static_cast<int>(int64_t(amount) * 100 / capacity) : 0;
}

} // namespace

// The server's changes may follow right behind the profile itself, before anybody has handled that. So the
// subscription begins here.
UserProfileController::UserProfileController(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager)
    : _attentionMarkers(*this)
    , _resourceChange(Core::Rx::RxExtensions::CreateSubject<ResourceChangeData>())
    , _coroutines(coroutineManager) {
    _subscriptions.Add(_gameServerApi->Subscribe<ChangeProfileS2C>([this](const auto& message) {
        // Drops changes that come before Initialize or after Dispose, and messages that carry no
        // profile.
        if (!_isInitialized || !message->Profile) return;
        // Must be taken before Apply, which replaces Resources_; afterwards the old amounts are
        // gone.
        const auto before = Resources_;
        // The reference points at the profile inside the message, so the message goes along as its
        // owner.
        Apply({message, &*message->Profile});
        // Comes after Apply, so whoever hears of a resource change already finds the whole new
        // profile in place.
        TellResources(before, message->ChangeType);
    }));
}

// Takes over a full profile. It doesn't call TellResources, so the first amounts produce no
// ResourceChange items. The attention markers are validated after Apply because the new profile
// has to be in place by then.
void UserProfileController::Initialize(const UserProfileEntry& profile) {
    // Set before Reset, which starts the tiredness coroutine only when this is true.
    _isInitialized = true;
    Apply(Core::Make<UserProfileEntry>(profile));
    _attentionMarkers.ValidateNewAttentionMarkersForProfileData();
    Reset();
}

// Restarts the tiredness coroutine and leaves the stored profile alone. The old one is killed
// first, so repeated calls don't pile up several loops.
void UserProfileController::Reset() {
    _coroutines.Kill();
    if (_isInitialized) _coroutines.Run(Rest());
}

// The subscription stays; its handler ignores messages while the flag is false. A later Initialize
// can therefore resume without subscribing again.
void UserProfileController::Dispose() {
    _isInitialized = false;
    _coroutines.Kill();
}

// Works in two phases: everything is stored, then the changed members are reported one by one.
// Announcing inside Store would let a listener see new characters beside old resources.
void UserProfileController::Apply(const Core::Ref<const UserProfileEntry>& profile) {
    const auto changed = Store(profile);
    // A profile without friend gifts leaves the earlier ones as they are. The update precedes the
    // announcements, so listeners to those find the new gifts.
    if (profile->FriendGifts) _friendGifts->Update(*profile->FriendGifts);
    for (const auto* member : changed) {
        TellAnalytics(*member);
        Announce(*member);
    }
}

// Compares each value with the stored one, overwrites those that differ and returns their members
// in the order of the lines below. It writes to the fields directly and announces nothing; that is
// left to Apply.
std::vector<const Core::Member*>
UserProfileController::Store(const Core::Ref<const UserProfileEntry>& entry) {
    const auto& profile = *entry;
    std::vector<const Core::Member*> changed;
    // The type comes from the stored field alone, so the value may be a braced list or something
    // that converts to it.
    const auto take = [&]<class T>(T& stored, const std::type_identity_t<T>& value,
                                   const Core::Member& member) {
        if (Core::Same(stored, value)) return;
        stored = value;
        changed.push_back(&member);
    };
// Builds the names of the backing field and of the member's accessor from one property name, so
// the two can't be mismatched.
#define TAKE(Property, value) take(Property##_, value, Property##Member_())
    TAKE(Profile, entry);
    TAKE(ProfileId, profile.Id);
    TAKE(Name, profile.Name);
    TAKE(NameStyleId, profile.NameStyleId);
    TAKE(NameStyleIds, profile.NameStyleIds);
    TAKE(AvatarId, profile.AvatarId);
    TAKE(AvatarIds, profile.AvatarIds);
    TAKE(CountryCode, profile.CountryCode);
    TAKE(UserBadges, profile.Badges);
    TAKE(PrivacyPolicyVersion, profile.PrivacyPolicyVersion);
    TAKE(IsMetaRoomAllowed, profile.IsMetaRoomAllowed());
    TAKE(AvailableFeatures, profile.AvailableFeatures);
    TAKE(Licences, {profile.Licences});
    TAKE(IsTeamMember, profile.IsTeamMember);

    TAKE(CurrentGameMode, profile.CurrentGameMode);
    // Without an inventory slot in the profile the previous selection stays.
    if (profile.InventorySlot) TAKE(SelectedItems, *profile.InventorySlot);
    TAKE(Characters, profile.Characters);
    // Has to follow Characters, because ComputeTiredness reads the stored Characters_ and not the
    // incoming profile.
    TAKE(CharacterTiredness, ComputeTiredness());
    TAKE(CustomizationItems, profile.CustomizationItems);
    TAKE(UniversalCards, profile.UniversalCards);
    TAKE(Resources, profile.Resources);
    TAKE(ActiveBattleBoosters, profile.ActiveBattleBoosters);
    TAKE(Treasury, profile.Treasury);

    TAKE(TrophyRoadReachedGoals, profile.ReachedTrGoals);
    TAKE(ProfileChamp, profile.Champ);
    TAKE(BattlePassCurrentSeasonId, profile.LastBpSeasonId);
    TAKE(BattlePassLastShownSeasonId, profile.LastShownBpSeasonId);
    TAKE(BattlePassBoughtSeasonsIds, profile.BpPremiums);
    TAKE(BattlePassTiers, profile.BpTiers);
    TAKE(BattlePassTiersBought, profile.BpTiersBought);
    TAKE(BattlePassFinalRewards, profile.BpFinalRewards);

    TAKE(AdRewards, profile.AdRewards);
    TAKE(DailyReward, profile.DailyReward);
    TAKE(VipDailyReward, profile.VipDailyReward);
    TAKE(DailyLoginReward, profile.DailyLoginReward);
    TAKE(SpecialOffer, profile.SpecialOffer);
    TAKE(DynamicShop, profile.DynamicShop);
    TAKE(ReferralBonus, profile.ReferralBonus);
    TAKE(TestGroup, profile.TestGroup);
    TAKE(SavedMetaTutorialScenarios, profile.CompletedScenarios);
    TAKE(IsMetaTutorialSkipped, profile.IsMetaTutorialSkipped);
#undef TAKE
    return changed;
}

// Finds the differences between the earlier amounts and Resources_. With 5 and 3 of two resources
// before, and 7 of the first alone now, it tells 5 to 7 and 3 to 0. The list is complete before
// anybody is told, so a listener that causes another change can't disturb the loops over the maps.
void UserProfileController::TellResources(const Core::SortedMap<ResourceType, int>& before,
                                          UserProfileChangeType changeType) {
    std::vector<ResourceChangeData> changes;
    for (const auto& [type, amount] : Resources_)
        if (const int old = AmountOf(before, type); old != amount)
            changes.push_back({changeType, type, old, amount});
    // Resources that have vanished from the map count as spent down to 0. One that stood at 0
    // already is no change.
    for (const auto& [type, old] : before)
        if (old != 0 && !Resources_.Contains(type)) changes.push_back({changeType, type, old, 0});
    for (const auto& change : changes) {
        // This event takes the new value first, the reverse of the order in ResourceChangeData.
        if (change.Type == ResourceType::TotalReputationMax)
            Publish(Analytics::GameViewEventTrophyRoadChangeReputationMax{change.NewValue, change.OldValue});
        _resourceChange->OnNext(change);
    }
}

// Recognises the member by its address and copies its value into the shared analytics properties.
// Members without a branch here are passed over.
void UserProfileController::TellAnalytics(const Core::Member& changed) {
    auto& shared = _analytics->Properties();
    if (&changed == &CurrentGameModeMember_()) {
        shared.Set(SharedProperty::CurrentGameMode, static_cast<int>(CurrentGameMode_));
    } else if (&changed == &IsMetaTutorialSkippedMember_()) {
        shared.Set(SharedProperty::IsMetaTutorialSkipped, IsMetaTutorialSkipped_);
    } else if (&changed == &ResourcesMember_()) {
        // Writes the whole table even if a single amount has changed; missing resources go out as
        // 0.
        for (const auto& [type, property] : SharedResources) shared.Set(property, AmountOf(Resources_, type));
    } else if (&changed == &TreasuryMember_() && Treasury_) {
        const auto def = BaseDataFacade::Instance().TreasuryDef();
        // Level is a zero-based index into the defined levels. Without a definition, or with a
        // level outside it, the properties keep their last values.
        if (!def || Treasury_->Level < 0 || Treasury_->Level >= std::ssize(def->Levels)) return;
        const auto& level = *def->Levels[Treasury_->Level];
        shared.Set(SharedProperty::TreasuryBattlePointPercent, Percent(Treasury_->Bp, level.BpCapacity));
        shared.Set(SharedProperty::TreasuryVudovazPercent,
                   Percent(Treasury_->Vudovaz, level.VudovazCapacity));
        shared.Set(SharedProperty::TreasuryLevel, Treasury_->Level);
    }
}

int UserProfileController::GetResourceValue(ResourceType type) const {
    return AmountOf(Resources(), type);
}

CharacterTirednessData UserProfileController::GetCharacterTiredness(int characterId) const {
    const auto tiredness = CharacterTiredness().Get(characterId);
    return tiredness ? *tiredness : CharacterTirednessData();
}

// An id that the definitions don't know counts as not owned.
bool UserProfileController::HasStuffItem(int stuffId) const {
    const auto stuff = BaseDataFacade::Instance().StuffDefs().Get(stuffId);
    if (!stuff) return false;
    return Common::Helpers::UserProfileExtensions::IsHanded(*Profile(), *stuff);
}

// The message carries the id in one byte, so only 0 to 255 arrive unchanged; 256 would go out as
// 0. SavedMetaTutorialScenarios isn't touched here and changes when the server sends a profile.
void UserProfileController::SaveMetaTutorialScenario(int id) {
    Common::Protocol::SaveCompletedScenarioC2S message;
    message.ScenarioId = static_cast<uint8_t>(id);
    _gameServerApi->Send(message);
}

// Maps the server's answer to true whatever it contains. IsMetaTutorialSkipped itself changes only
// with a later profile.
Core::Rx::Observable<bool> UserProfileController::SkipMetaTutorial() {
    return Messaging::Send(_gameServerApi->Request(Common::Protocol::SkipMetaTutorialC2S()),
                           [](const auto&) { return true; });
}

// Parses the profile's text anew on each call. With "dynamic_shop:b" stored, "dynamic_shop" gives
// "b" and any other name gives "a".
std::string UserProfileController::GetTestGroup(std::string_view testName) const {
    const auto group = Common::ABTest::AbTestGroupCollection(TestGroup()).TryGetValue(testName);
    return group.value_or(std::string(Common::ABTest::AbTestConst::DefaultGroup));
}

// Reads the clock once, so all characters are measured at the same moment.
Core::SortedMap<int, CharacterTirednessData> UserProfileController::ComputeTiredness() const {
    const auto now = _serverState->TimeSync().GetServerNow();
    Core::SortedMap<int, CharacterTirednessData> all = Core::New;
    for (const auto& [id, character] : Characters_) all[id] = CharacterTirednessData::At(now, id, *character);
    return all;
}

// Tiredness depends on time as well as on the profile, so it has to be refreshed without a
// message. The loop has no end of its own; Reset and Dispose kill it.
Core::Coroutines::Coroutine UserProfileController::Rest() {
    for (;;) {
        co_yield 1.0f;
        const auto now = _serverState->TimeSync().GetServerNow();
        // Compares a fresh value with the stored one for each character and stops at the first
        // difference. The map is rebuilt and set only then, so listeners aren't bothered on every
        // round.
        const bool hasRested = std::ranges::any_of(Characters_, [&](const auto& one) {
            return CharacterTirednessData::At(now, one.first, *one.second) !=
                   GetCharacterTiredness(one.first);
        });
        if (hasRested) SetCharacterTiredness(ComputeTiredness());
    }
}

} // namespace Game::Client::UserProfile
