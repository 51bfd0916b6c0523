#pragma once

#include "Core/Client/IUIDispatcher.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Kit/Scene/Component.h"

#include <mutex>
#include <thread>

namespace Code {

/// Made on the main thread.
class UIDispatcher final : public Core::Client::IUIDispatcher {
public:
    void Dispatch(std::function<void()> action) override;
    /// Runs what has been handed over until now.
    void Run();

private:
    Core::Dep<Core::ILogger> _log = Core::Service;
    const std::thread::id _mainThread = std::this_thread::get_id();
    std::mutex _guard;
    std::vector<std::function<void()>> _actions;
};

/// Lets it run in each frame, before anything else.
class UIDispatcherComponent final : public Kit::Component {
    CLASS(UIDispatcherComponent, Kit::Component)
public:
    static constexpr int Order = -2000;
    void Inject(Core::Dep<UIDispatcher> dispatcher) { _dispatcher = dispatcher; }

protected:
    void OnUpdate() override { _dispatcher->Run(); }

private:
    Core::Ref<UIDispatcher> _dispatcher;
};

} // namespace Code
