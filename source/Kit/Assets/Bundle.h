#pragma once

#include "Kit/Assets/AssetSet.h"
#include "Kit/Base/AsyncOp.h"

namespace Kit {

/// Assets that come and go together: an archive of their files. While it is loaded, all others can refer to
/// what it has.
class Bundle : public Asset {
    CLASS(Bundle, Asset)
public:
    explicit Bundle(Core::Ref<AssetSet> assets);
    ~Bundle() override { Unload(); }
    /// An archive. Whatever is wrong with it is an invalid-data error.
    static Core::Ref<Bundle> FromFile(std::span<const std::byte> file, AssetFinder find);

    /// Empty when there is none of that name and class; one that can't be read is an error.
    Core::Ref<Asset> Find(std::string_view name, const Core::ClassInfo& wanted) const;
    template <class T> Core::Ref<T> Find(std::string_view name) const {
        return Core::As<T>(Find(name, Core::ClassOf<T>()));
    }
    /// The same without holding up a frame.
    AsyncOp<Core::Ref<Asset>> FindAsync(const std::string& name, const Core::ClassInfo& wanted) const;

    bool IsLoaded() const { return static_cast<bool>(_assets); }
    /// Lets go of its assets; those that somebody else holds live on.
    void Unload();
    static void UnloadAll();

    static std::vector<Core::Ref<AssetSet>> LoadedSets();

private:
    static inline std::vector<Bundle*> _loaded;

    Core::Ref<AssetSet> _assets;
};

} // namespace Kit
