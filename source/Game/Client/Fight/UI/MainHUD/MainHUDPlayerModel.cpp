/*
 * Turns ids from the fight into what a player's row and a report of a death show. A row looks up
 * its profile, player and insurance once by id and reads from them later, so it changes with the
 * fight. A report copies names, skins and icons when it is filled, so it no longer depends on who
 * is still in the match.
 */
#include "Game/Client/Fight/UI/MainHUD/MainHUDPlayerModel.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Attributes/AttributeDef.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"

#include <cmath>

namespace Game::Client::Fight::UI::MainHUD {

MEMBERS(MainHUDPlayerModel);
MEMBERS(MainHUDDeathReasonModel);

// Must run before Initialize, since OnInitialize follows the badges only if _profile is already
// there.
void MainHUDPlayerModel::InitializeFromPlayerId(uint8_t netPlayerId) {
    _playerId = netPlayerId;
    _profile = _match->GetProfile(netPlayerId);
    _player = _match->GetPlayer(netPlayerId);
    _insurance = _match->GetPlayerInsuranceScore(netPlayerId);
}

void MainHUDPlayerModel::OnInitialize() {
    SetUserBadges(CreateSubModel<UserBadgesSubModel>());
    if (!_profile) return;
    Core::Rx::Follow([this] { return _profile->UserBadges(); },
                     [this](const auto& badges) { UserBadges()->UpdateUserBadgesInfo(badges, false); })
        .AddTo(CompositeDisposable());
}

// False for everybody in a mode that has no leader.
bool MainHUDPlayerModel::IsLeader() const {
    const auto mode = _match->TryGetGameMode<RxFacade::RxLeaderGameMode>();
    return mode && mode->LeaderId() == _playerId;
}

// Zero unless this player carries the flag with a debuff level other than 0. Only the first of
// FlagOwnerBuffs counts. With the values 1, 0.9, 0.8, level 2 leaves 0.8, so 20 percent are lost;
// level 5 is past the end and takes the last value, again 20.
int MainHUDPlayerModel::FlagDebuff() const {
    const auto mode = _match->TryGetGameMode<RxFacade::RxFlagCaptureGameMode>();
    if (!mode || mode->FlagOwnerId() != _playerId || mode->OwnerDebuffLevel() == 0) return 0;
    const auto config = mode->Config<Common::Definitions::Models::GameModes::FlagCaptureConfig>();
    if (!config || config->FlagOwnerBuffs.empty()) return 0;
    const auto& modifiers = Common::Definitions::BaseDataFacade::Instance().AttributeModifiers();
    const auto modifier = modifiers.find(config->FlagOwnerBuffs.front());
    if (modifier == modifiers.end() || modifier->second->LevelValues.empty()) return 0;
    const auto& levels = modifier->second->LevelValues;
    const float rest = levels[std::min<size_t>(mode->OwnerDebuffLevel(), levels.size() - 1)];
    // Rounded, as 1 - 0.8 in float is a little under 0.2 and a plain cast would give 19.
    return static_cast<int>(std::nearbyint((1 - rest) * 100));
}

void MainHUDDeathReasonModel::InitializeFromReason(const RxFacade::RxDeathReason& reason) {
    if (const auto killer = _match->GetProfile(reason.KillerId)) {
        KillerName = killer->Name();
        KillerSkinId = killer->SkinId();
        KillerUserBadges()->UpdateUserBadgesInfo(killer->UserBadges(), false);
    }
    if (const auto victim = _match->GetProfile(reason.VictimId)) {
        VictimName = victim->Name();
        VictimSkinId = victim->SkinId();
    }
    KillerPerkIconName = reason.PerkIcon.String();
    DeathReasonIconName = reason.DeathReasonIcon;
    Log().Info("Player dead. Reward type: {0} Reward value: {1}", reason.RewardType, reason.RewardValue);
}

} // namespace Game::Client::Fight::UI::MainHUD
