/*
 * Writes small content trees into a temporary folder, packs them and checks the ids, dependencies,
 * hashes and refusals that come out. PackContent runs the packer and reads the index back, while
 * Open reads a packed archive, so the tests can hold the index against the bundles themselves.
 * Packing takes whatever the content folder holds at that moment, so what a test wrote earlier
 * still counts in its later packs.
 */
#include "tools/PackBundles/PackBundles.h"

#include "Core/Client/Engine/SpriteAtlasAsset.h"
#include "Core/PlayerProto/Reader.h"
#include "Game/Common/Definitions/Models/Resources/ResourceFilesInfoDto.h"
#include "Kit/Assets/Bundle.h"
#include "Kit/Assets/BundleManifest.h"
#include "Kit/Assets/TextAsset.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Kit/Assets/AssetFolder.h"

#include <gmock/gmock.h>

namespace Tools::PackBundles {

using Core::Client::Engine::SpriteAtlasAsset;
using namespace Game::Common::Definitions::Models::Resources;

class PackBundlesTest : public Kit::AssetFolder {
protected:
    // The name is that of the archive, suffix included, such as "prefabs/HUD.default".
    Core::Ref<Kit::Bundle> Open(const std::string& bundle) const {
        return Core::Make<Kit::Bundle>(
            Kit::AssetSet::FromArchive(*_files.Read("resources/android/" + bundle)));
    }
    ResourceFilesInfoDto PackContent() const {
        PackBundles(_folder.Path / "content", _folder.Path / "resources");
        const auto index = Core::ZipReader(_folder.Path / "resources/data.zip").Read("files_info.bytes");
        return Core::PlayerProto::Reader(*index).Read<ResourceFilesInfoDto>();
    }
    // The url has no ".default" at its end, unlike the name given to Open, and has to be one that
    // was packed. The result belongs to info, which must stay alive as long as it is used.
    static const PhysicalFileDto& Bundle(const ResourceFilesInfoDto& info, std::string_view url) {
        return **std::ranges::find_if(info.PhysicalFiles, [&](const auto& file) { return file->Url == url; });
    }
};

TEST_F(PackBundlesTest, AssetsAreFoundByTheirIds) {
    _files.WriteText("content/prefabs/HUD/hud.txt", "the hud");
    _files.WriteText("content/prefabs/HUD/deep/row.txt", "a row");
    const auto info = PackContent();
    const auto hud = Open("prefabs/HUD.default");
    std::map<std::string, std::string> texts;
    // Two files give four ids: the path in lower case with underscores for slashes, and the same
    // again behind "tutorials_initialtutorial_". Both ids of a file lead to the same asset.
    for (const auto& file : info.LogicalFiles)
        texts[file->ResourceId.String()] = hud->Find<Kit::TextAsset>(file->AssetName.String())->Text();
    EXPECT_EQ(texts, (std::map<std::string, std::string>{
                         {"prefabs_hud", "the hud"},
                         {"prefabs_hud_deep_row", "a row"},
                         {"tutorials_initialtutorial_prefabs_hud", "the hud"},
                         {"tutorials_initialtutorial_prefabs_hud_deep_row", "a row"}}));
}

TEST_F(PackBundlesTest, ABundleNeedsThoseWhoseAssetsItNames) {
    _files.WriteText("content/atlases/scenes/101/obstacles/Stone.png", "2x2");
    // The sprite is named by its path without the extension; this mention alone makes the map's
    // bundle depend on the atlas.
    _files.WriteText("content/prefabs/map/map.json",
                     R"({"Parts": [{"Sprite": "atlases/scenes/101/obstacles/Stone"}]})");
    const auto before = PackContent();
    const auto& atlas = Bundle(before, "atlases/scenes/101/obstacles");
    const auto& map = Bundle(before, "prefabs/map");
    EXPECT_EQ(map.Dependencies, Core::List<int64_t>{atlas.FileId});
    EXPECT_TRUE(atlas.Dependencies.empty());
    EXPECT_EQ(atlas.PackName, "ScenePack_101");
    // The atlas asset repeats the folder's name at the end of its path, and the picture Stone.png
    // is found in it as "stone".
    const auto sprites = Open("atlases/scenes/101/obstacles.default")
                             ->Find<SpriteAtlasAsset>("atlases/scenes/101/obstacles/obstacles");
    EXPECT_EQ(sprites->GetSprite("stone")->Size(), Kit::Vector2(2, 2));

    // Without the sprite's name the map's bundle changes and the atlas's does not. The references
    // atlas and map still point into before, so they keep the old hashes for the comparison.
    _files.WriteText("content/prefabs/map/map.json", "{}");
    const auto after = PackContent();
    EXPECT_EQ(Bundle(after, "atlases/scenes/101/obstacles").Hash, atlas.Hash);
    EXPECT_NE(Bundle(after, "prefabs/map").Hash, map.Hash);
    // The manifest lies in an archive called "android" and lists bundles with their suffix; its
    // hash has to agree with the index.
    const auto manifest = Open("android")->Find<Kit::BundleManifest>("Manifest");
    EXPECT_EQ(manifest->HashOf("prefabs/map.default")->ToString(),
              Bundle(after, "prefabs/map").Hash.String());
}

TEST_F(PackBundlesTest, NamesWhatItCannotTake) {
    // Slashes turn into underscores, so a/b_c and a/b/c both end up as ui_a_b_c.
    _files.WriteText("content/ui/a/b_c.txt", "");
    _files.WriteText("content/ui/a/b/c.txt", "");
    EXPECT_EQ(Core::MessageOf([&] { PackContent(); }), "ui/a/b/c and ui/a/b_c have one id, ui_a_b_c");
    // Has to go, or the clash of ids would still be there in the next pack.
    _files.Delete("content/ui");
    // Each file names the other, which closes a ring of two bundles. Only the end of the message
    // is checked, so it may start with either.
    _files.WriteText("content/one/a.json", R"(["two/b"])");
    _files.WriteText("content/two/b.json", R"(["one/a"])");
    EXPECT_THAT(Core::MessageOf([&] { PackContent(); }), testing::EndsWith("needs itself"));
    // The ring from above is still in the folder, so this also shows that a file outside any
    // folder is refused before dependencies are looked at.
    _files.WriteText("content/settings.json", "{}");
    EXPECT_EQ(Core::MessageOf([&] { PackContent(); }),
              "settings.json lies in no folder, so it would be in no bundle");
}

} // namespace Tools::PackBundles
