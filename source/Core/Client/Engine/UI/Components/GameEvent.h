#pragma once

#include "Core/Client/Engine/GameEventSystem/GameViewEvent.h"
#include "Core/Client/GameEventSystem/GameEventSystemExtensions.h"
#include "Kit/Scene/Component.h"

namespace Core::Client::Engine::UI::Components {

/// Of any button that has no sound of its own.
GAME_VIEW_EVENTS(GameViewEventUnknownButtonClick);

/// Content raises an event with it: whenever it is enabled, or when something on its object happens.
///     { "type": "GameEvent", "Event": "GameViewEventBackButtonClick", "On": "Click" }
class GameEvent : public Kit::Component {
    CLASS(GameEvent, Kit::Component)
    FIELD(Event, std::string);
    FIELD(On, std::string);          // an event of a component beside it; without one it is the enabling
    PROPERTY(With, Core::Text) = {}; // the event's first field, or the postfix of its sounds

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void Fire() const;

    Ptr<const Client::GameEventSystem::GameEventType> _type;
    std::function<void()> _unsubscribe;
};

} // namespace Core::Client::Engine::UI::Components
