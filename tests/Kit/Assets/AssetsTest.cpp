/*
 * Looks assets up by name and class in a folder that the tests fill themselves. A test writes its
 * files, calls Open to make the folder the content, and then asks Assets for what should be there.
 * TestSprites serves as a data class whose references lead to sprites and to its own kind.
 * Problems come out in two ways: as errors raised by the lookup, or as lines in the recorded log.
 */
#include "Kit/Assets/Assets.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Assets/Sprite.h"
#include "Kit/Assets/TextAsset.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Assets/AssetFolder.h"

#include <gmock/gmock.h>

namespace Kit {

class TestSprites : public DataAsset {
    CLASS(TestSprites, DataAsset)
    FIELD(Sprites, Core::List<Core::Ref<const Sprite>>);
    FIELD(Speed, float) = 1;
    FIELD(Next, Core::Ref<const TestSprites>);

public:
    // Reflected like the fields, yet content can't set it: naming it in JSON gets the same message
    // as a misspelt field.
    METHOD(Play) {}
};
MEMBERS(TestSprites);

class AssetsTest : public AssetFolder {
protected:
    void Open() { Assets::SetContent(_folder.Path); }

    const Core::RecordedLog _log;
};

TEST_F(AssetsTest, AreFoundByNameAndClass) {
    Write("ui/panel.png", "40x20");
    Write("ui/row.jpg", "8x8");
    Write("sand.repeats.png", "8x8");
    // The rectangle is a corner and a size: x 10 plus width 20 ends at 30, inside the 40 pixels of
    // the panel.
    Write("ui/row.Sprite.json",
          R"({ "Picture": "ui/panel", "Rect": [10, 0, 20, 10], "Border": [1, 2, 3, 4] })");
    Write("ui/all.Kit.TestSprites.json", R"({ "Sprites": ["ui/row", "ui/panel"], "Speed": 2 })");
    Write("ui/walker.regions.json", "[]");
    Write("uint.txt", "ü");
    Open();

    const auto all = Assets::Find<TestSprites>("ui/all");
    EXPECT_EQ(all->Speed, 2);
    EXPECT_EQ(all->Sprites[0]->Rect, (Rect{{10, 0}, {20, 10}}));
    // Without a pivot in the file it is the middle of the rectangle, 20 / 2 and 10 / 2, counted
    // from the rectangle's own corner.
    EXPECT_EQ(all->Sprites[0]->Pivot, Vector2(10, 5));
    // The panel has no Sprite file, so its sprite covers the whole picture.
    EXPECT_EQ(all->Sprites[1]->Rect, (Rect{{}, {40, 20}}));
    EXPECT_EQ(all->Sprites[1]->Name(), "ui/panel");
    EXPECT_EQ(all->Sprites[0]->Picture, Assets::Find<Picture>("ui/panel"));
    EXPECT_EQ(Assets::Find<Picture>("ui/row")->Size(), Vector2(8, 8));
    EXPECT_TRUE(Assets::Find<Picture>("sand")->Repeats && !Assets::Find<Picture>("ui/row")->Repeats);
    EXPECT_EQ(Assets::Find<TextAsset>("ui/walker.regions")->Text(), "[]");
    EXPECT_FALSE(Assets::Find<TextAsset>("ui/row"));
    EXPECT_FALSE(Assets::Find<Asset>("row"));

    EXPECT_THAT(Assets::FindAll<DataAsset>("ui"), testing::ElementsAre(Core::Ref<DataAsset>(all)));
    EXPECT_EQ(Assets::FindAll<TextAsset>("").size(), 2u);
    // The name of uint.txt also begins with "ui", but it isn't in that folder, so just the
    // walker's text counts.
    EXPECT_EQ(Assets::FindAll<TextAsset>("ui").size(), 1u);
}

TEST_F(AssetsTest, MistakesAreToldWithFileAndMember) {
    struct Case {
        const char* Text;
        const char* Message;
    };
    const Case cases[] = {
        {R"({ "Sped": 2 })", "a.TestSprites.json: TestSprites.Sped: there is no such member"},
        {R"({ "Play": 2 })", "a.TestSprites.json: TestSprites.Play: there is no such member"},
        {R"({ "Speed": "x" })", "a.TestSprites.json: TestSprites.Speed: a number is wanted, not \"x\""},
        {R"({ "Sprites": ["no"] })",
         "a.TestSprites.json: TestSprites.Sprites: [0]: there is no Sprite \"no\""},
        {R"({ "Sprites": ["wide"] })", "a.TestSprites.json: TestSprites.Sprites: [0]: wide.Sprite.json: the "
                                       "rectangle lies outside the picture"},
        {R"({ "Sprites": ["bare"] })",
         "a.TestSprites.json: TestSprites.Sprites: [0]: bare.Sprite.json: it has no picture"},
        {R"({ "Next": "a" })", "a.TestSprites.json: TestSprites.Next: a.TestSprites.json refers to itself"},
        {R"({ "Next": "deep" })",
         "a.TestSprites.json: TestSprites.Next: deep.TestSprites.json: more than 200 levels"},
        {"[]", "a.TestSprites.json: an object is wanted"},
    };
    // Brackets nested this deep must end in an error at 200 levels, not in a stack that runs out.
    Write("deep.TestSprites.json", std::string(100000, '['));
    Write("dot.png", "1x1");
    Write("wide.Sprite.json", R"({ "Picture": "dot", "Rect": [0, 0, 2, 1] })");
    Write("bare.Sprite.json", "{}");
    Write("b.TestSprite.json", "{}");
    for (const auto& [text, message] : cases) {
        Write("a.TestSprites.json", text);
        Open();
        for (int i = 0; i < 2; ++i) // whoever asks again is told again
            EXPECT_EQ(Core::MessageOf([] { Assets::Find<TestSprites>("a"); }), message);
    }
    EXPECT_TRUE(_log.Contains("b.TestSprite.json: there is no such class of assets"));
}

TEST_F(AssetsTest, WhatNobodyHoldsIsReleased) {
    Write("a.png", "4x2");
    Write("b.png", "4x2");
    Open();
    const auto held = Assets::Find<Sprite>("a");
    // The second sprite is a temporary that dies with this statement; its picture lives on until
    // ReleaseUnused because Assets still holds it.
    const std::weak_ptr a = held->Picture.Shared(), b = Assets::Find<Sprite>("b")->Picture.Shared();
    EXPECT_FALSE(b.expired());
    Assets::ReleaseUnused();
    EXPECT_TRUE(!a.expired() && b.expired());
    EXPECT_EQ(Assets::Find<Sprite>("a"), held);
    EXPECT_TRUE(Assets::Find<Sprite>("b"));
}

} // namespace Kit
