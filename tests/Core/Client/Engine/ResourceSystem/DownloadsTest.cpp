/*
 * Checks repeated downloads, and asset packs that are unpacked to serve bundle requests, against a
 * fake web and a fake pack store. Work moves between worker threads, the main thread and
 * coroutines, and Pass drives all three until it has settled. PacksTest first builds archives with
 * Deliver and DeliverVersion, then calls Start, and Read asks for one bundle. Each Start in a test
 * uses the same folders, so a second one acts as a restart that finds what the first left on disk.
 */
#include "Core/Client/Engine/ResourceSystem/DownloadManager.h"
#include "Core/Client/Engine/ResourceSystem/EmbeddedResources.h"
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Kit/Assets/TextAsset.h"
#include "tests/Core/Client/Engine/ResourceSystem/FakeWeb.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Assets/AssetFolder.h"
#include "tests/Kit/Base/AwaitWorkers.h"

namespace Core::Client::Engine::ResourceSystem {

struct DownloadsTest : Kit::AssetFolder {
    // Each round waits for the workers, runs what they posted and then moves the coroutines on by
    // 0.01, in all 0.6. Many rounds are needed because one step can start work that the next has
    // to finish.
    void Pass() {
        for (int i = 0; i < 60; ++i) {
            Kit::AwaitWorkers();
            Kit::MainThread::RunPosted();
            Flows->Update(0.01f);
        }
    }
    RecordedLog Log{LogLevel::Error};
    Ref<FakeWeb> Web = Make<FakeWeb>();
    Ref<Coroutines::CoroutineManagerBase> Flows = Make<Coroutines::CoroutineManagerBase>(8, 10, nullptr);
    Ref<Rx::ICompositeDisposable> Group = Make<Rx::CompositeDisposable>();
};

TEST_F(DownloadsTest, AFileIsAskedForAgain) {
    DownloadManager downloads(Make<DownloadManagerConfig>(), Ref<IHttpClient>(Web),
                              Ref<Coroutines::ICoroutineManager>(Flows), LogManager::GetLogger("Downloads"));
    Web->Refusal = 500;
    // These options allow two attempts, which are both made and logged as errors before the call
    // returns, with no Pass needed.
    const auto refused = downloads.DownloadFile("web/data.zip", {{"cd", ""}, {"rv", "3"}}, Group,
                                                DownloadManager::Options{2, 1});
    EXPECT_TRUE(refused->HasFailed());
    EXPECT_EQ(Web->TakeAsked(), std::vector<std::string>(2, "web/data.zip?rv=3"));
    EXPECT_EQ(Log.Lines().size(), 2u);
    // Refusal isn't cleared here: a file the fake web has is delivered all the same.
    Web->Files["web/data.zip"] = {std::byte(7)};
    EXPECT_EQ(downloads.DownloadFile("web/data.zip", {}, Group)->Result().size(), 1u);
}

/// Packs are archives in a folder.
struct PacksTest : DownloadsTest {
    struct Packs : Kit::AssetPacks {
        bool IsDownloaded(const std::string& pack) const override { return Archives.contains(pack); }
        void Retrieve(const std::string& pack, Kit::AssetPacks::Retrieved done) override {
            // Counts retrievals, so a test can tell a pack unpacked again from one reused.
            ++Count[pack];
            // Answers within the call. at() throws for a pack that was never delivered, so
            // IsDownloaded has to be asked first.
            done(Archives.at(pack), "");
        }
        std::map<std::string, std::filesystem::path> Archives;
        std::map<std::string, int> Count;
    };

    std::string Text(const std::vector<std::byte>& bytes) {
        return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
    }
    void Deliver(const std::string& pack, const std::map<std::string, std::string>& files) {
        std::map<std::string, std::string> entries;
        // Files of a pack lie below this folder inside the archive, so callers give bare names.
        for (const auto& [name, text] : files) entries["assets/assetpack/" + name] = text;
        const auto bytes = Pack(entries);
        _files.Write(pack + ".zip", bytes);
        // Delivering a pack again under the same name replaces its archive, as a new version
        // would.
        Store->Archives[pack] = _folder.Path / (pack + ".zip");
    }
    void DeliverVersion(std::string version) {
        // Doubled braces are literal ones for fmt, and {0} puts the same hash on both bundles. The
        // manifest is packed into an archive of its own, which lies in the pack as "android".
        const auto hashes = fmt::format(R"({{"Hashes": {{"a.default": "{0}", "b.default": "{0}"}}}})", Hash);
        Deliver("VersionPack", {{"version.txt", version},
                                {"android", Text(Pack({{"Manifest.BundleManifest.json", hashes}}))}});
    }
    Ref<EmbeddedResources> Start() {
        const auto resources = Make<EmbeddedResources>(
            Ref<Kit::AssetPacks>(Store), Make<Kit::BundleCache>(Files(_folder.Path / "cache"), Web),
            Make<Files>(_folder.Path / "data"), Ref<Coroutines::ICoroutineManager>(Flows),
            LogManager::GetLogger("Packs"));
        resources->Initialize([this](bool isReady) { IsReady = isReady; });
        Pass();
        return resources;
    }
    /// The text in the bundle; "" when it has to be downloaded.
    std::string Read(EmbeddedResources& resources, std::string url, std::string pack = "Common") {
        // The request can be null, and the one line below covers that and an error alike.
        const auto request = resources.CreateBundleRequest(
            {1, std::move(url), "android", "default", Hash, std::move(pack), 1});
        Pass();
        return request && request->Error().empty() ? request->Result()->Find<Kit::TextAsset>("text")->Text()
                                                   : "";
    }

    // Stands in the manifest and in the requests, which have to agree for a bundle to be found in
    // a pack.
    const std::string Hash = "000102030405060708090a0b0c0d0e0f";
    Ref<Packs> Store = Make<Packs>();
    bool IsReady = false;
};

TEST_F(PacksTest, APackIsUnpackedOnce) {
    Deliver("Common",
            {{"a.default", Text(Pack({{"text.txt", "a"}}))}, {"b.default", Text(Pack({{"text.txt", "b"}}))}});
    DeliverVersion("7");
    auto resources = Start();
    EXPECT_TRUE(IsReady);
    EXPECT_EQ(Read(*resources, "a") + Read(*resources, "b"), "ab");
    EXPECT_EQ(Read(*resources, "a", "../Common"), "") << "no place for a pack";
    // A restart on the same folders: the bundle is read without retrieving the pack again.
    resources = Start();
    EXPECT_EQ(Read(*resources, "a"), "a");
    EXPECT_EQ(Store->Count["Common"], 1);
    EXPECT_TRUE(Web->Asked.empty());

    // With its record unreadable the start still succeeds, and the pack is retrieved a second
    // time.
    Files(_folder.Path / "data/packs").WriteText("packscache.info", "{ damaged");
    resources = Start();
    EXPECT_TRUE(IsReady);
    EXPECT_EQ(Read(*resources, "a"), "a");
    DeliverVersion("8");
    resources = Start();
    EXPECT_EQ(Read(*resources, "a"), "a");
    // One retrieval at first, one after the damaged record and one for version 8.
    EXPECT_EQ(Store->Count["Common"], 3);
}

TEST_F(PacksTest, AResetLeavesNoPackHalfUnpacked) {
    Deliver("Common", {{"a.default", Text(Pack({{"text.txt", "a"}}))}});
    DeliverVersion("7");
    const auto resources = Start();
    // No Pass follows, so the resets below come before the unpacking has been driven to its end.
    // The later Read has to get the bundle all the same.
    const auto request = resources->CreateBundleRequest({1, "a", "android", "default", Hash, "Common", 1});
    Flows->Reset();
    resources->Reset();
    EXPECT_EQ(Read(*resources, "a"), "a");
}

TEST_F(PacksTest, WithoutPacksAllIsDownloaded) {
    auto resources = Start();
    EXPECT_FALSE(IsReady);
    EXPECT_EQ(Read(*resources, "a"), "");
    // Now the version is known, but "Common" itself has not been delivered.
    DeliverVersion("7");
    resources = Start();
    EXPECT_EQ(Read(*resources, "a"), "") << "the pack isn't there";
    EXPECT_FALSE(resources->CreateBundleRequest({1, "a", "android", "default", Hash, "Common", 1}))
        << "nor is it asked for again";
    EXPECT_FALSE(resources->CreateBundleRequest({1, "a", "android", "default", "00", "Other", 1}));
}

} // namespace Core::Client::Engine::ResourceSystem
