#pragma once

#include "Core/Base/IDisposable.h"
#include "Core/Logging/LogManager.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

namespace Game::Common::Fight {

/// Runs one side of a fight: works in each of its ticks, and applies what the other side tells.
class GameSessionBase : public ::Core::IDisposable {
public:
    /// Both must outlive the session, or its disposal.
    explicit GameSessionBase(RavuVeva& core);
    ~GameSessionBase() override { StopProcessing(); }

    /// From now on it does nothing in a tick, and has nothing to tell.
    void StopProcessing();
    void Dispose() override { StopProcessing(); }

protected:
    virtual void OnUpdate(int frameId) = 0;

    /// Applies one event. `sender` is the entity that it is about; a container event needs none, but looks
    /// for its entity among those of the player. Anything that doesn't fit is an error.
    void TryApplyEvent(const Protocol::NetEventDto& event, Link<Entity> sender, NetPlayer& netPlayer);

    /// Ends an entity as the other side has ended it.
    void End(Entity& entity);

    RavuVeva& Core;
    bool IsStopped = false;
    const ::Core::Ref<::Core::ILogger> Log = ::Core::LogManager::GetLogger<GameSessionBase>();

private:
    void ApplyContainerEvent(const Protocol::NetEventDto& event, NetPlayer& netPlayer);
    void ApplyFieldChange(const Protocol::NetEventDto& event, Entity& sender, const NetPlayer& netPlayer);
    void ApplySignal(const Protocol::NetEventDto& event, Entity& sender, const NetPlayer& netPlayer);
    const Joint* FindJoint(const Protocol::NetEventDto& event, const Entity& sender) const;
    void LogDuplicate(std::string_view title, const Protocol::NetEventDto& event, const Entity& present,
                      const Metatype& type, const NetPlayer& netPlayer) const;

    TickEvent::Token _tick;
};

} // namespace Game::Common::Fight
