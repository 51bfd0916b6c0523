/*
 * Turns JSON into trees of objects with their components. Reading takes two passes: ReadObject
 * makes the objects, sets their own keys, adds the listed parts and gathers the ids, while each
 * part waits with its JSON; then Fill sets the members of the waiting parts, so that "#bar" may
 * stand before the object it names. References to other templates and assets go through the
 * finder. The reader holds pointers into the parsed JSON, which therefore has to last until Read
 * is done.
 */
#include "Kit/Scene/ObjectTemplate.h"

#include "Core/Records/Json.h"
#include "Kit/Scene/Copier.h"
#include "Kit/Scene/UiRect.h"

#include <nlohmann/json.hpp>

namespace Kit {

MEMBERS(ObjectTemplate);

using Core::ErrorKind;
using Core::Fail;
using Core::FromJson;
using Core::Json;

namespace {

// The result lies within the JSON and lives no longer than it.
const std::string& TextOf(const Json& json) {
    if (!json.is_string()) Fail(ErrorKind::InvalidData, "a text is wanted, not {0}", json.dump());
    return json.get_ref<const std::string&>();
}

// What is no object at all and an object without the key end in the same error.
const Json& Need(const Json& json, const char* key) {
    const auto found = json.is_object() ? json.find(key) : json.end();
    if (found == json.end()) Fail(ErrorKind::InvalidData, "an object with \"{0}\" is wanted", key);
    return *found;
}

void CheckList(const Json& json) {
    if (!json.is_array()) Fail(ErrorKind::InvalidData, "a list is wanted");
}

/// 2, [2, 3] or [2, 3, 1].
Vector3 ScaleOf(const Json& json) {
    if (json.is_number()) return Vector3{1, 1, 1} * json.get<float>();
    auto scale = FromJson<Vector3>(json);
    // Two numbers say nothing of depth, so it stays unscaled: [2, 3] gives (2, 3, 1), whereas a
    // plain 2 gives (2, 2, 2).
    if (json.size() == 2) scale.Z = 1;
    return scale;
}

/// An object or component with its class.
struct Part {
    // Its life is what a handle to the part holds on to.
    Living* Owner;
    const Core::ClassInfo* Class;
    // The start of the complete object, from which the offsets of bases and members count.
    void* Whole;

    template <class T>
    explicit Part(T& part) : Owner(&part)
                           , Class(&part.Class())
                           , Whole(Core::Whole(part)) {}

    /// Where it is what a reference wants; null when it is none.
    void* As(std::string_view wanted) const {
        // Bases may lie further inside the object, so the offset is needed to get the address that
        // a pointer to that base would have.
        for (const auto& base : Class->Lineage())
            if (base.Class->Spelled() == wanted) return static_cast<std::byte*>(Whole) + base.Offset;
        return nullptr;
    }
};

} // namespace

/// First all objects with their components, so that members can then refer to any of them.
class ObjectTemplate::Reader {
public:
    Reader(ObjectTemplate& target, AssetFinder find) : _target(target), _find(find) {}

    void Read(const Json& json) {
        if (json.is_array())
            for (const auto& tree : json) ReadObject(tree, nullptr);
        else
            ReadObject(json, nullptr);
        // Not before all trees are read: only now are the ids complete.
        for (const auto& [component, json] : _unfilled) Fill(*component, *json);
    }

private:
    using Parts = std::vector<Part>;

    /// Runs a step of reading; its error gets the place in front.
    static void At(const std::string& path, std::string_view what, Core::FunctionRef<void()> read) {
        // Catches errors of the JSON library as well as our own. Calls can nest, as with "bind",
        // and then each puts its place in front of the inner one.
        try {
            read();
        } catch (const std::exception& error) {
            Fail(ErrorKind::InvalidData, "{0}: {1}: {2}", path, what, error.what());
        }
    }

    void ReadObject(const Json& json, SceneObject* parent) {
        if (!json.is_object())
            Fail(ErrorKind::InvalidData, "{0}an object is wanted, not {1}",
                 parent ? parent->Path() + ": children: " : "", json.dump());
        // A known child is changed where it stands; anything else is made and hung into the tree
        // before its keys are read, so that errors can give its path.
        auto* known = parent ? FindKnown(*parent, json) : nullptr;
        auto& object = known ? *known : Place(MakeObject(json, parent), parent);
        for (const auto& [key, value] : json.items())
            At(object.Path(), key, [&] { ReadKey(object, key, value); });
        // After the keys, which may state a layer, and before the children, which take theirs from
        // this object.
        if (parent) TakeLayer(object, parent->_layer);
        if (const auto parts = json.find("parts"); parts != json.end())
            for (const auto& part : *parts) ReadPart(object, part);
        // Last, because a child without "rect" gets its kind of transform from this object.
        if (const auto children = json.find("children"); children != json.end())
            for (const auto& child : *children) ReadObject(child, &object);
    }

    /// A child that came along with another template, and that this one changes.
    SceneObject* FindKnown(const SceneObject& parent, const Json& json) {
        const auto name = json.find("name");
        // An entry with "use" brings its own copy, even if a known child has the same name.
        if (name == json.end() || json.contains("use")) return nullptr;
        // Erasing succeeds once for each child. A second entry of the same name thus goes to the
        // next known child of that name or, when none is left, makes a new object.
        for (const auto& child : parent._children)
            if (child->Name() == TextOf(*name) && _known.erase(child.get())) return child.get();
        return nullptr;
    }

    // Notes everything below the object but not the object itself, which the entry with the "use"
    // changes anyway.
    void NoteKnown(const SceneObject& object) {
        for (const auto& child : object._children) {
            _known.insert(child.get());
            NoteKnown(*child);
        }
    }

    std::unique_ptr<SceneObject> MakeObject(const Json& json, const SceneObject* parent) {
        if (const auto use = json.find("use"); use != json.end()) {
            Copier copier;
            std::unique_ptr<SceneObject> copy;
            At(parent ? parent->Path() : "(top)", "use",
               [&] { copy = copier.CopyTree(Template(TextOf(*use)).Root()); });
            // Right after the one tree, so that handles within the copy lead to its own parts and
            // not into the template.
            copier.Connect();
            NoteKnown(*copy);
            return copy;
        }
        // The class of the transform is chosen when the object is made. Below a rectangle a child
        // becomes one too, even without a "rect" of its own.
        const bool isRect = json.contains("rect") || (parent && dynamic_cast<UiRect*>(parent->_transform));
        return std::make_unique<SceneObject>("Object", isRect ? Core::ClassOf<UiRect>()
                                                              : Core::ClassOf<Kit::Transform>());
    }

    SceneObject& Place(std::unique_ptr<SceneObject> object, SceneObject* parent) {
        object->_parent = parent;
        // The list is shared and not copied, so a template that is noted later is kept by this
        // object as well.
        object->_sources = _sources;
        auto& list = parent ? parent->_children : _target._roots;
        // The reference stays good when the list grows, since the list holds only pointers.
        return *list.emplace_back(std::move(object));
    }

    /// An object that states no layer has that of the one above.
    static void TakeLayer(SceneObject& object, uint8_t layer) {
        // Layer 0 counts as not stated. An object with another layer ends the descent, and what
        // lies below it keeps what it has. Going down matters for copies from "use", which arrive
        // with their children.
        if (object._layer != 0) return;
        object._layer = layer;
        for (const auto& child : object._children) TakeLayer(*child, layer);
    }

    // Sets what belongs to the object itself. "parts" and "children" are only checked here,
    // because their place among the keys must not matter; ReadObject takes them up afterwards.
    // "use" was dealt with when the object was made and is passed over, while an unknown key is an
    // error.
    void ReadKey(SceneObject& object, const std::string& key, const Json& value) {
        auto& place = *object._transform;
        if (key == "name")
            object.SetName(TextOf(value));
        else if (key == "tag")
            object.SetTag(TextOf(value));
        else if (key == "layer")
            value.is_string() ? object.SetLayer(TextOf(value)) : object.SetLayer(FromJson<int>(value));
        else if (key == "active")
            object._isSwitchedOn = FromJson<bool>(value);
        else if (key == "id")
            NoteId(value, object, nullptr);
        else if (key == "at")
            place.PutOffset(FromJson<Vector3>(value));
        else if (key == "turn")
            place.PutLocalRotation(FromJson<Quaternion>(value));
        else if (key == "scale")
            place.PutLocalScale(ScaleOf(value));
        else if (key == "rect")
            ReadRect(*object.Add<UiRect>(), value);
        else if (key == "bind")
            ReadBindings(object, object, value);
        else if (key == "parts" || key == "children")
            CheckList(value); // read later
        else if (key != "use")
            Fail(ErrorKind::InvalidData, "there is no such key");
    }

    /// "to": where in the parent it is, in place of anchors and pivot.
    static void PutTo(UiRect& rect, std::string_view name) {
        // The anchors span the whole parent and nothing is added to the size. The pivot stays as
        // it was.
        if (name == "fill") {
            rect.PutAnchorMin({0, 0});
            rect.PutAnchorMax({1, 1});
            return rect.PutSizeDelta({0, 0});
        }
        // X runs from left to right and Y from bottom to top. "topright" puts both anchors and the
        // pivot at (1, 1), so that corner lies on the same corner of the parent.
        constexpr std::pair<std::string_view, Vector2> Points[] = {
            {"left", {0, 0.5f}}, {"right", {1, 0.5f}}, {"top", {0.5f, 1}},     {"bottom", {0.5f, 0}},
            {"topleft", {0, 1}}, {"topright", {1, 1}}, {"bottomleft", {0, 0}}, {"bottomright", {1, 0}}};
        const auto* found = std::ranges::find(Points, name, &std::pair<std::string_view, Vector2>::first);
        if (found == std::end(Points)) Fail(ErrorKind::InvalidData, "a rectangle can't go to \"{0}\"", name);
        rect.PutAnchorMin(found->second);
        rect.PutAnchorMax(found->second);
        rect.PutPivot(found->second);
    }

    static void ReadRect(UiRect& rect, const Json& json) {
        if (!json.is_object()) Fail(ErrorKind::InvalidData, "an object is wanted");
        for (const auto& [key, value] : json.items()) {
            // The only key with a text, so it is taken out before the value is read as a pair.
            if (key == "to") {
                PutTo(rect, TextOf(value));
                continue;
            }
            const auto pair = FromJson<Vector2>(value);
            if (key == "min")
                rect.PutAnchorMin(pair);
            else if (key == "max")
                rect.PutAnchorMax(pair);
            else if (key == "pivot")
                rect.PutPivot(pair);
            else if (key == "at")
                rect.PutOffset(pair);
            else if (key == "size")
                rect.PutSizeDelta(pair);
            else
                Fail(ErrorKind::InvalidData, "a rectangle has no \"{0}\"", key);
        }
    }

    void ReadPart(SceneObject& object, const Json& json) {
        At(object.Path(), "parts", [&] {
            const auto& info = Core::ClassInfo::Named(TextOf(Need(json, "type")));
            auto& component = AddListed(object, info);
            // Has to be noted before the next part is read, since AddListed tells by this list
            // which components are taken.
            _unfilled.emplace_back(&component, &json);
            if (const auto id = json.find("id"); id != json.end()) NoteId(*id, object, &component);
        });
    }

    /// One that came along with another part counts as the listed one.
    Component& AddListed(SceneObject& object, const Core::ClassInfo& info) {
        // Only the very same class counts, not one derived from it. If the object already has a
        // Button, from a "use" or as a neighbour, the first listed Button is that one; a second
        // finds it taken and adds another.
        for (const auto& component : object._components) {
            const bool isListed =
                std::ranges::find(_unfilled, component.get(), &Unfilled::first) != _unfilled.end();
            if (&component->Class() == &info && !isListed) return *component;
        }
        return *object.Add(info);
    }

    void NoteId(const Json& id, SceneObject& object, Component* component) {
        // The first holder of an id stays when the second fails. Ids count within one file: those
        // in a template that is used never get here.
        if (!_ids.emplace(TextOf(id), std::pair(&object, component)).second)
            Fail(ErrorKind::InvalidData, "the id \"{0}\" stands there twice", TextOf(id));
    }

    Parts FindId(std::string_view text) const {
        // "#bar" is looked up as "bar"; a text without the sign is an error here, even if an id is
        // spelled like that.
        const auto found = text.starts_with('#') ? _ids.find(text.substr(1)) : _ids.end();
        if (found == _ids.end()) Fail(ErrorKind::InvalidData, "there is no id \"{0}\"", text);
        const auto [object, component] = found->second;
        // For an object the callers get the object first and then its components, and take the
        // first that fits.
        return component ? Parts{Part(*component)} : PartsOf(*object);
    }

    // ---- Members

    void Fill(Component& component, const Json& json) {
        const auto& info = component.Class();
        for (const auto& [key, value] : json.items()) {
            // ReadPart has used these two already.
            if (key == "type" || key == "id") continue;
            if (key == "bind") {
                ReadBindings(*component.Object(), component, value);
                continue;
            }
            At(component.Object()->Path(), fmt::format("{}.{}", info.ShortName(), key), [&] {
                const auto* member = info.Find(key);
                if (!member) Fail(ErrorKind::InvalidData, "there is no such member");
                FillMember(component, *member, value);
            });
        }
    }

    /// "bind": { "Text": "Title" }, in place of what a template that it uses binds there.
    template <class T> static void ReadBindings(SceneObject& object, T& part, const Json& json) {
        if (!json.is_object()) Fail(ErrorKind::InvalidData, "an object is wanted");
        for (const auto& [key, from] : json.items()) {
            At(object.Path(), key, [&] {
                const auto* member = &part.Class().Get(key);
                // Leaves one binding at most for each member of a part, so the last one read
                // holds.
                std::erase_if(object._bindings, [&](const Binding& used) {
                    return used.Part.Get() == &part && used.Member == member;
                });
                // The JSON is copied, because the parsed file is gone once FromFile returns, while
                // the binding stays.
                object._bindings.push_back({part, member, Core::Make<const Json>(from)});
            });
        }
    }

    void FillMember(Component& component, const Core::BoundMember& member, const Json& json) {
        void* whole = Core::Whole(component);
        const auto* type = member.Member().Type;
        // Stored members are read straight into their place. A computed one has no place of its
        // own, so its value is made first and handed to its setter. An event gets one wire for
        // each entry of its list.
        switch (member.Member().Kind) {
        case Core::MemberKind::Property:
        case Core::MemberKind::Field: return ReadValue(*type, member.Address(whole), json);
        case Core::MemberKind::Computed: return member.Set(whole, MakeValue(*type, json));
        case Core::MemberKind::Event:
            CheckList(json);
            for (const auto& wire : json) ReadWire(component, member, wire);
            return;
        case Core::MemberKind::Method: Fail(ErrorKind::InvalidData, "a method can't be set");
        }
    }

    void ReadValue(const Core::TypeInfo& type, void* value, const Json& json) {
        // The general reader can't tell what a text refers to, so references come back to PointTo.
        FromJson(
            type, value, json,
            [&](const Core::TypeInfo& type, void* reference, const Json& json) {
                PointTo(type, reference, json);
            },
            Core::JsonKeys::AnyCase);
    }

    Core::Value MakeValue(const Core::TypeInfo& type, const Json& json) {
        return Core::Value::Made(type, [&](void* value) { ReadValue(type, value, json); });
    }

    /// { "to": "#bar", "call": "Flash", "with": 2 }
    void ReadWire(Component& component, const Core::BoundMember& event, const Json& json) {
        const auto& target = TextOf(Need(json, "to"));
        const auto& action = TextOf(Need(json, "call"));
        // The first part with a member of that name gets the call, the object itself before its
        // components.
        for (const auto& part : FindId(target)) {
            const auto* member = part.Class->Find(action);
            if (!member) continue;
            const auto* type = member->Member().Type;
            const auto with = json.find("with");
            // An action that takes a value can do without "with" only if the event has the same
            // type; the wire's value then stays empty. For an action that takes none, "with" is
            // not read.
            if (type && with == json.end() && type != event.Member().Type)
                Fail(ErrorKind::InvalidData, "{0} needs \"with\": a {1}", action, type->Name());
            const auto value = type && with != json.end() ? MakeValue(*type, *with) : Core::Value();
            // The wire is kept by the object whose component has the event, not by the target's.
            component.Object()->_wires.push_back({component, &event, *part.Owner, member, value});
            return;
        }
        Fail(ErrorKind::InvalidData, "{0} has no \"{1}\"", target, action);
    }

    // Points a reference at what the text names. The type decides how it is read: as the name of a
    // class, as an id or template for a handle, or else as the name of an asset.
    void PointTo(const Core::TypeInfo& type, void* reference, const Json& json) {
        const auto& info = *type.Reference;
        // Null assigns a newly made value of the type, so whatever the reference held before is
        // replaced.
        if (json.is_null()) return type.Assign(reference, Core::Value::Made(type, [](void*) {}).Data());
        const auto& text = TextOf(json);
        if (info.Target == Core::ClassOf<Core::ClassInfo>().Spelled()) {
            info.Point(reference, {}, const_cast<Core::ClassInfo*>(&Core::ClassInfo::Named(text)));
        } else if (info.Kind == &HandleKind) {
            // Without "#" the handle leads into the tree of the named template itself; no copy is
            // made for it.
            const auto parts = text.starts_with('#') ? FindId(text) : PartsOf(Template(text).Root());
            // The first part that is of the wanted class, or derives from it, is taken. The owner
            // given is a shared Life, which is what Copier::RedirectReference expects to find in a
            // handle.
            for (const auto& part : parts)
                if (void* target = part.As(info.Target))
                    return info.Point(reference, std::make_shared<Life>(part.Owner->Life()), target);
            Fail(ErrorKind::InvalidData, "\"{0}\" is no {1}", text, Core::Detail::DottedName(info.Target));
        } else {
            const auto* wanted = Core::ClassInfo::FindSpelled(info.Target);
            if (!wanted) Fail(ErrorKind::InvalidData, "{0} is no class of assets", info.Target);
            // The asset is owner and target at once, unlike with handles.
            const auto asset = _find(text, *wanted);
            info.Point(reference, asset, asset.get());
        }
    }

    static Parts PartsOf(const SceneObject& object) {
        Parts parts = {Part(const_cast<SceneObject&>(object))};
        for (const auto& component : object._components) parts.emplace_back(*component);
        return parts;
    }

    // Notes the template among the sources, which keeps it alive after the local pointer is gone;
    // the result relies on that. The cast relies on the finder returning the class it was asked
    // for.
    const ObjectTemplate& Template(const std::string& name) {
        const auto asset = _find(name, Core::ClassOf<ObjectTemplate>());
        _sources->push_back(asset);
        return *static_cast<ObjectTemplate*>(asset.get());
    }

    using Unfilled = std::pair<Component*, const Json*>;

    ObjectTemplate& _target;
    AssetFinder _find;
    // In the order of the file. Entries stay after their turn, and pointers to components serve as
    // marks for those already listed.
    std::vector<Unfilled> _unfilled;
    std::set<const SceneObject*> _known; // below a "use", and not changed yet
    /// The object, and its component where the id is that one's; the id of an object stands for all of it.
    std::map<std::string, std::pair<SceneObject*, Component*>, std::less<>> _ids;
    /// The templates that this one refers to. Its copies keep them, too.
    std::shared_ptr<std::vector<std::shared_ptr<void>>> _sources =
        std::make_shared<std::vector<std::shared_ptr<void>>>();
};

Core::Ref<ObjectTemplate> ObjectTemplate::FromFile(std::span<const std::byte> file, AssetFinder find) {
    auto read = Core::Make<ObjectTemplate>();
    // The parsed JSON is a temporary that lasts to the end of this statement, which covers both
    // passes. If reading fails, the error leaves from here and no half-read template is returned.
    Reader(*read, find).Read(ParseJson(file));
    return read;
}

const SceneObject& ObjectTemplate::Root() const {
    // An empty list is refused like one with several trees, so a whole scene can't stand behind a
    // "use" or a handle. A list with a single tree will do.
    if (_roots.size() != 1)
        Fail(ErrorKind::InvalidOperation, "{0} has {1} trees, not one", Name(), _roots.size());
    return *_roots.front();
}

} // namespace Kit
