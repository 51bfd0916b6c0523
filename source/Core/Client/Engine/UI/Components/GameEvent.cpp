/*
 * Publishes an event that content names, either on enabling or when a neighbouring component
 * raises its own. OnWake resolves the type and subscribes, Fire makes the event, fills in With and
 * hands it to the bus, and OnDestroy takes the listener off again.
 */
#include "Core/Client/Engine/UI/Components/GameEvent.h"

#include "Core/Client/Engine/GameEventSystem/GameViewEvent.h"
#include "Core/Records/Json.h"
#include "Kit/Scene/SceneObject.h"

#include <nlohmann/json.hpp>

namespace Core::Client::Engine::UI::Components {

MEMBERS(GameEvent);

using Client::GameEventSystem::GameEventType;

namespace {

/// A text stands for itself, anything else as content would write it.
void FillField(const TypeInfo& type, void* field, const Text& text) {
    // A string field takes the text unparsed, so content needs no inner quotes. For a number
    // field, "5" is parsed as JSON and gives 5.
    FromJson(type, field, type.Kind == TypeKind::String ? Json(text.String()) : Json::parse(text.String()),
             JsonKeys::AnyCase);
}

} // namespace

void GameEvent::OnWake() {
    _type = &GameEventType::Find(Event);
    if (On.empty()) return;
    // Returning true goes on to the next neighbour, and false stops at the first one that has an
    // event of this name.
    Object()->EachHere([&](Component& neighbour) {
        const auto* member = neighbour.Class().Find(On);
        if (!member || member->Member().Kind != MemberKind::Event) return true;
        auto& event = *static_cast<EventBase*>(member->Address(Whole(neighbour)));
        const auto token = event.AddListener([this](const void*) {
            if (Enabled()) Fire(); // the click may have closed the screen already
        });
        // The neighbour may be destroyed before this component, and its event with it, so the
        // handle is tested before the reference is used.
        _unsubscribe = [neighbour = Kit::Handle<Component>(neighbour), &event, token] {
            if (neighbour) event.Remove(token);
        };
        return false;
    });
    if (!_unsubscribe) Fail(ErrorKind::InvalidData, "there is no event \"{0}\" on this object", On);
}

void GameEvent::OnEnable() {
    if (On.empty()) Fire();
}

void GameEvent::OnDestroy() {
    if (_unsubscribe) _unsubscribe();
}

void GameEvent::Fire() const {
    if (!_type) Fail(ErrorKind::InvalidOperation, "Unable to fire event!");
    const auto event = _type->Create();
    if (!With().IsNil()) {
        // An event with a cue gets the text as its postfix, and its first field is left as it is.
        if (auto* cue = _type->Cue ? _type->Cue(event.get()) : nullptr) {
            cue->Postfix = With().String();
        } else {
            const auto& field = _type->Record().Fields().front();
            FillField(*field.Type, static_cast<std::byte*>(event.get()) + field.Offset, With());
        }
    }
    Client::GameEventSystem::GameEventSystemExtensions::Bus()->Publish(
        Client::GameEventSystem::PublishedEvent(*_type, event));
}

} // namespace Core::Client::Engine::UI::Components
