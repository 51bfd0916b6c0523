/*
 * Works out from the stored tiredness and the start of the rest how tired a character is at a
 * given moment, without changing what is stored.
 */
#include "Game/Common/Helpers/CharacterTirednessData.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

namespace Game::Common::Helpers {

CharacterTirednessData CharacterTirednessData::At(Core::DateTime serverNow, int characterId,
                                                  const Entities::Inventory::UserCharacterDto& character) {
    CharacterTirednessData data{.CharacterId = characterId, .Tiredness = character.Tiredness};
    const auto def = Definitions::BaseDataFacade::Instance().CharacterDefs().Get(characterId);
    // An unknown character keeps his stored tiredness, with a liveliness of 0.
    if (!def) return data;
    if (character.Level < def->Liveliness.size()) data.Liveliness = def->Liveliness[character.Level];
    const auto perPoint = def->RestTime.Ticks();
    // Without a running rest, any tiredness or a rest time per point there is nothing to make up
    // for. This also keeps the division below from dividing by 0.
    if (character.RestTimer < 1 || character.Tiredness < 1 || perPoint < 1) return data;

    const auto restStart = Core::DateTime::UnixEpoch + Core::TimeSpan::FromSeconds(character.RestTimer);
    // Only whole points count, and a start that lies in the future gives 0.
    const auto rested = std::max<int64_t>(0, (serverNow - restStart).Ticks() / perPoint);
    data.Tiredness = static_cast<int>(std::max<int64_t>(0, character.Tiredness - rested));
    // With 5 points, 10 minutes for each and 25 minutes of rest, 2 are made up for, 3 remain, and
    // the next follows 30 minutes after the start.
    if (data.Tiredness > 0) data.RestTime = restStart + Core::TimeSpan((rested + 1) * perPoint);
    return data;
}

CharacterTirednessState CharacterTirednessData::GetTirednessState() const {
    using enum CharacterTirednessState;
    if (Tiredness == 0) return NoTiredness;
    return Tiredness < Liveliness ? NonZeroTiredness : CharacterTired;
}

float CharacterTirednessData::Energy() const {
    // With a liveliness of 5 and a tiredness of 2 this is 0.6.
    return Liveliness > 0 ? static_cast<float>(Liveliness - Tiredness) / static_cast<float>(Liveliness) : 1;
}

} // namespace Game::Common::Helpers
