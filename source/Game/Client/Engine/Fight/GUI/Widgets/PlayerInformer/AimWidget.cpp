/*
 * Turns a weapon or a perk into a Reach and draws it while the player aims, either as a sector
 * that turns and fills or as an arc that ends in a disc. Of works out the Reach, Create builds
 * just the parts that its kind needs, and Show then picks ShowSector or ShowThrow by the same
 * IsThrown, so the kind must not change after Create. The state of the last call is kept, since a
 * change of it restarts the fill and the fade.
 */
#include "Game/Client/Engine/Fight/GUI/Widgets/PlayerInformer/AimWidget.h"

#include "Game/Client/Engine/Fight/BezierCurves/ParametricBezier2.h"
#include "Game/Client/Engine/Fight/MatchView/SortingExtensions.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"
#include "Game/Common/Definitions/Models/PlayerDef.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Client::Engine::Fight::GUI::Widgets::PlayerInformer {

using BezierCurves::ParametricBezier2;
using Common::Definitions::Enums::AimingType;
using Kit::Color;
using Kit::Vector2;

MEMBERS(AimCone);
MEMBERS(AimWidget);

namespace {

constexpr Color InactiveColor = {1, 0, 0, 1}; // it would come to nothing
constexpr float ArcAlpha = 0.8f;
constexpr float Tilt = 40; // the map is seen from above at an angle

} // namespace

void AimCone::CalculateShape(std::vector<Vector2>& points) const {
    constexpr float HalfWidth = 0.15f;
    // A full circle gets 360 / 6 = 60 segments; 90 degrees would get 15 and is raised to 20.
    const int segments = std::max(20, static_cast<int>(Angle() / 6)); // so that a whole circle is round
    if (Angle() <= 0) {
        // Without an angle there is no sector to draw, so this is a bar 0.3 wide from the origin
        // to the radius.
        points = {{Radius(), -HalfWidth}, {Radius(), HalfWidth}, {0, HalfWidth}, {0, -HalfWidth}};
        return;
    }
    // The tip comes first, then one point more than there are segments, from minus half the angle
    // to plus half. At 90 degrees the rim runs from -45 to 45, so turning the cone by the angle of
    // the stick centres it on the aim.
    points = {{}};
    for (int i = 0; i <= segments; ++i) {
        const float share = static_cast<float>(i) / static_cast<float>(segments);
        points.push_back(Kit::DirectionAt(Angle() * (share - 0.5f)) * Radius());
    }
}

AimWidget::Reach AimWidget::Of(const Common::Fight::WeaponSystem::BaseWeaponSyncModel& weapon) {
    // The area is given as a width across, while the cone wants a radius, hence the half.
    if (weapon.WeaponDef().AimingType == AimingType::InPointRelease)
        return {.IsThrown = true, .Distance = weapon.ShootDistance(), .AreaRadius = weapon.AoeSize() / 2};
    const float angle = weapon.ShootAngel();
    // Example: 4 shots over 270 degrees leave a gap of 360 - 270 = 90, which equals 360 / 4, so
    // the whole circle is drawn. The test for more than one shot comes first and also keeps the
    // division away from zero.
    const auto bursts = static_cast<float>(weapon.BurstCount());
    // Shots that are spread evenly around him reach everybody.
    const bool isAround = bursts > 1 && angle > 0 && std::abs(360 / bursts - (360 - angle)) < 0.01f;
    return {.Distance = weapon.ShootDistance(),
            .Angle = isAround ? 360 : angle,
            .FillSeconds = static_cast<float>(weapon.AimDelayMs()) / 1000};
}

AimWidget::Reach AimWidget::Of(const Common::Fight::PerkSystem::BasePerk& perk) {
    const auto type = perk.AimingType();
    // Other perks get a distance and no angle, which AimCone draws as a bar, and no fill time. A
    // perk on its owner goes on as a throw; if its distance is 0, ShowThrow leaves the disc around
    // him and hides the arc.
    if (type != AimingType::InPointRelease && type != AimingType::InOwnerActor)
        return {.Distance = perk.Distance()};
    const auto& color = perk.FlyingEffectColor();
    return {.IsThrown = true,
            .Distance = perk.Distance(),
            .AreaRadius = perk.Radius(),
            .StartsAbove = true,
            .Color = Color::Parse(color.IsNil() ? "" : color.String()).value_or(Color::White)};
}

Kit::Handle<AimWidget> AimWidget::Create(const Kit::Handle<Kit::SceneObject>& parent, Reach reach) {
    const auto widget = Kit::SceneObject::Create("Aim", parent)->Add<AimWidget>();
    widget->_reach = reach;
    widget->_turn.SmoothTime = 0.03f;
    if (reach.IsThrown) {
        widget->_background = widget->AddCone("Area", reach.AreaRadius, 360);
        const auto arc = Kit::SceneObject::Create("Arc", widget->Object());
        widget->_arc = arc->Add<Kit::LineRenderer>();
        widget->_arc->SetStartWidth(0.06f);
        widget->_arc->SetEndWidth(0.06f);
        widget->_arc->SortingLayer = Kit::SortingLayer(Core::NameOf(MatchView::SortingLayer::Aim));
    } else {
        widget->_background = widget->AddCone("ConeBackground", reach.Distance, reach.Angle);
        // The fill lies over a background of the same angle and starts at radius 0; ShowSector
        // sets its radius on each call.
        widget->_fill = widget->AddCone("ConeFill", 0, reach.Angle);
    }
    widget->Object()->SetActive(false);
    return widget;
}

Kit::Handle<AimCone> AimWidget::AddCone(const char* name, float radius, float angle) {
    const auto cone = Kit::SceneObject::Create(name, Object())->Add<AimCone>();
    cone->SetRadius(radius);
    cone->SetAngle(angle);
    cone->SetSortingLayer(Kit::SortingLayer(Core::NameOf(MatchView::SortingLayer::Aim)));
    return cone;
}

void AimWidget::Show(bool isAiming, InputAxisState state, Vector2 axis, bool isFilling) {
    if (Object()->Active() != isAiming) Object()->SetActive(isAiming);
    if (!isAiming) {
        // Forgetting the state makes the next aim count as a new one, so its direction, fill and
        // fade start afresh.
        _state = InputAxisState::None;
        return;
    }
    _reach.IsThrown ? ShowThrow(state, axis) : ShowSector(state, axis, isFilling);
    // Stored after drawing, because ShowSector compares the old state with the new one.
    _state = state;
}

void AimWidget::ShowSector(InputAxisState state, Vector2 axis, bool isFilling) {
    const auto definition = Common::Definitions::BaseDataFacade::Instance().PlayerDef();
    const float angle = Kit::SignedAngle({1, 0}, axis);
    if (_state != state) {
        // At the start of an aim the direction jumps to the stick; otherwise it would swing over
        // from where the last aim ended. Later changes of state keep the smooth turn and restart
        // just the fill and the fade.
        if (_state == InputAxisState::None) _turn.Reset(angle);
        _filled.Start(0, _reach.Distance, _reach.FillSeconds);
        _alpha.Start(0, definition->ShowConusAlpha, definition->ShowConusTime / 1000);
    }
    const auto color =
        (state == InputAxisState::BadAiming ? InactiveColor : Color::White).WithAlpha(_alpha.Value());
    // While it is not filling, the sector shows its full reach, and fill and background coincide.
    _fill->SetRadius(isFilling ? _filled.Value() : _reach.Distance);
    for (const auto& cone : {_fill, _background}) cone->SetColor(color);
    Transform()->SetLocalAngles({Tilt, 0, _turn.InterpolateAngle(angle)});
}

void AimWidget::ShowThrow(InputAxisState state, Vector2 axis) {
    const bool isGood = state == InputAxisState::GoodAiming || state == InputAxisState::ManualShootHold;
    const auto color = isGood ? _reach.Color : InactiveColor;
    // The axis scales the distance: pushed halfway, the stick aims at half the reach.
    const auto target = axis * _reach.Distance;
    _background->Transform()->SetLocalPosition(target);
    _background->Transform()->SetLocalAngles({Tilt, 0, 0});
    // The disc takes 35 percent of the colour's own alpha, so what lies below it stays visible;
    // the arc has a fixed alpha instead.
    _background->SetColor(color.WithAlpha(color.A * 0.35f));
    _arc->SetEnabled(_reach.Distance > 0);
    // With the target at the origin there is no curve to compute, and the disc has already been
    // placed.
    if (_reach.Distance <= 0) return;
    _arc->SetStartColor(color.WithAlpha(ArcAlpha));
    _arc->SetEndColor(color.WithAlpha(ArcAlpha));
    ParametricBezier2::Between({}, target, _reach.StartsAbove ? 1.3f : 0, 4).GetPoints(0.1f, _points);
    _arc->SetPoints(_points);
}

} // namespace Game::Client::Engine::Fight::GUI::Widgets::PlayerInformer
