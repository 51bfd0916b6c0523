#pragma once

#include "Game/Client/Engine/Fight/Utils/BaseShape.h"
#include "Game/Client/Engine/Fight/Utils/Interpolators.h"
#include "Game/Common/Fight/Input/InputAxisState.h"
#include "Game/Common/Fight/PerkSystem/BasePerk.h"
#include "Game/Common/Fight/WeaponSystem/RavuvevaWeaponModel.h"
#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::Fight::GUI::Widgets::PlayerInformer {

using Common::Fight::Input::InputAxisState;

/// A sector that opens to the right; without an angle a bar of that length.
class AimCone final : public Utils::BaseShape {
    CLASS(AimCone, Utils::BaseShape)
    PROPERTY(Radius, float) = 0;
    PROPERTY(Angle, float) = 0; // degrees

protected:
    void CalculateShape(std::vector<Kit::Vector2>& points) const override;
};

/// Shows the own player where his shot or perk will go, for as long as he aims.
class AimWidget final : public Kit::Component {
    CLASS(AimWidget, Kit::Component)
public:
    struct Reach {
        bool IsThrown = false; // over an arc to a point; otherwise all in a sector is meant
        float Distance = 0;
        float Angle = 0;          // of the sector, in degrees
        float AreaRadius = 0;     // around the point
        float FillSeconds = 0;    // that the sector takes to fill
        bool StartsAbove = false; // the arc begins at his head
        Kit::Color Color = Kit::Color::White;
    };
    static Reach Of(const Common::Fight::WeaponSystem::BaseWeaponSyncModel& weapon);
    static Reach Of(const Common::Fight::PerkSystem::BasePerk& perk);

    static Kit::Handle<AimWidget> Create(const Kit::Handle<Kit::SceneObject>& parent, Reach reach);
    /// Once in a frame, with the state and the axis of the stick; a sector fills only while `isFilling`.
    void Show(bool isAiming, InputAxisState state, Kit::Vector2 axis, bool isFilling);

private:
    void ShowSector(InputAxisState state, Kit::Vector2 axis, bool isFilling);
    void ShowThrow(InputAxisState state, Kit::Vector2 axis);
    Kit::Handle<AimCone> AddCone(const char* name, float radius, float angle);

    Reach _reach;
    InputAxisState _state = InputAxisState::None;
    Kit::Handle<AimCone> _fill, _background; // of a sector; the second is the area of a throw
    Kit::Handle<Kit::LineRenderer> _arc;
    std::vector<Kit::Vector2> _points;
    Utils::SmoothDampInterpolator _turn;
    Utils::SmoothLinearInterpolator _filled, _alpha;
};

} // namespace Game::Client::Engine::Fight::GUI::Widgets::PlayerInformer
