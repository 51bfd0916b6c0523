/*
 * Fills the facades of a player, his profile, weapons, perks and rage, and of teams and scores.
 * Most values are bound in Rules through Follow; positions, timers and cooldowns are read in
 * ClientPostUpdate instead. Where a link on the way is empty, a followed value falls to the
 * default of its type, so reads that need another answer, such as a name or a pedestal, check for
 * themselves.
 */
#include "Game/Client/Fight/RxFacade/RxPlayer.h"

#include "Game/Common/Definitions/BaseDataFacade.h"

namespace Game::Client::Fight::RxFacade {

using Actors::Player;
using Common::Fight::PerkSystem::BasePerk;
using RageSystem::RageModel;
using WeaponSystem::BaseWeaponSyncModel;

MEMBERS(RxEntityBase);
MEMBERS(RxPlayer);
MEMBERS(RxProfile);
MEMBERS(RxWeapon);
MEMBERS(RxPerk);
MEMBERS(RxRage);
MEMBERS(RxPlayerTeam);
MEMBERS(RxPlayerInsuranceScore);

void RxPlayer::Rules(ListenerContext& context) {
    Follow(
        context, [](const Player& player) { return player.IsDead(); }, &RxPlayer::SetIsDead);
    Follow(
        context, [](const Player& player) { return player.IsCollectorLead(); },
        &RxPlayer::SetIsCollectorLead);
    Follow(
        context, [](const Player& player) { return player.Profile()->Team()->Score(); }, &RxPlayer::SetScore);
    Follow(
        context, [](const Player& player) { return player.Health(); }, &RxPlayer::SetHealth);
    Follow(
        context, [](const Player& player) { return player.MaxHealth(); }, &RxPlayer::SetMaxHealth);
    // Keeps only the types of the effects, in the order of the holder's collection, and builds a
    // new list at each read.
    Follow(
        context,
        [](const Player& player) {
            Core::List<StatusEffectType> types = Core::New;
            for (const auto& [type, effect] : *player.StatusEffectHolder()->StatusEffects())
                types.push_back(type);
            return types;
        },
        &RxPlayer::SetStatusEffects);
    Follow(
        context, [](const Player& player) { return player.CurrentCapabilities(); },
        &RxPlayer::SetCurrentCapabilities);
    // Ready unless a rage model says that the weapon is blocked. The checks matter: without them a
    // missing profile or model would give the default false, and he would seem not ready.
    Follow(
        context,
        [](const Player& player) {
            const auto profile = player.Profile();
            return !profile || !profile->RageModel() || !profile->RageModel()->IsRageWeaponBlocked();
        },
        &RxPlayer::SetIsRageReady);
    // The signal also comes with false, which is dropped here, so the stream carries nothing but
    // true.
    context.For(*Entity)
        .On([](const Player& player) { return player.ImpactHealthReceived(); })
        .Called([stream = OnDamageReceived](bool isDamage) {
            if (isDamage) stream->OnNext(true);
        });
}

// The setters call watchers at once, and one of them may call Dispose, which empties Entity. That
// is why the later lines go on with the local link; reading Entity again would meet an empty one.
void RxPlayer::ClientPostUpdate() {
    const auto kept = Entity; // who hears of the first change may end this
    if (!kept) return;
    const auto respawn = kept->ReSpawnTimer();
    // With 1:05 left this gives 5, where the TotalSeconds used in RxMatch would give 65. Without a
    // timer it is 0.
    SetRespawnTimerProgress(respawn ? static_cast<float>(respawn->Remained().Seconds()) : 0);
    SetCannotAct(kept->CannotAct());
    const auto state = kept->CurrentStateToView();
    // Without a state to show, the position falls back to the default point instead of keeping the
    // last one.
    SetPosition(state ? state->Position() : Common::Base::Vector2());
}

void RxProfile::Rules(ListenerContext& context) {
    Follow(
        context, [](const BattleProfile& profile) { return profile.IsCurrent(); }, &RxProfile::SetIsCurrent);
    // A missing info and a nil name both give the fallback. A name that is empty but not nil goes
    // through unchanged.
    Follow(
        context,
        [](const BattleProfile& profile) {
            const auto info = profile.Info();
            return info && !info->Name().IsNil() ? info->Name().String() : "NOOB";
        },
        &RxProfile::SetName);
    // The fallbacks 4001 here and 5001 for the grave repeat the initial values in RxPlayer.h.
    // Change them together, or a profile without info would switch its value as soon as Rules
    // runs.
    Follow(
        context,
        [](const BattleProfile& profile) { return profile.Info() ? profile.Info()->Pedestal() : 4001; },
        &RxProfile::SetPedestalId);
    Follow(
        context, [](const BattleProfile& profile) { return profile.Info() ? profile.Info()->Grave() : 5001; },
        &RxProfile::SetGraveId);
    // Needs no check, because the default 0 for a missing info is also the initial value.
    Follow(
        context, [](const BattleProfile& profile) { return profile.Info()->SkinId(); },
        &RxProfile::SetSkinId);
    Follow(
        context, [](const BattleProfile& profile) { return profile.State(); }, &RxProfile::SetState);
    Follow(
        context, [](const BattleProfile& profile) { return profile.Info()->UserBadges(); },
        &RxProfile::SetUserBadges);
}

void RxWeapon::Rules(ListenerContext& context) {
    // Hands out a pointer to the weapon's definition, not a copy; the perk definitions below go
    // the same way.
    Follow(
        context, [](const BaseWeaponSyncModel& weapon) { return Core::Ptr(&weapon.WeaponDef()); },
        &RxWeapon::SetWeaponDef);
}

void RxPerk::Rules(ListenerContext& context) {
    Follow(
        context, [](const BasePerk& perk) { return perk.Radius(); }, &RxPerk::SetRadius);
    Follow(
        context, [](const BasePerk& perk) { return perk.Distance(); }, &RxPerk::SetDistance);
    Follow(
        context, [](const BasePerk& perk) { return Core::Ptr(&perk.PerkDef()); }, &RxPerk::SetPerkDef);
    Follow(
        context, [](const BasePerk& perk) { return Core::Ptr(&perk.PerkSkinDef()); },
        &RxPerk::SetPerkSkinDef);
}

// Without a timer both properties keep their last values and aren't reset. The progress is set
// first, so whoever watches IsCooldownInProgress already finds the progress of the same update.
void RxPerk::ClientPostUpdate() {
    const auto cooldown = Entity.Then(&BasePerk::CooldownTimer);
    if (!cooldown) return;
    SetCooldownProgress(cooldown->Progress());
    SetIsCooldownInProgress(cooldown->IsInProgress());
}

void RxRage::Rules(ListenerContext& context) {
    Follow(
        context, [](const RageModel& rage) { return rage.CurrentEnergyCount(); },
        &RxRage::SetCurrentEnergyCount);
    Follow(
        context, [](const RageModel& rage) { return rage.MaxEnergyCount(); }, &RxRage::SetMaxEnergyCount);
}

// The same number reaches RxPlayer::Score through the player's profile, so both have to go on
// reading the team.
void RxPlayerTeam::Rules(ListenerContext& context) {
    Follow(
        context, [](const PlayerTeam& team) { return team.Score(); }, &RxPlayerTeam::SetScore);
}

void RxPlayerInsuranceScore::Rules(ListenerContext& context) {
    // Passes two links, the profile and its info; if either is empty the answer is false, as if
    // there were no insurance.
    Follow(
        context, [](const PlayerScores& scores) { return scores.Profile()->Info()->HasInsurance(); },
        &RxPlayerInsuranceScore::SetHasInsurance);
    Follow(
        context, [](const PlayerScores& scores) { return scores.MaxVudovaz(); },
        &RxPlayerInsuranceScore::SetMaxVudovaz);
    Follow(
        context, [](const PlayerScores& scores) { return scores.TransferredVudovaz(); },
        &RxPlayerInsuranceScore::SetTransferredVudovaz);
}

} // namespace Game::Client::Fight::RxFacade
