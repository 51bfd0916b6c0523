/*
 * Dialogs that close themselves once they have an answer: consent to the privacy policy, an input
 * scheme, or an element of a list. Consent goes to the server, and that dialog stays open if the
 * request fails. The other two pass the choice to a callback or a listener before they close. The
 * list polls its listener from a coroutine and is built anew when the names differ.
 */
#include "Game/Client/UI/Models/Dialogs/Dialogs.h"

#include "Game/Client/Messaging/Extensions.h"
#include "Game/Common/Protocol/AccountMessages.h"

namespace Game::Client::UI::Models::Dialogs {

MEMBERS(PrivacyPolicyModel);
MEMBERS(SelectInputSchemeModel);
MEMBERS(ElementModel);
MEMBERS(ElementSelectorModel);

void PrivacyPolicyModel::SendPrivacyPolicyAcceptRequest() {
    // Sets the flag and tests its old value in one step, so a second call during a request sends
    // nothing. Success and failure both clear it.
    if (std::exchange(_isAsking, true)) return Log().Warn("Already on request handling");
    Common::Protocol::AcceptPrivacyPolicyC2S request;
    request.PolicyVersion = _serverState->PrivacyPolicyVersion();
    Messaging::Send(_gameServerApi->Request(request), [](const auto&) { return true; })
        .Subscribe(
            [this](bool) {
                _isAsking = false;
                SetIsAccepted(true);
                SafeDispose();
            },
            [this](std::exception_ptr error) {
                _isAsking = false;
                SetIsAccepted(false);
                Log().Error("On privacy policy accept Error:", error);
                _errorHandler->Handle(App::AppException(App::AppExceptionCode::RestartOnDisconnect));
            })
        .AddTo(CompositeDisposable());
}

void SelectInputSchemeModel::SelectInputScheme(App::InputScheme scheme) {
    if (_callback) _callback(scheme);
    SafeDispose();
}

void ElementSelectorModel::Set(Core::Ref<IElementSelectorListener> listener) {
    _listener = std::move(listener);
    Run(Follow());
}

Core::Coroutines::Coroutine ElementSelectorModel::Follow() {
    for (;;) {
        // Compared with the copy that Show keeps, so the elements aren't rebuilt at each step
        // while the names and their order stay the same.
        if (_listener->Elements() != _names) Show(_listener->Elements());
        co_yield 0;
    }
}

void ElementSelectorModel::Show(const std::vector<std::string>& names) {
    _names = names;
    Elements.Clear();
    for (int i = 0; i < static_cast<int>(names.size()); ++i)
        Elements.AddNew([&](ElementModel& element) {
            element.SetName(names[static_cast<size_t>(i)]);
            // The index is captured by value, as each element must report its own position and not
            // the loop's last one.
            element.Select = Guard([this, i] { Select(i); });
        });
}

void ElementSelectorModel::Select(int index) {
    if (_listener) _listener->SelectElement(index);
    SafeDispose();
}

void ElementSelectorModel::Refresh() {
    if (_listener) _listener->Refresh();
}

} // namespace Game::Client::UI::Models::Dialogs
