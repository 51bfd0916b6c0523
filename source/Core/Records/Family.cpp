#include "Core/Records/Family.h"

#include <algorithm>

namespace Core {

namespace {

/// Variants of all families, sorted by family and code.
const std::vector<const RecordInfo*>& AllVariants() {
    static const std::vector<const RecordInfo*> variants = [] {
        std::vector<const RecordInfo*> found;
        for (auto* record : AllRecords())
            if (record().Family()) found.push_back(&record());
        std::ranges::sort(found, {},
                          [](const RecordInfo* info) { return std::pair(info->Family(), info->Code()); });
        return found;
    }();
    return variants;
}

} // namespace

Family::Family(std::string_view spelled, const TypeInfo& type, int extension, bool nestsVariants)
    : _name(Detail::DottedName(spelled))
    , _codeType(type)
    , _extension(extension)
    , _nestsVariants(nestsVariants) {}

std::span<const RecordInfo* const> Family::Variants() const {
    const auto [first, last] = std::ranges::equal_range(AllVariants(), this, {}, &RecordInfo::Family);
    return {first, last};
}

const RecordInfo* Family::Find(int64_t code) const {
    const auto variants = Variants();
    const auto found = std::ranges::lower_bound(variants, code, {}, &RecordInfo::Code);
    return found != variants.end() && (*found)->Code() == code ? *found : nullptr;
}

const RecordInfo* Family::Find(std::string_view shortName) const {
    const auto variants = Variants();
    const auto found = std::ranges::find(variants, shortName, &RecordInfo::ShortName);
    return found != variants.end() ? *found : nullptr;
}

} // namespace Core
