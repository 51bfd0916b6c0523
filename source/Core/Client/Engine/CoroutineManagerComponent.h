#pragma once

#include "Core/Coroutines/ICoroutineManager.h"
#include "Core/Ioc/Dep.h"
#include "Kit/Scene/Component.h"

namespace Core::Client::Engine {

/// Lets the flows of the program go on in each frame, before other components are updated. They run in game
/// time.
class CoroutineManagerComponent final : public Kit::Component {
    CLASS(CoroutineManagerComponent, Kit::Component)
public:
    static constexpr int Order = -1000;

    void Inject(Dep<Coroutines::ICoroutineManager> manager) { _manager = manager; }

protected:
    void OnUpdate() override;

private:
    Ref<Coroutines::ICoroutineManager> _manager;
};

} // namespace Core::Client::Engine
