#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Customize/CustomizeModel.h"

namespace Game::Client::Engine::UI::ViewModels::Customize {

using namespace Client::UI::Models::Customize;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;

class CustomizeItemViewModel final : public ViewModelBase<CustomizeItemModel> {
    CLASS(CustomizeItemViewModel, ViewModelBase<CustomizeItemModel>)
    COMPUTED(Kind, std::string) { return Core::NameOf(Model->Def->ItemType()); }
    COMPUTED(SkinSprite, std::string) { return Kind() == "Skin" ? std::to_string(Model->Def->Id) : ""; }
    COMPUTED(GraveSprite, std::string) {
        return Kind() == "Grave" ? ItemSprite("Grave", Model->Def->Id) : "";
    }
    COMPUTED(PedestalSprite, std::string) {
        return Kind() == "Pedestal" ? ItemSprite("Pedestal", Model->Def->Id) : "";
    }
    COMPUTED(Rareness, std::string) { return Core::NameOf(Model->Def->Rareness); }
    COMPUTED(IsSelected, bool) { return Model->IsSelected(); }
    COMPUTED(IsEquipped, bool) { return Model->IsEquipped(); }
    COMPUTED(IsLocked, bool) { return Model->IsLocked(); }
    COMPUTED(IsProgressBarActive, bool) { return Model->IsLocked() && Model->CurrentCards() > 0; }
    COMPUTED(ProgressBarValueLabel, std::string) {
        return fmt::format("{}/{}", Model->CurrentCards(), Model->RequiredCards());
    }
    COMPUTED(ProgressBarFill, float) {
        return Model->RequiredCards() > 0 ? std::min(static_cast<float>(Model->CurrentCards()) /
                                                         static_cast<float>(Model->RequiredCards()),
                                                     1.0f)
                                          : 1;
    }
    METHOD(Select) { Model->Screen->Click(Core::As<CustomizeItemModel>(GetModel())); }
};

/// Rows of the list: a header, then its items.
class CustomizeSegmentModel : public Core::Client::UI::ModelBase {
    CLASS(CustomizeSegmentModel, Core::Client::UI::ModelBase)
public:
    Segment Data;
};
class CustomizeSegmentViewModel final : public ViewModelBase<CustomizeSegmentModel> {
    CLASS(CustomizeSegmentViewModel, ViewModelBase<CustomizeSegmentModel>)
    COMPUTED(Title, std::string);
    COMPUTED(CounterValueLabel, std::string);

public:
    std::vector<Core::Ref<CustomizeItemModel>> Shown() const { return Model->Data.Items; }
    PROPERTY(Items, Core::Client::UI::ViewModelCollection<CustomizeItemViewModel, &Self_::Shown>);
};

class CustomizeViewModel final : public ViewModelBase<CustomizeModel> {
    CLASS(CustomizeViewModel, ViewModelBase<CustomizeModel>, Screen<"prefabs_screens_customizescreen">)
    PROPERTY(Figure, Core::Ref<PlayerFigure>);
    PROPERTY(Rows, Core::List<Core::Ref<CustomizeSegmentModel>>) = Core::New;
    COMPUTED(ActiveSection, CustomizationSection) { return Model->ActiveSectionType(); }
    COMPUTED(GraveSprite, std::string) { return ItemSprite("Grave", Model->Presented().Grave); }
    COMPUTED(CounterLabel, std::string) {
        return fmt::format("{}/{}", Model->UnlockedItemsCount(), Model->TotalItemsCount());
    }
    COMPUTED(HeaderLabel, std::string) {
        return Localize(fmt::format("CHARACTER_{}_NAME", Model->CurrentCharacterId()));
    }
    COMPUTED(ItemNameLabel, std::string);
    COMPUTED(ItemHintLabel, std::string);
    METHOD(OpenSection, CustomizationSection section) { Model->Open(section); }

public:
    std::vector<Core::Ref<CustomizeSegmentModel>> ShownRows() const { return {Rows().begin(), Rows().end()}; }
    PROPERTY(Segments, Core::Client::UI::ViewModelCollection<CustomizeSegmentViewModel, &Self_::ShownRows>);

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override {
        if (isFocused) _topControls->SetState(Client::UI::TopControlsState::TrophyRoadState);
    }

private:
    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Customize
