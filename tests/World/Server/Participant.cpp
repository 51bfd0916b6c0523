/*
 * Sets up one user of a server fight and turns the input that arrives for him into attacks. Join
 * builds his objects so that later ones find the earlier ones ready, then ties them together. The
 * adapter works on those same objects: at each call it reads input and weapons through the
 * player's profile, fires, and keeps for the next call whether he was shooting.
 */
#include "tests/World/Server/Participant.h"

#include "tests/World/Content.h"

namespace World {

MEMBERS(Weapon);

[[maybe_unused]] static const bool registered = RegisterEntities<Side::Server>();

Participant Join(RavuVeva& fight, uint8_t netId, Vector2 position) {
    const auto& definitions = Game::Common::Definitions::BaseDataFacade::Instance();
    auto& container = fight.Container;
    auto& input = container.Create<Input::InputDTO>([&](auto& made) { made.SetOwnerId(netId); });
    auto& profile = container.Create<BattleProfile<Side::Server>>([&](auto& made) {
        made.SetInfo(container.Create<ProfileData>([](ProfileData& info) {
            info.SetSkinId(Content::Skin);
            info.SetMainWeaponDefId(Content::MainWeapon);
            info.SetRageWeaponDefId(Content::RageWeapon);
            info.SetPerkDefId(Content::Perk);
            info.SetLevel(1);
        }));
        made.SetInput(input);
        made.SetNetId(netId);
        made.SetState(ProfileState::Connected);
    });
    const auto arm = [&](int id) -> Weapon& {
        return container.Create<Weapon>([&](Weapon& weapon) {
            weapon.InitWeapon(profile, definitions.WeaponDefs().At(id),
                              definitions.WeaponSkinDefs().At(Content::WeaponSkin), 1);
        });
    };
    auto& main = arm(Content::MainWeapon);
    auto& rage = arm(Content::RageWeapon);
    // Weapons are made with the profile, so the rage model that holds them can only be set on it
    // afterwards. It must be there before the WeaponAdapter is made, whose constructor asks it for
    // the main weapon.
    profile.SetRageModel(container.Create<RageModel<Side::Server>>([&](auto& model) {
        model.SetMainWeapon(main);
        model.SetRageWeapon(rage);
    }));
    auto& player = container.Create<Player<Side::Server>>([&](auto& made) {
        made.SetProfile(profile);
        made.SetStartPosition(position);
    });
    main.ConnectPlayer(player);
    rage.ConnectPlayer(player);
    auto adapter = std::make_unique<WeaponAdapter>(player);
    // The player gets a plain pointer. The adapter belongs to the returned Participant, which has
    // to be kept as long as the player uses it.
    player.ServerWeaponAdapter = adapter.get();
    return {profile, player, input, main, rage, std::move(adapter)};
}

WeaponAdapter::WeaponAdapter(Player<Side::Server>& player) : _player(player) {
    const auto main = player.Profile()->RageModel()->MainWeapon();
    if (main->ClipCells() > 0)
        _clip.emplace(TickMs, main->ClipCells(), main->ClipCellRecoverDelayMs(),
                      main->ClipCellSuspendTimeMs());
}

void WeaponAdapter::ClientCheckPlayerInputOnTick() {
    const auto& input = *_player.Profile()->Input();
    auto& model = *_player.Profile()->RageModel();
    auto& main = dynamic_cast<Weapon&>(*model.MainWeapon());
    auto& rage = dynamic_cast<Weapon&>(*model.RageWeapon());
    const bool isAuto = IsAutoAttack(input.AttackAxisState());
    const auto isFired = [&](Input::ActiveAttackAxis axis, const Weapon& weapon) {
        return input.ShootWasMade() && input.AttackAxisCurrentType() == axis && weapon.IsReadyToNextShoot();
    };
    if (_clip) _clip->Update();
    // The attack stands last in the condition, so it's tried only when the rest holds, and the
    // energy is spent only when it succeeds.
    if (isFired(Input::ActiveAttackAxis::Rage, rage) && !model.IsRageWeaponBlocked() &&
        rage.ServerPerformRageAttack(isAuto)) {
        if (main.IsActing()) main.ServerCancelActions();
        model.SetCurrentEnergyCount(0);
    }
    // UseCell comes last, so that no cell is asked for while the weapon isn't ready or no shot was
    // made.
    if (isFired(Input::ActiveAttackAxis::Main, main) && (!_clip || _clip->UseCell()))
        main.ServerPerformMainAttack(isAuto, _wasShooting);
    // Set after the attack, which needs the value of the call before. A shot makes it true and
    // holding the main stick keeps it: shot, held, released gives true, true, false.
    _wasShooting = input.AttackAxisCurrentType() == Input::ActiveAttackAxis::Main &&
                   IsAttack(input.AttackAxisState()) && (_wasShooting || input.ShootWasMade());
    rage.ServerWeaponUpdate();
    main.ServerWeaponUpdate();
}

} // namespace World
