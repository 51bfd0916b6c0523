/*
 * Brings the definitions, the resource catalogue and the texts that the chosen host asks for into
 * memory, and starts what depends on them, such as sounds and downloaded settings.
 * InitStepCreateContentRuntimeConfig comes first, as the three content steps read its result.
 * These share Provide, which loads the kept files if they are still the wanted ones and undamaged,
 * and otherwise downloads, unpacks, loads and keeps them, in that order. What was kept is
 * remembered in the preferences. InitStepSaveContentDir has to run after the three, because they
 * compare the folder saved by an earlier run.
 */
#include "Game/Client/Engine/App/Steps/ContentSteps.h"

#include "Core/Base/Ascii.h"
#include "Core/Extensions/ExtensionsFileSystem.h"
#include "Core/Io/Digest.h"
#include "Core/Io/Zip.h"
#include "Core/PlayerProto/Reader.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Engine/App/ContentRuntimeConfig.h"
#include "Game/Client/Engine/App/ResourceFilesInfoHelper.h"
#include "Game/Client/Engine/App/ScriptableConfigHolder.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/DefinitionsDb.h"

namespace Game::Client::Engine::App {

MEMBERS(ScriptableConfigHolder);

using Client::App::Localizer;
using ServerDiscovery::ConfigContent;
using enum AppExceptionCode;
using Core::Client::Engine::ResourceSystem::ResourceSystemMode;

namespace {

/// From which server's folder the kept content is.
constexpr const char* ContentDirKey = "ContentDir";

/// A part of the content that is kept in a folder of its own.
struct ContentPart {
    const char* VersionKey; // the preference that tells which version is there
    int ConfigContent::*Version;
    const char* Url;
    const char* UrlKey;                               // of the version
    std::optional<DownloadManager::Options> Download; // as configured, without
    const char* Folder;
    const char* File; // under which it is kept; without one it is an archive, and unpacked
    // The last covers loading both from the kept files and from the download. A failure to write
    // the files has no code, since Keep only warns of it.
    AppExceptionCode DownloadFailed, StoreFailed, LoadFailed;
};

// InitStepVerifyClientIdentity deletes the key DefinitionsVersion by its literal name, so both
// places must change together. One code serves for storing and loading: with a File set, Unpack
// merely wraps the bytes.
const ContentPart Definitions = {"DefinitionsVersion",
                                 &ConfigContent::DefinitionsVersion,
                                 "defs/data.raw",
                                 "dv",
                                 {{.RetryCount = 2, .Timeout = 20}},
                                 "content/defs",
                                 "data.raw",
                                 Definitions_DownloadFailed,
                                 Definitions_InitializationFailed,
                                 Definitions_InitializationFailed};
const ContentPart Resources = {"ResourcesVersion",
                               &ConfigContent::ResourcesVersion,
                               "resources/data.zip",
                               "rv",
                               {{.RetryCount = 2, .Timeout = 10}},
                               "content/res",
                               nullptr,
                               Resources_DatabaseDownloadFailed,
                               Resources_UnzipLocalDataFailed,
                               Resources_InitializationFailed};
const ContentPart Texts = {"LocaleVersion",
                           &ConfigContent::LocaleVersion,
                           "locale/data.zip",
                           "lv",
                           {},
                           "content/locale",
                           nullptr,
                           Locale_DownloadDynamicFailed,
                           Locale_UnzipDynamicFailed,
                           Locale_LoadDynamicFailed};

/// Of one part, by their names.
using ContentFiles = std::map<std::string, std::vector<std::byte>>;

std::optional<std::vector<std::byte>> Find(const ContentFiles& files, const std::string& name) {
    const auto found = files.find(name);
    return found != files.end() ? std::optional(found->second) : std::nullopt;
}

// One digest for the whole part: a line with name and digest for each file, and then the digest of
// these lines together. The map sorts by name, so the order in which files were read or unpacked
// doesn't matter. A file that is added, lost, renamed or changed gives another result.
std::string DigestOf(const ContentFiles& files) {
    const auto digest = [](std::span<const std::byte> bytes) { return Core::ToBase64(Core::Md5(bytes)); };
    std::string all;
    for (const auto& [name, content] : files) all += name + ' ' + digest(content) + '\n';
    return digest(std::as_bytes(std::span(all)));
}

/// The services that each part needs.
struct ContentCache {
    Core::Ref<Core::ILocalPlayerPrefs> Prefs;
    Core::Ref<Core::Files> Files;
    Core::Ref<DownloadManager> Downloads;
    Core::Ref<Core::ILogger> Log;

    static std::string DigestKey(const ContentPart& part) { return std::string(part.VersionKey) + "Digest"; }

    /// The server wants what is kept.
    bool IsFresh(const ContentPart& part, const ContentRuntimeConfig& config) const {
        // With version 7 kept from folder a, a host that asks for 7 in A gets the kept files,
        // while 8 in a, or 7 in b, means a download. In the mode ContentDeliveryNetwork the
        // version alone decides.
        return Prefs->GetInt(part.VersionKey) == config.Content.*part.Version &&
               (config.Mode == ResourceSystemMode::ContentDeliveryNetwork ||
                Core::SameIgnoringCase(Prefs->GetString(ContentDirKey), config.Content.ContentDir.String()));
    }

    /// As they were kept, or an error.
    ContentFiles Read(const ContentPart& part) const {
        const Core::Files folder(Files->PathOf(part.Folder));
        ContentFiles files;
        // Throws if the folder is gone, which Provide answers with a download, like other damage.
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder.Directory()))
            if (entry.is_regular_file()) {
                // Gives forward slashes on each platform, as in the names of an archive. With
                // backslashes the digest would differ from the one that Keep made from the
                // archive's names.
                const auto name = entry.path().lexically_relative(folder.Directory()).generic_string();
                files[name] = *folder.Read(name);
            }
        if (DigestOf(files) != Prefs->GetString(DigestKey(part)))
            Core::Fail(Core::ErrorKind::InvalidData, "{0} has changed", folder.Directory().string());
        return files;
    }

    /// What the server has sent.
    ContentFiles Unpack(const ContentPart& part, const std::vector<std::byte>& content) const {
        if (part.File) return {{part.File, content}};
        const Core::ZipReader archive(content);
        ContentFiles files;
        for (const auto& name : archive.Names()) {
            // The names come from the archive and later become paths. One such as ../x stops the
            // whole part here, before Keep has written a file.
            if (!Core::PathBelow(Files->PathOf(part.Folder), name))
                Core::Fail(Core::ErrorKind::InvalidData, "{0} leads out of {1}", name, part.Folder);
            if (!name.ends_with('/')) files[name] = *archive.Read(name);
        }
        return files;
    }

    /// Where there is no room for them, the next start downloads them again.
    void Keep(const ContentPart& part, const ContentFiles& files, int version) const {
        Prefs->DeleteKey(part.VersionKey); // until all of them stand there
        try {
            // Files left from the older version would be read along with the new ones, and the
            // digest would no longer fit.
            Files->Delete(part.Folder);
            for (const auto& [name, content] : files)
                Files->Write(std::filesystem::path(part.Folder) / name, content);
            // Made from the files in memory, not from those on the disk, so that Read notices if
            // one was written wrongly.
            Prefs->SetString(DigestKey(part), DigestOf(files));
            // Last of all, since this number is what declares the folder complete.
            Prefs->SetInt(part.VersionKey, version);
        } catch (...) {
            // No failure of the step: the content has been loaded from memory before, and this
            // start goes on with it.
            Log->Warn("The content can't be kept", std::current_exception());
        }
    }
};

/// Loads what is kept, if the server wants that. Otherwise, and when it is damaged, it is downloaded first.
void Provide(InitStep& step, const ContentPart& part, const ContentCache& cache,
             std::function<void(const ContentFiles& files)> load) {
    const auto config = step.Result<ContentRuntimeConfig>();
    const int version = config->Content.*part.Version;
    if (cache.IsFresh(part, *config)) {
        try {
            // A throw from reading, from the digest or from load itself leads to the catch below
            // and so to the download. Hence load may run twice in one step and must bear a first
            // run that broke off.
            step.Guard(part.LoadFailed, [&] { load(cache.Read(part)); });
            return step.Done();
        } catch (...) {
            cache.Log->Warn("The kept content can't be used, and is downloaded anew",
                            std::current_exception());
        }
    }
    // For definitions of version 12 in folder beta, this asks for defs/data.raw with cd=beta and
    // dv=12. The step isn't done when this function returns; one of the two callbacks ends it.
    const auto file = cache.Downloads->DownloadFile(
        config->BaseUrl + part.Url,
        {{"cd", config->Content.ContentDir}, {part.UrlKey, std::to_string(version)}}, step.Group(),
        part.Download);
    file->OnFail(step.Callback([&step, &part] { step.Fail(part.DownloadFailed); }));
    // The cache is captured as a copy, since callers pass a temporary or a local that is gone when
    // the download ends.
    file->OnSuccess(step.Callback(
        [&step, &part, cache, version, load = std::move(load)](const std::vector<std::byte>& content) {
            ContentFiles files;
            step.Guard(part.StoreFailed, [&] { files = cache.Unpack(part, content); });
            // Loaded before it is kept: content that can't be loaded leaves the preferences and
            // the folder as they were.
            step.Guard(part.LoadFailed, [&] { load(files); });
            cache.Keep(part, files, version);
            step.Done();
        }));
}

} // namespace

void InitStepCheckLocalDirs(InitStep& step, Dep<Core::Files> files) {
    step.Guard(Init_ContentDirCreation, [&] {
        for (const auto* part : {&Definitions, &Resources, &Texts}) files->MakeDirectory(part->Folder);
    });
    step.Done();
}

void InitStepCreateContentRuntimeConfig(InitStep& step,
                                        Dep<Core::Client::Engine::ResourceSystem::ContentConfig> config,
                                        Dep<ServerDiscovery::IServerDiscoveryService> discovery,
                                        Dep<Core::ILogger> log) {
    const auto& content = *discovery->CurrentHost()->Content;
    const bool hasFolder = !content.ContentDir.empty();
    const auto base =
        Core::NormalizeSeparators(config->ContentBaseUrl, Core::PathSeparator::ForwardSlash, true);
    // A ContentDir selects both the mode and the path: definitions then come from
    // dir/defs/data.raw below the base, otherwise from cdn/defs/data.raw. The folder's name isn't
    // part of the path but is sent as cd.
    ContentRuntimeConfig result{.Mode = hasFolder ? ResourceSystemMode::Remote
                                                  : ResourceSystemMode::ContentDeliveryNetwork,
                                .BaseUrl = base + (hasFolder ? "dir/" : "cdn/"),
                                .Content = content};
    log->Info("ContentBaseUrl: {0}, ContentDir: {1}, ResourceVersion: {2}, DefinitionsVersion: {3}, "
              "LocaleVersion: {4}",
              result.BaseUrl, content.ContentDir, content.ResourcesVersion, content.DefinitionsVersion,
              content.LocaleVersion);
    step.Done(std::move(result));
}

void InitStepDefinitions(InitStep& step, Dep<Core::ILocalPlayerPrefs> prefs, Dep<Core::Files> files,
                         Dep<DownloadManager> downloads, Dep<Core::ILogger> log) {
    Provide(step, Definitions, {prefs, files, downloads, log}, [](const ContentFiles& content) {
        auto& facade = Common::Definitions::BaseDataFacade::Instance();
        facade.UseDatabase(
            Core::Make<Common::Definitions::Models::DefinitionsDb>(content.at(Definitions.File)), false);
        facade.Hash(); // by which the server knows them
    });
}

void InitStepResourceSystem(InitStep& step, Dep<Core::ILocalPlayerPrefs> prefs, Dep<Core::Files> files,
                            Dep<DownloadManager> downloads, Dep<Core::ILogger> log,
                            Dep<Core::Client::Engine::ResourceSystem::ResourceSystemConfig> config,
                            Dep<Kit::BundleCache> bundles, Dep<IResourceManager> resources) {
    const auto source = step.Result<ContentRuntimeConfig>();
    const ContentCache cache{prefs, files, downloads, log};
    // The bundles of another server's folder may be called the same.
    const bool isOfOtherFolder =
        source->Mode == ResourceSystemMode::Remote && !cache.IsFresh(Resources, *source);
    // In the mode Remote a new ResourcesVersion in the same folder clears the bundles too, as
    // IsFresh is then false as well. A cache that can't be cleared ends the step before the
    // catalogue is downloaded.
    if ((config->ClearCacheOnStart || isOfOtherFolder) && !bundles->Clear())
        return step.Fail(Resources_ClearCacheFailed);
    Provide(step, Resources, cache, [source, resources](const ContentFiles& content) {
        auto info = ResourceFilesInfoHelper::DeserializeResourceFiles(
            [&](const std::string& name) { return Find(content, name); });
        resources->Initialize({.Mode = source->Mode,
                               .BaseUrl = source->BaseUrl,
                               .ContentDir = source->Content.ContentDir,
                               .ResourcesVersion = source->Content.ResourcesVersion},
                              std::move(info.PhysicalFiles), std::move(info.LogicalFiles));
    });
}

void InitStepEmbeddedResources(InitStep& step,
                               Dep<Core::Client::Engine::ResourceSystem::IEmbeddedResources> packs,
                               Dep<Core::ILogger> log) {
    packs->Initialize(step.Callback([&step, log](bool isInitialized) {
        if (!isInitialized) log->Warn("Embedded Resources were not initialized!");
        step.Done();
    }));
}

void InitStepLocaleModify(InitStep& step, Dep<Client::UI::ILocaleModifier> fonts) {
    const auto answer = Core::Rx::RxExtensions::CreateSubject<bool>();
    // Subscribed before Modify runs, so that an answer given at once isn't lost.
    Core::Rx::Observable<bool>(answer)
        .Subscribe(step.Callback([&step](bool isDone) {
            return isDone ? step.Done() : step.Fail(Resources_FontLocaleModify);
        }),
                   step.Callback([&step](const std::exception_ptr& error) {
                       step.Fail(Resources_FontLocaleModify, error);
                   }))
        .AddTo(step.Group());
    step.Guard(Resources_FontLocaleModify, [&] { fonts->Modify(answer, step.Group()); });
}

void InitStepLocalizerDynamic(InitStep& step, Dep<Core::ILocalPlayerPrefs> prefs, Dep<Core::Files> files,
                              Dep<DownloadManager> downloads, Dep<Core::ILogger> log,
                              Dep<Localizer> localizer) {
    Provide(step, Texts, {prefs, files, downloads, log}, [localizer](const ContentFiles& content) {
        // Notes the language before it is known whether its file exists; after a fallback the
        // second call has put the default there.
        const auto read = [&](const std::string& language) {
            localizer->LoadedLanguage = language;
            return Find(content, language + ".msg");
        };
        // If the current language is de and de.msg is missing, the default's file is taken.
        // Without either, the throw makes Provide download the texts anew, or fails the load if
        // they were just downloaded.
        auto texts = read(localizer->CurrentLanguage());
        if (!texts) texts = read(Localizer::DefaultLanguage);
        if (!texts)
            throw AppException(Locale_LoadDynamicFailed,
                               std::string("No default locale: ") + Localizer::DefaultLanguage);
        localizer->LoadDynamicLocale(Core::PlayerProto::Reader(*texts).Read<Localizer::Texts>());
    });
}

void InitStepSaveContentDir(InitStep& step, Dep<Core::ILocalPlayerPrefs> prefs) {
    // Only now does the kept content count as of this folder. If it were saved earlier, version 7
    // of folder a would pass for version 7 of folder b in IsFresh, and nothing would be
    // downloaded.
    prefs->SetString(ContentDirKey, step.Result<ContentRuntimeConfig>()->Content.ContentDir);
    step.Done();
}

void InitStepScriptableConfig(InitStep& step, Dep<IResourceManager> resources,
                              Dep<Contexts::OfferOrderingSettingsAdapter> offers, Dep<Core::ILogger> log) {
    const auto load =
        resources->LoadAsync<ScriptableConfigHolder>(ScriptableConfigHolder::ResourceId, step.Group());
    load->OnSuccess(
        step.Callback([&step, resources, offers](const Core::Ref<ScriptableConfigHolder>& holder) {
            offers->Use(holder->OfferOrdering);
            resources->Unload(ScriptableConfigHolder::ResourceId);
            step.Done();
        }));
    load->OnFail(step.Callback([&step, log] {
        // The settings aren't handed to the offers then, and the start goes on without them.
        log->Error("Unable to load config holder for ScriptableConfigHolder");
        step.Done();
    }));
}

void InitStepSoundSystem(InitStep& step, Dep<Core::Client::SoundSystem::ISoundEventMapper> sounds,
                         Dep<Core::Client::Engine::SoundSystem::SoundLoader> loader) {
    sounds->InitializeAsync(step.Callback([&step, sounds, loader] {
        // Asked for once the mapper has answered, and the step waits for the banks as well.
        const auto banks = loader->LoadSounds(
            {"core_system_sounds_master", "core_common_sounds_menu", "core_common_sounds_buttons"},
            step.Group());
        banks->OnSuccess(step.Callback([&step, sounds](const auto&) {
            // Sets the mute state that the mapper already reports once more, now that the banks
            // are there and before the music event goes out.
            sounds->Mute(sounds->IsSoundMute());
            Publish<GameViewEvents::GameViewEventMusicInMeta>();
            step.Done();
        }));
        banks->OnFail(step.Callback([&step] { step.Fail(Resources_SoundMasterBankFailToLoad); }));
    }));
}

} // namespace Game::Client::Engine::App
