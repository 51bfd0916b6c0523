#pragma once

#include "Core/Rx/Observable.h"

namespace Game::Client::Contexts {

class ITutorialContext {
public:
    virtual ~ITutorialContext() = default;

    /// Tells the server that the tutorial is over. One item, true, when it has taken note.
    virtual Core::Rx::Observable<bool> SetTutorialShown(bool skipToEndOnboarding) = 0;
    virtual void MoveToMatchMaking() = 0;
};

} // namespace Game::Client::Contexts
