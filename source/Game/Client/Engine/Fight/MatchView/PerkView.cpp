/*
 * Shows a launched perk as an effect that flies from the player to its target and as circles at
 * the place where it acts. PerkView makes both effects once, hidden, and uses them again for each
 * launch. Launch sets the circles, the path and the clock, Update moves the flying effect along
 * the path by that clock, and Stop lands or hides it. Between them _isFlying tells whether there
 * is anything to move.
 */
#include "Game/Client/Engine/Fight/MatchView/PerkView.h"

#include "Core/Base/Guard.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/MatchView/SortingExtensions.h"
#include "Game/Client/Engine/Fight/Services/GraphicManager.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/ResourceConst.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::MatchView {

using Common::Definitions::Derived::ResourceConst;
using Common::Definitions::Enums::AimingType;

MEMBERS(PerkFlyingVisualization);
MEMBERS(PerkFinVisualization);

void PerkFlyingVisualization::SetFlyColors(std::string_view text) {
    // Text that cannot be parsed gives black. Each system keeps its own alpha, so only the hue
    // changes.
    const auto color = Kit::Color::Parse(text).value_or(Kit::Color::Black);
    for (const auto& system : Recolored)
        if (system) system->Settings.Color = color.WithAlpha(system->Settings.Color.A);
}

void PerkFlyingVisualization::Land(Kit::Vector2 place) {
    Transform()->SetPosition(place);
    // Undoes the turn that Update gave the effect along its path. The object itself stays active,
    // so that the splash can be seen.
    Transform()->SetRotation({});
    for (const auto& system : Recolored)
        if (system) system->Stop();
    if (Splash) Splash->Object()->SetActive(true);
}

void PerkFinVisualization::Show(bool isFriendly, float radius, float seconds) {
    const auto show = [&](const Kit::Handle<Kit::ParticleSystem>& circle, Kit::Color color) {
        if (!circle) return;
        circle->Settings.Color = color;
        // Both ends of the lifetime are equal, so the circles last as long as the perk's
        // animation.
        circle->Settings.Lifetime = {seconds, seconds};
        circle->Transform()->SetLocalScale({radius, radius, radius});
    };
    show(BigCircle, isFriendly ? BigFriendlyColor : BigEnemyColor);
    show(SmallCircle, isFriendly ? SmallFriendlyColor : SmallEnemyColor);
    Object()->SetActive(false); // it begins anew
    Object()->SetActive(true);
}

PerkView::PerkView(ResourcesSystem::IResourcesLocator& resources, Kit::Handle<Kit::Transform> player)
    : _player(std::move(player)) {
    const auto make = [&]<class T>(std::string_view id, Kit::Handle<T>& made) {
        Core::Guarded(id, [&] {
            const auto object = Services::GraphicManager::CreateFxById(resources, std::string(id))->Object();
            // The effects become siblings of the player and not his children, so they do not move
            // along with him.
            object->SetParent(_player->Object()->Parent(), Kit::Keeping::LocalPlace);
            object->SetActive(false);
            // Set last, so the handle stays empty if anything before it fails.
            made = object->template Get<T>();
        });
    };
    make(ResourceConst::PerkFlyingResourceId, _flying);
    make(ResourceConst::PerkFinResourceId, _fin);
    if (_flying) _flying->Transform()->SetLocalScale({0.4f, 0.4f, 0.4f});
    if (_fin) SetLayer(_fin->Object(), SortingLayer::Traps, -10);
}

PerkView::~PerkView() {
    // The effects are objects of the scene beside the player, so they would outlive this view if
    // it did not destroy them.
    if (_flying) _flying->Object()->Destroy();
    if (_fin) _fin->Object()->Destroy();
}

void PerkView::Launch(const Client::Fight::Actors::Player& player,
                      const Client::Fight::PerkSystem::PerkLaunchClientDTO& launch, bool isFriendly) {
    const auto& definition =
        Common::Definitions::BaseDataFacade::Instance().PerkDefs().At(launch.DefPerkId());
    if (definition.AnimationDurationMs <= MinimalAnimationDurationMsForVisualisation || !player.IsAnyPerk())
        return;
    const auto& perk = *player.Item(0);
    const bool isThrown = perk.AimingType() == AimingType::InPointRelease;
    const auto from = _player->Position().Flat();
    const auto target = ToEngine(launch.Target());
    // For a thrown perk the target is a point, for the others a direction that is scaled by the
    // perk's distance: from (1, 2) with direction (0, 1) and distance 5 it ends at (1, 7).
    const auto to = isThrown ? target : from + target * perk.Distance();
    // The cast comes before the division to keep the fraction: 750 milliseconds become 0.75
    // seconds.
    const float seconds = static_cast<float>(definition.AnimationDurationMs) / 1000;
    using Common::Definitions::Models::Attributes::AttributeType;
    const auto found = definition.AttributeBaseValues.Get(AttributeType::PerkRadius);
    const float radius = found ? *found : 0;

    const bool isOnOwner = definition.AimingType == AimingType::InOwnerActor;
    if (_fin) {
        // The same circles serve each launch, so their parent is chosen anew: the player himself
        // if the perk acts on its owner, and then they follow him, otherwise his parent, where
        // they stay in place.
        _fin->Object()->SetParent(isOnOwner ? _player->Object() : _player->Object()->Parent(),
                                  Kit::Keeping::LocalPlace);
        _fin->Transform()->SetPosition(to);
        _fin->Show(isFriendly, radius, seconds);
    }
    // Clears what the launch before may have left, such as a splash that Stop kept visible. It
    // stands before the early return, so that a perk on its owner leaves nothing flying either.
    SetFlying(false);
    if (!_flying || perk.AimingType() == AimingType::InOwnerActor) return;
    const auto& color = perk.FlyingEffectColor();
    _flying->SetFlyColors(color.IsNil() ? "" : color.String());
    // A thrown perk rises in an arc; the others get 0 for both heights.
    _path = BezierCurves::ParametricBezier2::Between(from, to, isThrown ? 1.3f : 0, isThrown ? 4 : 0);
    _progress.Start(0, 1, seconds);
    _isFlying = true;
}

void PerkView::SetFlying(bool isFlying) {
    _isFlying = isFlying;
    if (!_flying || isFlying) return;
    _flying->Object()->SetActive(false);
    if (_flying->Splash) _flying->Splash->Object()->SetActive(false);
}

void PerkView::Stop() {
    // Also a perk that hits nobody is seen to come down. The server's clock may be a little ahead.
    if (_isFlying && _progress.Value() > 0.8f) {
        // More than 0.8 of the way counts as arrived: at 0.85 the effect jumps to the end of the
        // path and splashes, at 0.5 it just vanishes. With the flag cleared, Update no longer
        // moves it, and the splash stays until the next SetFlying(false).
        _isFlying = false;
        _flying->Land(_path.PointAt(1));
    } else
        SetFlying(false);
    if (_fin) _fin->Object()->SetActive(false);
}

void PerkView::Update() {
    // While the time scale is 0, as in a pause, the effect keeps its place.
    if (!_isFlying || !_flying || Kit::Time::Scale() <= 0) return;
    const float share = _progress.Value();
    _flying->Transform()->SetPosition(_path.PointAt(share));
    _flying->Transform()->SetRotation(
        Kit::Quaternion::Turn(Kit::SignedAngle({1, 0}, _path.DirectionAt(share))));
    // Shown only after it has been placed and turned, so it is not seen for a moment where the
    // last flight ended.
    _flying->Object()->SetActive(true);
}

} // namespace Game::Client::Engine::Fight::MatchView
