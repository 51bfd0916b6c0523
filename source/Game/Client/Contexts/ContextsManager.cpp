/*
 * Creates the contexts of a room by class name, starts them and ends them in reverse. All are
 * created before the first one starts, so Find can serve a context that asks for one further down
 * the list. Start is shared by the list and by Find, which makes the order of starting follow the
 * requests.
 */
#include "Game/Client/Contexts/ContextsManager.h"

#include "Core/Base/Guard.h"

namespace Game::Client::Contexts {

void ContextsManager::CreateContexts(std::span<const std::string_view> contextsTypes) {
    DisposeContexts();
    for (const auto name : contextsTypes) Create(name);
    // Goes over a copy, so the loop stays valid even if a start changes _contexts.
    for (const auto& context : std::vector(_contexts)) Start(context);
}

void ContextsManager::Create(std::string_view name) {
    const auto classes = Core::ClassInfo::All();
    const auto found = std::ranges::find_if(classes, [&](const Core::ClassInfo* info) {
        return info->ShortName() == name && info->IsA(Core::ClassOf<ContextBase>());
    });
    if (found == classes.end()) return _log->Warn("There is no context \"{0}\"", name);
    try {
        _contexts.push_back(_services.Create<ContextBase>(**found));
    } catch (...) {
        _log->Error(Core::Format("Unable to create context \"{0}\"", name), std::current_exception());
    }
}

void ContextsManager::Start(const Core::Ref<ContextBase>& context) {
    // This also stops a circle: if A and B ask for each other, B gets A while A is still starting.
    if (context->IsInitialized()) return;
    context->Initialize();
    // Added only after Initialize returns. If A asks for B meanwhile, the order is B, A, and A is
    // disposed first.
    _started.push_back(context);
}

/// In reverse order, since those that started later may use the earlier ones, also while they end.
void ContextsManager::DisposeContexts() {
    while (!_started.empty()) {
        const auto context = _started.back();
        _started.pop_back();
        Core::Guarded(context->Class().Name(), [&] { context->Dispose(); });
        // Removed only after its Dispose, so it can still be found during that call, but not by
        // those that end later.
        std::erase(_contexts, context);
    }
    _contexts.clear();
}

Core::Ref<IContext> ContextsManager::Find(std::string_view type) {
    const auto isAsked = [&](const Core::Ref<ContextBase>& context) {
        // Compares with the whole lineage, so the name of an interface finds the class that
        // implements it.
        return std::ranges::any_of(context->Class().Lineage(),
                                   [&](const auto& base) { return base.Class->Name() == type; });
    };
    const auto found = std::ranges::find_if(_contexts, isAsked);
    if (found == _contexts.end())
        Core::Fail(Core::ErrorKind::NotSupported, "Context \"{0}\" is not supported by current room", type);
    const auto context = *found;
    Start(context);
    return context;
}

} // namespace Game::Client::Contexts
