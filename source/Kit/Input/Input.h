#pragma once

#include "Core/Base/Reference.h"
#include "Kit/Base/Vector2.h"
#include "Kit/Input/InputAxis.h"
#include "Kit/Input/InputSource.h"
#include "Kit/Input/Key.h"

#include <bitset>
#include <span>
#include <vector>

namespace Kit {

enum class PointerPhase : uint8_t { Began, Moved, Ended };

/// A finger on the screen, or the mouse while its left button is held.
struct Pointer {
    int Id = 0;       // the mouse and the first finger are 0
    Vector2 Position; // in pixels, from the lower left corner of the screen
    PointerPhase Phase = PointerPhase::Began;
};

/// What the devices do in this frame.
class Input {
public:
    /// A key may go down and up again within one frame.
    static bool WentDown(int key) { return Has(_down, key); }
    static bool IsHeld(int key) { return Has(_held, key); }
    static bool WentUp(int key) { return Has(_up, key); }
    /// It went down, or repeats because it is held. For editing text.
    static bool WasStruck(int key) { return Has(_struck, key); }

    static std::span<const Pointer> Pointers() { return _pointers; }
    /// Otherwise only the first finger counts.
    static void SetMultiTouch(bool isOn) { _isMultiTouch = isOn; }
    /// Of the mouse, or of the finger that was last in its place.
    static Vector2 MousePosition() { return _mouse; }
    /// A finger that has left the screen is over nothing.
    static bool IsOverScreen() { return _isOverScreen; }

    /// The number of an axis, for Axis. An unknown name is an error.
    static size_t FindAxis(std::string_view name);
    /// From -1 to 1.
    static float Axis(size_t axis);
    static void SetAxes(Core::List<InputAxis> axes) { _axes = std::move(axes); }

    static const std::string& TypedText() { return _typed; }

    // ---- For the back end, and for tests in its place

    static void SetSource(Core::Ref<InputSource> source) { _source = std::move(source); }
    static const Core::Ref<InputSource>& Source() { return _source; }
    static void SetKey(int key, bool isDown);
    static void RepeatKey(int key);
    static void MoveMouse(Vector2 position);
    static void Touch(int id, Vector2 position, PointerPhase phase);
    static void MoveStick(size_t stick, float value);
    static void Type(std::string_view text) { _nextTyped += text; }

    /// Begins a frame; whoever runs them calls it.
    static void Advance();
    /// As if nothing had ever been touched.
    static void Reset();

private:
    using Keys = std::bitset<Key::Count>;
    static bool Has(const Keys& keys, int key) {
        return key >= 0 && key < Key::Count && keys[static_cast<size_t>(key)];
    }
    static bool Take(const Pointer& change);

    static inline Core::Ref<InputSource> _source;
    static inline Keys _down, _held, _up, _struck;
    static inline std::vector<Pointer> _pointers;
    static inline Vector2 _mouse;
    static inline bool _isOverScreen = true;
    static inline std::string _typed;
    static inline std::array<float, 4> _sticks = {};
    static inline Core::List<InputAxis> _axes = InputAxis::Default();
    static inline bool _isMultiTouch = true;

    // What has come in since the frame began.
    static inline Keys _nextDown, _nextHeld, _nextUp, _nextStruck;
    static inline Vector2 _nextMouse;
    static inline bool _isNextOverScreen = true;
    static inline std::vector<Pointer> _changes;
    static inline std::string _nextTyped;
};

} // namespace Kit
