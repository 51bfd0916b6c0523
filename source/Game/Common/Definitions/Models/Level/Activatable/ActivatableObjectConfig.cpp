/*
 * Lists the record fields of activatable objects, their states and their views, and reduces a
 * view's skeletons to one number for pooling.
 */
#include "Game/Common/Definitions/Models/Level/Activatable/ActivatableObjectConfig.h"

namespace Game::Common::Definitions::Models::Level::Activatable {

FIELDS(ActivatableObjectStateConfig, Activator, Logic);
FIELDS(ActivatableObjectViewSkeletonConfig, ResourceId, SortingLayer, InLayerOrder, Skin, SettingsFlags);
FIELDS(ActivatableObjectSubViewConfig, ActivatorKey, ResourceId);
FIELDS(ActivatableObjectViewStateConfig, Animations, PlayAnimationOnce, SubViews, IsHidden, GameViewEvent);
FIELDS(ActivatableObjectViewConfig, Skeletons, States, DeathState);
FIELDS(ActivatableObjectConfig, Id, States, RepeatStates, Position, View, Tags);

// Order counts, since the hash so far is multiplied before the next is mixed in: skeleton hashes 2
// and 5 give 2 * 397 ^ 5 = 799, but 5 and 2 give 1987.
int ActivatableObjectViewConfig::GetSkeletonsHashCode() const {
    size_t hash = 0;
    // Skeletons without a resource are passed over; if no others are left, the result is 0.
    for (const auto& skeleton : Skeletons)
        if (!skeleton->ResourceId.empty())
            hash =
                hash * 397 ^ Core::HashRecord(ActivatableObjectViewSkeletonConfig::RecordOf_(), &*skeleton);
    return static_cast<int>(hash);
}

} // namespace Game::Common::Definitions::Models::Level::Activatable
