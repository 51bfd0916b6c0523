#pragma once

#include "Core/Client/ILocalizer.h"
#include "Core/Ioc/Dep.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/UI/Models/Arsenal/EquipmentInfo.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

using Client::UI::Models::Arsenal::EquipmentInfo;
using Client::UI::Models::Arsenal::ShownNumber;

/// A row of a card: a caption with its number, or a picture by its name.
class CardRow final : public Core::Rx::ReactiveObject {
    CLASS(CardRow, Core::Rx::ReactiveObject)
    PROPERTY(Caption, std::string);
    PROPERTY(Value, std::string);
};
using CardRows = Core::List<Core::Ref<CardRow>>;
CardRows RowsOf(std::span<const ShownNumber> numbers, const Core::Client::ILocalizer& localizer);

/// A weapon or perk in words and numbers. A template reaches it by a Panel.
class EquipmentCard final : public Core::Rx::ReactiveObject {
    CLASS(EquipmentCard, Core::Rx::ReactiveObject)
    PROPERTY(Info, EquipmentInfo);
    PROPERTY(Numbers, CardRows) = Core::New;
    PROPERTY(AttackTypes, CardRows) = Core::New; // pictures
    COMPUTED(KindLabel, std::string);
    COMPUTED(Icon, std::string) { return Info().Icon; }
    COMPUTED(NameLabel, std::string) { return _localizer->Localize(Info().Name); }
    COMPUTED(DescriptionLabel, std::string) { return _localizer->Localize(Info().Description); }
    COMPUTED(TargetLabel, std::string) {
        return Info().Target.empty() ? "" : _localizer->Localize(Info().Target);
    }
    COMPUTED(AttackPreview, std::string) { return Info().AttackPreview; }

public:
    /// Tells nothing when it is shown already.
    void Show(EquipmentInfo info);

private:
    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
