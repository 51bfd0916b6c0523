/*
 * Supplies the member definitions of an asset that only holds data.
 */
#include "Core/Client/Engine/TextGroupAsset.h"

namespace Core::Client::Engine {

MEMBERS(TextGroupAsset);

} // namespace Core::Client::Engine
