#pragma once

#include "Core/Base/IDisposable.h"

namespace Core {

/// A service that outlives the rooms of the game: reset when the player leaves one, disposed before a
/// restart.
class IService : public IDisposable {
public:
    /// A restart disposes services in ascending order.
    virtual int DisposeOrder() const = 0;
    virtual void Reset() = 0;
};

} // namespace Core
