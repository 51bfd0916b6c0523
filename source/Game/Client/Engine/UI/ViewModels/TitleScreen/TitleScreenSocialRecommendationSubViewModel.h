/*
 * Holds what the friend suggestion displays: the name and avatar are stored properties, written
 * when a hint arrives, while visibility, position and alpha are read from the SlidingPanel on
 * demand. The friends service supplies the hints and the profile tells whether friends are
 * unlocked.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/SlidingPanel.h"
#include "Game/Client/Social/ISocialServiceFriends.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Definitions/InventoryItemIds.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using Core::Client::UI::ModelBase;
using Core::Client::UI::ViewModelBase;
using UserProfile::UserProfileController;

/// Another player, who could be a friend.
class TitleScreenSocialRecommendationSubViewModel : public ViewModelBase<ModelBase> {
    CLASS(TitleScreenSocialRecommendationSubViewModel, ViewModelBase<ModelBase>)
    PROPERTY(Username, std::string);
    // Starts at the lowest avatar id, so there is a value from the avatar range before the first
    // hint.
    PROPERTY(AvatarId, int) = Common::Definitions::InventoryItemIds::Avatar.Min;
    COMPUTED(IsRecommendationVisible, bool) { return _panel.IsVisible(); }
    COMPUTED(RecommendationAnchoredPosition, Kit::Vector2) { return _panel.Position(); }
    COMPUTED(RecommendationAlpha, float) { return _panel.Alpha(); }
    METHOD(ShowButtonClickHandler);
    METHOD(CloseButtonClickHandler);

public:
    TitleScreenSocialRecommendationSubViewModel();

protected:
    void OnInitialize() override;
    // The panel is reset with its owner, whichever state it was in.
    void OnDispose() override { _panel.Reset(); }

private:
    Core::Dep<Client::Social::ISocialServiceFriends> _friends = Core::Service;
    Core::Dep<UserProfileController> _profile = Core::Service;
    SlidingPanel _panel;
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
