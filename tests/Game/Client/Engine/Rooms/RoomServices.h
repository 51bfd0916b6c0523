#pragma once

#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Engine/ResourcesSystem/ResourcesLocator.h"
#include "Game/Client/Engine/Rooms/RoomView.h"
#include "Kit/Assets/TextAsset.h"
#include "tests/Core/Client/Engine/ResourceSystem/FakeResources.h"
#include "tests/Kit/Sounds/Sounds.h"

namespace Game::Client::Engine::Rooms {

/// The loading screen, as it is told.
struct TestPreloader : Client::UI::IGamePreloader {
    bool IsVisible() const override { return IsUp; }
    Core::Rx::Observable<bool> PreloaderState() const override { return Core::Rx::Observable<bool>(States); }
    void SetProgressView(bool isShown, const std::string&) override { HasBar = isShown; }
    void SetProgress(float progress, bool) override { Progress.push_back(progress); }
    void Enable() override { Turn(true); }
    void Disable() override { Turn(false); }
    void PushPreloader(Core::Ref<Engine::UI::IPreloaderController>, std::function<void()>, bool) override {}
    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}
    void Turn(bool isUp) {
        // Set before the state is sent out, so a listener that asks IsVisible gets the new answer.
        IsUp = isUp;
        States->OnNext(isUp);
    }

    // The screen is up from the start, as if a room were already being entered.
    bool IsUp = true, HasBar = false;
    std::vector<float> Progress;
    Core::Ref<Core::Rx::ISubject<bool>> States = Core::Rx::RxExtensions::CreateSubject<bool>();
};

struct LockedSkeletons : Skeleton::ISkeletonManager {
    void LockResources(const std::vector<std::string>& ids) override { Count(ids, 1); }
    void UnlockResources(const std::vector<std::string>& ids) override { Count(ids, -1); }
    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}
    // Locks and unlocks are summed for each id. 0 means that they balance, and a negative number
    // that something was unlocked without being locked.
    void Count(const std::vector<std::string>& ids, int change) {
        for (const auto& id : ids) Locks[id] += change;
    }
    std::map<std::string, int> Locks;

protected:
    void Load(const Skeleton::SkeletonDescriptor&,
              Core::Ref<Core::Client::Engine::ResourceSystem::NotifierBase>, Taker) override {}
    Core::Ref<const SkeletonPack> LoadNow(const Skeleton::SkeletonDescriptor&) override { return nullptr; }
};

/// Preloads when the test says so, and at once what is there already. Banks are empty.
struct SlowResources : Core::Client::Engine::ResourceSystem::FakeResources {
    using Preload = Core::Client::Engine::ResourceSystem::Notifier<std::vector<std::string>>;

    const Core::Client::Engine::ResourceSystem::ResourceCatalogue& Catalogue() const override {
        return Known;
    }
    // Remembers only the latest request, which Finish then completes.
    Core::Ref<Preload> PreloadAsync(const std::vector<std::string>& ids, const Group& group) override {
        Wanted = ids;
        Last = Core::Make<Preload>();
        // The group owns the request, so a room that disposes its group cancels the preload.
        group->Add(Last);
        // Here the request succeeds before the caller has received it, so the caller must also
        // cope with one that is already done. An empty list takes this way too.
        if (std::ranges::all_of(ids, [this](const auto& id) { return IsCached(id); })) Finish();
        return Last;
    }
    // Needs an earlier PreloadAsync, as Last is null until then. Calling it twice for a live
    // request counts the references twice.
    void Finish() {
        // A cancelled request takes no references, so the counts stay as they were when a room was
        // left early.
        if (Last->IsDisposed()) return;
        for (const auto& id : Wanted) {
            ++References[id];
            // Only ids with this prefix get a bank, and one that a test has put there itself is
            // kept.
            if (id.starts_with("sounds_")) Assets.try_emplace(id, SilentBank(id));
        }
        Last->Success(Wanted);
    }

    static Core::Ref<Kit::Asset> SilentBank(const std::string& id) {
        return Kit::TextAsset::FromFile(
            Kit::PackBank(fmt::format(R"({{ "bank": "{}", "events": [] }})", id), {}));
    }

    // Ids that are absent here, such as "nothing" in the room view tests, do not make it into a
    // preload.
    const Core::Client::Engine::ResourceSystem::ResourceCatalogue Known{
        {{1, "all", "android", "default", "all", "", 1, {}}},
        {{"window", "window", 1}, {"hub", "hub", 1}, {"chest", "chest", 1}, {"drum", "drum", 1}},
        "android"};
    std::vector<std::string> Wanted;
    Core::Ref<Preload> Last;
};

struct SilentSounds : Core::Client::SoundSystem::ISoundEventMapper {
    bool IsSoundMute() const override { return false; }
    // Calls back before it returns, so loading never waits for sounds.
    void InitializeAsync(std::function<void()> callback) override { callback(); }
    void StopAllSounds(const std::string&) override {}
    void StopBackgroundMusic(bool) override {}
    void Mute(bool) override {}
    void PauseAllSounds(bool) override {}
    void Dispose() override {}
};

/// What room views work with. The container has to know the error handler and the coroutines.
struct RoomServices {
    explicit RoomServices(Core::Container& services) {
        // Bound as finished objects: the views get the very ones that the test looks at. The
        // members below are already built when this body runs.
        services.Bind<Core::Client::Engine::ResourceSystem::IResourceManager>().ToObject(Resources);
        services.Bind<ResourcesSystem::IResourcesLocator>().To<ResourcesSystem::ResourcesLocator>().Single();
        services.Bind<Client::UI::IGamePreloader>().ToObject(Preloader);
        services.Bind<Skeleton::ISkeletonManager>().ToObject(Skeletons);
        services.Bind<Core::Client::SoundSystem::ISoundEventMapper>().To<SilentSounds>().Single();
        services.Bind<Kit::Audio>().ToObject(
            Core::Make<Kit::Audio>(Core::Ref<Kit::AudioOutput>(Core::Make<Kit::AudioBuffer>())));
        services.Bind<Core::Client::Engine::SoundSystem::SoundLoader>().ToSelf().Single();
        services.Bind<Client::Rooms::RoomIdentity>().ToObject(Identity);
        services.Bind<RoomViewServices>().ToSelf().Single();
    }

    Core::Ref<SlowResources> Resources = Core::Make<SlowResources>();
    Core::Ref<TestPreloader> Preloader = Core::Make<TestPreloader>();
    Core::Ref<LockedSkeletons> Skeletons = Core::Make<LockedSkeletons>();
    Core::Ref<Client::Rooms::RoomIdentity> Identity = Core::Make<Client::Rooms::RoomIdentity>();
};

} // namespace Game::Client::Engine::Rooms
