#pragma once

#include <cstdint>

namespace Game::Client::Fight::IoC {

class IClientStaticState {
public:
    virtual ~IClientStaticState() = default;
    /// Of the player that this client steers; the observer's in a replay.
    virtual uint8_t ControlledPlayerNetId() const = 0;
};

class ClientStaticState final : public IClientStaticState {
public:
    explicit ClientStaticState(uint8_t controlledPlayerNetId)
        : _controlledPlayerNetId(controlledPlayerNetId) {}

    uint8_t ControlledPlayerNetId() const override { return _controlledPlayerNetId; }

private:
    const uint8_t _controlledPlayerNetId;
};

} // namespace Game::Client::Fight::IoC
