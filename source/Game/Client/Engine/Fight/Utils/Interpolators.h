#pragma once

#include "Kit/Base/Time.h"
#include "Kit/Base/Vector2.h"

namespace Game::Client::Engine::Fight::Utils {

/// Follows a value softly, in game time.
struct SmoothDampInterpolator {
    float SmoothTime = 0.1f; // seconds, about

    void Reset(float to) {
        _value = to;
        _speed = 0;
    }
    float Interpolate(float target) {
        return _value = Kit::SmoothDamp(_value, target, _speed, SmoothTime, Kit::Time::ScaledDelta());
    }
    /// The shorter way round, in degrees.
    float InterpolateAngle(float target) {
        return _value = Kit::SmoothDampAngle(_value, target, _speed, SmoothTime, Kit::Time::ScaledDelta());
    }

private:
    float _value = 0;
    float _speed = 0;
};

/// Goes evenly from one value to another, in real time.
class SmoothLinearInterpolator {
public:
    void Start(float from, float to, double seconds) {
        _from = from;
        _to = to;
        _begin = Kit::Time::Unscaled();
        _seconds = seconds;
    }
    float Value() const {
        const double gone = Kit::Time::Unscaled() - _begin;
        return Kit::Lerp(_from, _to, gone < _seconds ? static_cast<float>(gone / _seconds) : 1);
    }

private:
    float _from = 0;
    float _to = 0;
    double _begin = 0;
    double _seconds = 0;
};

/// Reaches each new target after the same time, in real time.
class TargetLinearInterpolator {
public:
    TargetLinearInterpolator(Kit::Vector2 target, double seconds)
        : _last(target)
        , _target(target)
        , _seconds(seconds) {}

    Kit::Vector2 Interpolate(Kit::Vector2 target) {
        if (Distance(target, _target) > 0.01f) {
            _last = std::exchange(_target, target);
            _changedAt = Kit::Time::Unscaled();
        }
        const double gone = Kit::Time::Unscaled() - _changedAt;
        return Kit::Lerp(_last, _target, gone < _seconds ? static_cast<float>(gone / _seconds) : 1);
    }

private:
    Kit::Vector2 _last, _target;
    double _seconds;
    double _changedAt = 0;
};

} // namespace Game::Client::Engine::Fight::Utils
