#pragma once

#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/CharacterCard.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Arsenal/ArsenalRoadOfUpgradeModel.h"
#include "Game/Client/UI/Models/Arsenal/EquipmentInfo.h"
#include "Game/Client/UI/Models/Arsenal/UpgradeStep.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

using Client::UI::Models::Arsenal::ArsenalRoadOfUpgradeModel;
using Client::UI::Models::Arsenal::CharacterDef, Client::UI::Models::Arsenal::InventoryItemType;
using Client::UI::Models::Arsenal::UpgradeStep;

ENUM(RoadStepState, int, Taken, Next, Locked);

/// One level of the road. It stays where it is when the character reaches it.
class RoadStep : public Core::Rx::ReactiveObject {
    CLASS(RoadStep, Core::Rx::ReactiveObject)
    COMPUTED(State, RoadStepState);
    COMPUTED(LevelLabel, std::string) { return std::to_string(Index + 2); } // to which it leads
    COMPUTED(Caption, std::string) { return _localizer->Localize(Step().Caption); }
    COMPUTED(Icon, std::string) { return Step().Icon; }
    COMPUTED(Delta, std::string) { return Step().Delta; }

public:
    Core::Ref<RxArsenalCharacter> Character;
    int Index = 0;

private:
    UpgradeStep Step() const { return UpgradeStep::Of(*Character, static_cast<size_t>(Index)); }

    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
};

/// One that opens a slot. A tap shows what there is for it.
class RoadSlot final : public RoadStep {
    CLASS(RoadSlot, RoadStep)
    PROPERTY(SlotLabel, std::string);
    PROPERTY(EquipmentIcon, std::string); // of what he came with
    METHOD(ClickHandler) { OnClick(); }

public:
    std::function<void()> OnClick;
};

/// All levels of a character, from the left to the right.
class ArsenalRoadOfUpgradeViewModel final
    : public Core::Client::UI::ViewModelBase<ArsenalRoadOfUpgradeModel> {
    CLASS(ArsenalRoadOfUpgradeViewModel, Core::Client::UI::ViewModelBase<ArsenalRoadOfUpgradeModel>,
          Core::Client::UI::Screen<"prefabs_screens_arsenalroadofupgradescreen">)
    PROPERTY(Card, Core::Ref<CharacterCard>);
    COMPUTED(LevelLabel, std::string); // and how many there are
    PROPERTY(Steps, Core::List<Core::Ref<RoadStep>>) = Core::New;
    PROPERTY(ScrollToIndex, int) = -1; // the next step, when it opens
    PROPERTY(Upgrade,
             Core::Client::UI::SubViewModel<ArsenalUpgradeViewModel, &ArsenalRoadOfUpgradeModel::Upgrade>);

protected:
    void OnInitialize() override;

private:
    void Show(const Core::Ref<RxArsenalCharacter>& character);
    Core::Ref<RoadStep> MakeSlot(const CharacterDef& character, InventoryItemType type) const;

    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::ArsenalRoadOgUpgradeState};
};

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
