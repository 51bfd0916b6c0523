#include "Game/Client/UI/Models/Arsenal/ArsenalCharacterInfoModel.h"

namespace Game::Client::UI::Models::Arsenal {

MEMBERS(ArsenalCharacterInfoModel);

void ArsenalCharacterInfoModel::InitializeFromArsenalCharacterModel(
    Core::Ref<Contexts::RxArsenalCharacter> character) {
    const bool isFirst = !RxArsenalCharacter();
    SetRxArsenalCharacter(std::move(character));
    if (!isFirst) return;
    Core::Rx::Follow([this] { return RxArsenalCharacter()->IsLocked() ? 0 : RxArsenalCharacter()->Id(); },
                     [this](int id) {
                         if (id != 0) _seen->MarkAsSeen(SeenEntities::SeenCategory::Character, id);
                     })
        .AddTo(CompositeDisposable());
}

void ArsenalCharacterInfoModel::Leaf(int way) {
    std::vector<Core::Ref<Contexts::RxArsenalCharacter>> shown;
    for (const auto& [id, character] : _arsenal->Characters())
        if (!character->CharacterDef().IsHiddenInArsenal) shown.push_back(character);
    const auto count = static_cast<int>(shown.size());
    const auto found = std::ranges::find(shown, RxArsenalCharacter());
    const int place = found != shown.end() ? static_cast<int>(found - shown.begin()) : way > 0 ? -1 : 0;
    SetRxArsenalCharacter(shown[static_cast<size_t>((place + way + count) % count)]);
}

} // namespace Game::Client::UI::Models::Arsenal
