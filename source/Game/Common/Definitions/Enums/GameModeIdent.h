/*
 * Pairs a game mode with a configuration slot and packs both into one int, the mode in the low 16
 * bits and the slot above them. Hashing uses the same number, while formatting prints the two
 * parts with a colon between them.
 */
#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/GameModeCode.h"

namespace Game::Common::Definitions::Enums {

/// A game mode in one of its configurations; travels as one number.
struct GameModeIdent {
    RECORD(GameModeIdent);

    GameModeCode Mode = GameModeCode::Undefined;
    GameModeConfigSlot Slot = GameModeConfigSlot::Default;

    static constexpr GameModeIdent DefaultFor(GameModeCode mode) { return {.Mode = mode}; }

    // BattleForVudovaz (20) in slot C1 (1) gives 20 | 65536 = 65556. The cast to uint16_t keeps
    // the sign of a negative mode from spilling into the slot's bits.
    constexpr int Encode() const { return static_cast<uint16_t>(Mode) | static_cast<int>(Slot) << 16; }
    static constexpr GameModeIdent Decode(int encoded) {
        // The cast keeps just the low 16 bits, so 65556 gives mode 20 again, and the shift gives
        // slot 1.
        return {.Mode = static_cast<GameModeCode>(encoded),
                .Slot = static_cast<GameModeConfigSlot>(encoded >> 16)};
    }
};

} // namespace Game::Common::Definitions::Enums

template <> struct std::hash<Game::Common::Definitions::Enums::GameModeIdent> {
    // Different idents get different hashes, since Encode() loses nothing.
    size_t operator()(Game::Common::Definitions::Enums::GameModeIdent ident) const { return ident.Encode(); }
};

template <> struct fmt::formatter<Game::Common::Definitions::Enums::GameModeIdent> {
    constexpr auto parse(format_parse_context& context) { return context.begin(); }
    auto format(Game::Common::Definitions::Enums::GameModeIdent ident, format_context& context) const {
        return fmt::format_to(context.out(), "{}:{}", ident.Mode, ident.Slot);
    }
};
