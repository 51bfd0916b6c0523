#include "Game/Client/UserProfile/UserProfileController.h"

#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Messaging/Extensions.h"
#include "Game/Common/ABTest/AbTestGroupCollection.h"
#include "Game/Common/ABTest/AbTestNames.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Models/StoreShop/GoodDef.h"
#include "Game/Common/Definitions/Models/Treasury/TreasuryDef.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Helpers/UserProfileExtensions.h"
#include "Game/Common/Protocol/ProgressionMessages.h"

namespace Game::Client::UserProfile {

MEMBERS(UserProfileController);

using Analytics::SharedProperty;
using Common::Definitions::BaseDataFacade;
using Common::Protocol::ChangeProfileS2C;

namespace {

constexpr std::pair<ResourceType, SharedProperty> SharedResources[] = {
    {ResourceType::BattlePoints, SharedProperty::ResourceBPoint},
    {ResourceType::Vudovaz, SharedProperty::ResourceMurble},
    {ResourceType::ZidaDurudud, SharedProperty::ResourceGoldMurble},
    {ResourceType::TotalReputation, SharedProperty::ResourceTotalReputation},
    {ResourceType::TotalReputationMax, SharedProperty::ResourceTotalReputationMax},
};

int AmountOf(const Core::SortedMap<ResourceType, int>& resources, ResourceType type) {
    const auto amount = resources.Get(type);
    return amount ? *amount : 0;
}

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
        if (!_isInitialized || !message->Profile) return;
        const auto before = Resources_;
        Apply({message, &*message->Profile});
        TellResources(before, message->ChangeType);
    }));
}

void UserProfileController::Initialize(const UserProfileEntry& profile) {
    _isInitialized = true;
    Apply(Core::Make<UserProfileEntry>(profile));
    _attentionMarkers.ValidateNewAttentionMarkersForProfileData();
    Reset();
}

void UserProfileController::Reset() {
    _coroutines.Kill();
    if (_isInitialized) _coroutines.Run(Rest());
}

void UserProfileController::Dispose() {
    _isInitialized = false;
    _coroutines.Kill();
}

void UserProfileController::Apply(const Core::Ref<const UserProfileEntry>& profile) {
    const auto changed = Store(profile);
    if (profile->FriendGifts) _friendGifts->Update(*profile->FriendGifts);
    for (const auto* member : changed) {
        TellAnalytics(*member);
        Announce(*member);
    }
}

std::vector<const Core::Member*>
UserProfileController::Store(const Core::Ref<const UserProfileEntry>& entry) {
    const auto& profile = *entry;
    std::vector<const Core::Member*> changed;
    const auto take = [&]<class T>(T& stored, const std::type_identity_t<T>& value,
                                   const Core::Member& member) {
        if (Core::Same(stored, value)) return;
        stored = value;
        changed.push_back(&member);
    };
    take(Profile_, entry, ProfileMember_());
    take(ProfileId_, profile.Id, ProfileIdMember_());
    take(Name_, profile.Name, NameMember_());
    take(NameStyleId_, profile.NameStyleId, NameStyleIdMember_());
    take(NameStyleIds_, profile.NameStyleIds, NameStyleIdsMember_());
    take(AvatarId_, profile.AvatarId, AvatarIdMember_());
    take(AvatarIds_, profile.AvatarIds, AvatarIdsMember_());
    take(CountryCode_, profile.CountryCode, CountryCodeMember_());
    take(UserBadges_, profile.Badges, UserBadgesMember_());
    take(PrivacyPolicyVersion_, profile.PrivacyPolicyVersion, PrivacyPolicyVersionMember_());
    take(IsMetaRoomAllowed_, profile.IsMetaRoomAllowed(), IsMetaRoomAllowedMember_());
    take(AvailableFeatures_, profile.AvailableFeatures, AvailableFeaturesMember_());
    take(Licences_, {profile.Licences}, LicencesMember_());
    take(IsTeamMember_, profile.IsTeamMember, IsTeamMemberMember_());

    take(CurrentGameMode_, profile.CurrentGameMode, CurrentGameModeMember_());
    if (profile.InventorySlot) take(SelectedItems_, *profile.InventorySlot, SelectedItemsMember_());
    take(Characters_, profile.Characters, CharactersMember_());
    take(CharacterTiredness_, ComputeTiredness(), CharacterTirednessMember_());
    take(CustomizationItems_, profile.CustomizationItems, CustomizationItemsMember_());
    take(UniversalCards_, profile.UniversalCards, UniversalCardsMember_());
    take(Resources_, profile.Resources, ResourcesMember_());
    take(ActiveBattleBoosters_, profile.ActiveBattleBoosters, ActiveBattleBoostersMember_());
    take(Treasury_, profile.Treasury, TreasuryMember_());

    take(TrophyRoadReachedGoals_, profile.ReachedTrGoals, TrophyRoadReachedGoalsMember_());
    take(ProfileChamp_, profile.Champ, ProfileChampMember_());
    take(BattlePassCurrentSeasonId_, profile.LastBpSeasonId, BattlePassCurrentSeasonIdMember_());
    take(BattlePassLastShownSeasonId_, profile.LastShownBpSeasonId, BattlePassLastShownSeasonIdMember_());
    take(BattlePassBoughtSeasonsIds_, profile.BpPremiums, BattlePassBoughtSeasonsIdsMember_());
    take(BattlePassTiers_, profile.BpTiers, BattlePassTiersMember_());
    take(BattlePassTiersBought_, profile.BpTiersBought, BattlePassTiersBoughtMember_());
    take(BattlePassFinalRewards_, profile.BpFinalRewards, BattlePassFinalRewardsMember_());

    take(AdRewards_, profile.AdRewards, AdRewardsMember_());
    take(DailyReward_, profile.DailyReward, DailyRewardMember_());
    take(VipDailyReward_, profile.VipDailyReward, VipDailyRewardMember_());
    take(DailyLoginReward_, profile.DailyLoginReward, DailyLoginRewardMember_());
    take(SpecialOffer_, profile.SpecialOffer, SpecialOfferMember_());
    take(DynamicShop_, profile.DynamicShop, DynamicShopMember_());
    take(ReferralBonus_, profile.ReferralBonus, ReferralBonusMember_());
    take(TestGroup_, profile.TestGroup, TestGroupMember_());
    take(SavedMetaTutorialScenarios_, profile.CompletedScenarios, SavedMetaTutorialScenariosMember_());
    take(IsMetaTutorialSkipped_, profile.IsMetaTutorialSkipped, IsMetaTutorialSkippedMember_());
    return changed;
}

void UserProfileController::TellResources(const Core::SortedMap<ResourceType, int>& before,
                                          UserProfileChangeType changeType) {
    std::vector<ResourceChangeData> changes;
    for (const auto& [type, amount] : Resources_)
        if (const int old = AmountOf(before, type); old != amount)
            changes.push_back({changeType, type, old, amount});
    for (const auto& [type, old] : before)
        if (old != 0 && !Resources_.Contains(type)) changes.push_back({changeType, type, old, 0});
    for (const auto& change : changes) {
        if (change.Type == ResourceType::TotalReputationMax)
            Publish(Analytics::GameViewEventTrophyRoadChangeReputationMax{change.NewValue, change.OldValue});
        _resourceChange->OnNext(change);
    }
}

void UserProfileController::TellAnalytics(const Core::Member& changed) {
    auto& shared = _analytics->Properties();
    if (&changed == &CurrentGameModeMember_()) {
        shared.Set(SharedProperty::CurrentGameMode, static_cast<int>(CurrentGameMode_));
    } else if (&changed == &IsMetaTutorialSkippedMember_()) {
        shared.Set(SharedProperty::IsMetaTutorialSkipped, IsMetaTutorialSkipped_);
    } else if (&changed == &ResourcesMember_()) {
        for (const auto& [type, property] : SharedResources) shared.Set(property, AmountOf(Resources_, type));
    } else if (&changed == &TreasuryMember_() && Treasury_) {
        const auto def = BaseDataFacade::Instance().TreasuryDef();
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

bool UserProfileController::HasStuffItem(int stuffId) const {
    const auto stuff = BaseDataFacade::Instance().StuffDefs().Get(stuffId);
    if (!stuff) return false;
    return Common::Helpers::UserProfileExtensions::IsHanded(*Profile(), *stuff);
}

bool UserProfileController::HasStuffItemByGoodId(int goodId) const {
    const auto good = BaseDataFacade::Instance().Shop().Goods().Get(goodId);
    return good && HasStuffItem(good->StuffId);
}

void UserProfileController::SaveMetaTutorialScenario(int id) {
    Common::Protocol::SaveCompletedScenarioC2S message;
    message.ScenarioId = static_cast<uint8_t>(id);
    _gameServerApi->Send(message);
}

Core::Rx::Observable<bool> UserProfileController::SkipMetaTutorial() {
    return Messaging::Send(_gameServerApi->Request(Common::Protocol::SkipMetaTutorialC2S()),
                           [](const auto&) { return true; });
}

std::string UserProfileController::GetTestGroup(std::string_view testName) const {
    const auto group = Common::ABTest::AbTestGroupCollection(TestGroup()).TryGetValue(testName);
    return group.value_or(std::string(Common::ABTest::AbTestConst::DefaultGroup));
}

Core::SortedMap<int, CharacterTirednessData> UserProfileController::ComputeTiredness() const {
    const auto now = _serverState->TimeSync().GetServerNow();
    Core::SortedMap<int, CharacterTirednessData> all = Core::New;
    for (const auto& [id, character] : Characters_) all[id] = CharacterTirednessData::At(now, id, *character);
    return all;
}

Core::Coroutines::Coroutine UserProfileController::Rest() {
    for (;;) {
        co_yield 1.0f;
        const auto now = _serverState->TimeSync().GetServerNow();
        const bool hasRested = std::ranges::any_of(Characters_, [&](const auto& one) {
            return CharacterTirednessData::At(now, one.first, *one.second) !=
                   GetCharacterTiredness(one.first);
        });
        if (hasRested) SetCharacterTiredness(ComputeTiredness());
    }
}

} // namespace Game::Client::UserProfile
