#pragma once

#include "Core/Client/Engine/ResourceSystem/ResourceCatalogue.h"
#include "Core/Io/Files.h"
#include "Game/Common/Definitions/Models/Resources/ResourceFilesInfoDto.h"

namespace Game::Client::Engine::App {

struct ResourceFilesInfo {
    std::vector<Core::Client::Engine::ResourceSystem::PhysicalFile> PhysicalFiles;
    std::vector<Core::Client::Engine::ResourceSystem::LogicalFile> LogicalFiles;
};

/// The catalogue of all resources, from the files that it consists of. One that is missing or damaged is an
/// error.
struct ResourceFilesInfoHelper {
    using Read = std::function<std::optional<std::vector<std::byte>>(const std::string& file)>;
    static ResourceFilesInfo DeserializeResourceFiles(const Read& read);
    static ResourceFilesInfo DeserializeResourceFiles(const Core::Files& folder);
    static ResourceFilesInfo
    FromDto(const Common::Definitions::Models::Resources::ResourceFilesInfoDto& info);
};

} // namespace Game::Client::Engine::App
