#pragma once

#include "Core/Collections/SlotMap.h"
#include "Core/Logging/LogManager.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"

/// Pools for objects that need not be entities. Those that know them share them.
namespace Game::Common::Fight::Pools {

class IPoolableByTypeInstance {
public:
    virtual ~IPoolableByTypeInstance() = default;
    virtual int InstanceTypeId() const = 0; // only those of one kind stand for each other
};

class IPoolableByInstanceId {
public:
    virtual ~IPoolableByInstanceId() = default;

    uint32_t InstanceId = 0; // given when it is used first
};

class IPoolHolder {
public:
    virtual ~IPoolHolder() = default;
    virtual void ReleasePools() = 0;
};

/// Gives the one that was put back last.
template <class T> class LogicLevelPool {
public:
    /// Empty, with a line in the log, when there is none.
    Core::Ref<T> GetInstance(int instanceTypeId) {
        auto instance = TryGetInstance(instanceTypeId);
        if (!instance)
            _log->Error("There are no instance of type {0} with id = {1}", Core::ShortTypeName<T>(),
                        instanceTypeId);
        return instance;
    }
    Core::Ref<T> TryGetInstance(int instanceTypeId) {
        if (!IsAnyInstance(instanceTypeId)) return nullptr;
        auto& free = _cache.at(instanceTypeId);
        auto instance = std::move(free.back());
        free.pop_back();
        return instance;
    }
    bool IsAnyInstance(int instanceTypeId) const {
        const auto found = _cache.find(instanceTypeId);
        return found != _cache.end() && !found->second.empty();
    }
    void PutInstance(Core::Ref<T> instance) {
        _cache[instance->InstanceTypeId()].push_back(std::move(instance));
    }

private:
    Core::SlotMap<int, std::vector<Core::Ref<T>>> _cache;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<LogicLevelPool>();
};

/// Knows those in use by their ids, which they keep.
template <class T> class LogicLevelPoolWithActiveTracking {
public:
    const Core::SlotMap<uint32_t, Core::Ref<T>>& ActiveInstances() const { return _activeInstances; }

    /// Not in use before AddToActive.
    Core::Ref<T> TryGetInstance() {
        if (_freeInstances.empty()) return nullptr;
        auto instance = std::move(_freeInstances.back());
        _freeInstances.pop_back();
        return instance;
    }
    void AddToActive(Core::Ref<T> instance) {
        if (instance->InstanceId == 0) instance->InstanceId = _nextInstanceId++;
        if (!_activeInstances.try_emplace(instance->InstanceId, instance).second)
            Core::Fail(Core::ErrorKind::DuplicateKey, "Instance {0} is in use already", instance->InstanceId);
    }
    void ReleaseInstance(Core::Ref<T> instance) {
        if (instance->InstanceId != 0) {
            _activeInstances.erase(instance->InstanceId);
            _freeInstances.push_back(std::move(instance));
            return;
        }
        _log->Error("Cannot release instance with default ID");
        if (auto* entity = dynamic_cast<Entity*>(instance.Get())) DestroySelf(*entity);
    }

private:
    std::vector<Core::Ref<T>> _freeInstances;
    Core::SlotMap<uint32_t, Core::Ref<T>> _activeInstances;
    uint32_t _nextInstanceId = 1;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<LogicLevelPoolWithActiveTracking>();
};

} // namespace Game::Common::Fight::Pools
