/*
 * Runs the resources analyzer over a few small bundles and compares the report that it leaves on
 * the clipboard. Analyze sets up a ResourceManager with the given bundles and assets, runs the
 * step and turns the threads and coroutines over until the clipboard has text. It then splits the
 * report into lines and replaces the measured times, which differ from run to run. The web has a
 * single bundle, "a", so all others fail to download.
 */
#include "Game/Client/Engine/App/ResourcesAnalyzer.h"

#include "Core/Client/Engine/ResourceSystem/ResourceManager.h"
#include "Game/Client/Engine/App/AppInit.h"
#include "tests/Core/Client/Engine/ResourceSystem/FakeWeb.h"
#include "tests/Core/Client/Engine/ResourceSystem/NoPacks.h"
#include "tests/Core/Threading/WaitUntil.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Kit/Assets/AssetFolder.h"

#include <regex>
#include <thread>

namespace Game::Client::Engine::App {
namespace {

using namespace Core::Client::Engine::ResourceSystem;
using Lines = std::vector<std::string>;

// Text starts out empty, and Analyze takes the first text in it as the sign that the report is
// done.
struct TestClipboard : Client::App::IEngineAppAdapter {
    void DebugDeepLinkInject(const std::string&) override {}
    std::string SystemCopyBuffer() const override { return Text; }
    void SetSystemCopyBuffer(const std::string& text) override { Text = text; }
    std::string Text;
};

class ResourcesAnalyzerTest : public Kit::AssetFolder, protected LogAndClock, protected ClientServices {
protected:
    ResourcesAnalyzerTest() {
        Services.Bind<Core::Files>().ToObject(Core::Make<Core::Files>(_folder.Path / "data"));
        Services.Bind<Client::App::IEngineAppAdapter>().ToObject(_clipboard);
        Services.Bind<IResourceManager>().ToObject(_manager);
        Web->Files["web/resources/android/a.default"] = Pack({{"text/a.txt", "a"}});
    }
    ~ResourcesAnalyzerTest() override {
        // The manager is disposed first, while the coroutines that it was given still work.
        _manager->Dispose();
        Coroutines->Dispose(); // its flows hold the manager in turn
    }
    /// With "T" for each time.
    Lines Analyze(std::vector<PhysicalFile> bundles, std::vector<LogicalFile> assets) {
        _manager->Initialize({ResourceSystemMode::Remote, "web/", "c12", 34}, std::move(bundles),
                             std::move(assets));
        AppInit run(Services, Coroutines, Errors, Core::LogManager::GetLogger("AppInit"),
                    {StepsOfResourcesAnalyzer().back()});
        run.Run();
        ::Core::WaitUntil([&] {
            Kit::MainThread::RunPosted();
            Coroutines->Update(0.005f);
            return !_clipboard->Text.empty();
        });
        std::istringstream report(_clipboard->Text);
        Lines lines;
        // Matches numbers with a decimal point, such as "0.25" or "1.5e-05". Whole numbers stay,
        // so the size 10 and a time of exactly 0 can still be compared.
        const std::regex time(R"(\d+\.\d+(e-\d+)?)");
        for (std::string line; std::getline(report, line);)
            lines.push_back(std::regex_replace(line, time, "T"));
        return lines;
    }
    // The hash is the address with a "1" behind it, so bundle "a" appears in the report as "a1",
    // with the size 10.
    static PhysicalFile Bundle(int64_t id, const std::string& url, std::vector<int64_t> needs = {}) {
        return {id, url, "android", "default", url + "1", "", 10, std::move(needs)};
    }

    Core::Ref<FakeWeb> Web = Core::Make<FakeWeb>();
    static inline const std::string Bundles =
        "Order|FileId|Hash|Size|DownloadTime|TotalUnpackTime|IsUncompressed|IsSuccess";
    static inline const std::string Assets = "FileId|ResourceId|AssetName|UnpackTime|IsSuccess";

private:
    Core::Ref<TestClipboard> _clipboard = Core::Make<TestClipboard>();
    Core::Ref<ResourceManager> _manager = Core::Make<ResourceManager>(
        Core::Make<ResourceSystemConfig>(), Core::Ref<Core::Coroutines::ICoroutineManager>(Coroutines),
        Core::Ref<IEmbeddedResources>(Core::Make<NoPacks>()),
        Core::Make<Kit::BundleCache>(Core::Files(_folder.Path / "cache"), Web),
        Core::LogManager::GetLogger("Resources"));
};

TEST_F(ResourcesAnalyzerTest, EachBundleAndAssetHasALine) {
    // The bundle has no "text/none". That asset still gets its line, marked False, because its
    // bundle was loaded.
    EXPECT_EQ(Analyze({Bundle(1, "a")}, {{"text_a", "text/a", 1}, {"text_none", "text/none", 1}}),
              (Lines{"===BUNDLES===", Bundles, "0|1|a1|10|T|T|False|True", "", "===ASSETS===", Assets,
                     "1|text_a|text/a|T|True", "1|text_none|text/none|T|False"}));
}

TEST_F(ResourcesAnalyzerTest, ABundleThatCantBeHadIsAskedForOnce) {
    // Bundle 1 can't be downloaded and is asked for once, though two assets are in it. Bundle 3
    // needs it, so it is neither requested nor listed. Assets of both get no line, which leaves
    // "text_a" alone and two requests in all.
    EXPECT_EQ(Analyze({Bundle(1, "b"), Bundle(2, "a"), Bundle(3, "c", {1})},
                      {{"x", "x", 1}, {"y", "y", 1}, {"text_a", "text/a", 2}, {"v", "v", 3}, {"w", "w", 3}}),
              (Lines{"===BUNDLES===", Bundles, "0|1|b1|10|T|0|False|False", "1|2|a1|10|T|T|False|True", "",
                     "===ASSETS===", Assets, "2|text_a|text/a|T|True"}));
    EXPECT_EQ(Web->TakeAsked().size(), 2u);
}

TEST_F(ResourcesAnalyzerTest, WithoutAssetsThereAreOnlyTitles) {
    EXPECT_EQ(Analyze({}, {}), (Lines{"===BUNDLES===", Bundles, "", "===ASSETS===", Assets}));
}

} // namespace
} // namespace Game::Client::Engine::App
