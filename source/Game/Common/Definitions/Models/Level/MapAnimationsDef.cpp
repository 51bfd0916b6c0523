/*
 * Lists the fields of a world's animations, with separate records for those on the map and those
 * in the interface.
 */
#include "Game/Common/Definitions/Models/Level/MapAnimationsDef.h"

namespace Game::Common::Definitions::Models::Level {

FIELDS(MapAnimationsDef::SkeletonMapAnimationSettings, AnimationName, Position, Scale, SortingOrder,
       IdleAnimationName, SkinName, SortingLayer);
FIELDS(MapAnimationsDef::UIMapAnimationSettings, AnimationName, Scale, SkinName);
FIELDS(MapAnimationsDef, Id, EnvironmentAnimations, InteractiveAnimations, UIAnimations);

} // namespace Game::Common::Definitions::Models::Level
