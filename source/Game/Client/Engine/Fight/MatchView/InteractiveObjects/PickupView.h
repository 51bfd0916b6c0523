/*
 * Declares the view of a pickup, keyed by the id of the pickup's definition. KeyOf reads that id
 * from a model and SetKey stores it, and both the key and the injected services have to be in
 * place before Rules, which uses them to find the definition and to build the skeleton.
 */
#pragma once

#include "Game/Client/Engine/Fight/MatchView/Effects/PickupEffectView.h"
#include "Game/Client/Engine/Fight/MatchView/FightView.h"
#include "Game/Client/Engine/Fight/MatchView/Helpers/ViewForwardMoveHelper.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Pickup.h"

namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects {

/// Falls onto the map, and flies to whoever takes it.
class PickupView final : public ModelView<Client::Fight::Actors::InteractiveObjects::Pickup> {
    CLASS(PickupView, ModelView<Client::Fight::Actors::InteractiveObjects::Pickup>)
public:
    using Pickup = Client::Fight::Actors::InteractiveObjects::Pickup;

    static constexpr float FallHeight = 1;
    // Negative because the height counts down to 0. A fall from 1 takes about the square root of 2
    // * 1 / 100, or 0.14 seconds.
    static constexpr float Acceleration = -100;

    void Inject(Core::Dep<Skeleton::ISkeletonManager> skeletons, Core::Dep<Effects::PickupEffects> effects) {
        _skeletons = skeletons;
        _effects = effects;
    }
    static int KeyOf(const Pickup& pickup) { return pickup.PickupDefId(); }
    void SetKey(int pickupDefId) { _definition = pickupDefId; }
    void Rules(ListenerContext& context) override;
    void OnReturningToGame() override;

protected:
    void OnUpdate() override;

private:
    void FlyToTaker();
    void StartFalling();

    Core::Ref<Skeleton::ISkeletonManager> _skeletons;
    Core::Ref<Effects::PickupEffects> _effects;
    int _definition = 0;
    std::string _resourceId;
    SkeletonPart _skeleton;
    // Empty until the first StartFalling; OnUpdate does nothing before that.
    std::optional<Helpers::ViewForwardMoveHelper> _mover;
    // Above the resting place; 0 means that it has landed.
    float _height = 0;
    float _speed = 0;
};

} // namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects
