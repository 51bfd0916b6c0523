/*
 * Fills a container with what the installers bind, on top of the services of the first parent
 * scene or of the program. The parent's context must have run before, since asking it for services
 * fails otherwise.
 */
#include "Kit/Scene/SceneContext.h"

#include "Kit/Scene/Scene.h"

namespace Kit {

MEMBERS(Installer);
MEMBERS(SceneContext);

void SceneContext::Run() {
    if (HasRun()) Core::Fail(Core::ErrorKind::InvalidOperation, "{0} has run already", Describe());
    _services = std::make_unique<Core::Container>(ParentServices());
    // The function holds its own copy of the handle, so it doesn't depend on the loop variable.
    for (const auto& installer : Installers)
        _services->Add([installer](Core::Container& services) { installer->Install(services); });
    _services->Run();
}

Core::Container& SceneContext::Services() const {
    if (!HasRun()) Core::Fail(Core::ErrorKind::InvalidOperation, "{0} has not run yet", Describe());
    return *_services;
}

Core::Ptr<Core::Container> SceneContext::ParentServices() const {
    if (ParentScenes.empty()) return _program;
    const auto& name = ParentScenes.front();
    const auto scene = Scene::Find(name);
    const auto roots = scene ? scene->Roots() : std::vector<Handle<SceneObject>>();
    // The first context in root order counts, even on an inactive object.
    for (const auto& root : roots)
        if (const auto context = root->GetBelow<SceneContext>(Inactive::Include)) return &context->Services();
    Core::Fail(Core::ErrorKind::InvalidOperation, "{0}: the scene \"{1}\" {2}", Describe(), name,
               scene ? "has no context" : "is not loaded");
}

} // namespace Kit
