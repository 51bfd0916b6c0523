/*
 * Maps a game mode to the kind of match it is shown as. Several modes may share a kind.
 */
#include "Game/Client/Engine/Fight/Room/BattleKind.h"

namespace Game::Client::Engine::Fight::Room {

BattleKind KindOf(Common::Definitions::Enums::GameModeCode mode) {
    using enum Common::Definitions::Enums::GameModeCode;
    switch (mode) {
    case FlagCapture: return BattleKind::FlagCapture;
    case Tutorial:
    case TutorialBattle:
    case BattleNewbieCollectVudovaz:
    case BattleNewbieKillAssist: return BattleKind::Newbie;
    case CoopHotSpot: return BattleKind::HotSpot;
    case CoopLama: return BattleKind::Lama;
    case CoopTrain: return BattleKind::Train;
    // A mode that isn't named above is treated as Normal, so a new one with its own look needs a
    // case here.
    default: return BattleKind::Normal;
    }
}

} // namespace Game::Client::Engine::Fight::Room
