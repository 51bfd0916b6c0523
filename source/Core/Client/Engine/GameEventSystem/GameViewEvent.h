#pragma once

#include "Core/Base/ForEach.h"
#include "Core/Client/GameEventSystem/IGameEvent.h"
#include "Kit/Base/Vector3.h"
#include "Kit/Scene/Transform.h"

namespace Core::Client::Engine::GameEventSystem {

/// How the sounds that content has given an event shall sound this time.
struct SoundCue {
    std::string Postfix = {}; // of the sound's path
    std::optional<Kit::Vector3> Position = {};
    Kit::Handle<Kit::Transform> Follows = {};
    std::vector<std::pair<std::string, float>> Parameters = {};
    uint64_t Source = 0; // of a loop
    bool IsOn = true;    // a loop or snapshot begins, or ends
    bool IsKeyOff = false;
};

class GameViewEvent : public Client::GameEventSystem::IGameEvent {
public:
    explicit GameViewEvent(SoundCue cue = {}) : Cue(std::move(cue)) {}
    SoundCue Cue;
};

} // namespace Core::Client::Engine::GameEventSystem

/// GAME_VIEW_EVENTS(GameViewEventBattleStart, GameViewEventPlayerSpawn): nothing but names.
#define GAME_VIEW_EVENTS(...) FOR_EACH(GAME_VIEW_EVENT_, __VA_ARGS__) static_assert(true)
#define GAME_VIEW_EVENT_(Name)                                                                               \
    struct Name : ::Core::Client::Engine::GameEventSystem::GameViewEvent {                                   \
        using GameViewEvent::GameViewEvent;                                                                  \
        using Base_ = void;                                                                                  \
        static const ::Core::RecordInfo& RecordOf_() {                                                       \
            static const ::Core::RecordInfo info(::Core::Detail::ShapeOf<Name>(), {});                       \
            return info;                                                                                     \
        }                                                                                                    \
        static inline const ::Core::Detail::RegisteredRecord Line_{&RecordOf_};                              \
        const ::Core::RecordInfo& Record() const override { return RecordOf_(); }                            \
    };
