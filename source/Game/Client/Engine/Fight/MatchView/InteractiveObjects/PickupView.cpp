/*
 * Draws one pickup as a skeleton that drops onto its place, follows the model's movement and, when
 * somebody takes it, starts an effect that flies to him. Rules looks up the definition, builds the
 * skeleton and sets up two listeners, one for the taker and one for whether the pickup is there.
 * Both coming back to the game and coming alive restart the fall through StartFalling, whose
 * height and speed OnUpdate then steps.
 */
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/PickupView.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Guard.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/MatchView/PlayerView.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/DefExtensions.h"
#include "Game/Common/Definitions/Models/Loot/PickupDef.h"
#include "Kit/Base/Time.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects {

using Common::Definitions::DefExtensions;
using Common::Definitions::Enums::ArenaResourceType;

MEMBERS(PickupView);

namespace {

constexpr const char* MinimapMark = "prefabs_informers_flaginformer";

} // namespace

void PickupView::Rules(ListenerContext& context) {
    ModelView::Rules(context);
    const auto& definition = Common::Definitions::BaseDataFacade::Instance().PickupDefs().At(_definition);
    // Kept in a field because FlyToTaker hands the same id to the flying effect.
    _resourceId = "spines_drops_" + Core::ToLower(DefExtensions::GetIcon(definition));
    _skeleton = SkeletonPart(*_skeletons, Object(), _resourceId);
    _skeleton->SwitchTo("idle");
    SetLayer(Object(), SortingLayer::Main, 0);
    if (definition.ResourceType == ArenaResourceType::Flag)
        Core::Guarded(MinimapMark, [&] {
            Resources().Get<Kit::ObjectTemplate>(MinimapMark)->Root().Copy({.Parent = Object()});
        });

    // A pickup that a magnet pulls yields nobody, so neither the flight nor the pickup sound
    // starts for it here.
    OnModel(context, [](const Pickup& pickup) {
        return pickup.IsDead() && !pickup.IsPulledByMagnet() ? pickup.PickedBy() : nullptr;
    }).BindToValue([this](Link<Common::Fight::Actors::Actor> taker) {
        if (taker) FlyToTaker();
    });
    OnModel(context, [](const auto& model) { return !model.IsDead(); }).RunOldNew([this](bool, bool isThere) {
        // The mover and the height are reset before the object is shown again.
        if (isThere) StartFalling();
        Object()->SetActive(isThere);
    });
}

void PickupView::FlyToTaker() {
    const auto taker = Model()->PickedBy();
    for (const auto player : Domain().All<PlayerView>()) {
        // The taker is an actor of the model, so his view is found by comparing models. Without
        // such a view nothing flies and no sound is published.
        if (player->Model() != taker) continue;
        _effects->Fly(_resourceId, ToEngine(Model()->Position()), player->Transform());
        return Publish(GameViewEvents::GameViewEventPlayerPickup(
            {.Postfix = DefExtensions::GetPickupSound(Model()->PickupDef()),
             .Position = player->Transform()->Position()}));
    }
}

void PickupView::OnReturningToGame() {
    StartFalling();
    Object()->SetActive(!Model()->IsDead());
    if (Model()->PickupDef().ResourceType == ArenaResourceType::Flag)
        Publish(GameViewEvents::GameViewEventPlayerPickup(
            {.Postfix = DefExtensions::GetPickupSound(Model()->PickupDef()) + "_spawn",
             .Position = Transform()->Position()}));
}

/// The server uses what was taken again in another place.
void PickupView::StartFalling() {
    // A new mover replaces the former one, so it holds nothing of the place where the pickup lay
    // before.
    _mover.emplace(Transform(), static_cast<float>(Node.RavuVeva->LoopProvider.TickDuration.TotalSeconds()));
    _mover->SetStart(ToEngine(Model()->Position()));
    _height = FallHeight;
    _speed = 0;
}

void PickupView::OnUpdate() {
    if (!Model() || !_mover) return;
    _mover->Update(
        {ToEngine(Model()->Position()), ToEngine(Model()->Velocity()), false, Model()->Incarnation});
    if (!_skeleton) return;
    if (_height > 0) {
        const float seconds = Kit::Time::ScaledDelta();
        // Speed is stepped before height. With steps of 0.02 seconds the speed goes to -2 and the
        // height from 1 to 0.96, then to -4 and 0.88. The maximum stops the fall at exactly 0,
        // which also ends this branch until StartFalling sets the height again.
        _speed += Acceleration * seconds;
        _height = std::max(0.0f, _height + _speed * seconds);
    }
    // The fall is a local offset of the skeleton alone, while the mover gets the transform of the
    // whole view.
    _skeleton.Object()->Transform().SetLocalPosition({0, _height});
}

} // namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects
