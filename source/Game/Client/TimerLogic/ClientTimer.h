#pragma once

#include "Core/Chron/DateTime.h"
#include "Core/Rx/ReactiveObject.h"

namespace Game::Client::TimerLogic {

/// Counts down to a moment. Whoever shows it reads TimeLeft when it likes, and watches IsExpired.
class ClientTimer : public Core::Rx::ReactiveObject, public Core::IDisposable {
    CLASS(ClientTimer, Core::Rx::ReactiveObject)
    PROPERTY(IsExpired, bool) = false;

public:
    explicit ClientTimer(Core::DateTime expiresAt) : _expiresAt(expiresAt) {}

    Core::TimeSpan TimeLeft() const { return _timeLeft; }
    /// It stays as it is.
    void Dispose() override { _isDisposed = true; }
    bool IsDisposed() const { return _isDisposed; }

    void Update(Core::DateTime now);

private:
    const Core::DateTime _expiresAt;
    Core::TimeSpan _timeLeft;
    bool _isDisposed = false;
};

/// When a timed reward comes next, as the server has just told, and whether its timer has to start again.
struct UpdateByTimerData {
    bool NeedRestartTimer = false;
    Core::DateTime TimeUpdate;
};

} // namespace Game::Client::TimerLogic
