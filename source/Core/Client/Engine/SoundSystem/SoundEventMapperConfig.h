#pragma once

#include "Core/Base/Enum.h"
#include "Core/Records/Record.h"
#include "Kit/Assets/DataAsset.h"

namespace Core::Client::Engine::SoundSystem {

ENUM(AudioEventType, int, OneShot2D, OneShot3D, OneShot3DAttached, Loop2D, Loop3D, Loop3DAttached,
     BackgroundMusic, Snapshot);

/// What sounds when something happens.
struct AudioEventMapConfig {
    RECORD(AudioEventMapConfig);
    Text AudioEventId; // its path or its id in the banks
    Text GameEventType;
    Core::Client::Engine::SoundSystem::AudioEventType AudioEventType = {};
    bool HasPathPostfix = false; // the event adds to the path
};

class SoundEventMapperConfig : public Kit::DataAsset {
    CLASS(SoundEventMapperConfig, Kit::DataAsset)
    FIELD(Events, List<AudioEventMapConfig>) = New;
    FIELD(MaintenanceDelay, float) = 60; // seconds
    FIELD(IgnoreMissingSounds, bool) = false;
};

} // namespace Core::Client::Engine::SoundSystem
