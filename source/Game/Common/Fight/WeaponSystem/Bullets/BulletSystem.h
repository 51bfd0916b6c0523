#pragma once

#include "Core/Base/Guard.h"
#include "Core/Collections/SlotMap.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Logging/LogManager.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/TickProviders.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/BaseBulletEntity.h"

namespace Game::Common::Fight::WeaponSystem::Bullets {

class ITickableBulletProcessor : public Core::IDisposable {
public:
    virtual void OnTick() = 0;
};

/// Also works in each frame that is drawn.
class IUpdateable {
public:
    virtual ~IUpdateable() = default;
    virtual void OnUpdate(float deltaTime) = 0;
};

/// Advances all bullets of one kind, and releases those that end.
template <class T> class IBulletProcessor : public ITickableBulletProcessor {
public:
    virtual void AddBullet(T& bullet) { ActiveBullets.push_back(bullet); }
    void Dispose() override {
        for (const auto bullet : std::exchange(ActiveBullets, {})) {
            ReleaseSelf(*bullet);
            bullet->Dispose();
        }
    }

protected:
    /// From the last to the first, so that the visited one may end.
    template <class F> void ForEachBullet(F visit) {
        for (size_t i = ActiveBullets.size(); i-- > 0;)
            if (i < ActiveBullets.size()) visit(*ActiveBullets[i]);
    }
    void Release(T& bullet) {
        std::erase(ActiveBullets, Link<T>(bullet));
        ReleaseSelf(bullet);
    }
    /// Its last hit. It ends even if that fails, or it would fail again in each tick.
    void ReleaseAfter(T& bullet, Core::FunctionRef<void()> hit) {
        Core::FirstError error;
        error.Try(hit);
        error.Try([&] { Release(bullet); });
        error.Raise();
    }

    std::vector<Link<T>> ActiveBullets;
};

/// The processors of one side, by the exact kind of bullet.
class BulletProcessorsProvider : public Core::IDisposable {
public:
    template <class T>
    BulletProcessorsProvider& RegisterProcessorsProvider(Core::Ref<IBulletProcessor<T>> processor) {
        if (!_storedProcessors.try_emplace(&Core::ClassOf<T>(), processor.Get()).second)
            Core::Fail(Core::ErrorKind::DuplicateKey, "{0} has a processor already",
                       Core::ShortTypeName<T>());
        if (const auto updateable = Core::As<IUpdateable>(processor)) _storedUpdateable.push_back(updateable);
        _storedTickable.push_back(std::move(processor));
        return *this;
    }
    /// Empty, with a line in the log, when there is none.
    template <class T> Core::Ptr<IBulletProcessor<T>> GetProcessor() const {
        const auto found = _storedProcessors.find(&Core::ClassOf<T>());
        if (found != _storedProcessors.end()) return static_cast<IBulletProcessor<T>*>(found->second);
        _log->Error("There are no implementation for bullet processor of bullets type {0}",
                    Core::ShortTypeName<T>());
        return nullptr;
    }
    const std::vector<Core::Ref<ITickableBulletProcessor>>& GetAllProcessors() const {
        return _storedTickable;
    }
    const std::vector<Core::Ref<IUpdateable>>& GetAllUpdateableProcessors() const {
        return _storedUpdateable;
    }
    void Dispose() override;

private:
    Core::SlotMap<const Core::ClassInfo*, ITickableBulletProcessor*> _storedProcessors;
    std::vector<Core::Ref<ITickableBulletProcessor>> _storedTickable;
    std::vector<Core::Ref<IUpdateable>> _storedUpdateable;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<BulletProcessorsProvider>();
};

class ServerBulletSystem : public ITickable, public Core::IDisposable {
public:
    explicit ServerBulletSystem(Core::Ref<BulletProcessorsProvider> processorsProvider)
        : _processorsProvider(std::move(processorsProvider)) {}

    /// From now on the bullet is advanced. Its kind is the one that the caller names.
    template <class T> void RegisterBullet(T& bullet) {
        if (const auto processor = _processorsProvider->GetProcessor<T>()) processor->AddBullet(bullet);
    }
    void Tick(const IGameTimeProvider& timer) override;
    void Dispose() override { _processorsProvider->Dispose(); }

protected:
    Core::Ref<BulletProcessorsProvider> _processorsProvider;
};

/// Draws on between the ticks.
class ClientBulletSystem final : public ServerBulletSystem {
public:
    ClientBulletSystem(Core::Ref<BulletProcessorsProvider> processorsProvider,
                       Core::Ref<Core::Coroutines::ICoroutineManager> coroutineManager);
    void Dispose() override;

private:
    Core::Coroutines::Coroutine UpdateEachFrame();

    Core::Ref<Core::Coroutines::ICoroutineManager> _coroutineManager;
    Core::Coroutines::CoroutineOwner _frames;
};

} // namespace Game::Common::Fight::WeaponSystem::Bullets
