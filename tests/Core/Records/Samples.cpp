/*
 * Gives the sample records their field tables and lets Span be read from a JSON array of exactly
 * two integers.
 */
#include "tests/Core/Records/Samples.h"

#include "Core/Records/Json.h"

#include <nlohmann/json.hpp>

namespace Core::Samples {

Span Span::ReadJson(const Json& json) {
    const auto ends = FromJson<List<int>>(json);
    if (ends.size() != 2) Fail(ErrorKind::InvalidData, "[from, to] is wanted, not {0}", json.dump());
    return {ends[0], ends[1]};
}

FIELDS(Place, X, Y);
FIELDS(Thing, Id, Title);
// Only the chest's own fields; Id and Title come from Thing's table.
FIELDS(Chest, Paint, At, Lock, Items, Limit, Prices, Keys, Waits, Visits);
FIELDS(Shape, Order);
FIELDS(Circle, Radius);
FIELDS(Group, Parts);
FIELDS(Amount, Id, Count);
FIELDS(Span, From, To);
FIELDS(Line, Paint, Parts);
FIELDS(Login, Token);

} // namespace Core::Samples
