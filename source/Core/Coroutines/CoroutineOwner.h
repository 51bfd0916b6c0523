#pragma once

#include "Core/Coroutines/ICoroutineManager.h"

namespace Core::Coroutines {

/// The flows of one object, under a tag of their own. They end with it, so a flow may use `this`; one that
/// destroys the object itself runs on to its next co_yield and no further.
class CoroutineOwner {
public:
    explicit CoroutineOwner(Ref<ICoroutineManager> manager)
        : _manager(std::move(manager))
        , _tag(_manager->NewCoroutineTag()) {}
    CoroutineOwner(const CoroutineOwner&) = delete;
    CoroutineOwner& operator=(const CoroutineOwner&) = delete;
    ~CoroutineOwner();

    Ref<CoroutineProcess> Run(Coroutine coroutine, std::function<void()> onKill = nullptr) {
        return _manager->RunCoroutine(std::move(coroutine), _tag, std::move(onKill));
    }
    void Kill() { _manager->KillCoroutines(_tag); }
    uint64_t Tag() const { return _tag; }

private:
    Ref<ICoroutineManager> _manager;
    uint64_t _tag;
};

} // namespace Core::Coroutines
