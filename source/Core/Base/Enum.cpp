/*
 * Reads the member list of an enum as text, such as "A = 1, B, C = A | B", and translates between
 * names and values. The constructor takes the members in order and has Evaluate work out their
 * initialisers; then it sorts _byValue, a list of indices into _members, on which Find by value
 * and FlagNames rely.
 */
#include "Core/Base/Enum.h"

#include "Core/Base/Error.h"

#include <algorithm>
#include <charconv>
#include <numeric>

namespace Core {

namespace {

std::string_view Trim(std::string_view text) {
    const auto first = text.find_first_not_of(" \t\n");
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(" \t\n") - first + 1);
}

/// Cuts the part before the separator off the text.
std::string_view CutBefore(std::string_view& text, std::string_view separator) {
    // Without a separator the whole text is the part and nothing remains, which ends the
    // constructor's loop.
    const auto end = text.find(separator);
    const auto part = text.substr(0, end);
    text = end == std::string_view::npos ? std::string_view() : text.substr(end + separator.size());
    return Trim(part);
}

} // namespace

EnumInfo::EnumInfo(std::string name, std::string_view members) : _name(std::move(name)) {
    int64_t next = 0;
    while (!Trim(members).empty()) {
        auto value = CutBefore(members, ",");
        const auto member = CutBefore(value, "=");
        // No initialiser means one more than the member before: "A = 4, B" gives B 5.
        if (!value.empty()) next = Evaluate(value);
        _members.push_back({member, next++});
    }
    _byValue.resize(_members.size());
    std::iota(_byValue.begin(), _byValue.end(), 0);
    // Stable, so among members of equal value the one declared first stays in front, and Find by
    // value returns it.
    std::ranges::stable_sort(_byValue, {}, [this](uint16_t i) { return _members[i].Value; });
}

// Splits at | before <<, since | binds more loosely: "1 << 2 | 1" becomes (1 << 2) | 1, which is
// 5. Parentheses and other operators end in a format error.
int64_t EnumInfo::Evaluate(std::string_view expression) const {
    if (expression.find('|') != std::string_view::npos) {
        const auto first = CutBefore(expression, "|");
        return Evaluate(first) | Evaluate(expression);
    }
    if (expression.find("<<") != std::string_view::npos) {
        const auto first = CutBefore(expression, "<<");
        return Evaluate(first) << Evaluate(expression);
    }
    expression = Trim(expression);
    // Only members already read are found, so an initialiser can name earlier ones.
    if (const auto* member = Find(expression)) return member->Value;

    const bool negative = expression.starts_with('-');
    if (negative) expression.remove_prefix(1);
    const bool hexadecimal = expression.starts_with("0x");
    if (hexadecimal) expression.remove_prefix(2);
    // Unsigned, so that a hexadecimal value with all 64 bits set can be read; the cast below makes
    // it -1.
    uint64_t number = 0;
    const auto* end = expression.data() + expression.size();
    const auto [rest, error] = std::from_chars(expression.data(), end, number, hexadecimal ? 16 : 10);
    // What the number leaves over may only be a suffix: 0x10UL is read as 16.
    const auto suffix = std::string_view(rest, end - rest);
    if (error != std::errc() || suffix.find_first_not_of("uUlL") != std::string_view::npos)
        Fail(ErrorKind::Format, "{0}: the value {1} can't be read", _name, expression);
    return negative ? -static_cast<int64_t>(number) : static_cast<int64_t>(number);
}

const EnumInfo::Member* EnumInfo::Find(int64_t value) const {
    const auto found =
        std::ranges::lower_bound(_byValue, value, {}, [this](uint16_t i) { return _members[i].Value; });
    return found != _byValue.end() && _members[*found].Value == value ? &_members[*found] : nullptr;
}

const EnumInfo::Member* EnumInfo::Find(std::string_view name) const {
    const auto found = std::ranges::find(_members, name, &Member::Name);
    return found != _members.end() ? &*found : nullptr;
}

std::string EnumInfo::FlagNames(int64_t value) const {
    std::string names;
    auto rest = value;
    // Goes from the largest value down, so a combined flag takes its bits before its parts do:
    // with A = 1, B = 2 and AB = 3, the value 3 gives "AB".
    for (auto i = _byValue.rbegin(); rest != 0 && i != _byValue.rend(); ++i) {
        const auto& [name, bits] = _members[*i];
        // A member of value 0 would match every time.
        if (bits == 0 || (rest & bits) != bits) continue;
        rest &= ~bits;
        // Put in front, so the names end up in ascending order.
        names = std::string(name) + (names.empty() ? "" : ", ") + names;
    }
    // Bits that no member covers turn the whole value into a number: with A = 1 and C = 4, 5 gives
    // "A, C" but 9 gives "9". Zero gets the name of its member, if there is one.
    return rest == 0 && !names.empty() ? names : NameOf(*this, value);
}

std::string NameOf(const EnumInfo& info, int64_t value) {
    const auto* member = info.Find(value);
    return member ? std::string(member->Name) : std::to_string(value);
}

} // namespace Core
