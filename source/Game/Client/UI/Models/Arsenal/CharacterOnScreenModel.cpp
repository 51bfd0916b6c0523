/*
 * Ties quests, purchase, tiredness and trial of a character to whichever one is set. OnInitialize
 * creates the sub models and then follows the character property, so a change of character refills
 * both. The queries for price and tiredness cope with no character, but TryCharacter needs one.
 */
#include "Game/Client/UI/Models/Arsenal/CharacterOnScreenModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

namespace Game::Client::UI::Models::Arsenal {

MEMBERS(CharacterOnScreenModel);

void CharacterOnScreenModel::OnInitialize() {
    SetQuestsCounter(CreateSubModel<Quests::QuestCounterSubModel>());
    SetPurchaseButton(CreateSubModel<ShopPurchasing::PurchaseButtonSubModel>());
    PurchaseButton()->SetButtonType(ShopPurchasing::PurchaseButtonType::Green);
    Core::Rx::Follow([this] { return RxArsenalCharacter(); },
                     [this](const auto& character) {
                         // Nobody is set until the opener names him, and the sub models wait until
                         // then.
                         if (!character) return;
                         QuestsCounter()->InitFromData(Quests::QuestRelation::Character, character->Id(),
                                                       false);
                         PurchaseButton()->InitializeFromData(DirectBuyGoodId());
                     })
        .AddTo(CompositeDisposable());
}

// 0 means that he can't be bought directly, which IsDirectBuyAvailable tests with > 0.
int CharacterOnScreenModel::DirectBuyGoodId() const {
    return RxArsenalCharacter() ? RxArsenalCharacter()->CharacterDef().DirectBuyGoodId : 0;
}

int CharacterOnScreenModel::SalesPercents() const {
    // The check comes first so that no good is looked up for id 0.
    return IsDirectBuyAvailable() ? _purchasing->GetGoodById(DirectBuyGoodId()).DiscountPercents : 0;
}

Common::Helpers::CharacterTirednessData CharacterOnScreenModel::CharacterTiredness() const {
    const auto& character = RxArsenalCharacter();
    if (!character || character->IsLocked() || character->CharacterDef().IsHiddenInArsenal) return {};
    return Profile->GetCharacterTiredness(character->Id());
}

bool CharacterOnScreenModel::IsTryFeatureAvailable() const {
    // Both must hold: the feature is on, and the test group is anything but "b".
    return Profile->HasFeatures(Common::Definitions::Enums::FeatureCodes::TrainingBattle) &&
           Profile->GetTestGroup("try_character_available") != "b";
}

void CharacterOnScreenModel::TryCharacter() {
    const auto& character = *RxArsenalCharacter();
    Arsenal->TryCharacter(character.Id());
    // ToTry is supplied by the derived model, so the event names his worn items on his own page
    // and the default ones on a card.
    const auto items = ToTry();
    // IsShared is true for a character whom the player hasn't unlocked.
    Publish(Analytics::GameViewEventTryCharacter{
        .CharacterId = character.Id(),
        .CustomizationIds = {items.MainWeapon, items.RageWeapon, items.Perk},
        .IsShared = !character.IsLocked()});
}

} // namespace Game::Client::UI::Models::Arsenal
