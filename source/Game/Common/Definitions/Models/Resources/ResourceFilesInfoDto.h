#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models::Resources {

/// Where a resource lies.
struct LogicalFileDto {
    RECORD(LogicalFileDto);
    Core::Text ResourceId;
    Core::Text AssetName; // within the file
    int64_t FileId = 0;
};

/// A file that can be downloaded.
struct PhysicalFileDto {
    RECORD(PhysicalFileDto);

    int64_t FileId = 0;
    Core::Text Url;
    Core::Text Platform;
    Core::Text Locale;
    Core::Text Hash;
    Core::Text PackName;
    int64_t Size = 0;
    Core::List<int64_t> Dependencies; // ids of the files it needs
};

struct ResourceFilesInfoDto {
    RECORD(ResourceFilesInfoDto);
    Core::List<Core::Box<LogicalFileDto>> LogicalFiles;
    Core::List<Core::Box<PhysicalFileDto>> PhysicalFiles;
};

} // namespace Game::Common::Definitions::Models::Resources
