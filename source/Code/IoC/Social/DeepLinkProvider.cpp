/*
 * Turns link addresses into the AppDeepLinkCode property. Initialize() subscribes to later links,
 * then sends the launch link and the test link down the same path, so the last one handled decides
 * the value. A link that can't be parsed clears the property instead of leaving the former one.
 */
#include "Code/IoC/Social/DeepLinkProvider.h"

namespace Code::IoC::Social {

MEMBERS(DeepLinkProvider);

DeepLinkProvider::~DeepLinkProvider() {
    if (_listener) _links->Opened.Remove(*_listener);
}

void DeepLinkProvider::Initialize() {
    if (_listener) return _log->Error("Deep link manager was already activated");
    _listener = _links->Opened.Add([this](const std::string& link) { DeepLinkActivated(link); });
    if (const auto& link = _links->LaunchAddress(); !link.empty()) DeepLinkActivated(link);
    if (const auto link = _prefs->GetString("test_deeplink"); !link.empty()) DeepLinkActivated(link);
}

void DeepLinkProvider::DeepLinkActivated(const std::string& link) {
    _log->Error("HANDLE DeepLink: " + link);
    try {
        SetAppDeepLinkCode(DeepLink::Parse(link));
    } catch (const std::exception& error) {
        _log->Error("DeepLink [not valid]: " + link + " => " + error.what());
        SetAppDeepLinkCode(std::nullopt);
    }
}

void DeepLinkProvider::Dispose() {
    // Emptying the token keeps the destructor from removing the listener again and lets
    // Initialize() run anew.
    if (const auto listener = std::exchange(_listener, std::nullopt)) _links->Opened.Remove(*listener);
    SetAppDeepLinkCode(std::nullopt);
}

} // namespace Code::IoC::Social
