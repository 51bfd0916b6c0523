#pragma once

#include "Game/Client/PlayerDescriptor.h"

namespace Game::Client::Contexts {

/// The selected character, as he stands in the hub. Whoever asks hears of changes.
class ITitleScreenContext {
public:
    virtual ~ITitleScreenContext() = default;

    /// Nothing without a selection; then the others are 0.
    virtual Client::PlayerDescriptor PlayerDescriptor() const = 0;
    virtual int PlayerId() const = 0;
    virtual int PlayerLevel() const = 0;
    virtual int PlayerRank() const = 0;
    /// 0 for one that the definitions don't know.
    virtual int CurrentGraveId() const = 0;
    virtual int CurrentPedestalId() const = 0;

    virtual void StartBattle() = 0;
};

} // namespace Game::Client::Contexts
