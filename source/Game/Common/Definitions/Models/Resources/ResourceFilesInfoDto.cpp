/*
 * Lists the fields of the resource catalogue. A logical file points by FileId to the physical file
 * that holds it.
 */
#include "Game/Common/Definitions/Models/Resources/ResourceFilesInfoDto.h"

namespace Game::Common::Definitions::Models::Resources {

FIELDS(LogicalFileDto, ResourceId, AssetName, FileId);
FIELDS(PhysicalFileDto, FileId, Url, Platform, Locale, Hash, PackName, Size, Dependencies);
FIELDS(ResourceFilesInfoDto, LogicalFiles, PhysicalFiles);

} // namespace Game::Common::Definitions::Models::Resources
