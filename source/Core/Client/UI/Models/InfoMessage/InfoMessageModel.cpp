/*
 * Supplies the MEMBERS definition for a model with one text property.
 */
#include "Core/Client/UI/Models/InfoMessage/InfoMessageModel.h"

namespace Core::Client::UI::Models::InfoMessage {

MEMBERS(InfoMessageModel);

} // namespace Core::Client::UI::Models::InfoMessage
