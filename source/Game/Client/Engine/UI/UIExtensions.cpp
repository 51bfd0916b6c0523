/*
 * Ties the native button to a message box; the subscription belongs to the box, whose reference it
 * captures.
 */
#include "Game/Client/Engine/UI/UIExtensions.h"

namespace Game::Client::Engine::UI::UIExtensions {

void WithNativeClose(MessageBoxModel& box, Client::App::INativeButtonsHandler& nativeButtons) {
    box.CompositeDisposable()->Add(nativeButtons.OnNativeButtonClicked().Subscribe([&box] {
        if (box.IsInitialized()) box.Close();
    }));
}

} // namespace Game::Client::Engine::UI::UIExtensions
