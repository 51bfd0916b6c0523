/*
 * Simulates particles in a plain list. Advance first moves the living and drops those that are
 * over, then emits new ones, which get their share of the step from Add. Positions are in the
 * system's own space or in the world, as the settings say at birth, and Bounds and Build take them
 * as they are.
 */
#include "Kit/Effects/Particles.h"

#include "Kit/Base/Passes.h"
#include "Kit/Base/Random.h"

namespace Kit {

namespace {

float Pick(const Range& range) {
    return Random::Range(range.From, range.To);
}

} // namespace

void Particles::Play() {
    _isEmitting = true;
    _time = 0;
}

void Particles::Advance(const ParticleSettings& settings, const Matrix& place, float seconds) {
    if (seconds <= 0) return;
    for (auto& particle : _living) particle.Move(settings.Gravity, seconds);
    std::erase_if(_living, &Particle::IsOver);
    if (!_isEmitting) return;

    const double from = _time;
    _time += seconds;
    // The step that passes the end still emits, but only up to the duration: with a duration of 1
    // and a time of 1.2, nothing is born after 1.
    _isEmitting = settings.Loop || _time < settings.Duration;
    Emit(settings, place, from, _isEmitting ? _time : settings.Duration);
}

void Particles::Emit(const ParticleSettings& settings, const Matrix& place, double from, double until) {
    // After a long frame, those that would be over by now aren't even born.
    const double first = std::max(from, _time - settings.Lifetime.To);
    // Births fall on multiples of 1 / Rate. At a rate of 10, a step from 0.25 to 0.45 gives i = 3
    // and 4, with ages 0.15 and 0.05. One exactly on the border belongs to the earlier step. Those
    // that find no room are lost, not postponed.
    if (settings.Rate > 0)
        for (double i = std::floor(first * settings.Rate) + 1;
             i <= until * settings.Rate && HasRoom(settings); ++i)
            Add(settings, place, static_cast<float>(_time - i / settings.Rate));

    // The first step begins at -1, ahead of a burst at time 0. A burst's time counts from the
    // start of its pass: one at 0.5 in a pass that began at 4 has the age 0.1 at 4.6.
    ForEachPass(from > 0 ? first : -1, until, settings.Loop ? settings.Duration : 0, [&](const Pass& pass) {
        for (const auto& burst : settings.Bursts)
            for (int i = 0; pass.Meets(burst.Time) && i < burst.Count && HasRoom(settings); ++i)
                Add(settings, place, static_cast<float>(_time - pass.Start - burst.Time));
    });
}

void Particles::Add(const ParticleSettings& settings, const Matrix& place, float age) {
    Vector2 at, way = DirectionAt(Random::Range(-settings.Angle, settings.Angle));
    switch (settings.Shape) {
    case ParticleShape::Point: break;
    case ParticleShape::Line: at = {0, Random::Range(-0.5f, 0.5f) * settings.Length}; break;
    case ParticleShape::Cone: at = way * Random::Range(0.0f, settings.Length); break;
    case ParticleShape::Circle:
        at = Random::InCircle();
        // Taken before the radius is applied, because a radius of 0 would leave no direction.
        way = Normalized(at);
        at *= settings.Length;
        break;
    }
    Particle particle = {
        at, way * Pick(settings.Speed), 0, Pick(settings.Lifetime), Pick(settings.Size), Pick(settings.Turn)};
    // Place, scale and rotation are applied once, at birth, so later movement of the system
    // doesn't touch the particle. At twice the scale, a size of 1 becomes 2.
    if (settings.InWorld) {
        const auto right = place.X.Flat();
        particle.Position = place.Point(particle.Position).Flat();
        particle.Velocity = place.Direction(particle.Velocity).Flat();
        particle.Size *= Length(right);
        particle.Turn += SignedAngle({1, 0}, right);
    }
    // Catches up on the time since birth in one move, which also sets the age. A particle with a
    // lifetime shorter than that isn't kept.
    particle.Move(settings.Gravity, age);
    if (!particle.IsOver()) _living.push_back(particle);
}

void Particles::Particle::Move(float gravity, float seconds) {
    // The speed changes first and the new speed moves it: with a gravity of 10, a step of 0.1 from
    // rest gives -1 and a fall of 0.1.
    Velocity.Y -= gravity * seconds;
    Position += Velocity * seconds;
    Age += seconds;
}

Rect Particles::Bounds(const ParticleSettings& settings) const {
    if (_living.empty()) return {};
    Vector2 min = _living[0].Position, max = min;
    float size = 0;
    for (const auto& particle : _living) {
        min = Least(min, particle.Position);
        max = Greatest(max, particle.Position);
        size = std::max(size, particle.Size);
    }
    // Without keys the size stays as it is; otherwise the greatest key stands for the whole curve.
    float growth = settings.SizeOverLife.Keys.empty() ? 1.0f : 0.0f;
    for (const auto& key : settings.SizeOverLife.Keys) growth = std::max(growth, key.Value);
    // Half the diagonal of the largest quad, which covers it at whatever turn: 1.41 for a size of
    // 2 and a factor of 1.
    const float corner = size * growth * Length(Vector2{1, settings.SizeFactorY}) / 2;
    return Rect::Between(min - Vector2{corner, corner}, max + Vector2{corner, corner});
}

void Particles::Build(const ParticleSettings& settings, const Rect& uv, Mesh& mesh) const {
    for (const auto& particle : _living) {
        // Stays below 1, since Advance and Add keep none that are over.
        const float life = particle.Age / particle.Lifetime;
        const float size = settings.SizeOverLife.Keys.empty()
                               ? particle.Size
                               : particle.Size * settings.SizeOverLife.Evaluate(life);
        const auto color = settings.ColorOverLife.Keys.empty()
                               ? settings.Color
                               : settings.Color * settings.ColorOverLife.Evaluate(life);
        const auto right = DirectionAt(particle.Turn) * size;
        // A quarter turn to the left of right: {2, 0} with a factor of 0.5 gives {0, 1}, a quad of
        // 2 by 1.
        const auto up = Vector2{-right.Y, right.X} * settings.SizeFactorY;
        std::array<Vertex, 4> corners;
        for (size_t i = 0; i < corners.size(); ++i) {
            const auto [x, y] = QuadCorners[i] - Vector2{0.5f, 0.5f};
            corners[i] = {particle.Position + right * x + up * y, color, uv.At(QuadCorners[i])};
        }
        mesh.AddQuad(corners);
    }
}

} // namespace Kit
