#pragma once

#include "Kit/Effects/ParticleSystem.h"
#include "Kit/Scene/SceneObject.h"

namespace Code::Widgets {

/// What comes out of a weapon, as long and as wide as its shot.
class EffectSettings : public Kit::Component {
    CLASS(EffectSettings, Kit::Component)
    PROPERTY(Length, float) = 1;
    PROPERTY(Angle, float) = 1; // degrees

protected:
    void OnStart() override { Fit(std::max(Length(), 0.1f), std::max(Angle(), 1.0f)); }
    void OnChanged(const Core::Member& member) override { OnStart(); }
    virtual void Fit(float length, float angle) = 0;
};

/// A ray with something at its end.
class LaserGun final : public EffectSettings {
    CLASS(LaserGun, EffectSettings)
    FIELD(Ray, Kit::Handle<Kit::ParticleSystem>) = {};
    FIELD(End, Kit::Handle<Kit::Transform>) = {};

private:
    void Fit(float length, float angle) override;
};

/// Particles in a cone.
class BubbleGun final : public EffectSettings {
    CLASS(BubbleGun, EffectSettings)
private:
    void Fit(float length, float angle) override;
};

/// Turns its object to where it moves.
class RotateToDirection final : public Kit::Component {
    CLASS(RotateToDirection, Kit::Component)
protected:
    void OnEnable() override { _before = Transform()->Position().Flat(); }
    void OnUpdate() override;

private:
    Kit::Vector2 _before;
};

} // namespace Code::Widgets
