/*
 * Runs a map object through the states that its level config lists, each with one activator and
 * one logic. OnStart builds them all and enters the first; from then on an activator calls Fire,
 * which runs the logic of the current state and moves on through NextState. StateIndex ties this
 * together: at -1 no state is active, and Step, Fire and OnFinish do nothing.
 */
#include "Game/Server/Fight/Actors/Activatables/ActivatableObject.h"

#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/Activatables/Activators.h"
#include "Game/Server/Fight/Actors/Activatables/Logics.h"

namespace Game::Server::Fight::Actors::Activatables {

MEMBERS(ActivatableObject);

ActivatableObject::ActivatableObject() = default;
ActivatableObject::~ActivatableObject() = default;

const ActivatableObjectConfig& ActivatableObject::Config() const {
    return *MatchStaticParameters()
                ->GetInteractiveObjectSettings()
                .ActivatableObjects[static_cast<size_t>(ConfigId())];
}

std::span<const Definitions::Enums::IdentityTag> ActivatableObject::IdentityTags() const {
    const auto& tags = Config().Tags;
    return {tags.data(), tags.size()};
}

void ActivatableObject::OnStart() {
    const auto& config = Config();
    SetPosition(config.Position);
    for (const auto& state : config.States) {
        auto& activator = MakeActivator(*this, *state->Activator, static_cast<int>(_states.size()));
        _states.push_back({activator, MakeLogic(*this, activator, *state->Logic)});
    }
    // Without this return NextState would wrap to index 0 of an empty list. An empty list that
    // doesn't repeat may go on: there NextState destroys the object.
    if (_states.empty() && config.RepeatStates)
        // It keeps its place: both sides find these objects by their number.
        return Core::LogManager::GetLogger<ActivatableObject>()->Error("Object {0} has no states to repeat",
                                                                       config.Id);
    NextState();
}

void ActivatableObject::OnFinish() {
    if (StateIndex() >= 0 && StateIndex() < std::ssize(_states)) _states[StateIndex()].Logic->Disable();
}

void ActivatableObject::Step() {
    if (StateIndex() >= 0) _states[StateIndex()].Logic->Step();
}

void ActivatableObject::Fire(uint8_t activatedByNetId) {
    // A logic can cause another Fire of this object, say by damage to its own activator; the
    // raised flag drops it, so one shot moves on by one state.
    if (StateIndex() < 0 || std::exchange(_isFiring, true)) return;
    // A timer fires as Nobody, so the player from an earlier state of the round keeps the credit.
    if (activatedByNetId != Nobody) ActivatedByNetId = activatedByNetId;
    _states[StateIndex()].Logic->Activate();
    _isFiring = false;
    NextState();
}

void ActivatableObject::NextState() {
    const bool isRepeated = Config().RepeatStates;
    if (StateIndex() >= 0) {
        if (_states.size() == 1 && isRepeated) return; // its activator goes on as it is
        Exit(_states[StateIndex()]);
    }
    // Asked before the index moves: with three states, index 2 gives 3 >= 3 and ends the round,
    // while index 1 doesn't.
    const bool isRoundOver = IsInLastState();
    if (isRoundOver) ActivatedByNetId = Nobody;
    if (isRoundOver && !isRepeated) {
        SetStateIndex(-1);
        return DestroySelf(*this);
    }
    SetStateIndex(isRoundOver ? 0 : StateIndex() + 1);
    auto& state = _states[StateIndex()];
    Enter(state);
    SetCurrentActivator(state.Activator);
}

void ActivatableObject::Enter(State& state) {
    state.Activator->Enable();
    state.Logic->Enable();
}

void ActivatableObject::Exit(State& state) {
    state.Activator->Disable();
    state.Logic->Disable();
}

} // namespace Game::Server::Fight::Actors::Activatables
