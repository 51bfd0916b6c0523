#pragma once

#include "Game/Client/Contexts/ContextBase.h"

namespace Game::Client::Contexts {

/// Makes the contexts that a room names. One that asks for another while it starts gets it started first.
class ContextsManager : public IContextsManager {
public:
    ContextsManager(Core::Dep<Core::ILogger> log, Core::Container& services)
        : _log(std::move(log))
        , _services(services) {}
    ~ContextsManager() override { DisposeContexts(); }

    /// A name without a class is logged and left out.
    void CreateContexts(std::span<const std::string_view> contextsTypes) override;
    void DisposeContexts() override;

protected:
    Core::Ref<IContext> Find(std::string_view type) override;

private:
    void Create(std::string_view name);
    void Start(const Core::Ref<ContextBase>& context);

    Core::Dep<Core::ILogger> _log;
    Core::Container& _services;
    std::vector<Core::Ref<ContextBase>> _contexts;
    std::vector<Core::Ref<ContextBase>> _started; // in that order
};

} // namespace Game::Client::Contexts
