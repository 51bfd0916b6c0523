/*
 * Puts the state of the top controls model before the screen and turns presses into calls. The
 * values are computed from the model and not stored here, so there is no second copy to keep in
 * step. Going back is left to the model, while the three category buttons go through OpenShop().
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/UI/Models/Shop/GoodData.h"
#include "Game/Client/UI/Models/TopControlsContainer/TopControlsContainerModel.h"

namespace Game::Client::Engine::UI::ViewModels::TopControlsContainer {

using Client::UI::Models::Shop::ClientStoreGroupType;
using Client::UI::Models::TopControlsContainer::TopControlsContainerModel;

class TopControlsContainerViewModel : public Core::Client::UI::ViewModelBase<TopControlsContainerModel> {
    CLASS(TopControlsContainerViewModel, Core::Client::UI::ViewModelBase<TopControlsContainerModel>,
          Core::Client::UI::Screen<"screens/topcontrols">)
    COMPUTED(IsVisible, bool) { return Model->IsVisible(); }
    COMPUTED(Name, std::string) { return Model->Name(); }
    COMPUTED(Rating, std::string) { return std::to_string(Model->Rating()); }
    COMPUTED(CurrencyVudovazCount, int) { return Model->CurrencyVudovaz(); }
    COMPUTED(CurrencyZidaDurududCount, int) { return Model->CurrencyZidaDurudud(); }
    COMPUTED(CurrencyDiverOdodaduCount, int) { return Model->CurrencyDiverOdodadu(); }
    COMPUTED(ControlsGroups, Core::List<std::string>);
    // Serves both the screen and the device's button, which OnInitialize() ties to
    // BackButtonClickHandler().
    COMPUTED(BackButtonAvailable, bool) { return Model->ShowBackButton(); }
    METHOD(BackButtonClickHandler) { Model->BackButtonClicked(); }
    // This and the next two differ only in the category, so the feature check in OpenShop() holds
    // for all three.
    METHOD(SetCategoryVudovazClickHandler) { OpenShop(ClientStoreGroupType::SoftCurrency); }
    METHOD(SetCategoryZidaDurududClickHandler) { OpenShop(ClientStoreGroupType::HardCurrency); }
    METHOD(SetCategorySuperLeagueClickHandler) { OpenShop(ClientStoreGroupType::SuperLeague); }

protected:
    void OnInitialize() override;

private:
    void OpenShop(ClientStoreGroupType category);

    // Needed by OnInitialize(), which subscribes to its clicks.
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::TopControlsContainer
