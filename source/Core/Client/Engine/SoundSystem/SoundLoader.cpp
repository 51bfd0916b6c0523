/*
 * Loads sound banks out of preloaded resources and keeps count, so that each successful load can
 * be undone by one unload. LoadSounds preloads the resources, then LoadAll hands their bytes to
 * the sound system one resource at a time; a failure undoes what came before it. A loaded resource
 * holds both its banks and a reference in the resource manager, and UnloadSounds gives back the
 * two together.
 */
#include "Core/Client/Engine/SoundSystem/SoundLoader.h"

#include "Core/Client/Engine/TextGroupAsset.h"

namespace Core::Client::Engine::SoundSystem {

Ref<SoundLoader::Notifier> SoundLoader::LoadSounds(const std::vector<std::string>& resourceIds,
                                                   const Ref<Rx::ICompositeDisposable>& group) {
    // Duplicates go, so {a, b, a} loads a once. UnloadSounds doesn't do this, so it should be
    // given the list from Success, not the original one.
    auto ids = resourceIds;
    std::ranges::sort(ids);
    ids.erase(std::ranges::unique(ids).begin(), ids.end());

    const auto result = Make<Notifier>();
    group->Add(result);
    const auto files = _resources->PreloadAsync(ids, group);
    files->OnProgressChange([result](float progress) { result->ProgressChanged(progress); });
    files->OnFail([result] { result->Fail(); });
    files->OnSuccess([this, result](const std::vector<std::string>& loaded) {
        // Nobody wants the result any more, but the preload did succeed and its references must be
        // given back.
        if (result->IsDisposed())
            _resources->Unload(loaded);
        else if (LoadAll(loaded))
            result->Success(loaded);
        else
            result->Fail();
    });
    return result;
}

bool SoundLoader::LoadAll(const std::vector<std::string>& resourceIds) {
    std::vector<std::string> loaded;
    try {
        for (const auto& id : resourceIds) {
            LoadBanks(id);
            loaded.push_back(id);
        }
        return true;
    } catch (...) {
        // The number loaded is also the index of the one that failed: if the third of four fails,
        // loaded has 2 entries and this is resourceIds[2].
        const auto& failed = resourceIds[loaded.size()];
        _log->Error(Core::Format("Failed to load resource with id: {0}", failed), std::current_exception());
        UnloadSounds(loaded);
        // The failed resource and those after it have no banks to unload, only the preload's
        // reference. With the line above, each id is given back once.
        for (size_t i = loaded.size(); i < resourceIds.size(); ++i) _resources->Unload(resourceIds[i]);
        return false;
    }
}

/// All banks of the resource, or none.
void SoundLoader::LoadBanks(const std::string& resourceId) {
    const auto asset = _resources->PickFromCache<Kit::Asset>(resourceId);
    std::vector<std::pair<std::string, Ref<const Kit::TextAsset>>> banks;
    if (const auto group = As<TextGroupAsset>(asset))
        for (const auto& bank : group->TextAssets) banks.emplace_back(bank->Name(), bank);
    else
        banks.emplace_back(resourceId, As<Kit::TextAsset>(asset));

    std::vector<std::string> names;
    try {
        for (const auto& [name, bank] : banks) {
            _audio->LoadBank(name, bank->Bytes());
            names.push_back(name);
        }
    } catch (...) {
        // Only the banks that got in are taken out; the exception then goes on to LoadAll, which
        // cleans up the other resources.
        for (const auto& name : names) _audio->UnloadBank(name);
        throw;
    }
    // Reached only when all banks are in, so a failed resource leaves no entry. A repeated load
    // gives the banks to _audio again, and each unload takes them out once.
    auto& loaded = _loaded[resourceId];
    ++loaded.Count;
    loaded.Banks = std::move(names);
}

void SoundLoader::UnloadSounds(const std::vector<std::string>& resourceIds) {
    for (const auto& id : resourceIds) {
        const auto found = _loaded.find(id);
        // An id without an entry is skipped whole, so its resource isn't unloaded either.
        if (found == _loaded.end()) continue;
        for (const auto& bank : found->second.Banks) _audio->UnloadBank(bank);
        if (--found->second.Count == 0) _loaded.erase(found);
        _resources->Unload(id);
    }
}

// Each turn takes one off the first resource's Count, so a resource loaded three times takes three
// turns. The id is copied into the argument and stays valid when the entry is erased.
void SoundLoader::Dispose() {
    while (!_loaded.empty()) UnloadSounds({_loaded.begin()->first});
}

} // namespace Core::Client::Engine::SoundSystem
