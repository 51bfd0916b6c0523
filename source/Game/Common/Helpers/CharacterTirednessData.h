#pragma once

#include "Core/Base/Enum.h"
#include "Core/Chron/DateTime.h"
#include "Game/Common/Entities/Inventory/UserCharacterDto.h"

namespace Game::Common::Helpers {

ENUM(CharacterTirednessState, int, NoTiredness, NonZeroTiredness, CharacterTired);

/// How tired a character is. Matches tire him, rest makes up for them point by point.
struct CharacterTirednessData {
    int CharacterId = 0;
    int Tiredness = 0;
    int Liveliness = 0;      // the tiredness that is too much
    Core::DateTime RestTime; // when the next point is made up for; none while the character isn't resting

    /// At a moment of the server's time.
    static CharacterTirednessData At(Core::DateTime serverNow, int characterId,
                                     const Entities::Inventory::UserCharacterDto& character);
    CharacterTirednessState GetTirednessState() const;
    bool IsTired() const { return Liveliness > 0 && Tiredness >= Liveliness; }
    float Energy() const; // 0 to 1; full as long as nobody knows how much he has
    /// The same in steps: each match takes one.
    int EnergySteps() const { return std::max(Liveliness - Tiredness, 0); }
    /// How many lines part them in a bar.
    int MaxEnergy() const { return std::max(Liveliness - 1, 0); }
    friend bool operator==(const CharacterTirednessData&, const CharacterTirednessData&) = default;
};

} // namespace Game::Common::Helpers
