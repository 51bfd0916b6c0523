#pragma once

#include "Kit/Assets/Sprite.h"
#include "Kit/Draw/Renderer.h"
#include "Kit/Effects/Particles.h"

namespace Kit {

/// Particles on the map or a canvas. They begin when it is enabled and are gone when it is disabled.
class ParticleSystem : public Renderer {
    CLASS(ParticleSystem, Renderer)
    FIELD(Settings, ParticleSettings);
    FIELD(Sprite, Core::Ref<const Kit::Sprite>); // none is a white square

public:
    static constexpr FrameStep AdvanceStep = FrameStep::Particles;

    /// These three are for all systems here and below. From the beginning; what lives goes on.
    void Play();
    /// Nothing new comes; what lives goes on.
    void Stop();
    void Clear();
    size_t Count() const { return _particles.Count(); }

    Rect Bounds() const override;
    void Draw(std::vector<DrawItem>& items) override;

protected:
    void OnAppear() override;
    void OnAdvance() override;
    void OnVanish() override;

private:
    void ForAll(void (*call)(ParticleSystem& system));

    Particles _particles;
    Mesh _mesh;
};

} // namespace Kit
