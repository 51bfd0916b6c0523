#pragma once

#include "Kit/Scene/Binding.h"
#include "Kit/Scene/Transform.h"
#include "Kit/Scene/Wire.h"

#include <vector>

namespace Kit {

class Scene;

/// Whether a search looks at objects that are not active, too.
enum class Inactive { Skip, Include };
/// What stays the same when an object gets another parent.
enum class Keeping { LocalPlace, WorldPlace };

struct CopyOptions {
    Handle<SceneObject> Parent = {}; // none for a root of the active scene
    /// In the world; else the copy stands below its parent as the original does below its own.
    std::optional<Vector3> Position = {};
    std::optional<Quaternion> Rotation = {};
    bool IsInactive = false; // whoever copies switches it on later
};

/// A node of a scene: it has a name, a place, components and children. The scene owns it, or the parent does.
class SceneObject final : public Living {
    CLASS(SceneObject)
public:
    /// Without a parent it lands in the active scene. Below a rectangle it is one too.
    static Handle<SceneObject> Create(std::string name, Handle<SceneObject> parent = {});
    /// One that lies in no scene, so that nothing on it ever wakes: a model for copies.
    explicit SceneObject(std::string name,
                         const Core::ClassInfo& transform = Core::ClassOf<Kit::Transform>());
    ~SceneObject() override;

    COMPUTED(Name, const std::string&) { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    const std::string& Tag() const { return _tag; }
    void SetTag(std::string tag) { _tag = std::move(tag); }
    /// From 0 to 31; cameras choose by it what they see.
    COMPUTED(Layer, int) { return _layer; }
    void SetLayer(int layer);
    void SetLayer(std::string_view name);

    /// Its own switch; it is active in the scene while those of all above are on too.
    COMPUTED(Active, bool) { return _isSwitchedOn; }
    void SetActive(bool active);
    bool IsActiveInScene() const { return _isActive; }

    /// At the end of the frame, with all below. Until then it keeps its place, but nothing on it is updated.
    void Destroy();
    void DestroyNow();
    void DestroyChildren();
    bool IsMarked() const { return _isDoomed; }

    Handle<Kit::Scene> Scene() const;
    /// "Hub/List/Row".
    std::string Path() const;
    std::string Describe() const override { return Path(); }

    /// A copy of it and all below, with every stored member. What refers to a part of the original refers to
    /// the copy's own part there; other references stay.
    Handle<SceneObject> Copy(const CopyOptions& options = {}) const;

    // ---- The tree

    Handle<SceneObject> Parent() const;
    /// None makes it a root of its scene.
    void SetParent(Handle<SceneObject> parent, Keeping keeping = Keeping::WorldPlace);
    int ChildCount() const { return static_cast<int>(_children.size()); }
    Handle<SceneObject> Child(int index) const;
    /// By names: "List/Row". None when there is none.
    Handle<SceneObject> Find(std::string_view path) const;
    bool IsBelow(const SceneObject& other) const;
    COMPUTED(SiblingIndex, int);
    /// An index beyond the ends counts as the end.
    void SetSiblingIndex(int index);
    void MoveToEnd() { SetSiblingIndex(std::numeric_limits<int>::max()); }

    // ---- Components

    Kit::Transform& Transform() const { return *_transform; }

    template <class T> Handle<T> Add() { return As<T>(Add(Core::ClassOf<T>())); }
    /// A UiRect takes the place of a plain transform, whose handles end.
    Handle<Component> Add(const Core::ClassInfo& info);

    /// The first that is a T, which may be an interface; none when there is none.
    template <class T> Handle<T> Get() const;
    Handle<Component> Get(const Core::ClassInfo& info) const;
    template <class T> Handle<T> GetOrAdd() {
        const auto found = Get<T>();
        return found ? found : Add<T>();
    }
    template <class T> std::vector<Handle<T>> GetAll() const;

    /// Here or below, parents before children.
    template <class T> Handle<T> GetBelow(Inactive inactive = Inactive::Skip) const;
    template <class T> std::vector<Handle<T>> GetAllBelow(Inactive inactive = Inactive::Skip) const;
    /// Here or above, the nearest first.
    template <class T> Handle<T> GetAbove(Inactive inactive = Inactive::Skip) const;
    template <class T> std::vector<Handle<T>> GetAllAbove(Inactive inactive = Inactive::Skip) const;

    /// Visits components in the same orders until the visitor says false; false when it did.
    using Visitor = Core::FunctionRef<bool(Component&)>;
    bool EachHere(Visitor visit) const;
    bool EachBelow(Inactive inactive, Visitor visit) const;
    bool EachAbove(Inactive inactive, Visitor visit) const;

    /// What content has bound of its own and its components' members.
    const std::vector<Binding>& Bindings() const { return _bindings; }

private:
    friend class Component;
    friend class Copier;
    friend class ObjectTemplate;
    friend class Kit::Scene;
    friend class Stage;
    friend class Kit::Transform;
    friend class UiRect;
    using Siblings = std::vector<std::unique_ptr<SceneObject>>;

    Siblings& SiblingList() const;
    /// Takes it out of the tree.
    std::unique_ptr<SceneObject> Detach();
    static void Attach(std::unique_ptr<SceneObject> object, SceneObject* parent, Kit::Scene* scene);
    /// Takes over what the parent decides, then lets the components do what that asks for.
    void Settle();
    void Inherit();
    void Tell();
    void BeginEnd();
    void End();
    /// Nothing comes or goes once its components hear of their end.
    void CheckIsOpen() const;
    Component& Append(const Core::ClassInfo& info);
    void Remove(Component& component);
    void ReplaceTransform(Component& transform);
    void NoteChildren();
    bool Overrides(ComponentCall call) const { return _overrides >> static_cast<int>(call) & 1; }

    std::string _name;
    std::string _tag;
    SceneObject* _parent = nullptr;
    Kit::Scene* _scene = nullptr; // of a root; a model has neither this nor a parent
    Siblings _children;
    std::vector<std::shared_ptr<Component>> _components;
    std::vector<Wire> _wires; // of its components' events
    std::vector<Binding> _bindings;
    std::shared_ptr<const void> _sources; // assets that its components refer to without owning them
    Kit::Transform* _transform = nullptr; // one of the components
    uint16_t _overrides = 0;              // of all components together
    uint8_t _layer = 0;
    bool _isSwitchedOn = true;
    bool _isActive = false;  // switched on with all above, in a scene
    bool _isMarked = false;  // for destruction
    bool _isDoomed = false;  // it, or one above, is marked
    bool _isLeaving = false; // its components are being disabled for the last time
    bool _isEnding = false;  // they hear of their end
    bool _areChildrenNoted = false;
};

namespace Detail {

/// Notes the first component that is a T and stops there; or notes them all.
template <class T> auto FirstInto(Handle<T>& found) {
    return [&found](Component& component) {
        if (auto* target = dynamic_cast<T*>(&component)) found = Handle<T>(target, component.Life());
        return found.IsNone();
    };
}
template <class T> auto AllInto(std::vector<Handle<T>>& found) {
    return [&found](Component& component) {
        if (auto* target = dynamic_cast<T*>(&component)) found.emplace_back(target, component.Life());
        return true;
    };
}

} // namespace Detail

template <class T> Handle<T> SceneObject::Get() const {
    Handle<T> found;
    EachHere(Detail::FirstInto(found));
    return found;
}
template <class T> std::vector<Handle<T>> SceneObject::GetAll() const {
    std::vector<Handle<T>> found;
    EachHere(Detail::AllInto(found));
    return found;
}
template <class T> Handle<T> SceneObject::GetBelow(Inactive inactive) const {
    Handle<T> found;
    EachBelow(inactive, Detail::FirstInto(found));
    return found;
}
template <class T> std::vector<Handle<T>> SceneObject::GetAllBelow(Inactive inactive) const {
    std::vector<Handle<T>> found;
    EachBelow(inactive, Detail::AllInto(found));
    return found;
}
template <class T> Handle<T> SceneObject::GetAbove(Inactive inactive) const {
    Handle<T> found;
    EachAbove(inactive, Detail::FirstInto(found));
    return found;
}
template <class T> std::vector<Handle<T>> SceneObject::GetAllAbove(Inactive inactive) const {
    std::vector<Handle<T>> found;
    EachAbove(inactive, Detail::AllInto(found));
    return found;
}

} // namespace Kit
