/*
 * Turns stick input into scenario progress, and switches the player's ability to move. The attack
 * and movement goals listen to InputDTO in Rules and call Happen when the watched value meets
 * their condition. MoveAvailabilityStep acts on the player instead: Start changes his capabilities
 * and either finishes or leaves it to Step to count ticks, shift him and finish.
 */
#include "Game/Client/Fight/Tutorial/ScenarioSteps/StickSteps.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"

namespace Game::Client::Fight::Tutorial::ScenarioSteps {

using Common::Fight::Actors::Capabilities;
using Input::InputAxisState;
using Input::InputDTO;
using Server::Fight::Actors::Player;

MEMBERS(AutoMainWeaponAttackStickStep);
MEMBERS(ManualAttackStickStep);
MEMBERS(MovementStickStep);
MEMBERS(MoveAvailabilityStep);
MEMBERS(RageAvailabilityStep);
MEMBERS(WeaponAvailabilityStep);
MEMBERS(HidePlayerVudovazCountStep);

namespace {

/// How the main weapon was aimed for a shot; None without one.
InputAxisState MainShot(const InputDTO& input) {
    // Both tests are needed: aiming without a shot, or a shot from another axis, must count as
    // None.
    const bool isShot =
        input.ShootWasMade() && input.AttackAxisCurrentType() == Input::ActiveAttackAxis::Main;
    return isShot ? input.AttackAxisState() : InputAxisState::None;
}

} // namespace

void AutoMainWeaponAttackStickStep::Rules(ListenerContext& context) {
    context.For<InputDTO>()
        .On([](const InputDTO& input) { return MainShot(input); })
        .BindToValueFrom([this](InputDTO&, InputAxisState state) {
            // Relies on the order of the enum: None has to rank below AutoShoot, or input without
            // a shot would count.
            if (state >= InputAxisState::AutoShoot) Happen();
        });
}

void ManualAttackStickStep::Rules(ListenerContext& context) {
    context.For<InputDTO>()
        .On([](const InputDTO& input) { return MainShot(input); })
        .BindToValueFrom([this](InputDTO&, InputAxisState state) {
            if (state >= InputAxisState::ManualShoot) Happen();
        });
}

void MovementStickStep::Rules(ListenerContext& context) {
    context.For<InputDTO>()
        .On([](const InputDTO& input) { return input.WalkAxis(); })
        .BindToValueFrom([this](InputDTO&, Vector2 axis) {
            // Only the first push after a start gets through, so further stick changes neither
            // repeat Happen nor request the HUD again.
            if (_isUsed || !(axis.x > 0 || axis.y > 0)) return;
            _isUsed = true;
            Happen();
            ScenarioManager()->InitMainHUDRequest().Call();
        });
}

void MovementStickStep::Start() {
    EventGoal::Start();
    ScenarioManager()->ShowMoveStick().Call(true);
    _isUsed = false;
}

void MoveAvailabilityStep::SetData(bool isAvailable, Vector2 additionalChangePosition,
                                   int waitUntilFlipTicks) {
    _isAvailable = isAvailable;
    _additionalChangePosition = additionalChangePosition;
    _waitUntilFlipTicks = waitUntilFlipTicks;
}

void MoveAvailabilityStep::Start() {
    BaseScenarioStep::Start();
    _ticks = 0;
    ScenarioManager()->ShowMoveStick().Call(_isAvailable);
    _player = nullptr;
    for (const auto player : GetAll<Player>(*this))
        if (!_player && !player->Profile()->IsEmbeddedBot) _player = player;
    if (_player) {
        constexpr auto moveRotate = Capabilities::Movement | Capabilities::Rotation;
        const auto abilities = _player->CurrentCapabilities();
        // Only the movement and rotation bits change; his other capabilities stay either way.
        _player->SetCurrentCapabilities(_isAvailable ? abilities | moveRotate
                                                     : Without(abilities, moveRotate));
    }
    const bool isFlipped =
        _player && _waitUntilFlipTicks != 0 && _additionalChangePosition.SqrMagnitude() >= 0.0001f;
    // There is nothing to wait for without a player, with 0 ticks, or with a shift shorter than
    // 0.01, whose square is 0.0001. A shift of (0.1, 0) gives 0.01 and waits for Step.
    if (!isFlipped) Finish();
}

void MoveAvailabilityStep::Step() {
    // The count only goes up while the step is in progress. With a wait of 3, ticks 1 to 3 return
    // and the fourth moves him.
    if (!_player || !IsInProgress() || ++_ticks <= _waitUntilFlipTicks) return;
    const auto position = _player->ServerPhysicBody->Position() + _additionalChangePosition;
    // The body and the server state get the same position, or the two would disagree about where
    // he stands.
    _player->ServerPhysicBody->ForceSetPosition(position);
    _player->ServerState()->SetPosition(position);
    Finish();
}

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
