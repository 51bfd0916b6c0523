#pragma once

#include "Kit/Assets/AssetSet.h"

namespace Kit {

/// The content that comes with the program, and whatever of it is loaded. Main thread only.
class Assets {
public:
    static void SetContent(const std::filesystem::path& folder);

    /// By its path without the ending: "ui/panel". Empty when there is none of that class; one that can't be
    /// read is an error.
    template <class T> static Core::Ref<T> Find(std::string_view name) {
        return Core::As<T>(_content ? _content->Find(name, Core::ClassOf<T>()) : nullptr);
    }
    /// All of a class below a folder.
    template <class T> static std::vector<Core::Ref<T>> FindAll(std::string_view folder) {
        std::vector<Core::Ref<T>> found;
        if (!_content) return found;
        for (const auto& asset : _content->FindAll(folder, Core::ClassOf<T>()))
            found.push_back(Core::As<T>(asset));
        return found;
    }

    /// What content refers to by that name: in its own set, in the bundles or in the built-in content.
    static std::shared_ptr<void> Refer(std::string_view name, const Core::ClassInfo& wanted,
                                       AssetSet* own = nullptr);

    /// Lets go of what nobody else holds. It is loaded anew when it is wanted again.
    static void ReleaseUnused();
    /// Lets go of everything, bundles included: the end of the program or of a test.
    static void Clear();

private:
    friend class AssetFetch;

    /// The bundles, then the built-in content.
    static std::vector<Core::Ref<AssetSet>> Sets();

    static inline Core::Ref<AssetSet> _content;
};

} // namespace Kit
