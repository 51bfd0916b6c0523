/*
 * Turns an EquipmentInfo into what its card shows. Show rebuilds the rows of numbers and attack
 * types and then stores the info; RowsOf also serves the upgrade screen's own numbers.
 */
#include "Game/Client/Engine/UI/ViewModels/Arsenal/EquipmentCard.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

MEMBERS(CardRow);
MEMBERS(EquipmentCard);

using Client::UI::Models::Arsenal::EquipmentSlot;

CardRows RowsOf(std::span<const ShownNumber> numbers, const Core::Client::ILocalizer& localizer) {
    CardRows rows = Core::New;
    for (const auto& number : numbers) {
        // The value is text, so exactly "0" is skipped, while "0.0" would keep its row.
        if (number.Value == "0") continue; // a perk that doesn't last, a weapon without reach
        rows.push_back(Core::Make<CardRow>());
        rows.back()->SetCaption(localizer.Localize(number.Caption));
        rows.back()->SetValue(localizer.Localize(number.Value));
    }
    return rows;
}

void EquipmentCard::Show(EquipmentInfo info) {
    if (info == Info()) return;
    SetNumbers(RowsOf(info.Numbers, *_localizer));
    CardRows types = Core::New;
    for (const auto type : info.AttackTypes) {
        types.push_back(Core::Make<CardRow>());
        // Rows of this list have no caption; their value names a picture.
        types.back()->SetValue("DamageType-" + Core::NameOf(type));
    }
    SetAttackTypes(std::move(types));
    // Moved last, because the rows above are still built from it.
    SetInfo(std::move(info));
}

std::string EquipmentCard::KindLabel() const {
    return Info().Id != 0 ? _localizer->Localize(EquipmentSlot::Of(Info().Slot).Caption) : "";
}

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
