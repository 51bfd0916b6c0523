/*
 * Collects classes that register themselves, builds their run-time records and uses those to reach
 * members of objects known only by address. Registration stores a function for each class; the
 * first lookup by name calls them all and indexes the records. A record flattens its bases into a
 * lineage and a member list, both with offsets from the start of the whole object. Reads, writes,
 * calls, casts and injection add such an offset to the address they get, so that must be the
 * address of the whole object.
 */
#include "Core/Reflection/Class.h"

#include "Core/Reflection/Describe.h"

#include <ranges>
#include <unordered_map>

namespace Core {

namespace {

// A static inside a function exists from the first call on, so registering objects in other source
// files can use it whatever order they are initialized in.
std::vector<const ClassInfo& (*)()>& Registry() {
    static std::vector<const ClassInfo& (*)()> classes;
    return classes;
}

/// Classes by the name the compiler gives them, and by full and short name.
struct Index {
    std::unordered_map<std::string_view, const ClassInfo*> Spelled;
    std::unordered_multimap<std::string_view, const ClassInfo*> Named;

    Index() {
        for (auto* info : Registry()) {
            Spelled.emplace(info().Spelled(), &info());
            Named.emplace(info().Name(), &info());
            // A class whose two names are equal gets one entry; with two, TryNamed would find it
            // ambiguous with itself.
            if (info().ShortName() != info().Name()) Named.emplace(info().ShortName(), &info());
        }
    }
};

// Built once, at the first lookup. A class registered after that shows up in All but is not found
// by name.
const Index& Classes() {
    static const Index index;
    return index;
}

const EventBase* ToEvent(const void* address) {
    return static_cast<const EventBase*>(address);
}

} // namespace

// Keeps the function without calling it, so no record is needed yet while statics are still being
// initialized.
Detail::RegisteredClass::RegisteredClass(const ClassInfo& (*info)()) {
    Registry().push_back(info);
}

void* BoundMember::Address(void* object) const {
    return _member->Address ? _member->Address(Owner(object)) : nullptr;
}

Value BoundMember::Get(void* object) const {
    if (_member->Compute) {
        const auto& type = *_member->Type;
        // Compute constructs the value in this raw memory, or on the heap above 64 bytes, so it
        // has to be destroyed by hand below.
        alignas(std::max_align_t) std::byte buffer[64]; // enough for most
        const auto heap = type.Size > sizeof(buffer) ? std::make_unique<std::byte[]>(type.Size) : nullptr;
        void* raw = heap ? heap.get() : buffer;
        _member->Compute(Owner(object), raw);
        Value value(type, raw);
        type.Destroy(raw);
        return value;
    }
    if (_member->Kind == MemberKind::Method || _member->Kind == MemberKind::Event)
        Fail(ErrorKind::InvalidOperation, "{0} has no value", Name());
    return Value(*_member->Type, Address(object));
}

void BoundMember::Set(void* object, const Value& value) const {
    const bool isStored = _member->Kind == MemberKind::Property || _member->Kind == MemberKind::Field;
    if (!isStored && !_member->Accept) Fail(ErrorKind::InvalidOperation, "{0} can't be set", Name());

    // Converting comes first, so a value that doesn't fit fails before the object is touched.
    Value converted = value.ConvertedTo(*_member->Type);
    if (_member->Accept) return _member->Accept(Owner(object), converted.Data());
    // Adjusting precedes the comparison: if a property rounds to whole numbers and holds 3,
    // setting 3.2 gives 3 and counts as no change.
    if (_member->Adjust)
        converted = Value::Made(*_member->Type, [&](void* adjusted) {
            _member->Type->Assign(adjusted, converted.Data());
            _member->Adjust(adjusted);
        });
    void* place = Address(object);
    if (!_member->Changed) return _member->Type->Assign(place, converted.Data());
    if (!Detail::AlwaysChanges(*_member->Type) && _member->Type->Equal(place, converted.Data())) return;
    // Runs while the old value is still in place; Changed runs after the new one is. There is no
    // null check, so a member with Changed needs Changing too.
    _member->Changing(Owner(object), *_member);
    _member->Type->Assign(place, converted.Data());
    _member->Changed(Owner(object), *_member);
}

void BoundMember::Call(void* object, const Value& argument) const {
    if (_member->Kind != MemberKind::Method && _member->Kind != MemberKind::Event)
        Fail(ErrorKind::InvalidOperation, "{0} can't be called", Name());
    const Value converted = _member->Type ? argument.ConvertedTo(*_member->Type) : Value();
    const void* data = _member->Type ? converted.Data() : nullptr;
    // An event without a Call of its own is raised directly at its address.
    if (_member->Call)
        _member->Call(Owner(object), data);
    else
        ToEvent(Address(object))->Raise(data);
}

ClassInfo::ClassInfo(Shape shape) : _shape(std::move(shape)), _name(Detail::DottedName(_shape.Spelled)) {
    _lineage.push_back({this, 0});
    // The list grows while it is walked, hence the index and the copied level. Offsets add up: a
    // base at 16 whose own base lies at 8 gives 24. A class met twice keeps its first, nearest
    // entry.
    for (size_t i = 0; i < _lineage.size(); ++i) {
        const auto level = _lineage[i];
        for (const auto& base : level.Class->Bases()) {
            const bool known = std::ranges::find(_lineage, base.Class, &BaseClass::Class) != _lineage.end();
            if (!known) _lineage.push_back({base.Class, level.Offset + base.Offset});
        }
    }
    for (const auto& base : _shape.Bases)
        for (const auto& member : base.Class->_members) _members.push_back(member.In(base.Offset));
    for (const auto* member : _shape.Members) _members.emplace_back(*member, 0);
}

bool ClassInfo::IsA(const ClassInfo& other) const {
    return std::ranges::find(_lineage, &other, &BaseClass::Class) != _lineage.end();
}

const BoundMember* ClassInfo::Find(std::string_view name) const {
    // Searching from the end finds the class's own members before inherited ones of the same name,
    // and those of a later base before those of an earlier one.
    const auto found = std::find_if(_members.rbegin(), _members.rend(),
                                    [&](const BoundMember& member) { return member.Name() == name; });
    return found != _members.rend() ? &*found : nullptr;
}

const BoundMember& ClassInfo::Get(std::string_view name) const {
    const auto* member = Find(name);
    if (!member) Fail(ErrorKind::KeyNotFound, "{0} has no member \"{1}\"", _name, name);
    return *member;
}

std::shared_ptr<void> ClassInfo::Create() const {
    if (!_shape.Create) Fail(ErrorKind::InvalidOperation, "{0} can't be made without arguments", _name);
    return _shape.Create();
}

void ClassInfo::Inject(void* object, const Request& request) const {
    // The lineage C, B, A runs as A, B, C, so a class's Inject can rely on what its bases have
    // received.
    for (const auto& level : std::views::reverse(_lineage))
        if (level.Class->_shape.Inject)
            level.Class->_shape.Inject(static_cast<std::byte*>(object) + level.Offset, request);
}

void* ClassInfo::Cast(void* object, const ClassInfo& to) const {
    const auto found = std::ranges::find(_lineage, &to, &BaseClass::Class);
    return found != _lineage.end() ? static_cast<std::byte*>(object) + found->Offset : nullptr;
}

const ClassInfo* ClassInfo::TryNamed(std::string_view name) {
    const auto [first, last] = Classes().Named.equal_range(name);
    if (first == last) return nullptr;
    // "Item" fits both "A.Item" and "B.Item"; the error names the first two matches, even if there
    // are more.
    if (std::next(first) != last)
        Fail(ErrorKind::InvalidOperation, "\"{0}\" is {1} and {2}", name, first->second->Name(),
             std::next(first)->second->Name());
    return first->second;
}

const ClassInfo& ClassInfo::Named(std::string_view name) {
    const auto* info = TryNamed(name);
    if (!info) Fail(ErrorKind::KeyNotFound, "There is no class \"{0}\"", name);
    return *info;
}

const ClassInfo* ClassInfo::FindSpelled(std::string_view spelled) {
    const auto found = Classes().Spelled.find(spelled);
    return found != Classes().Spelled.end() ? found->second : nullptr;
}

std::vector<const ClassInfo*> ClassInfo::All() {
    std::vector<const ClassInfo*> all;
    for (auto* info : Registry()) all.push_back(&info());
    return all;
}

} // namespace Core
