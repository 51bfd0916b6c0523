#pragma once

#include "Game/Client/Engine/Fight/BezierCurves/ParametricBezier2.h"
#include "Game/Client/Engine/Fight/MatchView/FightView.h"
#include "Game/Client/Engine/Fight/Utils/Interpolators.h"
#include "Game/Client/Fight/Actors/Player.h"
#include "Game/Client/Fight/PerkSystem/PerkLaunchClientDTO.h"
#include "Kit/Effects/ParticleSystem.h"

namespace Game::Client::Engine::Fight::MatchView {

/// What flies to where a perk will work.
class PerkFlyingVisualization final : public Kit::Component {
    CLASS(PerkFlyingVisualization, Kit::Component)
    FIELD(Recolored, Core::List<Kit::Handle<Kit::ParticleSystem>>) = Core::New;
    FIELD(Splash, Kit::Handle<Kit::ParticleSystem>);

public:
    void SetFlyColors(std::string_view color);
    /// What flew fades, and splashes there.
    void Land(Kit::Vector2 place);
};

/// Two circles where it will: as large as it reaches, and gone when it works.
class PerkFinVisualization final : public Kit::Component {
    CLASS(PerkFinVisualization, Kit::Component)
    FIELD(BigCircle, Kit::Handle<Kit::ParticleSystem>);
    FIELD(SmallCircle, Kit::Handle<Kit::ParticleSystem>);
    FIELD(BigFriendlyColor, Kit::Color) = Kit::Color::White;
    FIELD(BigEnemyColor, Kit::Color) = Kit::Color::White;
    FIELD(SmallFriendlyColor, Kit::Color) = Kit::Color::White;
    FIELD(SmallEnemyColor, Kit::Color) = Kit::Color::White;

public:
    void Show(bool isFriendly, float radius, float seconds);
};

/// One player's perks on their way. It follows the clock of the wall, like the server's launch.
class PerkView {
public:
    static constexpr int MinimalAnimationDurationMsForVisualisation = 200;

    PerkView(ResourcesSystem::IResourcesLocator& resources, Kit::Handle<Kit::Transform> player);
    ~PerkView();

    void Launch(const Client::Fight::Actors::Player& player,
                const Client::Fight::PerkSystem::PerkLaunchClientDTO& launch, bool isFriendly);
    void Stop();
    /// Once in a frame.
    void Update();

private:
    void SetFlying(bool isFlying);

    Kit::Handle<Kit::Transform> _player;
    Kit::Handle<PerkFlyingVisualization> _flying; // none when the content lacks it, like the next
    Kit::Handle<PerkFinVisualization> _fin;
    BezierCurves::ParametricBezier2 _path;
    Utils::SmoothLinearInterpolator _progress;
    bool _isFlying = false; // or lies there until the perk works
};

} // namespace Game::Client::Engine::Fight::MatchView
