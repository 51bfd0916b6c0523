#pragma once

#include "Core/Base/Recycled.h"
#include "Core/Records/Record.h"

namespace Core::Client::Engine::GameEventSystem {
struct SoundCue;
} // namespace Core::Client::Engine::GameEventSystem

namespace Core::Client::GameEventSystem {

using Engine::GameEventSystem::SoundCue;

/// What the program knows of a kind of event.
struct GameEventType {
    const RecordInfo& (*Record)();
    /// Under which analytics gets it; empty when that isn't told.
    std::string_view EventName;
    std::shared_ptr<void> (*Create)();
    /// Where an event says how its sounds shall sound. Null for kinds that don't.
    SoundCue* (*Cue)(void* event);

    std::string_view Name() const { return Record().ShortName(); }

    /// By the name of the event's struct, which content uses.
    static const GameEventType& Find(std::string_view name);
    static const std::vector<const GameEventType*>& All();
};

namespace Detail {

template <class T> consteval GameEventType DescribeGameEvent() {
    GameEventType type = {
        &T::RecordOf_, {}, [] { return std::shared_ptr<void>(std::make_shared<T>()); }, nullptr};
    if constexpr (requires { T::EventName; }) type.EventName = T::EventName;
    if constexpr (requires(T& event) { event.Cue; })
        type.Cue = [](void* event) { return &static_cast<T*>(event)->Cue; };
    return type;
}

struct RegisteredGameEvent {
    explicit RegisteredGameEvent(const GameEventType& (*type)());
};

} // namespace Detail

template <class T> inline constexpr GameEventType GameEventTypeOf = Detail::DescribeGameEvent<T>();

namespace Detail {
template <class T> const GameEventType& EventOf() {
    return GameEventTypeOf<T>;
}
} // namespace Detail

/// An event of any kind, on its way to those who want to know of it.
class PublishedEvent {
public:
    template <class T>
    explicit PublishedEvent(T event)
        : PublishedEvent(GameEventTypeOf<T>, MakeRecycled<T>(std::move(event)).Shared()) {}
    PublishedEvent(const GameEventType& type, std::shared_ptr<void> event)
        : _type(&type)
        , _event(std::move(event)) {}

    const GameEventType& Type() const { return *_type; }
    const void* Get() const { return _event.get(); }
    /// Null when it is of another kind.
    template <class T> const T* As() const {
        return _type == &GameEventTypeOf<T> ? static_cast<const T*>(_event.get()) : nullptr;
    }
    const SoundCue* Cue() const { return _type->Cue ? _type->Cue(_event.get()) : nullptr; }

private:
    const GameEventType* _type;
    std::shared_ptr<void> _event;
};

} // namespace Core::Client::GameEventSystem

/// Makes a struct an event:
///
///     struct GameEventTreasuryUpgrade {
///         GAME_EVENT(GameEventTreasuryUpgrade);
///         int Level = 0;
///     };
///     FIELDS(GameEventTreasuryUpgrade, Level);   // in the source file
#define GAME_EVENT(Self)                                                                                     \
    RECORD_TABLE(Self);                                                                                      \
    GAME_EVENT_LINE_(Self)

#define GAME_EVENT_LINE_(Self)                                                                               \
    static inline const ::Core::Client::GameEventSystem::Detail::RegisteredGameEvent EventLine_ {            \
        &::Core::Client::GameEventSystem::Detail::EventOf<Self>                                              \
    }

/// Headers with many events that many include: their events are made known by the one source that defines
/// KNOWS_GAME_EVENTS before it includes them. Others needn't compile what that takes.
#ifdef KNOWS_GAME_EVENTS
#define GAME_EVENT_KNOWN_(Self)                                                                              \
    static const ::Core::Client::GameEventSystem::Detail::RegisteredGameEvent RECORD_LINE_(__COUNTER__)(     \
        &::Core::Client::GameEventSystem::Detail::EventOf<Self>)
#else
#define GAME_EVENT_KNOWN_(Self) static_assert(true)
#endif
