#include "Core/Client/Engine/ResourceSystem/ResourceManager.h"
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Game/Client/Engine/App/ResourceFilesInfoHelper.h"
#include "Kit/Assets/TextAsset.h"
#include "tests/Core/Client/Engine/ResourceSystem/NoPacks.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Assets/AssetFolder.h"
#include "tools/GameService/Service.h"
#include "tools/PackBundles/PackBundles.h"

#include <thread>

namespace Tools::PackBundles {

using namespace Core::Client::Engine::ResourceSystem;
using Game::Client::Engine::App::ResourceFilesInfoHelper;

/// A client with its own folder, against the game service of this machine.
class DownloadTest : public Kit::AssetFolder {
protected:
    /// A new start of the program, which wants one text.
    std::string Start(const std::string& resourceId) {
        const auto flows = Core::Make<Core::Coroutines::CoroutineManagerBase>(8, 10, nullptr);
        ResourceManager manager(
            Core::Make<ResourceSystemConfig>(), Core::Ref<Core::Coroutines::ICoroutineManager>(flows),
            Core::Ref<IEmbeddedResources>(Core::Make<NoPacks>()),
            Core::Make<Kit::BundleCache>(Core::Files(_folder.Path / "cache"), Core::Make<Core::HttpClient>()),
            Core::LogManager::GetLogger<ResourceManager>());
        auto files = ResourceFilesInfoHelper::DeserializeResourceFiles(Core::Files(_folder.Path / "index"));
        manager.Initialize(
            {ResourceSystemMode::Remote, Service.Web().Address() + "/content/dir/", "local", 1},
            std::move(files.PhysicalFiles), std::move(files.LogicalFiles));
        const auto group = Core::Make<Core::Rx::CompositeDisposable>();
        const auto load = manager.LoadAsync<Kit::TextAsset>(resourceId, group);
        for (int i = 0; i < 2000 && !load->IsDone(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            Kit::MainThread::RunPosted();
            flows->Update(0.005f);
        }
        return load->IsDone() && !load->HasFailed() ? load->Result()->Text() : "nothing";
    }

    Core::RecordedLog Log{Core::LogLevel::Error};
    GameService::Service Service{{.Content = _folder.Path / "served"}};
};

TEST_F(DownloadTest, TheSecondStartDownloadsNothing) {
    Write("content/prefabs/hud/hud.txt", "the hud");
    PackBundles(_folder.Path / "content", _folder.Path / "served/resources");
    Core::ZipReader(_folder.Path / "served/resources/data.zip").ExtractTo(_folder.Path / "index", false);
    EXPECT_EQ(Start("prefabs_hud"), "the hud");
    const std::string bundle = "/content/dir/resources/android/prefabs/hud.default";
    EXPECT_EQ(Service.Web().Count(bundle), 1);
    EXPECT_EQ(Start("prefabs_hud"), "the hud");
    EXPECT_EQ(Service.Web().Count(bundle), 1);
}

} // namespace Tools::PackBundles
