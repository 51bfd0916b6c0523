#pragma once

#include "Core/Base/IDisposable.h"

#include <functional>
#include <string>

namespace Core::Client::SoundSystem {

/// Plays the sounds that content has given to events.
class ISoundEventMapper : public IDisposable {
public:
    virtual bool IsSoundMute() const = 0;
    /// The callback runs once, whether there are sounds or not.
    virtual void InitializeAsync(std::function<void()> callback) = 0;
    /// At once, on a bus and all below: "" is everything.
    virtual void StopAllSounds(const std::string& groupId) = 0;
    virtual void StopBackgroundMusic(bool immediate) = 0;
    /// Also for the next start.
    virtual void Mute(bool muteSounds) = 0;
    virtual void PauseAllSounds(bool value) = 0;
};

} // namespace Core::Client::SoundSystem
