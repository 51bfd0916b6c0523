#include "tests/Core/Records/Samples.h"

namespace Core::Samples {

FIELDS(Place, X, Y);
FIELDS(Thing, Id, Title);
FIELDS(Chest, Paint, At, Lock, Items, Limit, Prices, Keys, Waits, Visits);
FIELDS(Shape, Order);
FIELDS(Circle, Radius);
FIELDS(Group, Parts);
FIELDS(Amount, Id, Count);
FIELDS(Login, Token);

} // namespace Core::Samples
