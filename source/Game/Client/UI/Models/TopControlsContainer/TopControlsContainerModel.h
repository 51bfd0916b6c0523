#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Scoring/IVisualUserProfile.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::TopControlsContainer {

using Common::Definitions::Enums::ResourceType;

/// The bar above the hub's screens: who plays, and what he owns. ITopControlsController says what of it is
/// shown.
class TopControlsContainerModel : public Core::Client::UI::ModelBase {
    CLASS(TopControlsContainerModel, Core::Client::UI::ModelBase)
    COMPUTED(Name, std::string) { return _profile->Name(); }
    COMPUTED(Rating, int) { return _profile->GetResourceValue(ResourceType::TotalReputation); }
    /// It counts up while rewards fly to it.
    COMPUTED(CurrencyVudovaz, int) { return _shown->GetResourceValue(ResourceType::Vudovaz); }
    COMPUTED(CurrencyZidaDurudud, int) { return _profile->GetResourceValue(ResourceType::ZidaDurudud); }
    COMPUTED(CurrencyDiverOdodadu, int) { return _profile->GetResourceValue(ResourceType::DiverOdodadu); }

    COMPUTED(AvailableFeatures, Common::Definitions::Enums::FeatureCodes) {
        return _profile->AvailableFeatures();
    }

    PROPERTY(IsVisible, bool) = false;
    PROPERTY(ShowBackButton, bool) = false;
    PROPERTY(ShowSoftCurrenciesPanel, bool) = false;
    PROPERTY(ShowHardCurrenciesPanel, bool) = false;
    PROPERTY(ShowSuperCurrenciesPanel, bool) = false;
    PROPERTY(IgnoreNativeBackBtn, bool) = false; // that of the device leaves the bar alone

public:
    void BackButtonClicked() { _uiManager->CloseLastView(); }

private:
    Core::Dep<Core::Client::UI::IUIManager> _uiManager = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Scoring::IVisualUserProfile> _shown = Core::Service;
};

} // namespace Game::Client::UI::Models::TopControlsContainer
