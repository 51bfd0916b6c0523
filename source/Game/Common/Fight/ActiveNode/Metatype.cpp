/*
 * Builds, for each entity class, the table of its properties that the fight works with, and checks
 * it against the protocol on the way. The constructor binds the members of the protocol's shape
 * first, so that their place gives their wire id, and then appends the remaining properties. A
 * registry for each thread makes a table when its class is first asked for and also finds classes
 * by entity code and side. Joint uses the bound property to reach or change a link inside a given
 * entity.
 */
#include "Game/Common/Fight/ActiveNode/Metatype.h"

#include "Game/Common/Fight/ActiveNode/PrimitiveCollection.h"
#include "Game/Common/Fight/ActiveNode/WireValue.h"

namespace Game::Common::Fight::inline ActiveNode {

using Core::ErrorKind;
using Core::Fail;
using Protocol::EntityTypeCode;
using Protocol::SyncedMember;

namespace {

const PropertyTraits* TraitsOf(const Core::Member& property) {
    return static_cast<const PropertyTraits*>(property.Traits);
}

// Null for a plain value and for traits that name no part class.
const Core::ClassInfo* PartClassOf(const Core::Member& property) {
    const auto* traits = TraitsOf(property);
    return traits && traits->Part ? &traits->Part() : nullptr;
}

bool Fits(const Core::Member& property, const SyncedMember& synced) {
    const auto* traits = TraitsOf(property);
    if (synced.IsSignal()) {
        // Both must have arguments or neither: a signal without any fits only a protocol entry
        // without a type.
        if (!traits || !traits->IsSignal || !traits->Arguments != !synced.Type) return false;
        return !synced.Type || Travels(*traits->Arguments, *synced.Type);
    }
    const auto* part = PartClassOf(property);
    if (synced.Timer) {
        // A timer is matched by the entity code on its part class, not by the type of the
        // property.
        const auto* code = part ? part->Mark<EntityCode>() : nullptr;
        return code && code->Code == *synced.Timer;
    }
    // For a list it is enough that the part is a collection; the element type isn't compared here.
    if (synced.Type->List && part) return part->IsA(Core::ClassOf<PrimitiveCollection>());
    return Travels(*property.Type, *synced.Type);
}

std::string Wanted(const SyncedMember& synced) {
    // Text for the error in Bind; a signal without a type reads "a signal with nothing".
    if (synced.Timer) return "a " + Core::NameOf(*synced.Timer);
    const auto type = synced.Type ? synced.Type->Name() : "nothing";
    return synced.IsSignal() ? "a signal with " + type : type;
}

/// The member of a class that stands in the protocol under that name.
const Core::BoundMember& Bind(const Core::ClassInfo& info, const SyncedMember& synced) {
    const auto* property = info.Find(synced.Name);
    if (!property)
        Fail(ErrorKind::InvalidData, "{0} lacks the synced property {1}", info.Name(), synced.Name);
    if (!Fits(property->Member(), synced))
        Fail(ErrorKind::InvalidData, "{0}.{1} is a {2}; the protocol wants {3}", info.Name(), synced.Name,
             property->Member().Type->Name(), Wanted(synced));
    return *property;
}

std::vector<Core::BoundMember> PropertiesOf(const Core::ClassInfo& info) {
    std::vector<Core::BoundMember> properties;
    std::ranges::copy_if(info.Members(), std::back_inserter(properties), [](const Core::BoundMember& member) {
        const auto kind = member.Member().Kind;
        return kind == Core::MemberKind::Property || kind == Core::MemberKind::Computed;
    });
    return properties;
}

class Registry {
public:
    const Metatype& Of(const Core::ClassInfo& info) {
        auto& metatype = _byClass[&info];
        // The pointer keeps a metatype at its address when the map grows. If the constructor
        // fails, the entry stays null and the next call tries again.
        if (!metatype) metatype = std::make_unique<Metatype>(info);
        return *metatype;
    }

    const Core::ClassInfo* Find(EntityTypeCode code, Side side) {
        // Filled at the first search from all classes together, not just from the one asked for.
        if (_byCode.empty())
            for (const auto* info : Core::ClassInfo::All()) Register(*info);
        const auto found = _byCode.find({code, side});
        return found != _byCode.end() ? found->second : nullptr;
    }

private:
    void Register(const Core::ClassInfo& info) {
        const auto* code = info.Mark<EntityCode>();
        for (const auto side : {Side::Server, Side::Client}) {
            if (!code || !Includes(code->Sides, side)) continue;
            // insert leaves an existing entry alone and hands it back, so the error can name both
            // classes. A class for both sides takes two entries, one for each side.
            const auto [known, isNew] = _byCode.insert({{code->Code, side}, &info});
            if (!isNew)
                Fail(ErrorKind::InvalidData, "{0} and {1} are both entity {2}", known->second->Name(),
                     info.Name(), code->Code);
        }
    }

    std::unordered_map<const Core::ClassInfo*, std::unique_ptr<Metatype>> _byClass;
    std::map<std::pair<EntityTypeCode, Side>, const Core::ClassInfo*> _byCode;
};

/// Two fights may run on threads of their own; what a class record says is the same for both.
Registry& Classes() {
    // A metatype lives as long as the thread that made it, so a reference must not outlive that
    // thread, and the same class has another address on another thread.
    static thread_local Registry registry;
    return registry;
}

} // namespace

LinkBase& Joint::LinkIn(Entity& entity) const {
    // The cast is unchecked, so the property must be a link.
    return *static_cast<LinkBase*>(Property.Address(Core::Whole(entity)));
}

Hold& Joint::HoldIn(Entity& entity) const {
    return Traits->HoldOf(Property.Address(Core::Whole(entity)));
}

void Joint::Point(Entity& entity, Entity* target) const {
    const auto& type = *Property.Member().Type;
    // Makes a new link of the property's type, points it at the target and passes it to the
    // setter, instead of writing to the link in place.
    Property.Set(Core::Whole(entity), Core::Value::Made(type, [&](void* link) {
                     static_cast<LinkBase*>(link)->Point(type, target);
                 }));
}

Metatype::Metatype(const Core::ClassInfo& info) : _class(&info), _code(info.Mark<EntityCode>()) {
    const auto add = [&](const Core::BoundMember& property, const SyncedMember* synced) {
        // The second pass meets the synced properties again; this keeps them at their first place.
        if (_places.contains(&property.Member())) return;
        _places[&property.Member()] = static_cast<uint16_t>(_joints.size());
        // The id is the place plus one, so the first synced member has place 0 and id 1.
        // FindSynced relies on this, which is why nothing may be added before the synced members.
        _joints.push_back({property, TraitsOf(property.Member()), synced,
                           synced ? static_cast<int>(_joints.size()) + 1 : 0,
                           Shape().SendsItemsOf(property.Name())});
    };
    for (const auto& synced : Shape().Members()) add(Bind(info, synced), &synced);

    auto rest = PropertiesOf(info);
    std::ranges::sort(rest, {}, [](const Core::BoundMember& property) {
        // false sorts before true, so properties with a part class come first, and names decide
        // within each group.
        return std::pair(PartClassOf(property.Member()) == nullptr, property.Name());
    });
    for (const auto& property : rest) add(property, nullptr);

    // Searched after the last push_back, as growth of the vector would leave the pointer dangling.
    // If several links are marked as owner, the first in joint order wins.
    const auto owner = std::ranges::find_if(
        _joints, [](const Joint& joint) { return joint.IsLink() && joint.Traits->IsOwner; });
    if (owner != _joints.end()) _ownerJoint = &*owner;
}

const Protocol::Shape& Metatype::Shape() const {
    // An empty shape stands in for a class without a code or a code without a shape, so callers
    // need no null check and such a class simply has no synced members.
    static const Protocol::Shape none;
    const auto* shape = _code ? Protocol::FindShape(_code->Code) : nullptr;
    return shape ? *shape : none;
}

const Joint* Metatype::FindSynced(int id) const {
    return id >= 1 && id <= std::ssize(Shape().Members()) ? &_joints[id - 1] : nullptr;
}

const Metatype& Metatype::Of(const Core::ClassInfo& info) {
    return Classes().Of(info);
}

const Metatype& Metatype::Of(EntityTypeCode code, Side side) {
    // The side must be Server or Client: classes are entered under single sides, so Both finds
    // nothing.
    const auto* info = Classes().Find(code, side);
    if (!info) Fail(ErrorKind::Argument, "Unsupported entity code: {0}", code);
    return Of(*info);
}

void Metatype::CheckAll() {
    // Making the metatype is the check, since its constructor binds each synced member.
    for (const auto* info : Core::ClassInfo::All())
        if (info->IsA(Core::ClassOf<Entity>())) Of(*info);
}

} // namespace Game::Common::Fight::inline ActiveNode
