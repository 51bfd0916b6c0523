/*
 * Gives a notice's template its localised text, and ends the model when the template calls
 * OnFinished.
 */
#pragma once

#include "Core/Client/UI/Models/InfoMessage/InfoMessageModel.h"
#include "Core/Client/UI/ViewModelBase.h"

namespace Core::Client::Engine::UI::Views::InfoMessage {

using namespace Client::UI;
using Client::UI::Models::InfoMessage::InfoMessageModel;

class InfoMessageViewModel : public ViewModelBase<InfoMessageModel> {
    // The id in the mark is the one under which UIManager looks for the template.
    CLASS(InfoMessageViewModel, ViewModelBase<InfoMessageModel>, Screen<"screens/infomessage">)
    COMPUTED(MessageTextValue, std::string) { return Localize(Model->MessageText()); }
    /// The template has shown it long enough.
    METHOD(OnFinished) { Model->SafeDispose(); }
};

} // namespace Core::Client::Engine::UI::Views::InfoMessage
