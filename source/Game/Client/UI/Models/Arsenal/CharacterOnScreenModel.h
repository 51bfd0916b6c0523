#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Player/ArsenalContext.h"
#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"
#include "Game/Client/UI/Models/Quests/QuestCounterSubModel.h"
#include "Game/Client/UI/Models/ShopPurchasing/PurchaseButtonSubModel.h"

namespace Game::Client::UI::Models::Arsenal {

using Common::Protocol::UpdateInventoryStatus;
using Core::Client::UI::ModelBase;

/// What the player can do with a character, wherever he is shown. All follows the character.
class CharacterOnScreenModel : public ModelBase {
    CLASS(CharacterOnScreenModel, ModelBase)
    PROPERTY(RxArsenalCharacter, Core::Ref<Contexts::RxArsenalCharacter>); // none until the opener names him
    /// Those whom he doesn't own, and those to come, aren't tired.
    COMPUTED(CharacterTiredness, Common::Helpers::CharacterTirednessData);
    COMPUTED(IsTryFeatureAvailable, bool);
    COMPUTED(IsDirectBuyAvailable, bool) {
        return DirectBuyGoodId() > 0 && !_battlePass->IsWaiting(RxArsenalCharacter()->StuffId());
    }
    COMPUTED(SalesPercents, int);
    PROPERTY(QuestsCounter, Core::Ref<Quests::QuestCounterSubModel>);
    PROPERTY(PurchaseButton, Core::Ref<ShopPurchasing::PurchaseButtonSubModel>);

public:
    Core::Rx::Observable<UpdateInventoryStatus> Select() {
        return Arsenal->SelectCharacter(RxArsenalCharacter()->Id());
    }
    /// In a match with what is shown.
    void TryCharacter();

protected:
    void OnInitialize() override;
    /// What he would carry there.
    virtual UserProfile::WornItems ToTry() const = 0;

    Core::Dep<UserProfile::UserProfileController> Profile = Core::Service;
    Core::Dep<Contexts::IArsenalContext> Arsenal = Core::Service;

private:
    int DirectBuyGoodId() const;

    Core::Dep<Purchasing::IPurchasingContext> _purchasing = Core::Service;
    Core::Dep<Contexts::IBattlePassContext> _battlePass = Core::Service;
};

} // namespace Game::Client::UI::Models::Arsenal
