#include "Core/Protocol/Adler32.h"

#include <algorithm>

namespace Core::Adler32 {

uint32_t ComputeChecksum(std::span<const std::byte> data, uint32_t initial) {
    constexpr uint32_t Base = 65'521;
    constexpr size_t NMax = 5'552; // the longest run whose sums fit 32 bits
    uint32_t s1 = initial & 0xffff;
    uint32_t s2 = initial >> 16;
    while (!data.empty()) {
        const auto run = data.first(std::min(data.size(), NMax));
        for (const auto byte : run) {
            s1 += static_cast<uint32_t>(byte);
            s2 += s1;
        }
        s1 %= Base;
        s2 %= Base;
        data = data.subspan(run.size());
    }
    return s2 << 16 | s1;
}

} // namespace Core::Adler32
