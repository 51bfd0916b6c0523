#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Reflection/Event.h"
#include "Game/Client/Contexts/Player/ArsenalContext.h"
#include "Game/Client/Contexts/Player/CustomizeContext.h"
#include "Game/Client/UI/Models/Arsenal/EquipmentInfo.h"

namespace Game::Client::UI::Models::Arsenal {

class ArsenalEquipmentInfoPopupModel;

/// A weapon or perk that a character could carry.
class ArsenalEquipmentInfoModel : public Core::Client::UI::ModelBase {
    CLASS(ArsenalEquipmentInfoModel, Core::Client::UI::ModelBase)
    PROPERTY(Id, int) = 0;
    COMPUTED(IsSelected, bool);
    /// What he came with, and what the player owns.
    COMPUTED(IsEquipmentReceived, bool);
    COMPUTED(IsEquipmentSlotUnlocked, bool);

public:
    Core::Ptr<ArsenalEquipmentInfoPopupModel> Popup;

    EquipmentInfo Info() const;

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

/// All that there is for one slot of a character. The player may choose another.
class ArsenalEquipmentInfoPopupModel : public Core::Client::UI::ModelBase {
    CLASS(ArsenalEquipmentInfoPopupModel, Core::Client::UI::ModelBase)
    PROPERTY(RxArsenalCharacter, Core::Ref<Contexts::RxArsenalCharacter>);
    PROPERTY(CurrentEquipments, InventoryItemType) = InventoryItemType::None;

public:
    Core::Client::UI::ModelCollection<ArsenalEquipmentInfoModel> InfoModels{*this};
    Core::Event<> OnFailed; // the request; the window closes

    /// He has seen then what he owns of it.
    void InitializeFromRxArsenalCharacter(Core::Ref<Contexts::RxArsenalCharacter> character,
                                          InventoryItemType slot);
    /// The one that he carries closes the window; any other does when the server agrees.
    void Select(const ArsenalEquipmentInfoModel& equipment);

protected:
    void OnDispose() override { InfoModels.Clear(); }

private:
    Core::Dep<Contexts::ICustomizeContext> _customize = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
    bool _isAsking = false;
};

} // namespace Game::Client::UI::Models::Arsenal
