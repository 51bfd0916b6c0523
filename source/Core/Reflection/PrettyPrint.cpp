/*
 * Writes an object as its class name and "name: value" pairs in braces. The flat member list,
 * which has inherited members in front, is first reordered with the class's own ahead, then gone
 * through twice: for properties and computed members, then for fields.
 */
#include "Core/Reflection/PrettyPrint.h"

#include <algorithm>

namespace Core {

namespace {

/// `members` are those of the class as its object has them: of its bases one after the other, then its own.
void CollectOwnFirst(const ClassInfo& info, std::span<const BoundMember> members,
                     std::vector<BoundMember>& ordered) {
    // With bases of 2 and 3 members in a list of 9, the own ones start at index 5, and the bases
    // get 0 to 1 and 2 to 4.
    size_t inherited = 0;
    for (const auto& base : info.Bases()) inherited += base.Class->Members().size();
    std::ranges::copy(members.subspan(inherited), std::back_inserter(ordered));
    for (const auto& base : info.Bases()) {
        const auto count = base.Class->Members().size();
        CollectOwnFirst(*base.Class, members.first(count), ordered);
        members = members.subspan(count);
    }
}

} // namespace

std::string PrettyPrint(const ClassInfo& info, void* object) {
    std::vector<BoundMember> members;
    CollectOwnFirst(info, info.Members(), members);
    std::string text;
    const auto append = [&](auto... kinds) {
        for (const auto& member : members) {
            if (((member.Member().Kind != kinds) && ...)) continue;
            const auto value = member.Get(object);
            text += fmt::format("{}{}: {}", text.empty() ? "" : ", ", member.Name(),
                                Print(*value.Type(), value.Data()));
        }
    };
    append(MemberKind::Property, MemberKind::Computed);
    append(MemberKind::Field);
    return fmt::format("{} {{ {} }}", info.ShortName(), text);
}

} // namespace Core
