/*
 * Keeps two sets of three ids for one character: Equipped, what he wears, and Presented, the same
 * with a locked item tried on over it. InitWithData collects the items that fit him and ends in
 * Open, which builds the segments of one tab from them. Clicks change both sets inside the screen
 * only; OnDispose sends what differs from the profile to the server. Items store no flags but
 * compare their id with these sets, and changes in the profile come in through a Follow set up in
 * OnInitialize.
 */
#include "Game/Client/UI/Models/Customize/CustomizeModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/UserProfile/WornItems.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"

namespace Game::Client::UI::Models::Customize {

MEMBERS(CustomizeItemModel);
MEMBERS(CustomizeSegmentModel);
MEMBERS(CustomizeModel);

using Common::Definitions::Models::Inventory::ISlotInventory;
using ShopPurchasing::PurchaseButtonType;

namespace {

// Read in both directions, by SlotOf and SectionOf, and its order is that of the names from
// SectionsWithNew. The pair with None makes SectionOf(None) give Collection, not None.
constexpr std::pair<CustomizationSection, InventoryItemType> Tabs[] = {
    {CustomizationSection::Collection, InventoryItemType::None},
    {CustomizationSection::Skin, InventoryItemType::Skin},
    {CustomizationSection::Grave, InventoryItemType::Grave},
    {CustomizationSection::Pedestal, InventoryItemType::Pedestal}};

} // namespace

InventoryItemType SlotOf(CustomizationSection section) {
    const auto found =
        std::ranges::find(Tabs, section, &std::pair<CustomizationSection, InventoryItemType>::first);
    return found != std::end(Tabs) ? found->second : InventoryItemType::None;
}

CustomizationSection SectionOf(InventoryItemType slot) {
    const auto found =
        std::ranges::find(Tabs, slot, &std::pair<CustomizationSection, InventoryItemType>::second);
    return found != std::end(Tabs) ? found->first : CustomizationSection::None;
}

// The reference lets callers write a slot by its type, and the const overload reads through it as
// well. Only these three types have a place, so the None of the sets' tab must not get here.
int& Looks::Of(InventoryItemType slot) {
    switch (slot) {
    case InventoryItemType::Grave: return Grave;
    case InventoryItemType::Pedestal: return Pedestal;
    case InventoryItemType::Skin: return Skin;
    default: Core::FailOutOfRange("itemType");
    }
}

// ---- An item, and a group of them

Common::Entities::Inventory::CustomizationItemEntry CustomizeItemModel::Entry() const {
    const auto entry = _profile->CustomizationItems().Get(Def->Id);
    return entry ? *entry : Common::Entities::Inventory::CustomizationItemEntry();
}

int CustomizeItemModel::RequiredCards() const {
    const auto& levels = Def->UpgradeLevelsDef().LevelRequirements;
    // The level is also the index, capped at the last one: with MaxLevel 10, level 12 reads entry
    // 10. LevelRequirements therefore needs MaxLevel + 1 entries.
    return levels[static_cast<size_t>(std::min(Level(), Def->MaxLevel))]->CardsAmount;
}

bool CustomizeItemModel::IsEquipped() const {
    return Screen->Equipped().Of(Def->ItemType()) == Def->Id;
}

bool CustomizeItemModel::IsPresented() const {
    return Screen->Presented().Of(Def->ItemType()) == Def->Id;
}

bool CustomizeItemModel::IsSelected() const {
    return Screen->SelectedItem().Get() == this;
}

bool CustomizeItemModel::IsDefault() const {
    return Screen->Default().Of(Def->ItemType()) == Def->Id;
}

bool CustomizeItemModel::IsForEverybody() const {
    // An empty list of wearers means no restriction; InitWithData reads it the same way. The cast
    // to a reference throws if a definition isn't an ISlotInventory.
    return dynamic_cast<const ISlotInventory&>(*Def).ValidCharacters().empty();
}

void CustomizeItemModel::Click() {
    const auto& all = Screen->Items.Items();
    // The screen wants a Ref, so the item looks itself up. The result is dereferenced untested:
    // the item has to be in Screen->Items.
    Screen->Click(*std::ranges::find_if(all, [this](const auto& item) { return item.Get() == this; }));
}

int CustomizeSegmentModel::Current() const {
    // What he came with is never locked, so it counts: a set of three with a default skin starts
    // at 1 of 3.
    return static_cast<int>(
        std::ranges::count_if(Counted, [](const auto& item) { return !item->IsLocked(); }));
}

void CustomizeSegmentModel::Click() {
    if (IsComplete()) Screen->Click(*this);
}

// ---- The screen

void CustomizeModel::OnInitialize() {
    SetPurchaseButton(CreateSubModel<ShopPurchasing::PurchaseButtonSubModel>());
    PurchaseButton()->OnPurchased.Add([this](bool isPurchased) {
        if (isPurchased && SelectedItem()) Run(WearWhenOwned(SelectedItem()));
    });
    Core::Rx::Follow([this] { return SelectedItem(); },
                     [this](const auto& item) {
                         PurchaseButton()->InitializeFromData(item ? item->Def->DirectBuyGoodId : 0);
                         PurchaseButton()->SetButtonType(item && item->Def->IsSuperLeague
                                                             ? PurchaseButtonType::Yellow
                                                             : PurchaseButtonType::Green);
                     })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow([this] { return CurrentCharacterId() != 0 ? WornInProfile() : Looks(); },
                     [this, before = Looks()](const Looks& now) mutable {
                         TakeFromProfile(std::exchange(before, now), now);
                     })
        .AddTo(CompositeDisposable());
}

// The order matters: the defaults come first because IsDefault and IsLocked read them, the id
// before WornInProfile, which looks up by it, and Items and Equipped before Open, which uses both.
// The selection and the segments go before Items, as they refer to the old items.
void CustomizeModel::InitWithData(int characterId, CustomizationSection section) {
    const auto& own = *_context->CharacterDefs().At(characterId).DefaultItems;
    _default = {own.Grave, own.Pedestal, own.Skin};
    SetSelectedItem(nullptr);
    Segments.Clear();
    Items.Clear();
    SetCurrentCharacterId(characterId);
    SetEquipped(WornInProfile());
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

/// What the server has changed meanwhile, he puts on here, too.
void CustomizeModel::TakeFromProfile(const Looks& before, const Looks& now) {
    // Only slots whose value in the profile moved are overwritten, so unsaved choices in the
    // others survive. If the profile goes from skin 3 to 7 while grave 5 is worn but unsaved, the
    // skin becomes 7 and the grave stays 5.
    auto worn = Equipped(), shown = Presented();
    for (const auto slot : Looks::Slots)
        if (now.Of(slot) != before.Of(slot)) worn.Of(slot) = shown.Of(slot) = now.Of(slot);
    SetEquipped(worn);
    SetPresented(shown);
    if (const auto described = SelectedItemInfo().Item) {
        const auto slot = described->Def->ItemType();
        if (now.Of(slot) != before.Of(slot)) Describe(slot);
    }
}

/// What he wears there.
void CustomizeModel::Describe(InventoryItemType slot) {
    // Uses Find, not Shown, because the worn item may be the default one. For the sets' tab the
    // slot is None, nothing matches and the description becomes empty.
    const auto worn =
        Find([&](const auto& item) { return item.Def->ItemType() == slot && item.IsEquipped(); });
    SetSelectedItemInfo({.Item = worn.empty() ? nullptr : worn.front()});
}

int CustomizeModel::UnlockedItemsCount() const {
    return static_cast<int>(std::ranges::count_if(
        Items.Items(), [](const auto& item) { return !item->IsLocked() && !item->Def->IsHiddenInArsenal; }));
}

// ---- Tabs

struct CustomizeModel::Part {
    SegmentsType Type;
    Core::Ptr<const CustomizationCollectionDef> Collection;
    Filter Contains;
};

std::vector<CustomizeModel::Part> CustomizeModel::PartsOf(CustomizationSection section) const {
    std::vector<Part> parts;
    if (section == CustomizationSection::Collection) {
        for (const auto& [id, def] : _context->CollectionDefs())
            parts.push_back({SegmentsType::Collection, def.Get(),
                             [id = id](const auto& item) { return item.Def->CollectionId == id; }});
        std::ranges::stable_sort(parts, {}, [](const auto& part) { return part.Collection->Order; });
        return parts;
    }
    const auto add = [&, slot = SlotOf(section)](SegmentsType type, auto test) {
        // Slot and test are copied in, because the filter is called after this function has
        // returned.
        parts.push_back({type, nullptr, [slot, test](const CustomizeItemModel& item) {
                             return item.Def->ItemType() == slot && test(item);
                         }});
    };
    // An item of a collection that everybody can wear passes the first two tests and is in both
    // segments; Other takes those with CollectionId 0 that not everybody can wear.
    add(SegmentsType::ItemsFromCollection, [](const auto& item) { return item.Def->CollectionId > 0; });
    add(SegmentsType::Universal, [](const auto& item) { return item.IsForEverybody(); });
    add(SegmentsType::Other,
        [](const auto& item) { return item.Def->CollectionId == 0 && !item.IsForEverybody(); });
    return parts;
}

CustomizeItems CustomizeModel::Find(const Filter& filter) const {
    CustomizeItems found;
    for (const auto& item : Items.Items())
        if (filter(*item)) found.push_back(item);
    return found;
}

CustomizeItems CustomizeModel::Shown(const Filter& filter) const {
    auto shown = Find([&](const auto& item) { return !item.IsDefault() && filter(item); });
    // Skins come first, then pedestals, then graves; within a kind the worn item leads. The minus
    // signs bring larger values to the front: an owned item of level 3 has progress 13, a locked
    // one 1, a locked hidden one 0. After that the marker's weight decides, and equal items keep
    // their order from Items.
    std::ranges::stable_sort(shown, {}, [](const auto& item) {
        const auto slot = item->Def->ItemType();
        const int kind = slot == InventoryItemType::Skin ? 1 : slot == InventoryItemType::Pedestal ? 2 : 3;
        const int progress = item->IsLocked() ? !item->Def->IsHiddenInArsenal : item->Level() + 10;
        return std::tuple(kind, !item->IsEquipped(), -progress,
                          -GetSortingWeight(item->AttentionMarkerType()));
    });
    return shown;
}

void CustomizeModel::Open(CustomizationSection section) {
    Segments.Clear();
    SetActiveSectionType(section);
    // Drops what was only tried on in the last tab; what was put on stays.
    SetPresented(Equipped());
    SetSelectedItem(nullptr);
    auto parts = PartsOf(section);
    // No segment is made empty. A set of which only defaults fit goes as well, because Shown
    // leaves them out.
    std::erase_if(parts, [this](const auto& part) { return Shown(part.Contains).empty(); });
    Segments.AddRange(parts, [this](CustomizeSegmentModel& segment, const Part& part) {
        segment.Type = part.Type;
        segment.Collection = part.Collection;
        segment.Items = Shown(part.Contains);
        // Sets count defaults too: with a default skin, a grave and a pedestal, Items has 2 and
        // Counted 3. Completeness and putting on the whole set both work on Counted.
        segment.Counted = part.Collection ? Find(part.Contains) : segment.Items;
        if (part.Collection && segment.Items.size() > 3) { // a set has one thing for each place
            std::vector<int> ids;
            for (const auto& item : segment.Items) ids.push_back(item->Def->Id);
            _log->Error(fmt::format("Segment type is collection contains more then 3 items: {}",
                                    fmt::join(ids, ", ")));
        }
        segment.Screen = this;
        segment.Initialize();
    });
    Describe(SlotOf(section));
    SegmentChangedEnd.Invoke();
}

Core::List<std::string> CustomizeModel::SectionsWithNew() const {
    Core::List<std::string> sections = Core::New;
    for (const auto& [section, slot] : Tabs) {
        // A marked skin with CollectionId 4 passes for both Collection and Skin, so both tabs are
        // named.
        const auto isNew = [&, slot = slot](const auto& item) {
            return item.AttentionMarkerType() != UserProfile::AttentionMarkerType::None &&
                   (slot == InventoryItemType::None ? item.Def->CollectionId > 0
                                                    : item.Def->ItemType() == slot);
        };
        if (!Shown(isNew).empty()) sections.push_back(Core::NameOf(section));
    }
    return sections;
}

// ---- Taps

void CustomizeModel::Click(const Core::Ref<CustomizeItemModel>& item) {
    const auto& def = *item->Def;
    const auto slot = def.ItemType();
    const bool isOwned = !item->IsLocked();
    const bool isChosen = SelectedItem() ? item->IsSelected() : item->IsEquipped();
    Publish(Analytics::GameViewEventPreviewCustomizeItem{.Customization = def.Id,
                                                         .Tab = Tab(),
                                                         .Status = def.IsHiddenInArsenal ? "Hidden"
                                                                   : isChosen            ? "AlreadySelected"
                                                                   : isOwned             ? "Available"
                                                                                         : "Locked"});
    // A second click takes back the first. An owned item is on when it is worn, a locked one when
    // it is selected, since a click never makes it worn.
    const bool wasOn = isOwned ? item->IsEquipped() : item->IsSelected();
    auto worn = Equipped(), shown = Presented();
    // With default skin 1 and skin 5 worn, clicking 5 gives worn 1 and shown 1; clicking locked 9
    // instead leaves worn at 5 and shows 9, and clicking 9 again shows 5. The next line reads worn
    // after this change, so the two can't be swapped.
    if (isOwned) worn.Of(slot) = wasOn ? _default.Of(slot) : def.Id;
    shown.Of(slot) = wasOn ? worn.Of(slot) : def.Id;
    SetEquipped(worn);
    SetPresented(shown);
    SetSelectedItem(wasOn ? nullptr : item);
    SetSelectedItemInfo({.Item = SelectedItem()});
    if (!wasOn && isOwned && !def.IsHiddenInArsenal)
        Publish(Analytics::GameViewEventSelectCustomizeItem{
            .Customization = def.Id, .CollectionId = def.CollectionId, .Tab = Tab()});
    MarkAsSeen(*item);
    if (isOwned) OnItemClick.Invoke({SectionOf(slot), !wasOn});
}

// Doesn't ask whether the items are owned or the Collection is there: CustomizeSegmentModel::Click
// lets only complete sets through.
void CustomizeModel::Click(const CustomizeSegmentModel& set) {
    auto worn = Equipped(), shown = Presented();
    Core::List<int> ids = Core::New;
    for (const auto& item : set.Counted) {
        // Slots that the set has nothing for keep their values; if two items share a slot, the
        // later one wins.
        worn.Of(item->Def->ItemType()) = shown.Of(item->Def->ItemType()) = item->Def->Id;
        MarkAsSeen(*item);
        ids.push_back(item->Def->Id);
    }
    SetEquipped(worn);
    SetPresented(shown);
    Publish(Analytics::GameViewEventSelectAllCustomizeCollection{
        .CollectionId = set.Collection->Id, .Tab = Tab(), .CustomizationIds = ids});
    SetSelectedItem(nullptr);
    SetSelectedItemInfo({.Collection = set.Collection});
    OnItemClick.Invoke({CustomizationSection::Collection, true});
}

void CustomizeModel::MarkAsSeen(const CustomizeItemModel& item) {
    if (item.AttentionMarkerType() != UserProfile::AttentionMarkerType::None)
        _seen->MarkAsSeen(SeenEntities::SeenCategory::CustomizationItem, item.Def->Id);
}

/// The purchase is told of before the profile has it.
Core::Coroutines::Coroutine CustomizeModel::WearWhenOwned(Core::Ref<CustomizeItemModel> item) {
    while (item->IsLocked()) co_yield 0;
    // Click is a switch: on an item already worn, perhaps put on by TakeFromProfile meanwhile, it
    // would take it off.
    if (!item->IsEquipped()) Click(item);
}

void CustomizeModel::OnDispose() {
    // Compared with the profile of this moment, so a choice that was undone, or that the profile
    // already has, isn't sent.
    const auto before = WornInProfile();
    std::map<InventoryItemType, int> changes;
    for (const auto slot : Looks::Slots)
        if (Equipped().Of(slot) != before.Of(slot)) changes[slot] = Equipped().Of(slot);
    // Looks put on a character the player doesn't own are dropped. The answer can come after the
    // screen is gone, so the handlers copy the log and OnRefused instead of holding this, and the
    // subscription isn't tied to CompositeDisposable.
    if (!IsCharacterLocked() && !changes.empty())
        _context->SaveSelectedItems(changes, CurrentCharacterId())
            .Subscribe(
                [log = _log, onRefused = OnRefused](bool isSaved) {
                    if (isSaved) return;
                    log->Error("The looks aren't saved");
                    if (onRefused) onRefused();
                },
                [log = _log](const auto& error) { log->Error("The looks aren't saved", error); });
    Segments.Clear();
    Items.Clear();
}

} // namespace Game::Client::UI::Models::Customize
