/*
 * Drives the title screen's side menu: a SlidingPanel supplies visibility, position and alpha,
 * while clicks open other windows or go to the services and the model. The sound label follows
 * IsSoundOn, a copy of the sound service's mute state that UpdateSound refreshes at the start, on
 * regaining focus and after a switch. The panel is reset when the menu's view is hidden.
 */
#pragma once

#include "Core/Client/SoundSystem/ISoundEventMapper.h"
#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/SlidingPanel.h"
#include "Game/Client/ServerDiscovery/IServerDiscoveryEndpoint.h"
#include "Game/Client/ServerDiscovery/IServerDiscoveryService.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenSideMenuSubModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using namespace Client::UI::Models::TitleScreen;
using Core::Client::UI::ViewModelBase;

class TitleScreenSideMenuSubViewModel : public ViewModelBase<TitleScreenSideMenuSubModel> {
    CLASS(TitleScreenSideMenuSubViewModel, ViewModelBase<TitleScreenSideMenuSubModel>)
    COMPUTED(IsMenuVisible, bool) { return _panel.IsVisible(); }
    COMPUTED(MenuAnchoredPosition, Kit::Vector2) { return _panel.Position(); }
    COMPUTED(MenuAlpha, float) { return _panel.Alpha(); }
    // The initial true lasts only until OnInitialize reads the real state.
    PROPERTY(IsSoundOn, bool) = true;
    COMPUTED(SoundLabel, std::string) {
        return Localize(IsSoundOn() ? "TITLE_SCREEN_MENU_SOUND_ON" : "TITLE_SCREEN_MENU_SOUND_OFF");
    }
    COMPUTED(IsDebugAllowed, bool) { return Model->IsDebugAllowed(); }
    COMPUTED(IsPlatformAccountLinked, bool) { return Model->IsPlatformAccountLinked(); }
    COMPUTED(IsPlatformAccountLinkPending, bool) { return Model->IsPlatformAccountLinkPending(); }
    COMPUTED(PlatformAccountLinkLabel, std::string);
    COMPUTED(DevButtonRegionLabel, std::string);
    METHOD(ShowMenu) { _panel.Show(); }
    METHOD(CloseClickHandler) { _panel.Hide(); }
    METHOD(SettingsButtonClickHandler);
    METHOD(GiftCodeButtonClickHandler);
    METHOD(SwitchSoundClickHandler);
    METHOD(PlatformAccountLinkClickHandler);
    METHOD(OpenDebug) { Model->OpenDebug(); }
    METHOD(OpenBoxSelector);
    COMPUTED(IsTutorialButtonEnable, bool) { return false; } // it can't be played from here
    METHOD(TutorialButtonClickHandler) { Log().Error("Unable to start tutorial! Logic isn't implemented"); }

public:
    TitleScreenSideMenuSubViewModel();

protected:
    void OnInitialize() override { UpdateSound(); }
    void OnFocusedChanged(bool isFocused) override {
        // The mute state may have changed elsewhere while another window had the focus, so the
        // copy is read again.
        if (isFocused) UpdateSound();
    }
    void OnVisibilityChanged(bool isShown) override {
        // Without this the panel would keep its state while the view is away and could still be
        // open on return.
        if (!isShown) _panel.Reset();
    }

private:
    // The service owns the state and the property is written from it, inverted: muted gives false.
    void UpdateSound() { SetIsSoundOn(!_sounds->IsSoundMute()); }

    Core::Dep<Core::Client::SoundSystem::ISoundEventMapper> _sounds = Core::Service;
    Core::Dep<Client::App::ClientIdentity> _identity = Core::Service;
    Core::Dep<ServerDiscovery::IServerDiscoveryService> _servers = Core::Service;
    Core::Dep<ServerDiscovery::IServerDiscoveryEndpoint> _regions = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
    SlidingPanel _panel;
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
