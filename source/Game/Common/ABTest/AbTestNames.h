/*
 * Names the groups and the tests that the game's code asks for, so that callers share one spelling
 * with the profile's text.
 */
#pragma once

#include <array>
#include <string_view>

namespace Game::Common::ABTest {

struct AbTestConst {
    static constexpr std::string_view GroupNameA = "a";
    static constexpr std::string_view GroupNameB = "b";
    static constexpr std::string_view GroupNameC = "c";
    // What a player gets for a test that his profile doesn't list.
    static constexpr std::string_view DefaultGroup = GroupNameA;
    static constexpr std::array Groups = {GroupNameA, GroupNameB, GroupNameC};
};

// These strings are the lookup keys and must match the profile's text exactly; "skip_meta_tutor"
// is shorter than its constant's name.
struct AbTestNames {
    static constexpr std::string_view DynamicShop = "dynamic_shop";
    static constexpr std::string_view VipAvailable = "vip_available";
    static constexpr std::string_view TryCharacterAvailable = "try_character_available";
    static constexpr std::string_view SkipMetaTutorial = "skip_meta_tutor";
    static constexpr std::string_view SkipCutScenes = "skip_cut_scenes";
    static constexpr std::string_view WarmupCommonResources = "warmup_common_resources";
    static constexpr std::string_view HardCurrencyLocation = "hard_currency_location";
};

} // namespace Game::Common::ABTest
