#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalViewModel.h"

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalCharacterInfoViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

MEMBERS(ArsenalCharacterViewModel);
MEMBERS(ArsenalViewModel);

namespace {

constexpr const char* SortingTypePrefsKey = "ARSENAL_SORTING_TYPE";

/// What comes first has the greatest.
int64_t WeightOf(const RxArsenalCharacter& character, ArsenalSortingType type) {
    switch (type) {
    case ArsenalSortingType::ByMaxRank: return character.Rank();
    case ArsenalSortingType::ByMinRank: return -character.Rank();
    case ArsenalSortingType::ByReceiveTime: return character.ReceivingTime().Ticks();
    case ArsenalSortingType::ByRareness: return static_cast<int>(character.CharacterDef().Rareness);
    default: return character.Level();
    }
}

} // namespace

void ArsenalCharacterViewModel::ClickHandler() {
    if (Card()->IsSoonLabelShowed()) return;
    if (const auto page = Open<ArsenalCharacterInfoViewModel>())
        page->InitializeFromArsenalCharacterModel(Model->RxArsenalCharacter());
}

void ArsenalViewModel::OnInitialize() {
    SetSortingType(static_cast<ArsenalSortingType>(_prefs->GetInt(SortingTypePrefsKey)));
}

std::vector<Core::Ref<ArsenalCharacterModel>> ArsenalViewModel::SortedCharacters() const {
    std::vector sorted(Model->Characters.Items().begin(), Model->Characters.Items().end());
    std::ranges::stable_sort(sorted, std::greater(), [this](const auto& card) {
        const auto& character = *card->RxArsenalCharacter();
        return std::tuple(!character.IsLocked(), !character.CharacterDef().IsHiddenInArsenal,
                          WeightOf(character, SortingType()));
    });
    return sorted;
}

void ArsenalViewModel::Sort(ArsenalSortingType type) {
    SetSortingType(type);
    _prefs->SetInt(SortingTypePrefsKey, static_cast<int>(type));
}

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
