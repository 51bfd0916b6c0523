/*
 * Runs particle systems on a stage, frame by frame, and checks how they follow their objects:
 * being hidden and shown, playing with a parent, staying in the world and being read from a
 * template. Sparks is the parent of Smoke, so calls on Sparks reach both.
 */
#include "Kit/Effects/ParticleSystem.h"

#include "Core/Io/Files.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Kit {

struct ParticleSystemTest : TestStage {
    static Handle<ParticleSystem> Create(const char* name, Handle<SceneObject> parent = {}) {
        const auto system = SceneObject::Create(name, parent)->Add<ParticleSystem>();
        // 20 a second for half a second gives 10 particles in all, two for each frame of the
        // default length.
        system->Settings.Rate = 20;
        system->Settings.Duration = 0.5f;
        return system;
    }
    const Handle<ParticleSystem> Sparks = Create("sparks");
    const Handle<ParticleSystem> Smoke = Create("smoke", Sparks->Object());
};

TEST_F(ParticleSystemTest, NoneOfTheOldOnesAreThereWhenItIsShownAgain) {
    for (int i = 0; i < 4; ++i) Frame();
    EXPECT_EQ(Sparks->Count(), 8);
    Sparks->Object()->SetActive(false);
    Frame();
    Sparks->Object()->SetActive(true);
    EXPECT_EQ(Sparks->Count(), 0);
    Frame();
    EXPECT_EQ(Sparks->Count(), 2);
    // By now the half second of making is over and the last particles have lived out their time.
    for (int i = 0; i < 16; ++i) Frame();
    EXPECT_EQ(Sparks->Count(), 0);
    Sparks->Play();
    Frame(0.6f);
    EXPECT_EQ(Sparks->Count(), 10) << "a long frame makes no more than others";
}

TEST_F(ParticleSystemTest, PlaysWithAllSystemsBelow) {
    for (int i = 0; i < 20; ++i) Frame();
    Sparks->Play();
    Frame();
    EXPECT_EQ(Smoke->Count(), 2);
    Sparks->Stop();
    Frame();
    // Stopping ends the making of new particles but leaves the living ones, so the two remain
    // until Clear.
    EXPECT_EQ(Smoke->Count(), 2);
    Sparks->Clear();
    EXPECT_EQ(Smoke->Count(), 0);
}

TEST_F(ParticleSystemTest, IsDrawnWhereItsParticlesAre) {
    Smoke->Settings.InWorld = true;
    Smoke->Sprite = Sprite::Of(Picture::Blank(2, 2));
    Smoke->Transform()->SetPosition({10, 0, 0});
    Frame();
    // The particles were made at x = 10 and live in the world, so neither this move nor the turn
    // may carry them along.
    Smoke->Transform()->SetPosition({50, 0, 0});
    Smoke->Transform()->SetLocalAngles({0, 0, 30});
    std::vector<DrawItem> items;
    Smoke->Draw(items);
    ASSERT_EQ(items.size(), 1);
    EXPECT_EQ(items[0].Picture, Smoke->Sprite->Picture);
    const auto drawn = items[0].Place.Around(items[0].Mesh->Bounds());
    EXPECT_TRUE(drawn.Contains({10, 0}));
    EXPECT_TRUE(Smoke->WorldBounds().Contains(drawn.Min));
    EXPECT_TRUE(Smoke->WorldBounds().Contains(drawn.Max()));
    // With time standing still, frames neither make particles nor age them.
    Time::SetScale(0);
    Frame();
    Frame();
    EXPECT_EQ(Smoke->Count(), 2);
}

TEST_F(ParticleSystemTest, ComesFromATemplate) {
    const auto file = Core::Files("content/sample/effects").Read("sparkle.ObjectTemplate.json").value();
    // The finder answers with an empty sprite named after what was asked for, so the name checked
    // below is the one in the template.
    const auto sparkle = ObjectTemplate::FromFile(file, [](auto name, const auto&) {
        const auto sprite = Core::Make<Sprite>();
        sprite->SetName(std::string(name));
        return sprite.Shared();
    });
    const auto system = sparkle->Root().Copy()->Get<ParticleSystem>();
    EXPECT_EQ(system->Settings.Shape, ParticleShape::Cone);
    EXPECT_EQ(system->Sprite->Name(), "effects/spark");
    Frame(0.5f);
    EXPECT_GT(system->Count(), 15);
}

} // namespace Kit
