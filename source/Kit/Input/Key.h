#pragma once

namespace Kit {

/// Numbers of keys and buttons. Letters and signs have that of their character, letters the small one.
struct Key {

    static constexpr int Backspace = 8, Tab = 9, Return = 13;
    static constexpr int Escape = 27; // also the device's back button
    static constexpr int Space = 32, Delete = 127;
    static constexpr int Up = 273, Down = 274, Right = 275, Left = 276, Home = 278, End = 279;
    static constexpr int RightShift = 303, LeftShift = 304, RightControl = 305, LeftControl = 306;
    static constexpr int Mouse = 323;   // the left button; then the right and the middle one
    static constexpr int Gamepad = 330; // its button 0; the others follow
    static constexpr int Count = 360;
};

} // namespace Kit
