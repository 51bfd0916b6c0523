#pragma once

#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/Engine/Tween/TweenManager.h"
#include "Kit/Base/Vector3.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

/// How the message at the end of a match moves: it swings in, stays for a while and shrinks away. A template
/// reaches it by a Panel.
class EndMessage : public Core::Rx::ReactiveObject {
    CLASS(EndMessage, Core::Rx::ReactiveObject)
    FIELD(State, std::string);    // "Victory-State"
    FIELD(SubLabel, std::string); // one line below; it may hold the name of a player
    PROPERTY(MessageAlpha, float) = 0;
    PROPERTY(MessageLabelRotation, Kit::Vector3);
    PROPERTY(MessageSubLabelRotation, Kit::Vector3);
    PROPERTY(MessageRootScale, Kit::Vector3) = {1, 1, 1};

public:
    EndMessage(Core::Ref<Tween::TweenManager> tweens, std::string state, std::string subLabel)
        : State(std::move(state))
        , SubLabel(std::move(subLabel))
        , _tweens(std::move(tweens)) {}
    ~EndMessage() override { Stop(); }

    /// From the start.
    void Play(float waitSeconds);

private:
    void Stop() {
        if (_tween) _tween->Dispose();
    }

    Core::Ref<Tween::TweenManager> _tweens;
    Core::Ref<Tween::Tween> _tween;
};

} // namespace Game::Client::Engine::Fight::UI::MatchResults
