/*
 * Runs the choice of a weapon or perk for one slot of a character. The popup fills its list from
 * the slot's items, and the entries read character and slot back through their Popup pointer
 * instead of keeping copies. Select asks for the choice to be saved; agreement or an error closes
 * the window, while a refusal leaves it open.
 */
#include "Game/Client/UI/Models/Arsenal/ArsenalEquipmentInfoPopupModel.h"

#include "Game/Client/UI/Models/Arsenal/UpgradeRun.h"

namespace Game::Client::UI::Models::Arsenal {

MEMBERS(ArsenalEquipmentInfoModel);
MEMBERS(ArsenalEquipmentInfoPopupModel);

namespace {

/// Cards alone don't make it his.
bool IsOwned(const UserProfile::UserProfileController& profile, int itemId) {
    const auto item = profile.CustomizationItems().Get(itemId);
    return item && item->Level > 0;
}

} // namespace

// The slot's member pointer picks the field of the worn items to compare, so one line serves
// weapons and perks alike.
bool ArsenalEquipmentInfoModel::IsSelected() const {
    return Popup->RxArsenalCharacter()->Worn().*EquipmentSlot::Of(Popup->CurrentEquipments()).Worn == Id();
}

bool ArsenalEquipmentInfoModel::IsEquipmentReceived() const {
    // The default item counts even when the profile holds no entry for it.
    const auto& own = *Popup->RxArsenalCharacter()->CharacterDef().DefaultItems;
    return own.*EquipmentSlot::Of(Popup->CurrentEquipments()).Default == Id() || IsOwned(*_profile, Id());
}

bool ArsenalEquipmentInfoModel::IsEquipmentSlotUnlocked() const {
    const auto& character = *Popup->RxArsenalCharacter();
    return IsSlotUnlocked(character.CharacterDef(), character.Level(), Popup->CurrentEquipments());
}

EquipmentInfo ArsenalEquipmentInfoModel::Info() const {
    return EquipmentInfo::Of(Popup->CurrentEquipments(), Id(), Popup->RxArsenalCharacter()->Level());
}

void ArsenalEquipmentInfoPopupModel::InitializeFromRxArsenalCharacter(
    Core::Ref<Contexts::RxArsenalCharacter> character, InventoryItemType slot) {
    SetRxArsenalCharacter(std::move(character));
    SetCurrentEquipments(slot);
    const auto ids = EquipmentSlot::Of(slot).ItemsOf(RxArsenalCharacter()->CharacterDef());
    InfoModels.AddRange(ids, [this](ArsenalEquipmentInfoModel& equipment, int id) {
        // Popup comes first, since the computed members dereference it.
        equipment.Popup = this;
        equipment.SetId(id);
        equipment.Initialize();
    });
    // Only owned items are marked, so one that he gets later can still show up as new.
    std::vector<int> owned;
    std::ranges::copy_if(ids, std::back_inserter(owned), [this](int id) { return IsOwned(*_profile, id); });
    _seen->MarkAsSeen(SeenEntities::SeenCategory::CustomizationItem, owned);
}

void ArsenalEquipmentInfoPopupModel::Select(const ArsenalEquipmentInfoModel& equipment) {
    if (equipment.IsSelected()) return Dispose();
    // Drops further choices while a request is under way; exchange sets the flag and returns its
    // old value.
    if (std::exchange(_isAsking, true)) return;
    _customize->SaveSelectedItems({{CurrentEquipments(), equipment.Id()}}, RxArsenalCharacter()->Id())
        .Subscribe(
            [this](bool isTaken) {
                // Cleared before the answer is looked at, so after a refusal the player can choose
                // again.
                _isAsking = false;
                if (isTaken) Dispose();
            },
            [this](const auto& error) {
                Log().Error("Something happen during perk change.", error);
                OnFailed.Invoke();
                Dispose();
            })
        .AddTo(CompositeDisposable());
}

} // namespace Game::Client::UI::Models::Arsenal
