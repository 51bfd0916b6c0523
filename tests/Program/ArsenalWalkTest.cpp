#include "Core/Client/Engine/UI/ViewBase.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"

namespace Code {

using Game::Common::Definitions::Enums::ResourceType;

/// A player looks after his characters. Pictures lie below build/arsenal/.
class ArsenalWalkTest : public AppStage {
protected:
    static std::string TextOf(const std::string& path) {
        const auto object = Find(path);
        return object ? object->Get<Kit::Label>()->Text() : "there is no " + path;
    }
};

TEST_F(ArsenalWalkTest, ACharacterGrows) {
    Local->ChangePlayer([](Tools::GameService::Player& player) {
        player.Profile.AvailableFeatures =
            static_cast<Game::Common::Definitions::Enums::FeatureCodes>(0xFFFF);
        player.Profile.Characters[6001]->Cards = 34;
    });
    ASSERT_TRUE(ReachesTheHub());
    Frames(20);
    Tap("Canvas/Hub/TitleScreen/TilesLeft/Arsenal/Body");
    Frames(10);
    Tap("Canvas/Pages/Arsenal/List/Cards", 0);
    Frames(10);
    const std::string info = "Canvas/Pages/CharacterInfo/Info/";
    EXPECT_EQ(TextOf(info + "Road/Cards/Caption"), "34/10");
    for (const char* level : {"2", "3"}) {
        Tap(info + "Upgrade");
        ASSERT_TRUE(PlayUntil([&] { return static_cast<bool>(Find("Canvas/Stack/UpgradeReward")); }));
        Frames(8);
        SavePicture(std::string("arsenal/walk_level") + level + ".png");
        Tap("Canvas/Stack/UpgradeReward/Window/Next");
        Frames(8);
        if (Find("Canvas/Stack/UpgradeReward")) {
            SavePicture(std::string("arsenal/walk_level") + level + "b.png");
            Tap("Canvas/Stack/UpgradeReward/Window/Next");
            Frames(8);
        }
        EXPECT_EQ(TextOf(info + "Card/Level/Text"), level);
    }
    SavePicture("arsenal/walk_info.png");
    EXPECT_EQ(TextOf(info + "Road/Cards/Caption"), "4/40");
    Tap(info + "Select");
    Frames(10);
    EXPECT_FALSE(Find("Canvas/Pages/CharacterInfo"));
    EXPECT_FALSE(Find("Canvas/Pages/Arsenal"));
    SavePicture("arsenal/walk_hub.png");
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

} // namespace Code
