/*
 * Runs the content steps of AppInit against a web server kept in memory and a temporary folder,
 * and checks what is downloaded, kept and refused. The constructor binds the services and serves
 * definitions, resources and texts. A test then changes the served files, the local files or the
 * chosen host and calls Start, which makes one whole run and returns the addresses it asked for.
 * Local files, preferences and the localizer outlive a run, so each Start builds on what the ones
 * before it have left.
 */
#include "Core/Client/Engine/ResourceSystem/ContentConfig.h"
#include "Core/Client/Engine/ResourceSystem/DownloadManager.h"
#include "Core/Io/LocalPlayerPrefs.h"
#include "Core/Io/Zip.h"
#include "Core/PlayerProto/Writer.h"
#include "Core/ZipDb/ZipDbWriter.h"
#include "Game/Client/App/Localizer.h"
#include "Game/Client/Engine/App/AppInit.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"
#include "Game/Common/Definitions/Models/Resources/ResourceFilesInfoDto.h"
#include "Kit/Assets/BundleCache.h"
#include "tests/Core/Client/Engine/ResourceSystem/FakeResources.h"
#include "tests/Core/Client/Engine/ResourceSystem/FakeWeb.h"
#include "tests/Core/Io/FullDisk.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Game/Client/ServerDiscovery/TestDiscovery.h"
#include "tests/Kit/Services/RecordedDevice.h"

namespace Game::Client::Engine::App {
namespace {

using namespace Core::Client::Engine::ResourceSystem;
using namespace ServerDiscovery;
using Core::Make;
using enum AppExceptionCode;
using Addresses = std::vector<std::string>;

/// Starts that get no further than the content, with a server that has all of it.
class ContentStepsTest : public ClientTest {
protected:
    ContentStepsTest() {
        Services.Bind<Core::Files>().ToObject(Make<Core::Files>(Files));
        Services.Bind<Core::ILocalPlayerPrefs>().ToObject(Prefs);
        Services.Bind<Core::IHttpClient>().ToObject(Web);
        Services.Bind<Kit::Device>().ToObject(Make<Kit::RecordedDevice>());
        Services.Bind<DownloadManagerConfig>().ToObject(Make<DownloadManagerConfig>());
        Services.Bind<DownloadManager>().ToSelf().Single();
        Services.Bind<ResourceSystemConfig>().ToObject(Make<ResourceSystemConfig>());
        // The backslash is on purpose: the requests are expected with forward slashes, as in
        // "web/content/cdn/...".
        Services.Bind<ContentConfig>().ToObject(
            Make<ContentConfig>(ContentConfig{.ContentBaseUrl = "web\\content"}));
        Services.Bind<Kit::BundleCache>().ToObject(
            Make<Kit::BundleCache>(Core::Files(Files.PathOf("bundles")), Web));
        Services.Bind<IResourceManager>().ToObject(Make<FakeResources>());
        Services.Bind<Client::App::Localizer>().ToObject(Texts);
        Services.Bind<IServerDiscoveryService>().ToObject(Discovery);

        Common::Definitions::Models::Dto::DefinitionsDto definitions;
        definitions.Version = Core::New;
        definitions.Version->Hash = "hash";
        // "made" is a scratch file, which is written, read back and served. ServeArchive uses the
        // same name, so its content has to be served before the next archive is built.
        Core::WriteZipDb(Files.PathOf("made"), definitions, {});
        Serve("defs/data.raw", *Files.Read("made"));
        ServeArchive(
            "resources/data.zip", "files_info.bytes",
            Core::PlayerProto::Format(Common::Definitions::Models::Resources::ResourceFilesInfoDto()));
        ServeTexts("English");
        Choose("");
    }
    // The facade is one object for the whole process, so the database is taken out of it before
    // the next test. This body runs before the members are destroyed, while the temporary folder
    // still exists.
    ~ContentStepsTest() override {
        Common::Definitions::BaseDataFacade::Instance().UseDatabase(nullptr, false);
    }

    // Each file is put under both roots, since a host without a content folder is asked through
    // "cdn/" and one with a folder through "dir/".
    void Serve(const std::string& path, std::vector<std::byte> content) {
        for (const auto* folder : {"cdn/", "dir/"}) Web->Files["web/content/" + (folder + path)] = content;
    }
    void ServeArchive(const std::string& path, const std::string& entry, std::vector<std::byte> content) {
        Core::ZipWriter archive(Files.PathOf("made"));
        archive.Add(entry, std::move(content));
        archive.Finish();
        Serve(path, *Files.Read("made"));
    }
    void ServeTexts(const std::string& language) {
        ServeArchive("locale/data.zip", language + ".msg",
                     Core::PlayerProto::Format(Core::Map<std::string, std::string>{{"PLAY", "Play!"}}));
    }
    // The three numbers come back in the addresses: 7 as "dv=7", 3 as "rv=3" and 2 as "lv=2". A
    // content folder adds "cd=" in front of them.
    void Choose(const char* contentDir) {
        Discovery->Current = ConfigHost();
        Discovery->Current->Content = ConfigContent{
            .ContentDir = contentDir, .ResourcesVersion = 3, .DefinitionsVersion = 7, .LocaleVersion = 2};
    }

    /// What it asks the server for.
    Addresses Start() {
        auto steps = AllInitSteps();
        // Keeps the rows whose name without its first eight characters is in the list, so
        // "InitStepDefinitions" is found as "Definitions". The order of AllInitSteps stays as it
        // is. A row name shorter than the prefix would make substr throw.
        std::erase_if(steps, [](const InitStepRow& row) {
            constexpr std::string_view Steps[] = {"CheckLocalDirs",   "CreateContentRuntimeConfig",
                                                  "Definitions",      "ResourceSystem",
                                                  "LocalizerDynamic", "SaveContentDir"};
            return std::ranges::find(Steps, row.Name.substr(strlen("InitStep"))) == std::end(Steps);
        });
        AppInit init(Services, Coroutines, Errors, Core::LogManager::GetLogger("AppInit"), std::move(steps));
        init.Run();
        Pass(1);
        return Web->TakeAsked();
    }
    // Empties the list too, so a test can expect just the codes of its latest start.
    std::vector<AppExceptionCode> TakeErrors() { return std::exchange(Errors->Codes, {}); }

    // The order of these members matters: Files needs the path of Folder, Prefs needs Files, and
    // Texts needs Prefs.
    const Core::TempFolder Folder;
    const Core::Files Files{Folder.Path / "data"};
    Core::Ref<Core::LocalPlayerPrefs> Prefs = Make<Core::LocalPlayerPrefs>(Files);
    Core::Ref<FakeWeb> Web = Make<FakeWeb>();
    Core::Ref<Client::App::Localizer> Texts = Make<Client::App::Localizer>(
        Core::Ref<Core::ILocalPlayerPrefs>(Prefs), Core::Ref<Kit::Device>(Make<Kit::RecordedDevice>()),
        Core::LogManager::GetLogger("Localizer"));
    Core::Ref<TestDiscovery> Discovery = Make<TestDiscovery>();
};

TEST_F(ContentStepsTest, OnlyWhatTheDeviceLacksIsDownloaded) {
    const std::string definitions = "web/content/cdn/defs/data.raw?dv=7";
    EXPECT_EQ(Start(), (Addresses{definitions, "web/content/cdn/resources/data.zip?rv=3",
                                  "web/content/cdn/locale/data.zip?lv=2"}));
    EXPECT_EQ(Common::Definitions::BaseDataFacade::Instance().Hash(), "hash");
    EXPECT_EQ(Texts->Localize("PLAY"), "Play!");
    EXPECT_EQ(Start(), Addresses());

    // One bit is flipped and the length stays the same, so only a look at the content can tell.
    // The definitions alone are fetched again, and the other two are kept.
    auto damaged = *Files.Read("content/defs/data.raw");
    damaged.back() ^= std::byte(1); // in a comment of the archive, where nothing else would find it
    Files.Write("content/defs/data.raw", damaged);
    EXPECT_EQ(Start(), Addresses{definitions});

    // Another content folder makes all three files stale, though their numbers haven't changed.
    Choose("Team_A");
    EXPECT_EQ(Start(), (Addresses{"web/content/dir/defs/data.raw?cd=Team_A&dv=7",
                                  "web/content/dir/resources/data.zip?cd=Team_A&rv=3",
                                  "web/content/dir/locale/data.zip?cd=Team_A&lv=2"}));
    // Differs from the folder before only in case, which counts as the same one.
    Choose("team_a");
    EXPECT_EQ(Start(), Addresses());
    EXPECT_EQ(TakeErrors(), std::vector<AppExceptionCode>());
}

TEST_F(ContentStepsTest, ContentThatCantBeUsedEndsTheStart) {
    // The entry name points out of the folder of the resources, to "content/x". The archive has to
    // be refused, and nothing may be written there.
    ServeArchive("resources/data.zip", "../x", {});
    Start();
    EXPECT_EQ(TakeErrors(), std::vector{Resources_UnzipLocalDataFailed});
    EXPECT_FALSE(std::filesystem::exists(Files.PathOf("content/x")));
    // A hundred equal bytes are no archive at all, and this ends with the same code as the bad
    // entry name.
    Serve("resources/data.zip", std::vector(100, std::byte(1)));
    Start();
    EXPECT_EQ(TakeErrors(), std::vector{Resources_UnzipLocalDataFailed});
    // Both archives can be unpacked, so the failure comes later and has another code. The first
    // lacks the index, and the second has one that is a byte too short.
    auto index = Core::PlayerProto::Format(Common::Definitions::Models::Resources::ResourceFilesInfoDto());
    index.pop_back();
    for (const auto* file : {"readme.txt", "files_info.bytes"}) {
        ServeArchive("resources/data.zip", file, index);
        Start();
        EXPECT_EQ(TakeErrors(), std::vector{Resources_InitializationFailed}) << file;
    }

    Serve("defs/data.raw", std::vector(100, std::byte(1)));
    // Without the local copy the definitions must be fetched again. They come first, so the run
    // ends before resources or texts are asked for, which leaves one address.
    Files.Delete("content/defs");
    EXPECT_EQ(Start().size(), 1u);
    EXPECT_EQ(TakeErrors(), std::vector{Definitions_InitializationFailed});
    // The unusable definitions of the last start don't count as a local copy, so this start needs
    // the server again. The code now tells of the download and not of the content.
    Web->IsOffline = true;
    Start();
    EXPECT_EQ(TakeErrors(), std::vector{Definitions_DownloadFailed});
}

TEST_F(ContentStepsTest, WithoutRoomItGoesOnWithoutKeepingAnything) {
    {
        // The disk is full only until the end of this block. The starts after it find room again.
        const Core::FullDisk disk;
        EXPECT_EQ(Start().size(), 3u);
    }
    EXPECT_EQ(Texts->Localize("PLAY"), "Play!");
    EXPECT_EQ(TakeErrors(), std::vector<AppExceptionCode>());
    // Nothing was kept, so all three files are fetched once more. This time they are stored, and
    // the next start asks for nothing.
    EXPECT_EQ(Start().size(), 3u) << "it is tried again";
    EXPECT_EQ(Start().size(), 0u);
}

TEST_F(ContentStepsTest, MissingTextsAreDownloadedOnce) {
    Start();
    // The server now has only Elvish and the local English file is gone. The archive is fetched
    // one time, still brings no English, and the start fails instead of asking again.
    ServeTexts("Elvish");
    Files.Delete("content/locale/English.msg");
    EXPECT_EQ(Start(), Addresses{"web/content/cdn/locale/data.zip?lv=2"});
    EXPECT_EQ(TakeErrors(), std::vector{Locale_LoadDynamicFailed});
    EXPECT_TRUE(Log.Contains("No default locale: English"));
    Prefs->SetString("OverriddenLocale", "Elvish");
    Start();
    EXPECT_EQ(Texts->LoadedLanguage, "Elvish");
    ServeTexts("English");
    // Now the preferred language can't be had, neither locally nor from the server. English is
    // loaded in its place, and that is no error.
    Files.Delete("content/locale/Elvish.msg");
    Start();
    EXPECT_EQ(Texts->LoadedLanguage, "English");
    EXPECT_EQ(TakeErrors(), std::vector<AppExceptionCode>());
}

} // namespace
} // namespace Game::Client::Engine::App
