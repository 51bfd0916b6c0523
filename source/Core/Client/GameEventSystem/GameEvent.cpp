/*
 * Collects the kinds of events that RegisteredGameEvent objects announce as the program starts,
 * and finds them by struct name.
 */
#include "Core/Client/GameEventSystem/GameEvent.h"

#include <map>

namespace Core::Client::GameEventSystem {

namespace {

std::vector<const GameEventType*>& Registered() {
    // A local static exists from its first use, whatever the order in which source files
    // initialise their own statics.
    static std::vector<const GameEventType*> types;
    return types;
}

} // namespace

const std::vector<const GameEventType*>& GameEventType::All() {
    return Registered();
}

const GameEventType& GameEventType::Find(std::string_view name) {
    if (name.empty()) Fail(ErrorKind::InvalidOperation, "Game Event Type is not specified.");
    // Built at the first lookup and not again, so a kind registered after that isn't found by
    // name.
    static const auto byName = [] {
        std::map<std::string, const GameEventType*, std::less<>> types;
        for (const auto* type : All()) types.emplace(type->Name(), type);
        return types;
    }();
    const auto found = byName.find(name);
    if (found == byName.end()) Fail(ErrorKind::InvalidOperation, "Game Event Type is not valid: {0}", name);
    return *found->second;
}

Detail::RegisteredGameEvent::RegisteredGameEvent(const GameEventType& (*type)()) {
    Registered().push_back(&type());
}

} // namespace Core::Client::GameEventSystem
