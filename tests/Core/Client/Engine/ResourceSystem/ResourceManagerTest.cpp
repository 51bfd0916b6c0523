/*
 * Runs a ResourceManager against a web held in memory, a bundle cache in the test's folder and
 * coroutines that are moved by hand. The fixture packs four bundles that depend on each other and
 * starts the manager with a catalogue of them. A test then begins loads, calls Pass to let the
 * work advance, and checks the notifiers, the cache and the addresses that were asked for. The
 * last test needs none of this and only builds catalogues that must be refused.
 */
#include "Core/Client/Engine/ResourceSystem/ResourceManager.h"
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Kit/Assets/Picture.h"
#include "Kit/Assets/TextAsset.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Client/Engine/ResourceSystem/FakeWeb.h"
#include "tests/Core/Client/Engine/ResourceSystem/NoPacks.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Assets/AssetFolder.h"
#include "tests/Kit/Base/AwaitWorkers.h"

namespace Core::Client::Engine::ResourceSystem {

using Kit::TextAsset;

/// A needs B and C, and B needs D. Each has a text of its own name.
class ResourceManagerTest : public Kit::AssetFolder {
protected:
    ResourceManagerTest() {
        // The keys must equal the address that the manager builds, less its query: the root
        // "web/", then "resources/android/", the bundle and its locale.
        for (const std::string name : {"a", "b", "c", "d"})
            Web->Files["web/resources/android/" + name + ".default"] =
                Pack({{"text/" + name + ".txt", name}});
        Start();
    }
    // A new hashOfA makes bundle 1 alone look changed. The resource text_none is listed for bundle
    // 3, whose pack holds only text/c.txt, so it fails later than an id that isn't listed.
    void Start(std::string hashOfA = "a1") {
        const auto bundle = [](int64_t id, std::string url, std::string hash, std::vector<int64_t> needs) {
            return PhysicalFile{id, url, "android", "default", hash, "", 10, std::move(needs)};
        };
        Manager.Initialize({ResourceSystemMode::Remote, "web/", "c12", 34},
                           {bundle(1, "a", hashOfA, {2, 3}), bundle(2, "b", "b1", {4}),
                            bundle(3, "c", "c1", {}), bundle(4, "d", "d1", {})},
                           {{"text_a", "text/a", 1}, {"text_d", "text/d", 4}, {"text_none", "text/none", 3}});
    }
    // Forty steps of 0.005 make 0.2 seconds, and each lets workers finish, runs what they posted
    // and then moves the coroutines, so a chain of such steps can complete. A longer time comes on
    // top as one big step: Pass(599) moves the clock by 599.2 seconds.
    void Pass(double seconds = 0.2) {
        for (int i = 0; i < 40; ++i) {
            Kit::AwaitWorkers();
            Kit::MainThread::RunPosted();
            Flows->Update(0.005f);
        }
        if (seconds > 0.2) Flows->Update(static_cast<float>(seconds));
    }
    auto Load(const std::string& id) { return Manager.LoadAsync<TextAsset>(id, Group); }

    RecordedLog Log{LogLevel::Error};
    Ref<FakeWeb> Web = Make<FakeWeb>();
    Ref<Coroutines::CoroutineManagerBase> Flows = Make<Coroutines::CoroutineManagerBase>(8, 10, nullptr);
    Ref<Rx::ICompositeDisposable> Group = Make<Rx::CompositeDisposable>();
    Ref<ResourceSystemConfig> Config = Make<ResourceSystemConfig>();
    // Declared last because it is built from the members above, and so that it is destroyed before
    // them.
    ResourceManager Manager{
        Config, Ref<Coroutines::ICoroutineManager>(Flows), Ref<IEmbeddedResources>(Make<NoPacks>()),
        Make<Kit::BundleCache>(Files(_folder.Path / "cache"), Web), LogManager::GetLogger<ResourceManager>()};
};

TEST_F(ResourceManagerTest, ABundleComesAfterThoseThatItNeeds) {
    int answers = 0;
    float progress = 0;
    const auto first = Load("text_a"), second = Load("text_a");
    first->OnProgressChange([&](float now) {
        EXPECT_GE(now, progress);
        progress = now;
    });
    // Asks again for the same resource from within its own success callback. This load and the
    // second one add one answer each, which makes two.
    first->OnSuccess([&](const auto&) {
        Load("text_a")->OnSuccess([&](const auto& text) { answers += text->Text() == "a"; });
    });
    second->OnSuccess([&](const auto&) { ++answers; });
    Pass();
    EXPECT_EQ(answers, 2);
    EXPECT_EQ(progress, 1);
    const std::string version = ".default?cd=c12&rv=34", path = "web/resources/android/";
    auto asked = Web->TakeAsked();
    ASSERT_EQ(asked.size(), 4u) << "each once";
    std::sort(asked.begin(), asked.begin() + 2); // these need nothing, and come side by side
    // Bundle b waits for d, and a waits for b and c, so the last two places are fixed, while c and
    // d may come in either order until they are sorted.
    EXPECT_EQ(asked, (std::vector{path + "c" + version, path + "d" + version, path + "b" + version,
                                  path + "a" + version}));
}

TEST_F(ResourceManagerTest, WhatNobodyNeedsStaysForAWhile) {
    for (int i = 0; i < 3; ++i) Load("text_a");
    Pass();
    // Three loads hold the resource three times, so it takes three unloads before its time starts
    // to run out.
    for (int i = 0; i < 3; ++i) Manager.Unload("text_a");
    Pass(599);
    EXPECT_TRUE(Manager.IsCached("text_a"));
    // Now 701.4 seconds have gone by since the unloading, against 599.2 at the check before.
    Pass(102);
    EXPECT_FALSE(Manager.IsCached("text_a"));
    EXPECT_FALSE(Kit::Bundle::LoadedSets().empty()) << "what it needed has only now lost its last user";
    // Bundles are let go link by link: a is gone, then b and c lose their last user, and after
    // them d. Each round leaves time for one more link.
    for (int i = 0; i < 2; ++i) Pass(702);
    EXPECT_TRUE(Kit::Bundle::LoadedSets().empty());

    Web->TakeAsked();
    Load("text_a");
    Pass();
    EXPECT_TRUE(Web->TakeAsked().empty()) << "the files are kept";
    Manager.Dispose();
    // Only the hash of a differs, so a single request is expected, and the other three bundles
    // come from the cache.
    Start("a2");
    const auto text = Load("text_a");
    Pass();
    EXPECT_EQ(Web->TakeAsked().size(), 1u);
    EXPECT_TRUE(text->IsDone());
}

TEST_F(ResourceManagerTest, FailuresAreTold) {
    // Three ways to fail: an id that the catalogue lacks, an asset that its bundle lacks, and
    // below an asset of another type than the one asked for.
    const auto unknown = Load("text_x"), missing = Load("text_none");
    const auto picture = Manager.LoadAsync<Kit::Picture>("text_d", Group);
    Pass();
    EXPECT_TRUE(unknown->HasFailed() && missing->HasFailed() && picture->HasFailed());
    Load("text_d");
    Pass();
    // The text is in memory by now, so the wrong type is noticed within the call, without a Pass.
    EXPECT_TRUE(Manager.LoadAsync<Kit::Picture>("text_d", Group)->HasFailed());
    EXPECT_EQ(MessageOf([&] { Manager.PickFromCache<TextAsset>("text_a"); }),
              "Resource with id \"text_a\" was not cached!");

    Web->TakeAsked();
    Web->IsOffline = true;
    // The loads above have brought c and d, so b is the first that is lacking. Its attempts all
    // end within one Pass, and a is not asked for.
    const auto offline = Load("text_a");
    Pass();
    EXPECT_TRUE(offline->HasFailed());
    EXPECT_EQ(Web->TakeAsked().size(), 7u) << "as many attempts for the first bundle that it lacks";
    Web->IsOffline = false;
    // A failure isn't remembered: the same id loads once the web answers again.
    const auto again = Load("text_a");
    Pass();
    EXPECT_FALSE(again->HasFailed());
}

TEST_F(ResourceManagerTest, AGroupIsThereAsAWhole) {
    const auto broken = Manager.PreloadAsync({"text_a", "text_none"}, Group);
    Pass();
    EXPECT_TRUE(broken->HasFailed());
    Web->TakeAsked();
    const auto unknown = Manager.PreloadAsync({"text_d", "text_x"}, Group);
    // Checked before any Pass: an id that isn't in the catalogue fails the group within the call.
    EXPECT_TRUE(unknown->HasFailed());
    Pass();
    EXPECT_TRUE(Web->TakeAsked().empty()) << "nothing comes of the others";
    const auto whole = Manager.PreloadAsync({"text_a", "text_d"}, Group);
    const auto dropped = Make<Rx::CompositeDisposable>();
    Manager.PreloadAsync({"text_a", "text_d"}, dropped);
    // This group is given up before it has loaded. Its hold on both resources must go with it, or
    // text_a would still be cached at the end.
    dropped->Dispose();
    Pass();
    EXPECT_EQ(whole->Result().size(), 2u);
    Manager.Unload(whole->Result());
    for (int i = 0; i < 4; ++i) Pass(702);
    EXPECT_FALSE(Manager.IsCached("text_a")) << "nobody else holds it";
}

// The sizes 10 and 990 add up to 1000, so progress stands at 10 / 1000 = 0.01 once c is there.
// Counting bundles would give 0.5 instead.
TEST_F(ResourceManagerTest, AGroupGoesBySize) {
    const auto bundle = [](int64_t id, std::string url, int size) {
        return PhysicalFile{id, url, "android", "default", url, "", size, {}};
    };
    // With one task at a time c is complete before d begins; side by side, the share of 0.01 might
    // never be told.
    Config->MaxParallelBundleTasks = 1;
    Manager.Initialize({ResourceSystemMode::Remote, "web/", "c12", 34},
                       {bundle(3, "c", 10), bundle(4, "d", 990)},
                       {{"text_c", "text/c", 3}, {"text_d", "text/d", 4}});
    std::vector<float> told;
    Manager.PreloadAsync({"text_c", "text_d"}, Group)->OnProgressChange([&](float share) {
        told.push_back(share);
    });
    Pass();
    EXPECT_NE(std::ranges::find_if(told, [](float share) { return std::abs(share - 0.01f) < 1e-6f; }),
              told.end())
        << "the first is there";
}

TEST_F(ResourceManagerTest, AResetEndsTheLoads) {
    const auto lost = Load("text_a");
    const auto group = Manager.PreloadAsync({"text_d"}, Group);
    Ref<Notifier<Ref<TextAsset>>> next;
    // Runs inside Reset, so this load begins while the old ones are being ended, and it must not
    // be swept away with them.
    group->OnFail([&] { next = Load("text_d"); });
    Manager.Reset();
    EXPECT_TRUE(group->HasFailed());
    Pass();
    // A single load that a reset cuts off stays undone, whereas the group is told that it failed.
    EXPECT_FALSE(lost->IsDone());
    EXPECT_EQ(next->Result()->Text(), "d") << "who hears of it can load at once";
    const auto text = Load("text_a");
    Pass();
    EXPECT_EQ(text->Result()->Text(), "a");
}

TEST(ResourceCatalogueTest, RefusesWhatContradictsItself) {
    const auto file = [](int64_t id, std::string locale, std::vector<int64_t> needs) {
        return PhysicalFile{id, "x", "android", std::move(locale), "", "", 1, std::move(needs)};
    };
    const auto message = [](std::vector<PhysicalFile> files, std::vector<LogicalFile> resources = {}) {
        // The catalogue is built only for the error that its constructor raises.
        return MessageOf([&] { ResourceCatalogue(files, resources, "android"); });
    };
    EXPECT_EQ(message({file(1, "english", {})}), "File with Id: 1 doesn't have default locale");
    // The default locale of file 1 needs file 2 and the english one needs nothing; the locales of
    // a file must agree on this.
    EXPECT_EQ(message({file(1, "default", {2}), file(1, "english", {}), file(2, "default", {})}),
              "File \"1\" for locale \"english\" has different depends compared to default local.");
    EXPECT_EQ(message({file(1, "default", {2})}), "The file 2 is needed, but not there");
    // The circle runs from 1 to 2 and back to 1, so neither could ever be loaded first.
    EXPECT_EQ(message({file(1, "default", {2}), file(2, "default", {1})}), "The file 1 needs itself");
    EXPECT_EQ(message({}, {{"a", "a", 1}, {"a", "b", 1}}), "The resource \"a\" is there twice");
}

} // namespace Core::Client::Engine::ResourceSystem
