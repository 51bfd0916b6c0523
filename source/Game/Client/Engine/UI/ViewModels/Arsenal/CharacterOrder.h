#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/Contexts/Player/ArsenalContext.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

/// Stored as a number.
ENUM(ArsenalSortingType, int, ByLevel, ByMaxRank, ByMinRank, ByReceiveTime, ByRareness);

inline constexpr const char* SortingTypePrefsKey = "ARSENAL_SORTING_TYPE";

inline ArsenalSortingType StoredSortingType(const Core::ILocalPlayerPrefs& prefs) {
    return static_cast<ArsenalSortingType>(prefs.GetInt(SortingTypePrefsKey));
}

/// What comes first has the greatest.
inline int64_t WeightOf(const Contexts::RxArsenalCharacter& character, ArsenalSortingType type) {
    switch (type) {
    case ArsenalSortingType::ByMaxRank: return character.Rank();
    case ArsenalSortingType::ByMinRank: return -character.Rank();
    case ArsenalSortingType::ByReceiveTime: return character.ReceivingTime().Ticks();
    case ArsenalSortingType::ByRareness: return static_cast<int>(character.CharacterDef().Rareness);
    default: return character.Level();
    }
}

/// Models of characters in the player's order. Those whom he doesn't own come behind his own, and last those
/// who are only announced.
template <class TModel>
std::vector<Core::Ref<TModel>> Sorted(const Core::List<Core::Ref<TModel>>& characters,
                                      ArsenalSortingType type) {
    std::vector sorted(characters.begin(), characters.end());
    std::ranges::stable_sort(sorted, std::greater(), [type](const auto& model) {
        const auto& character = *model->RxArsenalCharacter();
        return std::tuple(!character.IsLocked(), !character.CharacterDef().IsHiddenInArsenal,
                          WeightOf(character, type));
    });
    return sorted;
}

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
