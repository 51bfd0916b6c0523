#pragma once

#include "Core/Base/Enum.h"
#include "Game/Common/Definitions/Enums/ResourceType.h"

#include <functional>

namespace Game::Client::Scoring {

ENUM(ScoringContext, int, None, TitleScreen, AntiModeScreen);

/// Shows what the player has just earned: points fly to the counter on the screen, and it counts up.
class IScoringManager {
public:
    virtual ~IScoringManager() = default;

    virtual bool IsPlaying() const = 0;
    /// From then on the changes of the profile are remembered until a screen shows them.
    virtual void Initialize() = 0;
    /// True when something plays; `onDone` runs in any case. What a final showing has shown is forgotten.
    virtual bool Play(ScoringContext context, std::function<void()> onDone, bool isFinal) = 0;
    /// All counters show what is true.
    virtual void StopAll() = 0;
    virtual void ResetChangesInfo(Common::Definitions::Enums::ResourceType resource) = 0;
};

} // namespace Game::Client::Scoring
