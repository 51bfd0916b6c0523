#pragma once

#include "Core/Base/Reference.h"

namespace Core {

class ClassInfo;
class Container;

/// What a container fills after it was made elsewhere: components, which templates create. Each object once.
class Injectable {
public:
    Injectable() = default;
    Injectable(const Injectable&) = delete;
    Injectable& operator=(const Injectable&) = delete;
    virtual ~Injectable();

    virtual const ClassInfo& Class() const = 0;
    bool IsInjected() const { return _isInjected; }

private:
    friend class Container;
    bool _isInjected = false;
    Ptr<Container> _waitsFor;
};

} // namespace Core
