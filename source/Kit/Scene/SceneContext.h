#pragma once

#include "Core/Ioc/Container.h"
#include "Kit/Scene/Component.h"

namespace Kit {

/// Binds the services of a scene.
class Installer : public Component {
    CLASS(Installer, Component)
public:
    virtual void Install(Core::Container& container) = 0;
};

/// Holds the services of a scene. Nothing happens by itself: whoever starts the program runs the contexts,
/// those of parent scenes first.
class SceneContext : public Component {
    CLASS(SceneContext, Component)
    /// The services of the first one are found from here too; without any, those of the whole program.
    FIELD(ParentScenes, Core::List<std::string>) = Core::New;
    FIELD(Installers, Core::List<Handle<Installer>>) = Core::New;

public:
    static void SetProgram(Core::Ptr<Core::Container> services) { _program = services; }

    /// Lets the installers bind in their order.
    void Run();
    bool HasRun() const { return _services && _services->HasRun(); }
    Core::Container& Services() const;

private:
    static inline Core::Ptr<Core::Container> _program;

    Core::Ptr<Core::Container> ParentServices() const;

    std::unique_ptr<Core::Container> _services;
};

} // namespace Kit
