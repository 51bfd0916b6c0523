#pragma once

#include "Core/Records/Record.h"

#include <filesystem>
#include <set>

namespace Core {

/// Writes a record as the archive that ZipDbReader reads, in place of any file at the path. The maps named in
/// `byElement` get an entry for each element.
void WriteZipDb(const std::filesystem::path& path, const RecordInfo& info, const void* record,
                const std::set<std::string_view>& byElement);

template <class TDto>
void WriteZipDb(const std::filesystem::path& path, const TDto& record,
                const std::set<std::string_view>& byElement = {}) {
    WriteZipDb(path, TDto::RecordOf_(), &record, byElement);
}

} // namespace Core
