/*
 * Keeps the tree of objects, whose links own the children, and derives from it what is active and
 * what is doomed. A change of switch or place goes through Settle: Inherit first brings the flags
 * of the whole subtree up to date, then Tell lets the components react. Destruction disables the
 * components, closes the subtree to changes, tells them of their end and takes the object out of
 * the tree. Removed objects and components are parked in the stage's lists, so that code still
 * running on them keeps valid memory.
 */
#include "Kit/Scene/SceneObject.h"

#include "Kit/Scene/Copier.h"
#include "Kit/Scene/ObjectLayers.h"
#include "Kit/Scene/StageState.h"

namespace Kit {

MEMBERS(SceneObject);

SceneObject::SceneObject(std::string name, const Core::ClassInfo& transform) : _name(std::move(name)) {
    _transform = static_cast<Kit::Transform*>(&Append(transform));
}

SceneObject::~SceneObject() {
    for (const auto& component : _components) component->_object = nullptr; // somebody may keep it
}

Handle<SceneObject> SceneObject::Create(std::string name, Handle<SceneObject> parent) {
    auto* above = parent.IsNone() ? nullptr : &*parent;
    const bool isRect = above && dynamic_cast<UiRect*>(&above->Transform());
    auto object = std::make_unique<SceneObject>(std::move(name), isRect ? Core::ClassOf<UiRect>()
                                                                        : Core::ClassOf<Kit::Transform>());
    // The reference stays good after the move, since only the ownership changes hands and not the
    // address.
    auto& created = *object;
    Attach(std::move(object), above, above ? nullptr : &*Scene::Active());
    return created;
}

Handle<SceneObject> SceneObject::Copy(const CopyOptions& options) const {
    Copier copier;
    auto tree = copier.CopyTree(*this);
    copier.Connect();
    auto& copy = *tree;
    // The switch is remembered because the copy is attached switched off. Attach then settles it
    // as inactive, the place is set, and the last SetActive wakes it there. If the original was
    // off, or IsInactive is set, that call changes nothing.
    const bool isSwitchedOn = copy._isSwitchedOn;
    copy._isSwitchedOn = false; // nothing wakes before it stands in its place
    auto* parent = options.Parent.IsNone() ? nullptr : &*options.Parent;
    Attach(std::move(tree), parent, parent ? nullptr : &*Scene::Active());
    if (options.Position) copy._transform->SetPosition(*options.Position);
    if (options.Rotation) copy._transform->SetRotation(*options.Rotation);
    copy.SetActive(isSwitchedOn && !options.IsInactive);
    return copy;
}

void SceneObject::SetLayer(int layer) {
    // Checked before the cast, which would turn 256 into 0 without a word.
    if (layer < 0 || layer > 31) Core::FailOutOfRange("layer");
    _layer = static_cast<uint8_t>(layer);
}

void SceneObject::SetLayer(std::string_view name) {
    SetLayer(ObjectLayers::Number(name));
}

void SceneObject::SetActive(bool active) {
    if (_isSwitchedOn == active) return;
    _isSwitchedOn = active;
    // Switching a child counts as a change of the parent's children, like adding or moving one.
    if (_parent) _parent->NoteChildren();
    Settle();
}

// ---- The tree

Handle<Kit::Scene> SceneObject::Scene() const {
    // Only a root knows its scene, so the way leads up first. A model ends at a root without one
    // and gives none.
    const auto* root = this;
    while (root->_parent) root = root->_parent;
    return root->_scene ? Handle(*root->_scene) : nullptr;
}

std::string SceneObject::Path() const {
    return _parent ? _parent->Path() + "/" + _name : _name;
}

Handle<SceneObject> SceneObject::Parent() const {
    return _parent ? Handle(*_parent) : nullptr;
}

Handle<SceneObject> SceneObject::Child(int index) const {
    if (index < 0 || index >= ChildCount()) Core::FailOutOfRange("index");
    return *_children[index];
}

Handle<SceneObject> SceneObject::Find(std::string_view path) const {
    // For "List/Row" the name is "List" with 4 of 8 characters, and the search goes on in that
    // child from 5 with "Row". Of several children with the same name only the first is followed,
    // even if the rest of the path exists only below another.
    const auto name = path.substr(0, path.find('/'));
    const auto found =
        std::ranges::find_if(_children, [&](const auto& child) { return child->_name == name; });
    if (found == _children.end()) return {};
    return name.size() == path.size() ? Handle(**found) : (*found)->Find(path.substr(name.size() + 1));
}

bool SceneObject::IsBelow(const SceneObject& other) const {
    // An object is not below itself, which is why SetParent tests that case separately.
    return _parent && (_parent == &other || _parent->IsBelow(other));
}

SceneObject::Siblings& SceneObject::SiblingList() const {
    if (!_parent && !_scene) Core::Fail(Core::ErrorKind::InvalidOperation, "{0} lies in no scene", _name);
    return _parent ? _parent->_children : _scene->_roots;
}

int SceneObject::SiblingIndex() const {
    const auto& siblings = SiblingList();
    const auto place = std::ranges::find(siblings, this, [](const auto& sibling) { return sibling.get(); });
    return static_cast<int>(place - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    auto& siblings = SiblingList();
    const auto from = siblings.begin() + SiblingIndex();
    // The upper end is the last index, not the size, so MoveToEnd can pass the largest int.
    const auto to = siblings.begin() + std::clamp<int>(index, 0, static_cast<int>(siblings.size()) - 1);
    if (from == to) return;
    // Only the stretch between the two places shifts by one. In A B C D, moving A to 2 gives B C A
    // D, and moving D to 1 gives A D B C.
    if (from < to)
        std::rotate(from, from + 1, to + 1);
    else
        std::rotate(to, from, from + 1);
    if (_parent) _parent->NoteChildren();
}

void SceneObject::SetParent(Handle<SceneObject> parent, Keeping keeping) {
    auto* above = parent.IsNone() ? nullptr : &*parent;
    if (above == _parent) return;
    // Without this an object could own one of its own ancestors, and the walks up and down the
    // tree would not end.
    if (above && (above == this || above->IsBelow(*this)))
        Core::Fail(Core::ErrorKind::InvalidOperation, "{0} can't lie below {1}", Path(), above->Path());
    CheckIsOpen();
    if (above) above->CheckIsOpen();

    // All three are read before Detach clears the parent and the scene. An object that becomes a
    // root thus stays in its scene, and its world place is still the one below the old parent.
    const auto scene = Scene();
    const auto world = _transform->World();
    const auto rotation = _transform->Rotation();
    Attach(Detach(), above, above ? nullptr : scene ? scene.Get() : Scene::Active().Get());
    if (keeping == Keeping::WorldPlace) _transform->SetWorld(world, rotation);
}

void SceneObject::CheckIsOpen() const {
    if (_isEnding) Core::Fail(Core::ErrorKind::InvalidOperation, "{0} is being destroyed", Path());
}

std::unique_ptr<SceneObject> SceneObject::Detach() {
    auto& siblings = SiblingList();
    const auto place = siblings.begin() + SiblingIndex();
    auto self = std::move(*place);
    siblings.erase(place);
    // The parent must hear of it before the link to it is cut.
    if (_parent) _parent->NoteChildren();
    _parent = nullptr;
    _scene = nullptr;
    return self;
}

void SceneObject::Attach(std::unique_ptr<SceneObject> object, SceneObject* parent, Kit::Scene* scene) {
    if (parent) parent->CheckIsOpen();
    auto& attached = *object;
    // The links are set before SiblingList is asked, since it picks the list by them. Settling
    // comes last, when the object is in its list and its transform is invalidated, because it may
    // run callbacks.
    attached._parent = parent;
    attached._scene = scene;
    attached.SiblingList().push_back(std::move(object));
    attached._transform->Invalidate();
    if (parent) parent->NoteChildren();
    attached.Settle();
}

void SceneObject::NoteChildren() {
    // Queued once at most until TellChanges clears the flag, however many children come and go. An
    // object on which no component overrides the call is never queued, and its flag stays
    // untouched.
    if (!Overrides(ComponentCall::ChildrenChanged) || std::exchange(_areChildrenNoted, true)) return;
    Stage::Get().ChildrenChanged.Add(*this);
}

// ---- Life and death

void SceneObject::Settle() {
    // Components hear only of a real change: attaching a switched-off object, or switching one
    // below an inactive parent, calls nothing.
    const bool wasActive = _isActive;
    Inherit();
    if (_isActive != wasActive) Tell();
}

void SceneObject::Tell() {
    // Parents wake before their children and are disabled after them, so a child's callback can
    // count on those above.
    Stage::ForEach(*this, _isActive ? Stage::Walk::ParentsFirst : Stage::Walk::ChildrenFirst,
                   [](Component& component) { component.Settle(); });
}

void SceneObject::Inherit() {
    const bool isActive =
        _isSwitchedOn && !_isLeaving && (_parent ? _parent->_isActive : _scene && _scene->_isOpen);
    const bool isDoomed = _isMarked || (_parent && _parent->_isDoomed);
    // Children derive their flags from these two alone, so if both stay the same, nothing below
    // can change and the walk ends here.
    if (isActive == _isActive && isDoomed == _isDoomed) return;
    _isActive = isActive;
    _isDoomed = isDoomed;
    for (const auto& child : _children) child->Inherit();
}

void SceneObject::Destroy() {
    if (std::exchange(_isMarked, true)) return;
    // Passes the mark down as doomed, but leaves the active flags alone: components are disabled
    // only when DestroyNow runs at the end of the frame.
    Inherit();
    Stage::Get().MarkedObjects.Add(*this);
}

void SceneObject::DestroyNow() {
    if (_isEnding || !Life().IsAlive()) return;
    SiblingList(); // a model belongs to its holder
    // This makes Inherit give inactive whatever the switch and the parent say. Tell is called
    // directly, not through Settle, so the components settle even if the object was inactive
    // before.
    _isLeaving = true;
    Inherit();
    Tell();
    if (!Life().IsAlive()) return; // a callback was faster

    // Until here a callback could still move something out.
    BeginEnd();
    Stage::ForEach(*this, Stage::Walk::ChildrenFirst,
                   [](Component& component) { component.TellDestroyed(); });
    if (!Life().IsAlive()) return;
    auto self = Detach();
    End();
    // The memory must outlive this call, as a caller may be a method of one of these components.
    // DestroyMarked lets it go.
    Stage::Get().GoneObjects.push_back(std::move(self));
}

void SceneObject::BeginEnd() {
    _isEnding = true;
    for (const auto& child : _children) child->BeginEnd();
}

void SceneObject::End() {
    // Lives end for the whole subtree while its memory is still there, so handles already count as
    // ended before anything is deleted.
    for (const auto& child : _children) child->End();
    for (const auto& component : _components) {
        component->_object = nullptr;
        component->EndLife();
    }
    EndLife();
}

void SceneObject::DestroyChildren() {
    // Destroy only marks, so the list doesn't change under this loop.
    for (const auto& child : _children) child->Destroy();
}

// ---- Components

Component& SceneObject::Append(const Core::ClassInfo& info) {
    if (!info.IsA(Core::ClassOf<Component>()))
        Core::Fail(Core::ErrorKind::InvalidCast, "{0} is no component", info.Name());
    auto whole = info.Create();
    auto* part = static_cast<Component*>(info.Cast(whole.get(), Core::ClassOf<Component>()));
    // The pointer shares ownership of the whole object but points to its Component part, which may
    // lie at another address.
    auto& component = *_components.emplace_back(std::move(whole), part);
    component._object = this;
    component._traits = info.Mark<ComponentTraits>();
    component._age = ++Stage::Get().Age;
    // Bits are only ever added. One may outlast a removed component, which costs a needless walk
    // but no wrong call, since Stage::Tell asks each component again.
    _overrides |= component._traits->Overrides;
    return component;
}

Handle<Component> SceneObject::Add(const Core::ClassInfo& info) {
    CheckIsOpen();
    // What the class or one of its bases needs is added first, with its own needs in turn, unless
    // something that fits is here already.
    for (const auto& level : info.Lineage())
        if (const auto* traits = level.Class->Mark<ComponentTraits>())
            for (const auto needed : traits->Needs)
                if (!Get(needed())) Add(needed());
    const bool isTransform = info.IsA(Core::ClassOf<Kit::Transform>());
    // Asking for a plain transform where a more special one stands gives back that one, so an
    // object keeps a single transform.
    if (isTransform && _transform->Class().IsA(info)) return *_transform;
    auto& component = Append(info);
    if (isTransform) ReplaceTransform(component);
    component.Settle();
    return component;
}

void SceneObject::ReplaceTransform(Component& transform) {
    auto& old = *_transform;
    const auto position = old.LocalPosition();
    old.Invalidate(); // with all below
    // The new one takes over before the old is removed, so Transform() refers to a living
    // component throughout. The old one must stay until its rotation and scale are read.
    _transform = static_cast<Kit::Transform*>(&transform);
    _transform->SetLocalPosition(position);
    _transform->SetLocalRotation(old.LocalRotation());
    _transform->SetLocalScale(old.LocalScale());
    Remove(old);
}

void SceneObject::Remove(Component& component) {
    const auto place =
        std::ranges::find(_components, &component, [](const auto& entry) { return entry.get(); });
    // The stage's list now shares ownership, which keeps the reference valid after the erase. The
    // component must be one of this object's.
    Stage::Get().GoneComponents.push_back(std::move(*place));
    _components.erase(place);
    component._object = nullptr;
    component.EndLife();
}

Handle<Component> SceneObject::Get(const Core::ClassInfo& info) const {
    for (const auto& component : _components)
        if (component->Class().IsA(info)) return *component;
    return {};
}

// By index, since a visitor may change what it walks.

bool SceneObject::EachHere(Visitor visit) const {
    for (size_t i = 0; i < _components.size(); ++i)
        if (!visit(*_components[i])) return false;
    return true;
}

bool SceneObject::EachBelow(Inactive inactive, Visitor visit) const {
    // Nothing below an inactive object is active, so the whole branch can be left out.
    if (inactive == Inactive::Skip && !_isActive) return true;
    if (!EachHere(visit)) return false;
    for (size_t i = 0; i < _children.size(); ++i)
        if (!_children[i]->EachBelow(inactive, visit)) return false;
    return true;
}

bool SceneObject::EachAbove(Inactive inactive, Visitor visit) const {
    // An inactive object is passed over but the climb goes on, since one further up may be active.
    if ((inactive == Inactive::Include || _isActive) && !EachHere(visit)) return false;
    return !_parent || _parent->EachAbove(inactive, visit);
}

} // namespace Kit
