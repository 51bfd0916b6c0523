/*
 * Declares the screen for changing the name, with a collection of styles to draw it in. The typed
 * text lives in the model: the view reads it through NameInput and writes it back through
 * SetNameInput. Price and error are computed from the model as well, while each style decides by
 * itself what a tap on it does.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Registration/RegistrationModel.h"
#include "Game/Client/UI/Models/Shop/GoodData.h"
#include "Game/Common/Helpers/UserProfileName.h"

/// The player's name, and how it is drawn.
namespace Game::Client::Engine::UI::ViewModels::Registration {

using namespace Client::UI::Models::Registration;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;

/// The name as it would look.
class NameStyleItemViewModel : public ViewModelBase<NameStyleItemModel> {
    CLASS(NameStyleItemViewModel, ViewModelBase<NameStyleItemModel>)
    COMPUTED(UserName, std::string) { return Model->UserName(); }
    // The style's id doubles as the id of the theme in which the name is drawn.
    COMPUTED(UserNameThemeId, int) { return Model->StyleId(); }
    COMPUTED(WayOfReceivingLabel, std::string) { return Localize(WayOfReceivingKey()); }
    // Selected wins over available, so a style in use shows as selected whatever its availability.
    COMPUTED(StyleState, std::string) {
        return Model->IsSelected()    ? "Selected-State"
               : Model->IsAvailable() ? "Available-State"
                                      : "Unavailable-State";
    }
    // Follows the same choice as ClickHandler, so the button shows where the style has a shop
    // group. A style that the player already has is still selected by a tap.
    COMPUTED(IsShopButtonActive, bool) { return ShopCategory().has_value(); }
    COMPUTED(IsDebugInfoVisible, bool) { return _developers && _developers->MetaSettings.ShowDebugInfo(); }
    COMPUTED(DebugInfoLabel, std::string) { return std::to_string(Model->StyleId()); }
    METHOD(ClickHandler);

private:
    // Serves both the label and the message after a tap, which keeps their texts the same.
    std::string WayOfReceivingKey() const;
    /// Where the shop sells it, if it does.
    std::optional<Client::UI::Models::Shop::ClientStoreGroupType> ShopCategory() const;

    // May be absent, which is why IsDebugInfoVisible tests it before asking for the settings.
    Core::Maybe<DebugTools::DevToolSettings> _developers = Core::Service;
};

class RegistrationViewModel : public ViewModelBase<RegistrationModel> {
    CLASS(RegistrationViewModel, ViewModelBase<RegistrationModel>,
          Screen<"prefabs_screens_profilechangenamescreen">)
    PROPERTY(NameStyles, ViewModelCollection<NameStyleItemViewModel, &RegistrationModel::NameStyles>);
    COMPUTED(NameInput, std::string) { return Model->UserName(); }
    COMPUTED(LongestName, int) { return Common::Helpers::UserProfileName::NameMaximumLength; }
    // With one free change allowed, zero used is free and one used is not. The price label and
    // ChangeNameClickHandler both rely on this.
    COMPUTED(IsFree, bool) { return Model->UsedFreeNameChange() < Model->MaxFreeNameChange(); }
    COMPUTED(PriceLabel, std::string) {
        return IsFree() ? Localize("PROFILE_NAME_FREE") : std::to_string(Model->NameChangePrice());
    }
    COMPUTED(ErrorLabel, std::string);
    METHOD(RandomNameClickHandler) { Model->SetRandomUserName(); }
    METHOD(ClearNameClickHandler) { Model->ClearUserName(); }
    METHOD(ChangeNameClickHandler);
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

public:
    // The setter for NameInput, which is computed and so has none of its own.
    void SetNameInput(std::string name) { Model->SetUserName(std::move(name)); }

protected:
    void OnInitialize() override;
    void OnVisibilityChanged(bool isShown) override;

private:
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Registration
