/*
 * Builds the ordered member lists of shapes and looks members up by id or by name. Ids are places
 * counted from 1, so Find turns an id into a member and IdOf goes the other way.
 */
#include "Game/Common/Fight/Protocol/Shape.h"

#include "Game/Common/Fight/Protocol/EventForm.h"

namespace Game::Common::Fight::Protocol {

SyncedMember::SyncedMember(std::string_view name, NetEventTypeCode event, bool toServerOnly)
    : Name(name)
    , Type(FindEventForm(event)->Value)
    , Event(event)
    , ToServerOnly(toServerOnly) {}

SyncedMember::SyncedMember(std::string_view name, EntityTypeCode timer) : Name(name), Timer(timer) {}

SyncedMember::SyncedMember(std::string_view name, const Core::TypeInfo& type) : Name(name), Type(&type) {}

bool SyncedMember::IsSignal() const {
    return Event && FindEventForm(*Event)->Of == EventForm::Family::Signal;
}

// Only the member lists are joined; the result keeps the items-only collection of own, not that of
// base.
Shape operator+(Shape own, const Shape& base) {
    own._members.insert(own._members.end(), base._members.begin(), base._members.end());
    return own;
}

Shape Shape::OfItemsOnly(std::string_view collection) {
    Shape shape;
    shape._itemsOnly = collection;
    return shape;
}

const SyncedMember* Shape::Find(int id) const {
    return id >= 1 && id <= std::ssize(_members) ? &_members[id - 1] : nullptr;
}

// The first match counts: a name in third place gives 3.
int Shape::IdOf(std::string_view name) const {
    const auto found = std::ranges::find(_members, name, &SyncedMember::Name);
    return found != _members.end() ? static_cast<int>(found - _members.begin()) + 1 : 0;
}

} // namespace Game::Common::Fight::Protocol
