#include "Game/Client/Engine/App/Steps/ContentSteps.h"

#include "Core/Base/Ascii.h"
#include "Core/Extensions/ExtensionsFileSystem.h"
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
    const char* UrlKey; // of the version
    std::optional<DownloadManager::Options> Download; // as configured, without
    const char* Folder;
    const char* File; // under which it is kept; without one it is an archive, and unpacked
    AppExceptionCode DownloadFailed, StoreFailed, LoadFailed;
};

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

std::filesystem::path PathOf(const ContentPart& part, const std::string& file) {
    return std::filesystem::path(part.Folder) / file;
}

/// The services that each part needs.
struct ContentCache {
    Core::Ref<Core::ILocalPlayerPrefs> Prefs;
    Core::Ref<Core::Files> Files;
    Core::Ref<DownloadManager> Downloads;
    Core::Ref<Core::ILogger> Log;

    /// The server wants what is kept.
    bool IsFresh(const ContentPart& part, const ContentRuntimeConfig& config) const {
        return Prefs->GetInt(part.VersionKey) == config.Content.*part.Version &&
               (config.Mode == ResourceSystemMode::ContentDeliveryNetwork ||
                Core::SameIgnoringCase(Prefs->GetString(ContentDirKey), config.Content.ContentDir.String()));
    }

    void Store(const ContentPart& part, const std::vector<std::byte>& content) const {
        Prefs->DeleteKey(part.VersionKey); // until all of it has been read
        try {
            Files->Delete(part.Folder);
        } catch (...) {
            throw AppException(Resources_DeleteLocalDataFailed,
                               "Unable to delete: " + Files->PathOf(part.Folder).string(), 0,
                               std::current_exception());
        }
        if (part.File)
            Files->Write(PathOf(part, part.File), content);
        else
            Core::ZipReader(content).ExtractTo(Files->PathOf(part.Folder), true);
    }
};

/// Loads what is kept, if the server wants that. Otherwise, and when it can't be read, it is downloaded first.
void Provide(InitStep& step, const ContentPart& part, const ContentCache& cache, std::function<void()> load) {
    const auto config = step.Result<ContentRuntimeConfig>();
    const int version = config->Content.*part.Version;
    const auto finish = [&step, &part, cache, version, load = std::move(load)] {
        step.Guard(part.LoadFailed, load);
        cache.Prefs->SetInt(part.VersionKey, version);
        step.Done();
    };
    if (cache.IsFresh(part, *config)) {
        try {
            return finish();
        } catch (...) {
            cache.Log->Warn("The kept content can't be used, and is downloaded anew", std::current_exception());
        }
    }
    const auto file = cache.Downloads->DownloadFile(
        config->BaseUrl + part.Url,
        {{"cd", config->Content.ContentDir}, {part.UrlKey, std::to_string(version)}}, step.Group(), part.Download);
    file->OnFail(step.Callback([&step, &part] { step.Fail(part.DownloadFailed); }));
    file->OnSuccess(step.Callback([&step, &part, cache, finish](const std::vector<std::byte>& content) {
        step.Guard(part.StoreFailed, [&] { cache.Store(part, content); });
        finish();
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
    ContentRuntimeConfig result{.Mode = hasFolder ? ResourceSystemMode::Remote : ResourceSystemMode::ContentDeliveryNetwork,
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
    Provide(step, Definitions, {prefs, files, downloads, log}, [files] {
        const auto file = files->PathOf(PathOf(Definitions, Definitions.File));
        auto& facade = Common::Definitions::BaseDataFacade::Instance();
        facade.UseDatabase(Core::Make<Common::Definitions::Models::DefinitionsDb>(file), false);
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
    const bool isOfOtherFolder = source->Mode == ResourceSystemMode::Remote && !cache.IsFresh(Resources, *source);
    if ((config->ClearCacheOnStart || isOfOtherFolder) && !bundles->Clear())
        return step.Fail(Resources_ClearCacheFailed);
    Provide(step, Resources, cache, [files, source, resources] {
        auto info = ResourceFilesInfoHelper::DeserializeResourceFiles(Core::Files(files->PathOf(Resources.Folder)));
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
                              Dep<DownloadManager> downloads, Dep<Core::ILogger> log, Dep<Localizer> localizer) {
    Provide(step, Texts, {prefs, files, downloads, log}, [files, localizer] {
        const auto read = [&](const std::string& language) { return files->Read(PathOf(Texts, language + ".msg")); };
        auto texts = read(localizer->CurrentLanguage());
        if (!texts) texts = read(Localizer::DefaultLanguage);
        if (!texts)
            throw AppException(Locale_LoadDynamicFailed,
                               std::string("No default locale: ") + Localizer::DefaultLanguage);
        localizer->LoadDynamicLocale(Core::PlayerProto::Reader(*texts).Read<Localizer::Texts>());
    });
}

void InitStepSaveContentDir(InitStep& step, Dep<Core::ILocalPlayerPrefs> prefs) {
    prefs->SetString(ContentDirKey, step.Result<ContentRuntimeConfig>()->Content.ContentDir);
    step.Done();
}

void InitStepScriptableConfig(InitStep& step, Dep<IResourceManager> resources,
                              Dep<Contexts::OfferOrderingSettingsAdapter> offers, Dep<Core::ILogger> log) {
    const auto load = resources->LoadAsync<ScriptableConfigHolder>(ScriptableConfigHolder::ResourceId, step.Group());
    load->OnSuccess(step.Callback([&step, resources, offers](const Core::Ref<ScriptableConfigHolder>& holder) {
        offers->Use(holder->OfferOrdering);
        resources->Unload(ScriptableConfigHolder::ResourceId);
        step.Done();
    }));
    load->OnFail(step.Callback([&step, log] {
        log->Error("Unable to load config holder for ScriptableConfigHolder");
        step.Done();
    }));
}

void InitStepSoundSystem(InitStep& step, Dep<Core::Client::SoundSystem::ISoundEventMapper> sounds,
                         Dep<Core::Client::Engine::SoundSystem::SoundLoader> loader) {
    sounds->InitializeAsync(step.Callback([&step, sounds, loader] {
        const auto banks = loader->LoadSounds(
            {"core_system_sounds_master", "core_common_sounds_menu", "core_common_sounds_buttons"}, step.Group());
        banks->OnSuccess(step.Callback([&step, sounds](const auto&) {
            sounds->Mute(sounds->IsSoundMute());
            Publish<GameViewEvents::GameViewEventMusicInMeta>();
            step.Done();
        }));
        banks->OnFail(step.Callback([&step] { step.Fail(Resources_SoundMasterBankFailToLoad); }));
    }));
}

} // namespace Game::Client::Engine::App
