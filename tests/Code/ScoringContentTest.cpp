/*
 * Checks the scoring config against the templates of three screens, without opening any of them.
 * Each sequence has to bring a movement curve that passes its own Verify, a prefab for each of its
 * three spawners, and tags that lie somewhere in those templates. HasTag does the searching, and
 * the config is read as it is shipped.
 */
#include "Game/Client/Engine/Scoring/ScoringConfig.h"
#include "Kit/Assets/Assets.h"
#include "tests/Game/Client/Engine/Fight/ContentResources.h"
#include "tests/Kit/App/TestApp.h"

namespace Code {

class ScoringContentTest : public Kit::TestApp {
protected:
    /// Below a screen that is open in the hub.
    static bool HasTag(const Kit::SceneObject& object, std::string_view tag) {
        // The object itself counts, so a tag on the root of a template is found too.
        if (object.Tag() == tag) return true;
        for (int i = 0; i < object.ChildCount(); ++i)
            if (HasTag(*object.Child(i), tag)) return true;
        return false;
    }
};

TEST_F(ScoringContentTest, PointsKnowTheirWay) {
    Game::Client::Engine::Fight::ContentResources resources;
    const auto bar = Kit::Assets::Find<Kit::ObjectTemplate>("screens/topcontrols");
    const auto hub = resources.PickFromCache<Kit::ObjectTemplate>("prefabs_screens_titlescreen");
    const auto modes = resources.PickFromCache<Kit::ObjectTemplate>("prefabs_screens_antimodeselectscreen");
    const auto config =
        Kit::Assets::Find<Game::Client::Engine::Scoring::ScoringConfig>("System/ScoringConfig");
    // An empty list would let the loop below pass without having checked anything.
    ASSERT_FALSE(config->Sequences.empty());
    for (const auto& sequence : config->Sequences) {
        SCOPED_TRACE(Core::NameOf(sequence.Resource));
        std::string problems;
        EXPECT_TRUE(sequence.MovementCurve.Verify(problems)) << problems;
        for (const auto* spawner :
             {&sequence.SpawnerConfigSmall, &sequence.SpawnerConfigMedium, &sequence.SpawnerConfigBig}) {
            EXPECT_TRUE(spawner->Prefab);
            // One of the three screens is enough for a tag. The target belongs to the sequence and
            // is simply looked up again with each spawner.
            for (const auto& tag : {sequence.TargetPointDescriptor, spawner->SpawnRootDescriptor,
                                    spawner->StartPointDescriptor})
                EXPECT_TRUE(HasTag(bar->Root(), tag.String()) || HasTag(hub->Root(), tag.String()) ||
                            HasTag(modes->Root(), tag.String()))
                    << tag.String();
        }
    }
}

} // namespace Code
