#pragma once

namespace Kit {

/// The clocks of the frames, in seconds since the program started. Within a frame all but Real stand still.
class Time {
public:
    /// The number of the frame, from 1.
    static int Frame() { return _frame; }

    /// Game time, which runs by the scale: a paused match has scale 0.
    static double Scaled() { return _scaled; }
    static double Unscaled() { return _unscaled; }
    /// From the frame before to this one.
    static float ScaledDelta() { return _scaledDelta; }
    static float UnscaledDelta() { return _unscaledDelta; }

    static float Scale() { return _scale; }
    /// Time runs by it from the next frame on.
    static void SetScale(float scale) { _scale = scale; }

    /// Moves on within a frame too.
    static double Real();

    /// Begins a frame; whoever runs them calls it.
    static void Advance(float seconds);
    /// Back to the start of the program.
    static void Reset();

private:
    static inline int _frame = 0;
    static inline double _scaled = 0;
    static inline double _unscaled = 0;
    static inline float _scaledDelta = 0;
    static inline float _unscaledDelta = 0;
    static inline float _scale = 1;
};

} // namespace Kit
