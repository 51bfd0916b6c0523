/*
 * Packs the real content, serves it from a local game service and starts a client twice to see
 * that the second start fetches nothing more. The fixture fills a temporary folder with the packed
 * files and the unpacked index; each client reads that index, asks the service for bundles and
 * keeps them in a cache folder there. The folder and the service outlive both clients, so the
 * cache and the request count carry over from one start to the next.
 */
#include "Core/Client/Engine/ResourceSystem/ResourceManager.h"
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Game/Client/Engine/App/ResourceFilesInfoHelper.h"
#include "Game/Client/Engine/ResourcesSystem/ResourcesLocator.h"
#include "Game/Client/Engine/Skeleton/SkeletonManager.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "tests/Core/Client/Engine/ResourceSystem/NoPacks.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Core/Threading/WaitUntil.h"
#include "tests/Kit/Scene/TestStage.h"
#include "tools/GameService/Service.h"
#include "tools/PackBundles/PackBundles.h"

#include <thread>

namespace Tools::PackBundles {

using namespace Core::Client::Engine::ResourceSystem;
using namespace Game::Client::Engine;
using Core::Make;
using Core::Ref;

/// One start of the program, with what it needs to show a skeleton.
struct Client {
    Client(const std::filesystem::path& folder, const std::string& address)
        : Manager(Make<ResourceManager>(
              Make<ResourceSystemConfig>(), Ref<Core::Coroutines::ICoroutineManager>(Flows),
              Ref<IEmbeddedResources>(Make<NoPacks>()),
              Make<Kit::BundleCache>(Core::Files(folder / "cache"), Make<Core::HttpClient>()),
              Core::LogManager::GetLogger<ResourceManager>())) {
        auto files = App::ResourceFilesInfoHelper::DeserializeResourceFiles(Core::Files(folder / "index"));
        Manager->Initialize({ResourceSystemMode::Remote, address, "local", 1}, std::move(files.PhysicalFiles),
                            std::move(files.LogicalFiles));
    }

    // Blocks until the load has finished, doing the main thread's work itself meanwhile. Gives
    // null when the load failed, and also when the wait ended before the load was done, so callers
    // test the result before using it.
    auto Create(const std::string& id, Skeleton::SkeletonType views) {
        const auto load = Skeletons.Create<Kit::SkeletonRenderer>({id, 1, views}, Group);
        ::Core::WaitUntil([&] {
            // Posted work and coroutines both get a turn in each poll before the load is asked
            // whether it is done.
            Kit::MainThread::RunPosted();
            Flows->Update(0.0002f);
            return load->IsDone();
        });
        return load->IsDone() && !load->HasFailed() ? load->Result() : nullptr;
    }

    // Members are built in the order of their declaration: Manager's initializer hands Flows on,
    // and Skeletons takes both, so this one has to stay first.
    Ref<Core::Coroutines::CoroutineManagerBase> Flows =
        Make<Core::Coroutines::CoroutineManagerBase>(8, 10, nullptr);
    Ref<ResourceManager> Manager;
    Skeleton::SkeletonManager Skeletons{
        Ref<ResourcesSystem::IResourcesLocator>(
            Make<ResourcesSystem::ResourcesLocator>(Ref<IResourceManager>(Manager))),
        Ref<IResourceManager>(Manager), Ref<Core::Coroutines::ICoroutineManager>(Flows),
        Core::LogManager::GetLogger<Skeleton::SkeletonManager>()};
    Ref<Core::Rx::ICompositeDisposable> Group = Make<Core::Rx::CompositeDisposable>();
};

/// The content that ships, from the game service of this machine.
class DownloadTest : public Kit::TestStage {
protected:
    // The members are built before this body runs, so the service is already there when its
    // content folder gets filled. Packing comes before unpacking because it writes the data.zip
    // that becomes the index.
    DownloadTest() {
        Kit::PictureReader::SetCurrent(Make<Kit::SdlPictureReader>());
        PackBundles("content/bundles", _folder.Path / "served/resources");
        Core::ZipReader(_folder.Path / "served/resources/data.zip").ExtractTo(_folder.Path / "index", false);
    }
    // Counts the requests since the fixture was built, over all clients; nothing here resets it.
    size_t Downloads() const { return _service.Web().Requests().size(); }

    // Stands before the service, which takes its path. Destruction goes the other way round, so
    // the service is gone before the folder it serves.
    const Core::TempFolder _folder;
    const Core::RecordedLog _log{Core::LogLevel::Error};
    // Mutable so that Downloads, which is const, can call Web().
    mutable GameService::Service _service{{.Content = _folder.Path / "served"}};
    const std::string _address = _service.Web().Address() + "/content/dir/";
};

TEST_F(DownloadTest, TheSecondStartDownloadsNothing) {
    using enum Skeleton::SkeletonType;
    for (int start = 0; start < 2; ++start) {
        // Built anew in each pass and destroyed at its end, so the second client has to find the
        // bundles in the cache folder on disk.
        Client client(_folder.Path, _address);
        // The second skin takes its bones from the first one's bundle.
        for (const auto* id : {"spines_characters_bedwetter_diver", "spines_characters_bedwetter_default"}) {
            const auto character = client.Create(id, FrontAndBack);
            ASSERT_TRUE(character) << id;
            for (const auto& view : {character->Front, character->Back})
                for (const auto* animation : {"idle", "walk"})
                    EXPECT_TRUE(view->Body().Data()->FindAnimation(animation)) << id;
        }
        const auto chest = client.Create("spines_ui_chests", Front);
        ASSERT_TRUE(chest);
        for (const auto* animation : {"appear", "idle", "open", "open_idle"})
            EXPECT_TRUE(chest->Front->Body().Data()->FindAnimation(animation)) << animation;
        for (const auto* skin : {"wood", "wardrobe"})
            EXPECT_TRUE(chest->Front->Body().Data()->FindSkin(skin)) << skin;
        // The count runs on across the passes: the first brings it to 3, and the second has to
        // leave it at 3, which means no request of its own.
        EXPECT_EQ(Downloads(), 3u);
    }
    EXPECT_TRUE(_log.Lines().empty());
}

} // namespace Tools::PackBundles
