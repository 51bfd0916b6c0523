/*
 * Opens the address that belongs to a feedback code: a mail to support, a mail with a device
 * report in it, or a link on the configured origin. The report is put together once in the
 * constructor; ShareFeedback gets the address from AddressOf and shows a message if it can't be
 * opened.
 */
#include "Code/IoC/Device/ShareFeedbackManager.h"

#include "Core/Base/Ascii.h"
#include "Core/Client/Engine/UI/Extensions.h"

namespace Code::IoC::Device {

using Game::Client::App::FeedbackLincCode;

namespace {

std::string FormatBugBody(const Kit::DeviceFacts& device, const Game::Client::App::ClientIdentity& identity,
                          int64_t userId) {
    const auto& version = identity.GameVersion();
    const auto& screen = identity.DeviceInfo();
    // The leading line breaks leave room above the dashes for the player's own words.
    std::string body = "\n\n---------------\n";
    // Adds one line and its line break. The format string is checked against its arguments at
    // compile time; the extra break after UID makes an empty line.
    const auto add = [&]<class... Args>(fmt::format_string<Args...> line, Args&&... values) {
        fmt::format_to(std::back_inserter(body), line, std::forward<Args>(values)...);
        body += '\n';
    };
    add("Device model: {}", device.Model);
    add("OS: {}", device.System);
    add("Processor type: {}", device.ProcessorType);
    add("Processor frequency: {}", device.ProcessorFrequency);
    add("System memory size: {}", device.SystemMemory);
    add("Graphics device vendor: {}", device.GraphicsVendor);
    add("Graphics device name: {}", device.GraphicsName);
    add("Graphics device version: {}", device.GraphicsVersion);
    add("Graphics memory size: {}", device.GraphicsMemory);
    add("Screen size: {}x{}", screen.ScreenWidth, screen.ScreenHeight);
    add("Device ID: {}", device.UniqueId);
    add("UID: {}\n", userId);
    add("Git hash: {}", version.GitHash);
    add("Branch: {}", version.Branch);
    add("Build: {}", version.Build);
    add("Version: {}", version.Version);
    add("SerializerHash: {}", version.SerializerHash);
    return body;
}

// Percent-encodes all but the unreserved characters, byte by byte: "a b" becomes "a%20b", and a
// line break becomes "%0A". Without this, an & or # in the report would cut the mail body short.
std::string Escape(std::string_view text) {
    std::string escaped;
    for (const char c : text) {
        const bool isPlain = (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') ||
                             std::string_view("-_.~").find(c) != std::string_view::npos;
        if (isPlain)
            escaped += c;
        else
            fmt::format_to(std::back_inserter(escaped), "%{:02X}", static_cast<unsigned char>(c));
    }
    return escaped;
}

} // namespace

ShareFeedbackManager::ShareFeedbackManager(
    Core::Dep<Kit::DeviceActions> actions, Core::Dep<Kit::Device> device,
    Core::Dep<Game::Client::App::ClientIdentity> clientIdentity,
    Core::Dep<Game::Client::Helpers::PrivateUserProfileData> profileData,
    Core::Maybe<Core::Client::UI::IUIManager> screens, FeedbackConfig config)
    : _actions(actions)
    , _screens(screens)
    , _config(std::move(config))
    , _report(FormatBugBody(device->Facts(), *clientIdentity, profileData->UserId)) {}

void ShareFeedbackManager::ShareFeedback(FeedbackLincCode code) {
    const auto address = AddressOf(code);
    // The order matters, because opening the address is itself part of the condition. With
    // _screens tested first, nothing would open when there are no screens.
    if (!address.empty() && !_actions->OpenAddress(address) && _screens)
        Core::Client::Engine::UI::Extensions::InfoMessage(*_screens, "ADDRESS_NOT_OPENED");
}

std::string ShareFeedbackManager::AddressOf(FeedbackLincCode code) const {
    if (code == FeedbackLincCode::Email) return "mailto:" + _config.SupportAddress;
    if (code == FeedbackLincCode::EmailBug)
        return "mailto:" + _config.SupportAddress + "?subject=Feedback&body=" + Escape(_report);
    // The link comes from the enumerator's name: one called Forum would give "/lnk/forum" after
    // the origin, so renaming it changes the address. A value without an enumerator gives an empty
    // string, which ShareFeedback ignores.
    const auto* member = Core::EnumOf<FeedbackLincCode>().Find(static_cast<int64_t>(code));
    return member ? _config.LinkOrigin + "/lnk/" + Core::ToLower(std::string(member->Name)) : "";
}

} // namespace Code::IoC::Device
