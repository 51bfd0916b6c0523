#pragma once

#include "Core/Coroutines/YieldData.h"

namespace Game::Client::Engine::App {

/// Sees to it that the player has agreed to our current policy.
class IPrivacyPolicyApplier {
public:
    virtual ~IPrivacyPolicyApplier() = default;
    virtual bool IsAccepted() const = 0;
    /// Asks him if need be, and ends with his answer.
    virtual Core::Coroutines::Coroutine Verify() = 0;
    virtual void CancelVerification() = 0;
};

} // namespace Game::Client::Engine::App
