#pragma once

#include "Kit/Base/Matrix.h"
#include "Kit/Draw/Mesh.h"
#include "Kit/Effects/ParticleSettings.h"

namespace Kit {

/// The particles of one system, without a place in a scene.
class Particles {
public:
    /// From the beginning; those that live go on.
    void Play();
    /// No new ones; those that live go on.
    void Stop() { _isEmitting = false; }
    void Clear() { _living.clear(); }

    /// `place` is the system's own in the world.
    void Advance(const ParticleSettings& settings, const Matrix& place, float seconds);
    size_t Count() const { return _living.size(); }
    /// None live and none will come.
    bool IsOver() const { return !_isEmitting && _living.empty(); }
    /// A rectangle that they don't reach out of, where they live.
    Rect Bounds(const ParticleSettings& settings) const;

    /// One quad for each particle, the oldest first; in the world or in the system's own space. `uv` is the
    /// part of the picture that each shows.
    void Build(const ParticleSettings& settings, const Rect& uv, Mesh& mesh) const;

private:
    struct Particle {
        Vector2 Position;
        Vector2 Velocity;
        float Age;
        float Lifetime;
        float Size;
        float Turn;

        void Move(float gravity, float seconds);
        bool IsOver() const { return Age >= Lifetime; }
    };

    /// Those that are born up to a time, in seconds of the system, with the age that they have by now.
    void Emit(const ParticleSettings& settings, const Matrix& place, double from, double until);
    void Add(const ParticleSettings& settings, const Matrix& place, float age);
    bool HasRoom(const ParticleSettings& settings) const { return std::ssize(_living) < settings.Limit; }

    std::vector<Particle> _living;
    bool _isEmitting = false;
    double _time = 0;
};

} // namespace Kit
