#pragma once

#include "Core/Client/UI/Models/MessageBox/MessageBoxModel.h"
#include "Game/Client/App/INativeButtonsHandler.h"

namespace Game::Client::Engine::UI::UIExtensions {

using Core::Client::UI::Models::MessageBox::MessageBoxModel;

/// The device's back button closes the box, too.
void WithNativeClose(MessageBoxModel& box, Client::App::INativeButtonsHandler& nativeButtons);

} // namespace Game::Client::Engine::UI::UIExtensions
