#pragma once

#include "Core/Ioc/Dep.h"
#include "Game/Common/Definitions/GameVersion.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Kit/Services/Device.h"

namespace Game::Client::App {

/// As the servers number them.
ENUM(LanguageCode, int, Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish,
     Dutch, English, Estonian, Faroese, Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic,
     Indonesian, Italian, Japanese, Korean, Latvian, Lithuanian, Norwegian, Polish, Portuguese, Romanian,
     Russian, SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish, Ukrainian, Vietnamese,
     ChineseSimplified, ChineseTraditional, Unknown);

/// Of a locale's name such as "pt_BR" or "zh-Hant".
LanguageCode LanguageOf(std::string_view locale);

/// Who we are, for discovery and for the meta server.
class ClientIdentity {
public:
    /// The screen's size is in pixels.
    ClientIdentity(Core::Dep<Kit::Device> device, int screenWidth, int screenHeight);

    const std::string& UniqueId() const { return _facts.UniqueId; }
    Common::Protocol::PlatformCode Platform() const;
    LanguageCode Language() const { return LanguageOf(_facts.Locale); }
    int Version() const { return GameVersion().Version; }
    /// Whole hours ahead of UTC.
    int Timezone() const { return static_cast<int>(_facts.UtcOffset.TotalHours()); }
    /// By which the servers know our messages.
    const std::string& BattleProtocol() const { return GameVersion().SerializerHash; }
    const Common::Definitions::GameVersion& GameVersion() const;
    const Common::Protocol::DeviceInfo& DeviceInfo() const { return _deviceInfo; }

    /// Of this installation, once the attribution service has given it.
    std::string InstallAttributionId;

    std::string ToString() const;

private:
    const Kit::DeviceFacts _facts;
    const Common::Protocol::DeviceInfo _deviceInfo;
};

} // namespace Game::Client::App
