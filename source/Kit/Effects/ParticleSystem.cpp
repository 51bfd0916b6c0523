/*
 * Runs Particles on a scene object: OnAdvance moves them by the scaled time, and Draw turns those
 * that live into a mesh. Appearing and Play switch advancing on; it goes off once emission has
 * ended and none are left.
 */
#include "Kit/Effects/ParticleSystem.h"

#include "Kit/Base/Time.h"
#include "Kit/Scene/SceneObject.h"

namespace Kit {

MEMBERS(ParticleSystem);

void ParticleSystem::ForAll(void (*call)(ParticleSystem& system)) {
    for (const auto& system : Object()->GetAllBelow<ParticleSystem>()) call(*system);
}

void ParticleSystem::Play() {
    ForAll([](ParticleSystem& system) {
        system._particles.Play();
        system.SetAdvancing(true);
    });
}

void ParticleSystem::Stop() {
    ForAll([](ParticleSystem& system) { system._particles.Stop(); });
}

void ParticleSystem::Clear() {
    ForAll([](ParticleSystem& system) { system._particles.Clear(); });
}

void ParticleSystem::OnAppear() {
    Renderer::OnAppear();
    _particles.Play();
    SetAdvancing(true);
}

void ParticleSystem::OnVanish() {
    Renderer::OnVanish();
    // Emission isn't stopped here; OnAppear begins it anew.
    _particles.Clear();
}

void ParticleSystem::OnAdvance() {
    _particles.Advance(Settings, Transform()->World(), Time::ScaledDelta());
    SetAdvancing(!_particles.IsOver());
}

Rect ParticleSystem::Bounds() const {
    const auto bounds = _particles.Bounds(Settings);
    // The particles are in the world then, but WorldBounds expects the object's own space and will
    // apply the transform.
    return Settings.InWorld ? Transform()->World().Inverse().Around(bounds) : bounds;
}

void ParticleSystem::Draw(std::vector<DrawItem>& items) {
    if (_particles.Count() == 0) return;
    _mesh.Clear();
    _particles.Build(Settings, Sprite ? Sprite->Uv() : Rect{{0, 0}, {1, 1}}, _mesh);
    items.push_back(Item(_mesh));
    if (Sprite) items.back().Picture = Sprite->Picture;
    // These vertices are in the world already; the object's place would move them a second time.
    if (Settings.InWorld) items.back().Place = {};
}

} // namespace Kit
