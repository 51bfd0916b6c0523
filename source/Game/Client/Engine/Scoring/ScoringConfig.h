#pragma once

#include "Game/Client/Engine/Tween/EasingFunction.h"
#include "Game/Client/Scoring/IScoringManager.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Base/Curve.h"
#include "Kit/Base/Vector2.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Game::Client::Engine::Scoring {

using Client::Scoring::ScoringContext;
using Common::Definitions::Enums::ResourceType;
using Common::Entities::Profile::UserProfileChangeType;

/// How far to the side a way leads, by the share of it that is done.
struct Relative2dCurve {
    RECORD(Relative2dCurve);
    Kit::Curve X;
    Kit::Curve Y;

    Kit::Vector2 Evaluate(float share) const { return {X.Evaluate(share), Y.Evaluate(share)}; }
    /// Whether it leaves the start and the end where they are; otherwise `problems` gets a line for each
    /// fault.
    bool Verify(std::string& problems) const;
};

/// Points that appear at random places in a circle. Places on the screen are told as in FindTransform; times
/// are seconds.
struct SpawnerConfig {
    RECORD(SpawnerConfig);
    Core::Ref<const Kit::ObjectTemplate> Prefab;
    Core::Text SpawnRootDescriptor; // the object that they become children of
    Core::Text StartPointDescriptor;
    Kit::Vector2 StartPointOffset;
    float Radius = 0;
    int Count = 0;
    float MinDelayBetweenSpawns = 0;
    float MaxDelayBetweenSpawns = 0;
};

/// How one screen shows that one resource has grown for one reason.
struct FlyingPointsConfig {
    RECORD(FlyingPointsConfig);
    ScoringContext Context = ScoringContext::None;
    ResourceType Resource = ResourceType::Undefined;
    UserProfileChangeType ChangeType = UserProfileChangeType::Undefined;

    SpawnerConfig SpawnerConfigSmall;
    int MediumThreshold = 100;
    SpawnerConfig SpawnerConfigMedium;
    int BigThreshold = 200;
    SpawnerConfig SpawnerConfigBig;

    Core::Text TargetPointDescriptor;
    float Time = 0; // of one point's flight
    bool IsUnscaledTime = false;
    Relative2dCurve MovementCurve;
    Tween::EasingFunction::Ease Ease = Tween::EasingFunction::Ease::EaseInQuad;
    float CommonDelayBeforeStartMove = 0;
    float MinSingleDelayBeforeMove = 0;
    float MaxSingleDelayBeforeMove = 0;
    float EndAnimationTriggerPercent = 0;
    float DelayBeforeUpdateCounter = 0;
    float UpdateCounterTime = 0;
};

struct ScoringContextResources {
    RECORD(ScoringContextResources);
    ScoringContext Context = ScoringContext::None;
    Core::List<ResourceType> Resources = Core::New; // in the order in which they are shown
};

class ScoringConfig : public Kit::DataAsset {
    CLASS(ScoringConfig, Kit::DataAsset)
    FIELD(Sequences, Core::List<FlyingPointsConfig>) = Core::New;
    FIELD(ContextResources, Core::List<ScoringContextResources>) = Core::New;
    FIELD(DebugResources, bool) = false; // shows the amount below in place of what was earned
    FIELD(DebugResourcesAmount, int) = 0;

public:
    /// Null when that screen doesn't show it.
    const FlyingPointsConfig* Find(ScoringContext context, ResourceType resource,
                                   UserProfileChangeType changeType) const;
    /// On any screen.
    bool HasSequence(ResourceType resource, UserProfileChangeType changeType) const;
};

} // namespace Game::Client::Engine::Scoring
