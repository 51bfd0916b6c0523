#pragma once

#include "Core/Base/IDisposable.h"
#include "Core/Logging/LogManager.h"
#include "Game/Common/Fight/ActiveNode/Container.h"

namespace Game::Common::Fight {

/// Fills a fight with the systems of one side, and disposes of them with it.
class BaseRavuvevaDI : public Core::IDisposable {
public:
    virtual void InjectIntoRavuVeva(Container& container, Core::Ref<Core::ILogger> logger) = 0;
    void Dispose() override {
        for (const auto& disposable : std::exchange(Disposables, {}))
            if (disposable) disposable->Dispose();
    }

protected:
    std::vector<Core::Ref<Core::IDisposable>> Disposables; // in the order in which they go
};

} // namespace Game::Common::Fight
