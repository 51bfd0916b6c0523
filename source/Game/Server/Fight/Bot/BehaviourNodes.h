#pragma once

#include "Game/Common/Definitions/Models/Level/BotLevelConfig.h"
#include "Game/Server/Fight/Bot/BotEntity.h"

/// Choices of a bot that remember something, or have settings. Each belongs to one bot.
namespace Game::Server::Fight::Bot {

using FindPlayer = std::function<Link<Actors::Player>(BotEntity& bot)>;

/// Runs to whoever is far from all others.
class AvoidOtherPlayers {
public:
    bool operator()(BotEntity& bot);

private:
    std::optional<Vector2> _targetPoint;
};

/// Follows a player up to where his perk reaches. From one who is held by something he keeps away.
struct ChasePlayer {
    FindPlayer GetPlayer;
    bool operator()(BotEntity& bot) const;
};

/// Walks on the paths of the level; after each death on the next one.
class MoveAlongPath {
public:
    explicit MoveAlongPath(const Core::List<Core::Box<Definitions::Models::Level::BotPathInfo>>& paths)
        : _paths(paths) {}
    bool operator()(BotEntity& bot);

private:
    const Core::List<Core::Box<Definitions::Models::Level::BotPathInfo>>& _paths;
    size_t _pathIndex = 0;
    std::optional<size_t> _nextPointIndex;
    std::optional<int> _lastIncarnation;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<MoveAlongPath>();
};

/// Walks ahead of a collector that follows players, on its way to the own team's goal.
class GoToPulledCollector {
public:
    explicit GoToPulledCollector(PathFinding::PathWorld& world) : _pathAgent(world.CreateAgent({})) {}
    bool operator()(BotEntity& bot);

private:
    Core::Ref<PathFinding::PathAgent> _pathAgent; // goes in the collector's place
    Vector2 _goalZonePos;
};

struct UsePerkAgainstPlayer {
    FindPlayer GetPlayer;
    int PerkCooldownMs;
    void operator()(BotEntity& bot) const;
};

} // namespace Game::Server::Fight::Bot
