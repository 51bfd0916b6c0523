#pragma once

#include "Core/Extensions/IService.h"
#include "Core/Rx/Observable.h"

namespace Game::Client::MetaTutorial {

/// Leads a new player through the menus.
class IMetaTutorialManager : public Core::IService {
public:
    virtual void Initialize() = 0;
    /// One item, true, when the server has taken note.
    virtual Core::Rx::Observable<bool> SkipMetaTutorial() = 0;
};

} // namespace Game::Client::MetaTutorial
