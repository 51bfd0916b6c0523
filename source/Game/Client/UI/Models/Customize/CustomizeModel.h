#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/CustomizeContext.h"
#include "Game/Client/PlayerDescriptor.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Definitions/Models/Inventory/PedestalDef.h"

namespace Game::Client::UI::Models::Customize {

using Common::Definitions::Enums::InventoryItemType;
using Common::Definitions::Models::Inventory::BaseUpgradableItemDef;
using Common::Definitions::Models::Inventory::CustomizationCollectionDef;
using Core::Client::UI::ModelBase;

ENUM(CustomizationSection, int, None, Collection, Grave, Pedestal, Skin);
ENUM(SegmentsType, int, Collection, ItemsFromCollection, Universal, Other);

/// The three things that a character looks like.
struct Looks {
    int Grave = 0, Pedestal = 0, Skin = 0;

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
    COMPUTED(IsLocked, bool) { return Level() == 0; }
    COMPUTED(IsEquipped, bool);
    COMPUTED(IsSelected, bool);
    COMPUTED(AttentionMarkerType, UserProfile::AttentionMarkerType) {
        return _profile->AttentionMarkersCalculator().GetMarkerForId(Def->Id);
    }

public:
    Core::Ptr<const BaseUpgradableItemDef> Def;
    Core::Ptr<CustomizeModel> Screen;

private:
    Common::Entities::Inventory::CustomizationItemEntry Entry() const;

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

/// Items under a header.
struct Segment {
    SegmentsType Type = SegmentsType::Other;
    Core::Ptr<const CustomizationCollectionDef> Collection; // of the first kind
    std::vector<Core::Ref<CustomizeItemModel>> Items;
};

/// The looks of one character. What he puts on is his when the screen closes.
class CustomizeModel : public ModelBase {
    CLASS(CustomizeModel, ModelBase)
    PROPERTY(CurrentCharacterId, int) = 0;
    PROPERTY(ActiveSectionType, CustomizationSection) = CustomizationSection::None;
    PROPERTY(Equipped, Looks);
    PROPERTY(Presented, Looks); // with what he only tries on
    PROPERTY(SelectedItem, Core::Ref<CustomizeItemModel>);
    COMPUTED(IsCharacterLocked, bool) { return !_profile->Characters().Contains(CurrentCharacterId()); }
    COMPUTED(UnlockedItemsCount, int);
    COMPUTED(TotalItemsCount, int) { return static_cast<int>(Items.Count()); }

public:
    Core::Client::UI::ModelCollection<CustomizeItemModel> Items{*this};

    void InitWithData(int characterId, CustomizationSection section);
    void Open(CustomizationSection section);
    void Click(const Core::Ref<CustomizeItemModel>& item);
    std::vector<Segment> SegmentsOf(CustomizationSection section) const;

protected:
    void OnDispose() override;

private:
    Looks WornInProfile() const;

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
    Core::Dep<Contexts::ICustomizeContext> _context = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    Looks _default;
};

} // namespace Game::Client::UI::Models::Customize
