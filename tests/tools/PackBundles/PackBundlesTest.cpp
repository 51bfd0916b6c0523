#include "tools/PackBundles/PackBundles.h"

#include "Core/Io/Files.h"
#include "Kit/Assets/Bundle.h"
#include "Kit/Assets/BundleManifest.h"
#include "Kit/Assets/TextAsset.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Io/TempFolder.h"

#include <gtest/gtest.h>

namespace Tools::PackBundles {

class PackBundlesTest : public testing::Test {
protected:
    Core::Ref<Kit::Bundle> Open(const std::string& bundle) const {
        return Core::Make<Kit::Bundle>(Kit::AssetSet::FromArchive(*_files.Read("bundles/" + bundle)));
    }
    /// The hashes of the bundles "ui/hud" and "map".
    std::pair<std::string, std::string> Pack() const {
        PackBundles(_folder.Path / "content", _folder.Path / "bundles", "all");
        const auto manifest = Open("all")->Find<Kit::BundleManifest>("Manifest");
        EXPECT_EQ(manifest->Hashes.size(), 2u);
        return {manifest->HashOf("ui/hud")->ToString(), manifest->HashOf("map")->ToString()};
    }

    const Core::TempFolder _folder;
    const Core::Files _files = Core::Files(_folder.Path);
};

TEST_F(PackBundlesTest, FoldersWithFilesBecomeBundles) {
    _files.WriteText("content/ui/hud/a.txt", "a");
    _files.WriteText("content/ui/hud/deep/b.txt", "b");
    _files.WriteText("content/map/a.txt", "map");
    const auto first = Pack();
    EXPECT_EQ(Open("ui/hud")->Find<Kit::TextAsset>("deep/b")->Text(), "b");
    EXPECT_EQ(Open("map")->Find<Kit::TextAsset>("a")->Text(), "map");

    _files.WriteText("content/ui/hud/deep/b.txt", "c");
    const auto second = Pack();
    EXPECT_NE(second.first, first.first);
    EXPECT_EQ(second.second, first.second);
}

TEST_F(PackBundlesTest, NamesWhatItCannotTake) {
    _files.WriteText("content/all/a.txt", "a");
    EXPECT_EQ(Core::MessageOf([&] { Pack(); }), "The folder all is called like the manifest");
    _files.WriteText("content/settings.json", "{}");
    EXPECT_EQ(Core::MessageOf([&] { Pack(); }),
              "settings.json lies in no folder, so it would be in no bundle");
}

} // namespace Tools::PackBundles
