#include "Game/Client/Engine/ViewTriggers/ViewTriggerSystem.h"

#include "Core/Base/Guard.h"

namespace Game::Client::Engine::ViewTriggers {

using Core::Coroutines::Coroutine;
using Core::Coroutines::YieldData;

MEMBERS(ViewTriggerBase);

void ViewTriggerBase::Initialize() {
    _group = Core::Make<Core::Rx::CompositeDisposable>();
    try {
        OnInitialize();
    } catch (...) {
        Log->Error("Unable to initialize model!", std::current_exception());
    }
}

void ViewTriggerSystem::Initialize() {
    _triggers = _services.ResolveAll<IViewTrigger>();
    for (const auto& trigger : _triggers) trigger->Initialize();
}

Coroutine ViewTriggerSystem::PrepareAsync() {
    _triggersToShow.clear();
    for (const auto& trigger : _triggers) {
        if (!trigger->IsReadyToShow()) continue;
        _triggersToShow.push_back(trigger);
        co_yield YieldData::Join(trigger->PrepareAsync());
    }
}

Coroutine ViewTriggerSystem::UpdateAsync() {
    for (const auto& trigger : _triggersToShow) co_yield YieldData::Join(trigger->ShowViewAsync());
}

void ViewTriggerSystem::Dispose() {
    _triggersToShow.clear();
    for (const auto& trigger : std::exchange(_triggers, {}))
        Core::Guarded("dispose of a view trigger", [&] { trigger->Dispose(); });
}

} // namespace Game::Client::Engine::ViewTriggers
