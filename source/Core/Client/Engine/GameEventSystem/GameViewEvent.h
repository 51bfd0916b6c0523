#pragma once

#include "Core/Base/ForEach.h"
#include "Core/Client/GameEventSystem/GameEventSystemExtensions.h"
#include "Kit/Base/Vector3.h"
#include "Kit/Scene/Transform.h"

namespace Core::Client::Engine::GameEventSystem {

/// How the sounds that content has given an event shall sound this time.
struct SoundCue {
    std::string Postfix = {}; // of the sound's path
    std::optional<Kit::Vector3> Position = {};
    Kit::Handle<Kit::Transform> Transform = {}; // the sound is there, and an attached one follows it
    std::vector<std::pair<std::string, float>> Parameters = {};
    uint64_t SourceId = 0; // of a loop: the same one means the same sound
    bool IsStart = true;   // a loop or snapshot begins, or ends
    bool IsKeyOff = false; // a loop leaves the point where it waits
};

} // namespace Core::Client::Engine::GameEventSystem

/// Events that only sounds care for, which need nothing but a name:
///
///     GAME_VIEW_EVENTS(GameViewEventBattleStart, GameViewEventPlayerSpawn);
///     Publish(GameViewEventPlayerSpawn({.Position = place}));
#define GAME_VIEW_EVENTS(...) FOR_EACH(GAME_VIEW_EVENT_, __VA_ARGS__) static_assert(true)
#define GAME_VIEW_EVENT_(Name) GAME_VIEW_EVENT_STRUCT_(Name, GAME_EVENT_LINE_(Name))
/// The same in a header that many include; see KNOWS_GAME_EVENTS.
#define COMMON_GAME_VIEW_EVENTS(...) FOR_EACH(COMMON_GAME_VIEW_EVENT_, __VA_ARGS__) static_assert(true)
#define COMMON_GAME_VIEW_EVENT_(Name)                                                                        \
    GAME_VIEW_EVENT_STRUCT_(Name, static_assert(true))                                                       \
    GAME_EVENT_KNOWN_(Name);
#define GAME_VIEW_EVENT_STRUCT_(Name, Line)                                                                  \
    struct Name {                                                                                            \
        using Base_ = void;                                                                                  \
        static const ::Core::RecordInfo& RecordOf_() {                                                       \
            static const ::Core::RecordInfo info(::Core::Detail::ShapeOf<Name>(), {});                       \
            return info;                                                                                     \
        }                                                                                                    \
        Line;                                                                                                \
        ::Core::Client::Engine::GameEventSystem::SoundCue Cue;                                               \
    };
