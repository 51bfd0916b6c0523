/*
 * A resource manager for tests that holds loads back until Deliver and counts references by id. A
 * load of something uncached is queued; once delivered it adds a reference, and while the count is
 * above zero the asset is cached, can be picked and is loaded at once.
 */
#pragma once

#include "Core/Client/Engine/ResourceSystem/IResourceManager.h"

namespace Core::Client::Engine::ResourceSystem {

/// Assets of a test, which arrive when it says so.
class FakeResources : public IResourceManager {
public:
    void Deliver() {
        // The queue is emptied before the calls, so a load begun by one of them waits for the next
        // Deliver and doesn't disturb this loop.
        for (const auto& load : std::exchange(_loads, {})) load();
    }

    std::map<std::string, Ref<Kit::Asset>> Assets;
    std::map<std::string, int> References;
    int Asked = 0;

    void Initialize(const ResourceSource&, std::vector<PhysicalFile>, std::vector<LogicalFile>) override {}
    const ResourceCatalogue& Catalogue() const override { return _catalogue; }
    Ref<Notifier<std::vector<std::string>>> PreloadAsync(const std::vector<std::string>& ids,
                                                         const Group& group) override {
        const auto notifier = Make<Notifier<std::vector<std::string>>>();
        group->Add(notifier);
        // Succeeds at once for all ids, without loading or counting anything.
        notifier->Success(ids);
        return notifier;
    }
    using IResourceManager::Unload;
    // An unload too many shows as a negative count, which IsCached treats as not cached.
    void Unload(const std::string& id) override { --References[id]; }
    bool IsCached(const std::string& id) const override {
        const auto found = References.find(id);
        return found != References.end() && found->second > 0;
    }
    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}

protected:
    void Load(const std::string& id, const ClassInfo&, Ref<NotifierBase> notifier,
              std::function<void(const Ref<Kit::Asset>&)> succeed) override {
        const auto load = [this, id, notifier, succeed = std::move(succeed)] {
            // Checked on delivery, so a load given up while waiting takes no reference.
            if (notifier->IsDisposed()) return;
            // Looked up on delivery too: a test may add the asset after it was asked for.
            if (!Assets.contains(id)) return notifier->Fail();
            ++References[id];
            succeed(Assets[id]);
        };
        if (IsCached(id)) return load();
        // Two loads of one id before Deliver count as two.
        ++Asked;
        _loads.push_back(load);
    }
    Ref<Kit::Asset> Pick(const std::string& id, const ClassInfo&) override {
        if (!IsCached(id)) Core::Fail(ErrorKind::KeyNotFound, "{0} was not cached", id);
        return Assets.at(id);
    }

private:
    ResourceCatalogue _catalogue;
    std::vector<std::function<void()>> _loads;
};

} // namespace Core::Client::Engine::ResourceSystem
