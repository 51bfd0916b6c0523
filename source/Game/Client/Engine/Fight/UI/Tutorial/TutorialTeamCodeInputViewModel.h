#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Contexts/ITutorialContext.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Fight/Contexts/MatchContext.h"
#include "Game/Client/Fight/UI/Tutorial/TutorialModels.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/Social/ISocialTeamService.h"
#include "Kit/Base/Vector2.h"

namespace Game::Client::Engine::Fight::UI::Tutorial {

using Client::Fight::UI::Tutorial::TutorialTeamCodeInputModel;

/// Lets a new player leave the first matches for a friend's team. Whoever opens it holds the match; it goes
/// on when the screen closes.
class TutorialTeamCodeInputViewModel final
    : public Core::Client::UI::ViewModelBase<TutorialTeamCodeInputModel> {
    CLASS(TutorialTeamCodeInputViewModel, Core::Client::UI::ViewModelBase<TutorialTeamCodeInputModel>,
          Core::Client::UI::Screen<"prefabs_screens_tutorialteamcodeinputscreen">)
    PROPERTY(CodeInput, std::string);
    COMPUTED(IsCodeInputNotEmpty, bool) { return !CodeInput().empty(); }
    PROPERTY(IsInputBlocked, bool) = false; // it can't be closed then
    PROPERTY(IsKeyboardVisible, bool) = true;
    /// The lower left corner of what the keyboard leaves free.
    COMPUTED(VisibleAreaAnchor, Kit::Vector2) { return {0, IsKeyboardVisible() ? 0.5f : 0}; }
    METHOD(JoinButtonClickHandler);
    METHOD(ClearInput) {
        SetCodeInput("");
        SetIsKeyboardVisible(true); // he goes on typing
    }
    METHOD(CloseClickHandler);

protected:
    void OnInitialize() override;

private:
    /// Once the match goes on; at once where none is held.
    void RunAction(std::function<void()> action);
    void Leave();

    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
    Core::Dep<Social::ISocialTeamService> _teams = Core::Service;
    Core::Dep<Client::Rooms::IRoomController> _rooms = Core::Service;
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
    Core::Ref<Contexts::ITutorialContext> _tutorial;
    Core::Ref<Client::Fight::Contexts::MatchContext> _match; // none outside of battle rooms
};

} // namespace Game::Client::Engine::Fight::UI::Tutorial
