#pragma once

#include "Core/Client/UI/ModelBase.h"

namespace Core::Client::UI::Models::InfoMessage {

/// A line of text that is seen for a moment.
class InfoMessageModel : public ModelBase {
    CLASS(InfoMessageModel, ModelBase)
    PROPERTY(MessageText, std::string); // a locale key
};

} // namespace Core::Client::UI::Models::InfoMessage
