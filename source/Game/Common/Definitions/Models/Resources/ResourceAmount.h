/*
 * Pairs a resource type with an amount, packs the pair into 64 bits and back, and prints it
 * through fmt.
 */
#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/ResourceType.h"

namespace Game::Common::Definitions::Models::Resources {

/// Travels as one number.
struct ResourceAmount {
    RECORD(ResourceAmount);

    Enums::ResourceType Type = Enums::ResourceType::Undefined;
    int Amount = 0;

    // The type takes the upper 32 bits and the amount the lower: type 2 with amount 5 gives 2 *
    // 2^32 + 5 = 8589934597. Without the cast to uint32_t a negative amount would spread its sign
    // over the type.
    constexpr uint64_t Encode() const {
        return static_cast<uint64_t>(static_cast<uint32_t>(Type)) << 32 | static_cast<uint32_t>(Amount);
    }
    // Narrowing to int keeps the lower half, so a negative amount comes back unchanged.
    static constexpr ResourceAmount Decode(uint64_t serialized) {
        return {.Type = static_cast<Enums::ResourceType>(serialized >> 32),
                .Amount = static_cast<int>(serialized)};
    }
};

} // namespace Game::Common::Definitions::Models::Resources

template <> struct fmt::formatter<Game::Common::Definitions::Models::Resources::ResourceAmount> {
    // Takes no format options, so only a plain {} works.
    constexpr auto parse(format_parse_context& context) { return context.begin(); }
    auto format(const Game::Common::Definitions::Models::Resources::ResourceAmount& resource,
                format_context& context) const {
        return fmt::format_to(context.out(), "({}, {})", resource.Type, resource.Amount);
    }
};
