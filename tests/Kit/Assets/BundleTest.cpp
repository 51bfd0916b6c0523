/*
 * Opens zip archives of assets as bundles, and fetches such archives through a cache that keeps
 * them on disk. BundleTest packs files into an archive and runs the main thread's queue until an
 * asynchronous operation has ended. BundleCacheTest adds a local server whose answers are
 * scripted. Its request counts show whether a fetch was answered from the disk or went out again.
 */
#include "Kit/Assets/Assets.h"
#include "Kit/Assets/BundleCache.h"
#include "Kit/Assets/BundleManifest.h"
#include "Kit/Assets/Sprite.h"
#include "Kit/Assets/TextAsset.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Assets/AssetFolder.h"
#include "tools/Http/HttpServer.h"

#include <thread>

namespace Kit {

class BundleTest : public AssetFolder {
protected:
    // The queue of posted work is shared by the whole process, so what an earlier test left there
    // is dropped first.
    BundleTest() { MainThread::Clear(); }

    Core::Ref<Bundle> Open(const std::map<std::string, std::string>& files) {
        return Core::Make<Bundle>(AssetSet::FromArchive(Pack(files)));
    }

    /// Runs frames until the operation is done.
    static void Wait(const AsyncOpBase& operation) {
        // Operations end in work posted to the main thread, so that has to be run here. The limit
        // of 5000 rounds of at least 1 ms turns a hang into a failure.
        for (int frame = 0; frame < 5000 && !operation.IsDone(); ++frame) {
            MainThread::RunPosted();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        ASSERT_TRUE(operation.IsDone());
    }

    const Core::RecordedLog _log;
};

TEST_F(BundleTest, ReferencesLeadToOtherBundlesAndToBuiltInContent) {
    Write("frame.png", "5x5");
    Write("own.png", "9x9");
    Assets::SetContent(_folder.Path);
    const auto common = Open({{"icon.png", "3x3"}});
    // Sizes tell where a picture came from: "own" is 2x2 here and 9x9 in the built-in content, and
    // the bundle's own wins. The icon is found in the other open bundle, the frame in the built-in
    // content.
    const auto bundle = Open({{"own.png", "2x2"},
                              {"a.Sprite.json", R"({ "Picture": "own" })"},
                              {"b.Sprite.json", R"({ "Picture": "icon" })"},
                              {"c.Sprite.json", R"({ "Picture": "frame" })"}});
    EXPECT_EQ(bundle->Find<Sprite>("a")->Size(), Vector2(2, 2));
    EXPECT_EQ(bundle->Find<Sprite>("b")->Size(), Vector2(3, 3));
    EXPECT_EQ(bundle->Find<Sprite>("c")->Size(), Vector2(5, 5));
    // References go on to other places, but a direct search stays in the bundle.
    EXPECT_FALSE(bundle->Find<Sprite>("frame"));
    EXPECT_FALSE(bundle->Find<TextAsset>("a"));
}

TEST_F(BundleTest, UnloadingFreesWhatNobodyHolds) {
    const auto bundle = Open({{"a.png", "2x2"}, {"b.png", "2x2"}});
    const auto held = bundle->Find<Sprite>("a");
    const std::weak_ptr free = bundle->Find<Sprite>("b").Shared();
    EXPECT_FALSE(free.expired());
    Bundle::UnloadAll();
    EXPECT_TRUE(free.expired());
    EXPECT_EQ(held->Picture->Size(), Vector2(2, 2));
    EXPECT_FALSE(bundle->IsLoaded() || bundle->Find<Sprite>("a"));
}

TEST_F(BundleTest, AssetsAreMadeReadyOnOtherThreads) {
    const auto bundle = Open({{"a.png", "2x2"},
                              {"a.Sprite.json", R"({ "Picture": "a" })"},
                              {"bad.Sprite.json", R"({ "Picture": "nowhere" })"}});
    const auto sprite = bundle->FindAsync("a", Core::ClassOf<Sprite>());
    // Finding nothing is no failure: the operation ends with an empty result, while a broken asset
    // ends with an error.
    const auto none = bundle->FindAsync("a", Core::ClassOf<TextAsset>());
    const auto bad = bundle->FindAsync("bad", Core::ClassOf<Sprite>());
    Wait(sprite);
    Wait(none);
    Wait(bad);
    EXPECT_EQ(sprite.Result(), Core::Ref<Asset>(bundle->Find<Sprite>("a")));
    EXPECT_FALSE(none.Result());
    EXPECT_EQ(bad.Error(), "bad.Sprite.json: Sprite.Picture: there is no Picture \"nowhere\"");
    EXPECT_TRUE(_log.Contains(bad.Error()));
}

TEST_F(BundleTest, BadArchivesAreRefused) {
    auto archive = Pack({{"a.png", "2x2"}, {"b.png", "2x2"}});
    // A zip archive has its directory at the end, so the cut loses it.
    archive.resize(100);
    EXPECT_EQ(Core::KindOf([&] { AssetSet::FromArchive(archive); }), Core::ErrorKind::InvalidData);
    EXPECT_EQ(Core::MessageOf([&] { Open({{"../x", ""}}); }), "../x leads out of the archive");
}

TEST_F(BundleTest, ManifestsTellHashes) {
    const auto bundle = Open({{"Manifest.BundleManifest.json",
                               R"({ "Hashes": { "ui/hud.default": "000102030405060708090a0b0c0d0e0f" } })"}});
    const auto manifest = bundle->Find<BundleManifest>("Manifest");
    EXPECT_EQ(manifest->HashOf("ui/hud.default")->ToString(), "000102030405060708090a0b0c0d0e0f");
    EXPECT_FALSE(manifest->HashOf("ui/hud"));
}

class BundleCacheTest : public BundleTest {
protected:
    void Serve(const std::map<std::string, std::string>& files, const std::string& path = "/ui") {
        const auto archive = Pack(files);
        // The archive can hold zero bytes, so its length has to be given.
        _server.Script(path, {std::string(reinterpret_cast<const char*>(archive.data()), archive.size())});
    }

    /// The text in the bundle, or what went wrong.
    std::string Fetch(const std::string& address, uint64_t key) {
        const auto fetched = _cache.Fetch(address, {0, key});
        Wait(fetched);
        return fetched.Error().empty() ? fetched.Result()->Find<TextAsset>("note")->Text() : fetched.Error();
    }

    std::vector<std::filesystem::path> KeptFiles() const {
        std::vector<std::filesystem::path> files;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(_folder.Path / "cache"))
            if (entry.is_regular_file()) files.push_back(entry.path());
        return files;
    }

    Tools::Http::HttpServer _server;
    // Built from the running server, so it must be declared after it.
    const std::string _address = _server.Address() + "/ui";
    const BundleCache _cache{Core::Files(_folder.Path / "cache"), Core::Make<Core::HttpClient>()};
};

TEST_F(BundleCacheTest, AsksAgainOnlyForAnotherKeyOrADamagedFile) {
    Serve({{"note.txt", "one"}});
    EXPECT_EQ(Fetch(_address + "?rv=1", 1), "one");
    Serve({{"note.txt", "two"}});
    Serve({{"note.txt", "other"}}, "/map");
    EXPECT_EQ(Fetch(_server.Address() + "/map", 1), "other");
    EXPECT_EQ(Fetch(_address + "?rv=1", 1), "one");
    EXPECT_EQ(Fetch(_address + "?rv=2", 1), "one");
    // Neither the query nor the host counts, just path and key, so this host isn't asked.
    EXPECT_EQ(Fetch("http://another.host:81/ui?rv=2", 1), "one");
    EXPECT_EQ(_server.Count("/ui"), 1);

    EXPECT_EQ(Fetch(_address + "?rv=2", 2), "two");
    EXPECT_EQ(_server.Count("/ui"), 2);
    // Three archives were fetched, but the one with key 2 took the place of its forerunner.
    const auto kept = KeptFiles();
    EXPECT_EQ(kept.size(), 2u); // the latest of each

    int asked = 2;
    // Both cuts leave a broken file, which is fetched anew: the count goes to 3, then to 4.
    for (const size_t size : {100, 10}) {
        for (const auto& file : kept) std::filesystem::resize_file(file, size);
        EXPECT_EQ(Fetch(_address, 2), "two");
        EXPECT_EQ(_server.Count("/ui"), ++asked);
    }

    EXPECT_TRUE(_cache.Clear());
    EXPECT_EQ(Fetch(_address, 2), "two");
    EXPECT_EQ(_server.Count("/ui"), ++asked);
}

TEST_F(BundleCacheTest, TellsWhyThereIsNoBundle) {
    EXPECT_EQ(Fetch(_server.Address() + "/nothing", 1), "HTTP 404");
    _server.Script("/ui", {"no archive"});
    EXPECT_TRUE(Fetch(_address, 1).starts_with("Not a zip archive"));
    EXPECT_TRUE(KeptFiles().empty());
    EXPECT_EQ(Fetch("jar:file:///nowhere/ui", 1), "the file can't be read");

    _server.Script("/ui", {.IsSilent = true});
    // The first request to /ui was answered above, so a count of two means that this one has
    // arrived and the cancel meets it under way.
    const auto silent = _cache.Fetch(_address, {});
    while (_server.Count("/ui") < 2) MainThread::RunPosted();
    silent.Cancel();
    Wait(silent);
    EXPECT_EQ(silent.Error(), "Cancelled");
}

TEST_F(BundleCacheTest, ReadsFilesOfTheDevice) {
    // Besides returning the bytes, Pack leaves them in packed.zip, which is read here.
    Pack({{"note.txt", "local"}});
    EXPECT_EQ(Fetch("jar:file://" + (_folder.Path / "packed.zip").string(), 1), "local");
}

} // namespace Kit
