/*
 * Checks how the client turns locale names and UTC offsets into numbers, and that the store page
 * is opened as an address handed to the device. A recorded device supplies the offset and keeps
 * the calls.
 */
#include "Game/Client/App/AppStoreTools.h"
#include "Game/Client/App/ClientIdentity.h"
#include "tests/Kit/Services/RecordedDevice.h"

#include <gtest/gtest.h>

namespace Game::Client::App {

TEST(ClientIdentity, TellsLanguageAndTimezoneAsNumbers) {
    // Both '_' and '-' separate the region, which may change the number: "zh" gives 6, "zh_CN" 40.
    // An unknown or empty locale gives 42.
    const std::pair<const char*, int> languages[] = {
        {"af", 0},       {"en_GB", 10}, {"pt-BR", 28}, {"vi", 39},  {"zh", 6}, {"zh_CN", 40},
        {"zh-Hant", 41}, {"nb_NO", 26}, {"hr", 31},    {"tlh", 42}, {"", 42},
    };
    for (const auto& [locale, number] : languages)
        EXPECT_EQ(static_cast<int>(LanguageOf(locale)), number) << locale;

    // Part hours are cut toward zero, so -9.5 becomes -9 and not -10.
    for (const auto& [hours, timezone] : {std::pair(5.75, 5), {-9.5, -9}, {0.0, 0}}) {
        const auto device = Core::Make<Kit::RecordedDevice>();
        device->Is.UtcOffset = Core::TimeSpan::FromHours(hours);
        EXPECT_EQ(ClientIdentity(Core::Ref<Kit::Device>(device), 0, 0).Timezone(), timezone);
    }
}

TEST(AppStoreTools, OpenTheGamesPage) {
    const auto device = Core::Make<Kit::RecordedDevice>();
    AppStoreTools(Core::Ref<Kit::DeviceActions>(device), "com.example.game").GoToStore();
    EXPECT_EQ(device->Calls.Lines,
              std::vector<std::string>{"OpenAddress(market://details?id=com.example.game)"});
}

} // namespace Game::Client::App
