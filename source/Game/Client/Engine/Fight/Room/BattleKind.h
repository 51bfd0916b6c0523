#pragma once

#include "Game/Common/Definitions/Enums/GameModeIdent.h"

namespace Game::Client::Engine::Fight::Room {

/// Matches that are shown alike. One bit each, so that a table can name several.
enum class BattleKind : int {
    Normal = 1,
    FlagCapture = 2,
    Newbie = 4,
    HotSpot = 8,
    Lama = 16,
    Train = 32,
};
using BattleKinds = int;

constexpr BattleKinds operator|(BattleKind a, BattleKind b) {
    return static_cast<int>(a) | static_cast<int>(b);
}
constexpr BattleKinds operator|(BattleKinds kinds, BattleKind kind) {
    return kinds | static_cast<int>(kind);
}
constexpr bool Includes(BattleKinds kinds, BattleKind kind) {
    return kinds & static_cast<int>(kind);
}
constexpr BattleKinds AllKinds = ~0;
constexpr BattleKinds AllBut(BattleKind kind) {
    return ~static_cast<int>(kind);
}

BattleKind KindOf(Common::Definitions::Enums::GameModeCode mode);

} // namespace Game::Client::Engine::Fight::Room
