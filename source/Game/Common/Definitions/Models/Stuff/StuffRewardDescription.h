/*
 * Holds one reward as an id and an amount, packs the pair into a 64-bit number and back, and
 * prints it through fmt.
 */
#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models::Stuff {

/// What a player is given, and how much of it; travels as one number.
struct StuffRewardDescription {
    RECORD(StuffRewardDescription);

    int StuffId = 0;
    int Amount = 1;

    constexpr uint64_t Encode() const {
        // Amount takes the high half and StuffId the low one: id 5 with amount 2 gives
        // 0x200000005. Without the cast to uint32_t, a negative id would spread its sign bits over
        // the amount.
        return static_cast<uint64_t>(static_cast<uint32_t>(Amount)) << 32 | static_cast<uint32_t>(StuffId);
    }
    static constexpr StuffRewardDescription Decode(uint64_t serialized) {
        // Narrowing to int drops the high half, which leaves the id alone.
        return {.StuffId = static_cast<int>(serialized), .Amount = static_cast<int>(serialized >> 32)};
    }
};

/// Whether that gives anything at all.
inline bool IsNullOrEmpty(Core::Ptr<const StuffRewardDescription> reward) {
    // The null test comes first because the others dereference the reward.
    return !reward || reward->StuffId <= 0 || reward->Amount < 1;
}

using RewardList = Core::List<Core::Box<StuffRewardDescription>>;

} // namespace Game::Common::Definitions::Models::Stuff

template <> struct fmt::formatter<Game::Common::Definitions::Models::Stuff::StuffRewardDescription> {
    constexpr auto parse(format_parse_context& context) { return context.begin(); }
    auto format(const Game::Common::Definitions::Models::Stuff::StuffRewardDescription& reward,
                format_context& context) const {
        return fmt::format_to(context.out(), "{{ StuffId: {}, Amount: {}}} ", reward.StuffId, reward.Amount);
    }
};
