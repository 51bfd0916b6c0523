/*
 * Builds the resource catalogue from one binary index or, where that is absent, from two JSON
 * files, and turns the transfer objects into plain structs. Both ways of reading meet in ReadDto,
 * which gets its bytes through a function, so the source may be a folder or anything else that can
 * answer for a file name.
 */
#include "Game/Client/Engine/App/ResourceFilesInfoHelper.h"

#include "Core/PlayerProto/Reader.h"
#include "Core/Records/Json.h"

#include <nlohmann/json.hpp>

namespace Game::Client::Engine::App {

using namespace Common::Definitions::Models::Resources;
using Core::Client::Engine::ResourceSystem::LogicalFile;
using Core::Client::Engine::ResourceSystem::PhysicalFile;

namespace {

template <class T> T ReadJson(const ResourceFilesInfoHelper::Read& read, const std::string& file) {
    const auto text = read(file);
    if (!text) Core::Fail(Core::ErrorKind::FileNotFound, "{0} is missing", file);
    // The bytes have no terminating zero, so the parser gets both ends of the range. It throws on
    // malformed JSON, so a damaged file raises an error as a missing one does.
    const auto* letters = reinterpret_cast<const char*>(text->data());
    return Core::FromJson<T>(nlohmann::json::parse(letters, letters + text->size()));
}

ResourceFilesInfoDto ReadDto(const ResourceFilesInfoHelper::Read& read) {
    // The absence of the index decides, not its content: once there are bytes, the JSON files
    // aren't looked at.
    if (const auto index = read("files_info.bytes"))
        return Core::PlayerProto::Reader(*index).Read<ResourceFilesInfoDto>();
    ResourceFilesInfoDto info;
    info.PhysicalFiles = ReadJson<decltype(info.PhysicalFiles)>(read, "physical_files.json");
    info.LogicalFiles = ReadJson<decltype(info.LogicalFiles)>(read, "logical_files.json");
    return info;
}

} // namespace

ResourceFilesInfo ResourceFilesInfoHelper::DeserializeResourceFiles(const Read& read) {
    return FromDto(ReadDto(read));
}

ResourceFilesInfo ResourceFilesInfoHelper::DeserializeResourceFiles(const Core::Files& folder) {
    return DeserializeResourceFiles([&](const std::string& file) { return folder.Read(file); });
}

ResourceFilesInfo ResourceFilesInfoHelper::FromDto(const ResourceFilesInfoDto& info) {
    ResourceFilesInfo files;
    // The braces fill the fields by position. Several neighbours are strings, so a changed order
    // in PhysicalFile could mix them up without a compile error.
    for (const auto& file : info.PhysicalFiles)
        files.PhysicalFiles.push_back({file->FileId,
                                       file->Url.String(),
                                       file->Platform.String(),
                                       file->Locale.String(),
                                       file->Hash.String(),
                                       file->PackName.String(),
                                       file->Size,
                                       {file->Dependencies.begin(), file->Dependencies.end()}});
    for (const auto& file : info.LogicalFiles)
        files.LogicalFiles.push_back({file->ResourceId.String(), file->AssetName.String(), file->FileId});
    return files;
}

} // namespace Game::Client::Engine::App
