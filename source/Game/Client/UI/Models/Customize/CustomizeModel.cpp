#include "Game/Client/UI/Models/Customize/CustomizeModel.h"

#include "Game/Client/UserProfile/WornItems.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"

namespace Game::Client::UI::Models::Customize {

MEMBERS(CustomizeItemModel);
MEMBERS(CustomizeModel);

using Common::Definitions::Models::Inventory::ISlotInventory;

int& Looks::Of(InventoryItemType slot) {
    switch (slot) {
    case InventoryItemType::Grave: return Grave;
    case InventoryItemType::Pedestal: return Pedestal;
    case InventoryItemType::Skin: return Skin;
    default: Core::FailOutOfRange("itemType");
    }
}

// ---- An item

Common::Entities::Inventory::CustomizationItemEntry CustomizeItemModel::Entry() const {
    const auto entry = _profile->CustomizationItems().Get(Def->Id);
    return entry ? *entry : Common::Entities::Inventory::CustomizationItemEntry();
}

int CustomizeItemModel::RequiredCards() const {
    const auto& levels = Def->UpgradeLevelsDef().LevelRequirements;
    return levels[static_cast<size_t>(std::min(Level(), Def->MaxLevel))]->CardsAmount;
}

bool CustomizeItemModel::IsEquipped() const {
    return Screen->Equipped().Of(Def->ItemType()) == Def->Id;
}

bool CustomizeItemModel::IsSelected() const {
    return Screen->SelectedItem().Get() == this;
}

// ---- The screen

void CustomizeModel::InitWithData(int characterId, CustomizationSection section) {
    SetCurrentCharacterId(characterId);
    const auto& own = *_context->CharacterDefs().At(characterId).DefaultItems;
    _default = {own.Grave, own.Pedestal, own.Skin};
    SetEquipped(WornInProfile());
    Items.Clear();
    std::vector<Core::Ptr<const BaseUpgradableItemDef>> fitting;
    for (const auto& [id, def] : _context->InventoryModel().UpgradableInventoryItems()) {
        const auto wearers = dynamic_cast<const ISlotInventory&>(*def).ValidCharacters();
        if (wearers.empty() || std::ranges::find(wearers, characterId) != wearers.end())
            fitting.push_back(def);
    }
    Items.AddRange(fitting, [this](CustomizeItemModel& item, const auto& def) {
        item.Def = def;
        item.Screen = this;
        item.Initialize();
    });
    Open(section);
}

Looks CustomizeModel::WornInProfile() const {
    const auto owned = _profile->Characters().Get(CurrentCharacterId());
    const auto worn = UserProfile::WornItems::Of(
        CurrentCharacterId(), owned ? *owned : Common::Entities::Inventory::UserCharacterDto());
    return {worn.Grave, worn.Pedestal, worn.Skin};
}

int CustomizeModel::UnlockedItemsCount() const {
    return static_cast<int>(std::ranges::count_if(
        Items.Items(), [](const auto& item) { return !item->IsLocked() && !item->Def->IsHiddenInArsenal; }));
}

void CustomizeModel::Open(CustomizationSection section) {
    SetActiveSectionType(section);
    SetPresented(Equipped());
    SetSelectedItem(nullptr);
}

std::vector<Segment> CustomizeModel::SegmentsOf(CustomizationSection section) const {
    const auto take = [&](SegmentsType type, auto isPart) {
        Segment segment{.Type = type};
        for (const auto& item : Items.Items())
            if (_default.Of(item->Def->ItemType()) != item->Def->Id && isPart(*item))
                segment.Items.push_back(item);
        return segment;
    };
    std::vector<Segment> segments;
    if (section == CustomizationSection::Collection) {
        for (const auto& [id, def] : _context->CollectionDefs()) {
            segments.push_back(take(SegmentsType::Collection,
                                    [id = id](const auto& item) { return item.Def->CollectionId == id; }));
            segments.back().Collection = def.Get();
        }
        std::ranges::stable_sort(segments, {}, [](const auto& segment) { return segment.Collection->Order; });
    } else {
        const auto slot = section == CustomizationSection::Grave      ? InventoryItemType::Grave
                          : section == CustomizationSection::Pedestal ? InventoryItemType::Pedestal
                                                                      : InventoryItemType::Skin;
        const auto isUniversal = [](const CustomizeItemModel& item) {
            return dynamic_cast<const ISlotInventory&>(*item.Def).ValidCharacters().empty();
        };
        const auto add = [&](SegmentsType type, auto test) {
            segments.push_back(
                take(type, [&](const auto& item) { return item.Def->ItemType() == slot && test(item); }));
        };
        add(SegmentsType::ItemsFromCollection, [](const auto& item) { return item.Def->CollectionId > 0; });
        add(SegmentsType::Universal, isUniversal);
        add(SegmentsType::Other,
            [&](const auto& item) { return item.Def->CollectionId == 0 && !isUniversal(item); });
    }
    std::erase_if(segments, [](const auto& segment) { return segment.Items.empty(); });
    return segments;
}

void CustomizeModel::Click(const Core::Ref<CustomizeItemModel>& item) {
    const auto slot = item->Def->ItemType();
    const bool wasOn = item->IsLocked() ? item->IsSelected() : item->IsEquipped();
    auto worn = Equipped(), shown = Presented();
    if (!item->IsLocked()) worn.Of(slot) = wasOn ? _default.Of(slot) : item->Def->Id;
    shown.Of(slot) = wasOn ? worn.Of(slot) : item->Def->Id;
    SetEquipped(worn);
    SetPresented(shown);
    SetSelectedItem(wasOn ? nullptr : item);
    if (item->AttentionMarkerType() != UserProfile::AttentionMarkerType::None)
        _seen->MarkAsSeen(SeenEntities::SeenCategory::CustomizationItem, item->Def->Id);
}

void CustomizeModel::OnDispose() {
    const auto before = WornInProfile();
    std::map<InventoryItemType, int> changes;
    for (const auto slot : {InventoryItemType::Grave, InventoryItemType::Pedestal, InventoryItemType::Skin})
        if (Equipped().Of(slot) != before.Of(slot)) changes[slot] = Equipped().Of(slot);
    if (!IsCharacterLocked() && !changes.empty())
        _context->SaveSelectedItems(changes, CurrentCharacterId())
            .Subscribe([](bool) {},
                       [log = _log](const auto& error) { log->Error("The looks aren't saved", error); });
    Items.Clear();
}

} // namespace Game::Client::UI::Models::Customize
