#include "Kit/Input/InputAxis.h"

#include "Kit/Input/Key.h"

namespace Kit {

FIELDS(InputAxis, Name, Lower, Higher, Stick, IsReversed, DeadZone);

Core::List<InputAxis> InputAxis::Default() {
    return {{.Name = "Horizontal", .Lower = {'a', Key::Left}, .Higher = {'d', Key::Right}, .Stick = 0},
            {.Name = "Vertical",
             .Lower = {'s', Key::Down},
             .Higher = {'w', Key::Up},
             .Stick = 1,
             .IsReversed = true},
            {.Name = "Horizontal2", .Stick = 2},
            {.Name = "Vertical2", .Stick = 3}};
}

} // namespace Kit
