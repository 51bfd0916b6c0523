/*
 * Looks up which flight of points belongs to a change of a resource, and checks that a movement
 * curve starts and ends on the straight way. ScoringManager takes one screen's sequence from Find
 * and verifies its curve before use, while VisualUserProfile asks HasSequence whether a change is
 * to wait for an animation.
 */
#include "Game/Client/Engine/Scoring/ScoringConfig.h"

#include <algorithm>

namespace Game::Client::Engine::Scoring {

FIELDS(Relative2dCurve, X, Y);
FIELDS(SpawnerConfig, Prefab, SpawnRootDescriptor, StartPointDescriptor, StartPointOffset, Radius, Count,
       MinDelayBetweenSpawns, MaxDelayBetweenSpawns);
FIELDS(FlyingPointsConfig, Context, Resource, ChangeType, SpawnerConfigSmall, MediumThreshold,
       SpawnerConfigMedium, BigThreshold, SpawnerConfigBig, TargetPointDescriptor, Time, IsUnscaledTime,
       MovementCurve, Ease, CommonDelayBeforeStartMove, MinSingleDelayBeforeMove, MaxSingleDelayBeforeMove,
       EndAnimationTriggerPercent, DelayBeforeUpdateCounter, UpdateCounterTime);
FIELDS(ScoringContextResources, Context, Resources);
MEMBERS(ScoringConfig);

namespace {

// The curve is added to the straight way, so a value other than 0 at either end would shift the
// point off its start or target. Keys (0, 0), (0.5, 3), (1, 0) pass: halfway the point is 3 to the
// side.
bool VerifyRelative(const Kit::Curve& curve, std::string& problems) {
    const auto before = problems.size();
    const auto add = [&](std::string line) { problems += line + "\n"; };
    const auto& keys = curve.Keys;
    if (keys.size() < 2) add(" - Curve should contain at least 2 keys.");
    // With no keys there is no first one to read, and size() - 1 would wrap around.
    if (keys.empty()) return false;
    const auto last = keys.size() - 1;
    if (keys[0].Time != 0) add("Key #0 should be at 0.00 on the timeline");
    if (keys[last].Time != 1) add(fmt::format("Key #{} should be at 1.00 on the timeline", last));
    if (keys[0].Value != 0) add("Key #0 should have value 0.00");
    if (keys[last].Value != 0) add(fmt::format("Key #{} should have value 0.00", last));
    // The text may hold earlier lines, such as the headings from Verify, so a fault shows by
    // growth and not by the text being there.
    return problems.size() == before;
}

} // namespace

bool Relative2dCurve::Verify(std::string& problems) const {
    problems += "Verifying X Curve\n";
    const bool isGood = VerifyRelative(X, problems);
    problems += "Verifying Y Curve\n";
    // Y stands before isGood, so its faults are listed even when X has failed.
    return VerifyRelative(Y, problems) && isGood;
}

const FlyingPointsConfig* ScoringConfig::Find(ScoringContext context, ResourceType resource,
                                              UserProfileChangeType changeType) const {
    const auto found = std::ranges::find_if(Sequences, [&](const auto& one) {
        return one.Context == context && one.Resource == resource && one.ChangeType == changeType;
    });
    // Points into Sequences, so it holds only while that list stays unchanged. Of several matches
    // the first one wins.
    return found != Sequences.end() ? &*found : nullptr;
}

bool ScoringConfig::HasSequence(ResourceType resource, UserProfileChangeType changeType) const {
    return std::ranges::any_of(
        Sequences, [&](const auto& one) { return one.Resource == resource && one.ChangeType == changeType; });
}

} // namespace Game::Client::Engine::Scoring
