#pragma once

#include "Core/Chron/TimeSpan.h"
#include "Game/Common/Definitions/GameVersion.h"
#include "Game/Common/Protocol/ConnectionMessages.h"

namespace Game::Client::App {

/// As the servers number them.
ENUM(LanguageCode, int, Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish,
     Dutch, English, Estonian, Faroese, Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic,
     Indonesian, Italian, Japanese, Korean, Latvian, Lithuanian, Norwegian, Polish, Portuguese, Romanian,
     Russian, SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish, Ukrainian, Vietnamese,
     ChineseSimplified, ChineseTraditional, Unknown);

/// Of a locale's name such as "pt_BR" or "zh-Hant".
LanguageCode LanguageOf(std::string_view locale);

/// What the platform tells of the device on which we run.
struct Device {
    std::string UniqueId;
    std::string Locale;
    Core::TimeSpan UtcOffset; // without daylight saving
    Common::Protocol::DeviceInfo Info;
};

/// Who we are, for discovery and for the meta server.
class ClientIdentity {
public:
    explicit ClientIdentity(Device device);

    const std::string& UniqueId() const { return _device.UniqueId; }
    Common::Protocol::PlatformCode Platform() const;
    LanguageCode Language() const { return LanguageOf(_device.Locale); }
    int Version() const { return GameVersion().Version; }
    /// Whole hours ahead of UTC.
    int Timezone() const { return static_cast<int>(_device.UtcOffset.TotalHours()); }
    /// By which the servers know our messages.
    const std::string& BattleProtocol() const { return GameVersion().SerializerHash; }
    const Common::Definitions::GameVersion& GameVersion() const;
    const Common::Protocol::DeviceInfo& DeviceInfo() const { return _device.Info; }

    /// Of this installation, once the attribution service has given it.
    std::string InstallAttributionId;

    std::string ToString() const;

private:
    Device _device;
};

} // namespace Game::Client::App
