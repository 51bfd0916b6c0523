#pragma once

#include "Core/Rx/CompositeDisposable.h"
#include "Core/Rx/IObservable.h"

namespace Game::Client::UI {

/// Lets the built-in fonts and the downloaded ones complete each other, so that no language lacks characters.
class ILocaleModifier {
public:
    virtual ~ILocaleModifier() = default;
    /// Before anything was downloaded.
    virtual void ModifyInternalFonts() = 0;
    /// Tells once that the downloaded fonts are ready, or what went wrong. The group ends the download.
    virtual void Modify(Core::Ref<Core::Rx::IObserver<bool>> subject,
                        const Core::Ref<Core::Rx::ICompositeDisposable>& group) = 0;
};

} // namespace Game::Client::UI
