#pragma once

#include "Game/Client/UI/Models/Arsenal/ArsenalUpgradeModel.h"
#include "Game/Client/UI/Models/Arsenal/CharacterOnScreenModel.h"
#include "Game/Client/UI/Models/Arsenal/UpgradeRun.h"

namespace Game::Client::UI::Models::Arsenal {

/// One character in full. The player leafs through them.
class ArsenalCharacterInfoModel : public CharacterOnScreenModel {
    CLASS(ArsenalCharacterInfoModel, CharacterOnScreenModel)
    PROPERTY(Upgrade, Core::Ref<ArsenalUpgradeModel>);
    /// Of his looks alone.
    COMPUTED(AttentionMarkerType, UserProfile::AttentionMarkerType) {
        return Profile->AttentionMarkersCalculator().GetMarkerForCharacterCustomizeOnly(
            RxArsenalCharacter()->Id());
    }

public:
    /// Once: whoever opens the page says with whom it begins.
    void InitializeFromArsenalCharacterModel(Core::Ref<Contexts::RxArsenalCharacter> character);
    void NextCharacter() { Leaf(1); }
    void PreviousCharacter() { Leaf(-1); }

    UpgradeRun Run() const {
        return UpgradeRun::At(RxArsenalCharacter()->CharacterDef(), RxArsenalCharacter()->Level());
    }
    bool IsUnlocked(InventoryItemType slot) const {
        return IsSlotUnlocked(RxArsenalCharacter()->CharacterDef(), RxArsenalCharacter()->Level(), slot);
    }
    /// Whether he owns something for it that he hasn't looked at yet.
    bool HasNew(InventoryItemType slot) const;

protected:
    UserProfile::WornItems ToTry() const override { return RxArsenalCharacter()->Worn(); }

private:
    void Leaf(int way);

    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
};

} // namespace Game::Client::UI::Models::Arsenal
