/*
 * Tells the server that the tutorial was shown, and routes a failure of that request to the error
 * handler.
 */
#include "Game/Client/Contexts/TutorialContext.h"

#include "Game/Common/Protocol/ProgressionMessages.h"

namespace Game::Client::Contexts {

MEMBERS(TutorialContext);

Core::Rx::Observable<bool> TutorialContext::SetTutorialShown(bool skipToEndOnboarding) {
    Common::Protocol::SetTutorialShownC2S request;
    request.SkipToEndOnboarding = skipToEndOnboarding;
    const auto shown = Ask(request, [](const auto&) { return true; });
    // Subscribed here as well, so a failure is handled even if the caller ignores the result. The
    // lambda captures the handler, not this.
    shown.Subscribe([](bool) {},
                    [handler = _errorHandler](const std::exception_ptr& error) {
                        handler->Handle(
                            App::AppException(App::AppExceptionCode::RestartOnDisconnect, 0, error));
                    });
    return shown;
}

} // namespace Game::Client::Contexts
