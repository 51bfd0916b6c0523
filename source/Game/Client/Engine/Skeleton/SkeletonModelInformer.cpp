/*
 * Supplies the definitions for the members of the skeleton files' asset.
 */
#include "Game/Client/Engine/Skeleton/SkeletonModelInformer.h"

namespace Game::Client::Engine::Skeleton {

MEMBERS(SkeletonModelInformer);

} // namespace Game::Client::Engine::Skeleton
