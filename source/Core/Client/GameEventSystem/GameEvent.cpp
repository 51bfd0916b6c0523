#include "Core/Client/GameEventSystem/GameEvent.h"

#include <algorithm>

namespace Core::Client::GameEventSystem {

namespace {

std::vector<const GameEventType*>& Registered() {
    static std::vector<const GameEventType*> types;
    return types;
}

} // namespace

const std::vector<const GameEventType*>& GameEventType::All() {
    return Registered();
}

const GameEventType& GameEventType::Find(std::string_view name) {
    if (name.empty()) Fail(ErrorKind::InvalidOperation, "Game Event Type is not specified.");
    const auto found = std::ranges::find(All(), name, &GameEventType::Name);
    if (found == All().end()) Fail(ErrorKind::InvalidOperation, "Game Event Type is not valid: {0}", name);
    return **found;
}

Detail::RegisteredGameEvent::RegisteredGameEvent(const GameEventType& (*type)()) {
    Registered().push_back(&type());
}

} // namespace Core::Client::GameEventSystem
