/*
 * Turns what the device reports into the terms the servers use. The constructor copies the
 * device's facts once, and platform, language and device info are all derived from that copy.
 * Languages and platforms are looked up in the tables below, and what they lack becomes Unknown.
 * The version comes from ClientIdentityVersion, not from the device.
 */
#include "Game/Client/App/ClientIdentity.h"

#include "Game/Client/App/ClientIdentityVersion.h"

namespace Game::Client::App {

using Common::Protocol::PlatformCode;

namespace {

/// In the order of LanguageCode.
constexpr std::string_view Languages[] = {"af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl",
                                          "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is",
                                          "id", "it", "ja", "ko", "lv", "lt", "no", "pl", "pt", "ro",
                                          "ru", "sh", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi"};

/// Other names of the same languages.
constexpr std::pair<std::string_view, LanguageCode> OtherNames[] = {
    {"zh-Hans", LanguageCode::ChineseSimplified},
    {"zh-CN", LanguageCode::ChineseSimplified},
    {"zh-SG", LanguageCode::ChineseSimplified},
    {"zh-Hant", LanguageCode::ChineseTraditional},
    {"zh-TW", LanguageCode::ChineseTraditional},
    {"zh-HK", LanguageCode::ChineseTraditional},
    {"nb", LanguageCode::Norwegian},
    {"nn", LanguageCode::Norwegian},
    {"sr", LanguageCode::SerboCroatian},
    {"hr", LanguageCode::SerboCroatian},
    {"bs", LanguageCode::SerboCroatian},
    {"iw", LanguageCode::Hebrew},
    {"in", LanguageCode::Indonesian}};

// Names must match exactly, capitals included. Both desktop systems share one code, so the servers
// can't tell them apart by it.
constexpr std::pair<std::string_view, PlatformCode> Platforms[] = {{"Android", PlatformCode::MobileAndroid},
                                                                   {"iOS", PlatformCode::MobileApple},
                                                                   {"Linux", PlatformCode::Standalone},
                                                                   {"Windows", PlatformCode::Standalone}};

} // namespace

// Tries the other names first, then the bare language before the first hyphen. "pt_BR" becomes
// "pt-BR", matches no other name, is cut to "pt" and found at index 28, which is Portuguese. An
// empty name gives Unknown.
LanguageCode LanguageOf(std::string_view locale) {
    std::string name(locale);
    // The tables are written with hyphens; without this "zh_TW" would miss its entry and end as
    // plain Chinese.
    std::ranges::replace(name, '_', '-');
    // Has to come before the cut at the hyphen, which would lose the script or region. Comparing
    // only the beginning lets "zh-Hant-HK" match "zh-Hant".
    for (const auto& [other, code] : OtherNames)
        if (name.starts_with(other)) return code;
    // Without a hyphen, find gives npos and substr keeps the whole name.
    const auto found = std::ranges::find(Languages, name.substr(0, name.find('-')));
    // The position in the table is the enum's value, so a language inserted in only one of the two
    // lists shifts all that follow it.
    return found != std::end(Languages) ? static_cast<LanguageCode>(found - Languages)
                                        : LanguageCode::Unknown;
}

// _facts must stay declared before _deviceInfo: members are initialized in that order, and the
// second reads the first.
ClientIdentity::ClientIdentity(Core::Dep<Kit::Device> device, int screenWidth, int screenHeight)
    : _facts(device->Facts())
    , _deviceInfo{.ScreenWidth = screenWidth,
                  .ScreenHeight = screenHeight,
                  .ProcessorType = _facts.ProcessorType,
                  .ProcessorFrequency = _facts.ProcessorFrequency,
                  .GraphicsMemorySize = _facts.GraphicsMemory,
                  .SystemMemorySize = _facts.SystemMemory,
                  .DeviceModel = _facts.Model} {}

PlatformCode ClientIdentity::Platform() const {
    const auto found =
        std::ranges::find(Platforms, _facts.Platform, &std::pair<std::string_view, PlatformCode>::first);
    return found != std::end(Platforms) ? found->second : PlatformCode::Unknown;
}

const Common::Definitions::GameVersion& ClientIdentity::GameVersion() const {
    return ClientIdentityVersion();
}

std::string ClientIdentity::ToString() const {
    return Core::Format("UniqueId: {0} P: {1}  GV: {2}", UniqueId(), Platform(), GameVersion().ToString());
}

} // namespace Game::Client::App
