#pragma once

#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/Engine/DebugTools/Visualizer.h"
#include "Game/Client/Fight/Actors/Player.h"
#include "PathFinding/PathWorld.h"

namespace Game::Client::Engine::DebugTools {

using Client::DebugTools::DevToolSettings;
using Common::Fight::RavuVeva;

/// Draws what the switches ask for over a running match: shapes as the fight knows them, and figures beside
/// those whom they are about.
class MatchOverlay {
public:
    MatchOverlay(const DevToolSettings& settings, Core::Ref<RavuVeva> core)
        : _settings(settings)
        , _core(std::move(core)) {}

    void Paint(Visualizer& to);
    int CountAliveEnemies() const;

private:
    /// The latest hits that somebody took while his figures were shown.
    struct Hits {
        float LastHealth = 0;
        std::vector<float> Amounts;
        void Update(float health);
        std::string Text() const;
    };

    void PaintMap(Visualizer& to);
    void PaintTutorial(Visualizer& to) const;
    void PaintWays(Visualizer& to);
    void PaintPlayer(Visualizer& to, const Client::Fight::Actors::Player& player);
    void PaintPlayerShape(Visualizer& to, const Client::Fight::Actors::Player& player) const;
    std::string Describe(const Client::Fight::Actors::Player& player);
    void PaintPerkAim(Visualizer& to) const;
    void PaintEnemies(Visualizer& to);

    const DevToolSettings& _settings;
    const Core::Ref<RavuVeva> _core;
    std::map<int, Hits> _hits; // by the ids of their nodes
    std::optional<std::vector<Common::Base::Polygon>> _blocked;
};

} // namespace Game::Client::Engine::DebugTools
