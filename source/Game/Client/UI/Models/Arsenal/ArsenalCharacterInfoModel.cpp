/*
 * Keeps the page of one character in step with whoever is chosen. The character property is the
 * shared state: when it is set, on opening or by leafing, it passes him to the upgrade model and
 * marks him as seen if he is unlocked. HasNew dereferences it, so he has to be set first.
 */
#include "Game/Client/UI/Models/Arsenal/ArsenalCharacterInfoModel.h"

#include "Game/Client/UI/Models/Arsenal/EquipmentInfo.h"

namespace Game::Client::UI::Models::Arsenal {

MEMBERS(ArsenalCharacterInfoModel);

void ArsenalCharacterInfoModel::InitializeFromArsenalCharacterModel(
    Core::Ref<Contexts::RxArsenalCharacter> character) {
    SetRxArsenalCharacter(std::move(character));
    // Must exist before the Follow below, whose callback dereferences it.
    SetUpgrade(CreateSubModel<ArsenalUpgradeModel>());
    Core::Rx::Follow([this] { return RxArsenalCharacter(); },
                     [this](const auto& character) { Upgrade()->SetRxArsenalCharacter(character); })
        .AddTo(CompositeDisposable());
    // 0 stands for a locked character, who isn't marked as seen.
    Core::Rx::Follow([this] { return RxArsenalCharacter()->IsLocked() ? 0 : RxArsenalCharacter()->Id(); },
                     [this](int id) {
                         if (id != 0) _seen->MarkAsSeen(SeenEntities::SeenCategory::Character, id);
                     })
        .AddTo(CompositeDisposable());
}

bool ArsenalCharacterInfoModel::HasNew(InventoryItemType slot) const {
    // ItemsOf puts his default item first, and the drop(1) below counts on that.
    const auto items = EquipmentSlot::Of(slot).ItemsOf(RxArsenalCharacter()->CharacterDef());
    return std::ranges::any_of(items | std::views::drop(1), [this](int id) { // the first he came with
        return Profile->AttentionMarkersCalculator().GetMarkerForId(id) ==
               UserProfile::AttentionMarkerType::NewBattleEquipment;
    });
}

void ArsenalCharacterInfoModel::Leaf(int way) {
    std::vector<Core::Ref<Contexts::RxArsenalCharacter>> shown;
    for (const auto& [id, character] : Arsenal->Characters())
        if (!character->CharacterDef().IsHiddenInArsenal) shown.push_back(character);
    if (shown.empty()) return;
    const auto count = static_cast<int>(shown.size());
    const auto found = std::ranges::find(shown, RxArsenalCharacter());
    // Someone not in the list gets a place from which a step forward lands on the first and a step
    // back on the last: with 5 shown, (-1 + 1 + 5) % 5 = 0 and (0 - 1 + 5) % 5 = 4.
    const int place = found != shown.end() ? static_cast<int>(found - shown.begin()) : way > 0 ? -1 : 0;
    SetRxArsenalCharacter(shown[static_cast<size_t>((place + way + count) % count)]);
}

} // namespace Game::Client::UI::Models::Arsenal
