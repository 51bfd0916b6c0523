#pragma once

#include "Core/Base/IDisposable.h"

#include <atomic>

namespace Core {

/// Runs OnDispose once, whichever threads dispose it.
class InterlockedDisposable : public IDisposable {
public:
    void Dispose() final {
        if (!_disposed.exchange(true)) OnDispose();
    }

protected:
    bool IsDisposed() const { return _disposed; }
    virtual void OnDispose() {}

private:
    std::atomic<bool> _disposed = false;
};

} // namespace Core
