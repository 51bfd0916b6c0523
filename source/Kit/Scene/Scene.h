#pragma once

#include "Core/Ioc/Container.h"
#include "Kit/Scene/SceneObject.h"

namespace Kit {

class ObjectTemplate;

/// A set of objects that come and go together. Several are there at the same time.
class Scene final : public Living {
public:
    /// An empty one, beside the others.
    static Handle<Scene> Create(std::string name);
    /// A new one, named after the template, with copies of all its trees. They wake when all are there.
    static Handle<Scene> Load(const ObjectTemplate& content);
    /// The same from the built-in content: the template "scenes/Hub" becomes the scene "Hub".
    static Handle<Scene> Load(const std::string& name);
    /// Where new objects without a parent land. The first one becomes it by itself; there always is one.
    static Handle<Scene> Active();
    static void SetActive(Handle<Scene> scene);
    /// None while no scene of that name is there.
    static Handle<Scene> Find(std::string_view name);
    static std::vector<Handle<Scene>> All();

    /// In all scenes; inactive objects are found too where that is said.
    static Handle<SceneObject> FindTagged(std::string_view tag);
    static std::vector<Handle<SceneObject>> FindAllTagged(std::string_view tag);
    template <class T> static std::vector<Handle<T>> FindAll(Inactive inactive = Inactive::Skip) {
        std::vector<Handle<T>> found;
        Each(inactive, Detail::AllInto(found));
        return found;
    }
    template <class T> static Handle<T> FindFirst(Inactive inactive = Inactive::Skip) {
        Handle<T> found;
        Each(inactive, Detail::FirstInto(found));
        return found;
    }
    static bool Each(Inactive inactive, SceneObject::Visitor visit);

    explicit Scene(std::string name) : _name(std::move(name)) {}

    const std::string& Name() const { return _name; }
    std::vector<Handle<SceneObject>> Roots() const;

    /// Where its components with a method Inject get their services, right before they wake. They must stay
    /// as long as the scene.
    void SetServices(Core::Ptr<Core::Container> services) { _services = services; }
    /// For scenes without services of their own.
    static void SetProgramServices(Core::Ptr<Core::Container> services) { _programServices = services; }
    Core::Ptr<Core::Container> Services() const { return _services ? _services : _programServices; }

    /// At once, with everything in it.
    void Unload();

    std::string Describe() const override { return _name; }

private:
    friend class SceneObject;
    friend class Stage;

    static inline Core::Ptr<Core::Container> _programServices;

    std::string _name;
    Core::Ptr<Core::Container> _services;
    bool _isOpen = true; // else nothing in it is active yet
    SceneObject::Siblings _roots;
};

} // namespace Kit
