#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Reflection/Event.h"
#include "Game/Client/Contexts/Player/CustomizeContext.h"
#include "Game/Client/PlayerDescriptor.h"
#include "Game/Client/UI/Models/ShopPurchasing/PurchaseButtonSubModel.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Definitions/Models/Inventory/PedestalDef.h"

namespace Game::Client::UI::Models::Customize {

using Common::Definitions::Enums::InventoryItemType;
using Common::Definitions::Models::Inventory::BaseUpgradableItemDef;
using Common::Definitions::Models::Inventory::CustomizationCollectionDef;
using Core::Client::UI::ModelBase;

ENUM(CustomizationSection, int, None, Collection, Grave, Pedestal, Skin);
ENUM(SegmentsType, int, Collection, ItemsFromCollection, Universal, Other);

/// None for the sets.
InventoryItemType SlotOf(CustomizationSection section);
CustomizationSection SectionOf(InventoryItemType slot);

/// The three things that a character looks like.
struct Looks {
    int Grave = 0, Pedestal = 0, Skin = 0;

    static constexpr InventoryItemType Slots[] = {InventoryItemType::Grave, InventoryItemType::Pedestal,
                                                  InventoryItemType::Skin};
    int& Of(InventoryItemType slot);
    int Of(InventoryItemType slot) const { return const_cast<Looks&>(*this).Of(slot); }
    friend bool operator==(const Looks&, const Looks&) = default;
};

class CustomizeModel;

/// A skin, grave or pedestal that the character can wear, owned or not.
class CustomizeItemModel : public ModelBase {
    CLASS(CustomizeItemModel, ModelBase)
    COMPUTED(Level, int) { return Entry().Level; }
    COMPUTED(CurrentCards, int) { return Entry().Cards; }
    COMPUTED(RequiredCards, int);
    /// What the character came with is his, though the profile may not name it.
    COMPUTED(IsLocked, bool) { return Level() == 0 && !IsDefault(); }
    COMPUTED(IsEquipped, bool);
    COMPUTED(IsPresented, bool); // worn, or only tried on
    COMPUTED(IsSelected, bool);
    COMPUTED(AttentionMarkerType, UserProfile::AttentionMarkerType) {
        return _profile->AttentionMarkersCalculator().GetMarkerForId(Def->Id);
    }
    COMPUTED(IsDirectBuyAvailable, bool) { return Def->DirectBuyGoodId > 0; }

public:
    Core::Ptr<const BaseUpgradableItemDef> Def;
    Core::Ptr<CustomizeModel> Screen;

    void Click();
    bool IsDefault() const;
    bool IsForEverybody() const;

private:
    Common::Entities::Inventory::CustomizationItemEntry Entry() const;

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

using CustomizeItems = std::vector<Core::Ref<CustomizeItemModel>>;

/// Items under a header.
class CustomizeSegmentModel : public ModelBase {
    CLASS(CustomizeSegmentModel, ModelBase)
    COMPUTED(Current, int); // that the player owns
    COMPUTED(Total, int) { return static_cast<int>(Counted.size()); }
    COMPUTED(IsComplete, bool) { return Collection && Current() == Total(); }
    COMPUTED(CurrencyDiverOdodadu, int) {
        return _profile->GetResourceValue(UserProfile::ResourceType::DiverOdodadu);
    }

public:
    SegmentsType Type = SegmentsType::Other;
    Core::Ptr<const CustomizationCollectionDef> Collection; // of the first type
    CustomizeItems Items;                                   // in the order shown
    CustomizeItems Counted;                                 // with what he came with, in a set
    Core::Ptr<CustomizeModel> Screen;

    /// Puts on a whole set, once the player has it.
    void Click();

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

/// What the screen describes: an item or a set.
struct SelectedItemInfo {
    Core::Ref<CustomizeItemModel> Item;
    Core::Ptr<const CustomizationCollectionDef> Collection;

    friend bool operator==(const SelectedItemInfo&, const SelectedItemInfo&) = default;
};

/// Something was put on, or taken off.
struct LookChange {
    CustomizationSection Section = CustomizationSection::None;
    bool IsOn = false;
};

/// The looks of one character. What he puts on is his when the screen closes.
class CustomizeModel : public ModelBase {
    CLASS(CustomizeModel, ModelBase)
    PROPERTY(CurrentCharacterId, int) = 0;
    PROPERTY(ActiveSectionType, CustomizationSection) = CustomizationSection::None;
    PROPERTY(Equipped, Looks);
    PROPERTY(Presented, Looks); // with what he only tries on
    PROPERTY(SelectedItem, Core::Ref<CustomizeItemModel>);
    PROPERTY(SelectedItemInfo, Customize::SelectedItemInfo);
    PROPERTY(PurchaseButton, Core::Ref<ShopPurchasing::PurchaseButtonSubModel>); // of the selected item
    COMPUTED(IsShopOpen, bool) {
        return _profile->HasFeatures(Common::Definitions::Enums::FeatureCodes::Shop);
    }
    COMPUTED(IsCharacterLocked, bool) { return !_profile->Characters().Contains(CurrentCharacterId()); }
    COMPUTED(UnlockedItemsCount, int);
    COMPUTED(TotalItemsCount, int) { return static_cast<int>(Items.Count()); }
    COMPUTED(SectionsWithNew, Core::List<std::string>); // names of tabs

public:
    Core::Client::UI::ModelCollection<CustomizeItemModel> Items{*this};
    Core::Client::UI::ModelCollection<CustomizeSegmentModel> Segments{*this}; // of the open tab
    Core::Event<LookChange> OnItemClick;
    Core::Event<> SegmentChangedEnd; // a tab has opened
    std::function<void()> OnRefused; // the server keeps his old looks; the screen is gone by then

    /// What the character came with.
    const Looks& Default() const { return _default; }
    void InitWithData(int characterId, CustomizationSection section);
    void Open(CustomizationSection section);
    void Click(const Core::Ref<CustomizeItemModel>& item);
    void Click(const CustomizeSegmentModel& set);

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    using Filter = std::function<bool(const CustomizeItemModel&)>;
    CustomizeItems Find(const Filter& filter) const;
    /// Without what he came with: nobody has to look for that.
    CustomizeItems Shown(const Filter& filter) const;
    struct Part;
    std::vector<Part> PartsOf(CustomizationSection section) const;
    Looks WornInProfile() const;
    void TakeFromProfile(const Looks& before, const Looks& now);
    void Describe(InventoryItemType slot);
    Core::Coroutines::Coroutine WearWhenOwned(Core::Ref<CustomizeItemModel> item);
    void MarkAsSeen(const CustomizeItemModel& item);
    Core::Text Tab() const { return Core::NameOf(ActiveSectionType()); }

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
    Core::Dep<Contexts::ICustomizeContext> _context = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    Looks _default;
};

} // namespace Game::Client::UI::Models::Customize
