#pragma once

namespace Core {

/// Something that can be ended before its memory goes. A second disposal does nothing.
class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

} // namespace Core
