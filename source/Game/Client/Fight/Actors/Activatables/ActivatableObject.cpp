/*
 * Looks up an activatable object's settings in the level and keeps its collider in step with its
 * state. Rules binds to StateIndex and swaps the body for the one the new state asks for. The tags
 * and the colliders both go through Config, and do without while it is empty.
 */
#include "Game/Client/Fight/Actors/Activatables/ActivatableObject.h"

#include "Game/Client/Fight/Actors/Activatables/Activator/Activators.h"
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"

namespace Game::Client::Fight::Actors::Activatables {

using Common::Definitions::Models::Level::Activatable::Logic::LogicConfigCollider;

MEMBERS(ActivatableObject);

Core::Ptr<const ActivatableObjectConfig> ActivatableObject::Config() const {
    if (ConfigId() < 0) return nullptr;
    const auto& objects = MatchStaticParameters()->GetInteractiveObjectSettings().ActivatableObjects;
    // A negative id only means that none is known, but one past the end of the list is an error.
    if (ConfigId() >= std::ssize(objects))
        Core::FailOutOfRange("ConfigId", Core::Format("The level has no activatable object {0}", ConfigId()));
    return &*objects[ConfigId()];
}

std::span<const Common::Definitions::Enums::IdentityTag> ActivatableObject::IdentityTags() const {
    const auto config = Config();
    if (!config) return {};
    return {config->Tags.begin(), config->Tags.end()};
}

void ActivatableObject::Rules(ListenerContext& context) {
    context.For(*this)
        .On([](const ActivatableObject& object) { return object.StateIndex(); })
        .BindToValue([this](int stateIndex) {
            // The old body goes first, or BeginCollider would overwrite the reference to it, and a
            // state without a collider would leave it standing.
            EndCollider();
            BeginCollider(stateIndex);
        });
}

void ActivatableObject::BeginCollider(int stateIndex) {
    const auto config = Config();
    if (!config || stateIndex < 0) return;
    const auto logic = config->States[stateIndex]->Logic.As<LogicConfigCollider>();
    if (!logic) return;
    // The centre is relative to the object: at (10, 5) with a centre of (1, 0) the body stands at
    // (11, 5).
    _collider = PhysicWorldAdapter()->CreateRectanglePhysicBody(
        this, logic->Size, Position() + logic->CenterPosition, logic->Rotation,
        PhysicSystem::LogicalBodyTypes::ObstacleOnlyForBodies);
}

void ActivatableObject::EndCollider() {
    // The field is emptied at once, so a further call, as from OnFinish, finds nothing to dispose.
    if (const auto body = std::exchange(_collider, nullptr)) body->Dispose();
}

} // namespace Game::Client::Fight::Actors::Activatables
