#pragma once

#include "Game/Client/Scoring/IVisualUserProfile.h"
#include "Game/Client/UI/Models/Arsenal/ArsenalModel.h"
#include "Game/Client/UI/Models/Arsenal/UpgradeRun.h"

namespace Game::Client::UI::Models::Arsenal {

/// One character in full. The player leafs through them.
class ArsenalCharacterInfoModel : public ModelBase {
    CLASS(ArsenalCharacterInfoModel, ModelBase)
    PROPERTY(RxArsenalCharacter, Core::Ref<Contexts::RxArsenalCharacter>);
    COMPUTED(CurrentVudovaz, int) { return _shown->GetResourceValue(UserProfile::ResourceType::Vudovaz); }
    COMPUTED(AttentionMarkerType, UserProfile::AttentionMarkerType) {
        return _profile->AttentionMarkersCalculator().GetMarkerForCharacterCustomizeOnly(
            RxArsenalCharacter()->Id());
    }

public:
    void InitializeFromArsenalCharacterModel(Core::Ref<Contexts::RxArsenalCharacter> character);
    void NextCharacter() { Leaf(1); }
    void PreviousCharacter() { Leaf(-1); }

    UpgradeRun Run() const {
        return UpgradeRun::At(RxArsenalCharacter()->CharacterDef(), RxArsenalCharacter()->Level());
    }
    bool IsUnlocked(InventoryItemType slot) const {
        return IsSlotUnlocked(RxArsenalCharacter()->CharacterDef(), RxArsenalCharacter()->Level(), slot);
    }

    Core::Rx::Observable<UpdateInventoryStatus> Select() {
        return _arsenal->SelectCharacter(RxArsenalCharacter()->Id());
    }
    Core::Rx::Observable<UpdateInventoryStatus> Upgrade() {
        return _arsenal->UpgradeCharacter(RxArsenalCharacter()->Id());
    }

private:
    void Leaf(int way);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Scoring::IVisualUserProfile> _shown = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
    Core::Dep<Contexts::IArsenalContext> _arsenal = Core::Service;
};

} // namespace Game::Client::UI::Models::Arsenal
