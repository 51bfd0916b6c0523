#pragma once

#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/ActiveNode/Roles.h"
#include "Game/Common/Fight/PhysicSystem/IPhysicWorldAdapter.h"
#include "Game/Common/Fight/SignalParameters/SignalParameters.h"

/// Two scripted matches that teach the game. They run on the phone, without a fight server.
namespace Game::Client::Fight::Tutorial {

using namespace Common::Fight;

/// What the steps of a scenario change beside themselves. The HUD follows its signals.
class TutorialMatchScenarioManager final : public Entity,
                                           public ISingleton,
                                           public IListener,
                                           public PhysicSystem::IBodyOwner {
    CLASS(TutorialMatchScenarioManager, Entity, ISingleton, IListener, PhysicSystem::IBodyOwner,
          Code<Protocol::EntityTypeCode::TutorialMatchScenarioManager>)
    PROPERTY(InitMainHUDRequest, Signal<>) = {};
    PROPERTY(SetWeaponAvailable, Signal<>) = {};
    PROPERTY(AttackStyleMainWeaponSignal, Signal<SignalParameters::TutorialBoolBoolParameters>) = {};
    PROPERTY(RageVisibilityChanged, Signal<bool>) = {};
    PROPERTY(PerksVisibilitySignal, Signal<SignalParameters::TutorialBoolBoolParameters>) = {};
    PROPERTY(PerksCooldownChangedSignal, Signal<SignalParameters::PerksCooldownChangedParameters>) = {};
    PROPERTY(HideAllMainHudControls, Signal<>) = {};
    PROPERTY(ShowMoveStick, Signal<bool>) = {};
    PROPERTY(PhysicWorldAdapter, Core::Ptr<PhysicSystem::IPhysicWorldAdapter>) = {};

public:
    void SetAttackStyle(bool autoAim, bool manualAim) {
        AttackStyleMainWeaponSignal().Call({.Item1 = autoAim, .Item2 = manualAim});
    }
    void SetPerksVisibility(bool perk1Visibility, bool perk2Visibility) {
        PerksVisibilitySignal().Call({.Item1 = perk2Visibility, .Item2 = perk1Visibility});
    }
    /// Of every player of this side. They are ready at once, or have to wait for the new time.
    void SetPerksCooldown(int valueMs, bool resetCooldown);
    /// While it is held, every bar is full; afterwards all are empty.
    void HoldRageInternal(bool isRageCanBeUnlimited);

    /// A wall that nobody sees. The corners go clockwise.
    void CreatePhysicsBodies(std::span<const Common::Base::Vector2> vertices);
    /// All walls.
    void DestroyPhysicsBodies();

    void Rules(ListenerContext& context) override;

private:
    bool _isRageInternal = false;
    std::vector<Core::Ref<PhysicSystem::IPhysicBody>> _physicsBodies;
};

} // namespace Game::Client::Fight::Tutorial
