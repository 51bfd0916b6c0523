/*
 * Follows skeletons from the request through loading to the release of their resources, and plays
 * one animation on a finished body. Create queues a request; Deliver then moves the coroutines and
 * answers the resource requests they made, turn by turn. FakeResources counts what was asked for
 * and how many references are held, so the tests can tell a shared load from a second one and a
 * released resource from a leaked one. The last test uses the same loaded body to check poses and
 * callbacks.
 */
#include "Game/Client/Engine/Skeleton/SkeletonManager.h"

#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Game/Client/Engine/ResourcesSystem/ResourcesLocator.h"
#include "Game/Client/Engine/Skeleton/SetAnimation.h"
#include "Game/Client/Engine/Skeleton/SkeletonModelInformer.h"
#include "tests/Core/Client/Engine/ResourceSystem/FakeResources.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Game::Client::Engine::Skeleton {

using Core::Ref;
using Core::Client::Engine::ResourceSystem::FakeResources;
using Core::Client::Engine::ResourceSystem::IResourceManager;
using Kit::SkeletonRenderer;
using Kit::TextAsset;

/// An arm that turns from 0 to 90 degrees in a second; its hand is 1 away.
constexpr const char* Arm = R"({
    "bones": [ { "name": "arm" }, { "name": "hand", "parent": "arm", "at": [1, 0] } ],
    "animations": { "turn": { "length": 1, "bones": { "arm": { "turn": [ [0, 0], [1, 90] ] } },
                              "events": [ [0.5, "hit"] ] } } })";

// The manager, the coroutines and the fake resources are shared by all requests of one test.
// Nothing loads until Deliver or Flows->Update is called, which lets a test step in between the
// request and its answer.
class SkeletonManagerTest : public Kit::TestStage {
protected:
    SkeletonManagerTest() {
        Resources->Assets["arm"] = Informer(Arm);
        // The lone brace loads like any other asset but cannot be parsed, so this one fails after
        // the loading, whereas an id without an asset fails in it.
        Resources->Assets["broken"] = Informer("{");
    }
    static Ref<SkeletonModelInformer> Informer(const char* text) {
        const auto informer = Core::Make<SkeletonModelInformer>();
        informer->JsonFront = Core::Make<const TextAsset>(text);
        informer->AtlasFront = Core::Make<const TextAsset>(R"({"size": [1, 1], "regions": {}})");
        informer->TextureFront = Kit::Picture::White();
        return informer;
    }
    auto Create(const std::string& id) { return Manager.Create<SkeletonRenderer>({id}, Group); }
    // The coroutines go first, so that what they ask for is answered in the same turn; they can
    // take up the answer in the next one. Five turns are enough for the two requests of the first
    // test.
    void Deliver() {
        for (int i = 0; i < 5; ++i) {
            Flows->Update(0.1f);
            Resources->Deliver();
        }
    }

    Core::RecordedLog Log{Core::LogLevel::Error};
    Ref<FakeResources> Resources = Core::Make<FakeResources>();
    Ref<Core::Coroutines::CoroutineManagerBase> Flows =
        Core::Make<Core::Coroutines::CoroutineManagerBase>(8, 10, nullptr);
    Ref<Core::Rx::ICompositeDisposable> Group = Core::Make<Core::Rx::CompositeDisposable>();
    SkeletonManager Manager{
        Ref<ResourcesSystem::IResourcesLocator>(
            Core::Make<ResourcesSystem::ResourcesLocator>(Ref<IResourceManager>(Resources))),
        Ref<IResourceManager>(Resources), Ref<Core::Coroutines::ICoroutineManager>(Flows),
        Core::LogManager::GetLogger<SkeletonManager>()};
};

TEST_F(SkeletonManagerTest, BodiesShareTheirDataUntilTheLastOneGoes) {
    auto first = Create("arm"), second = Create("arm");
    Deliver();
    ASSERT_TRUE(first->IsDone() && second->IsDone());
    // Two requests, one load: both bodies use the same data, though each is an object of its own.
    EXPECT_EQ(Resources->Asked, 1);
    auto one = first->Result(), two = second->Result();
    const auto body = one->Front;
    EXPECT_NE(body, two->Front);
    EXPECT_EQ(body->Body().Data(), two->Front->Body().Data());
    EXPECT_TRUE(Create("arm")->IsDone()) << "what is there arrives at once";

    // Everything that could still hold the first body is let go: both requests, the group and the
    // result. The frame afterwards lets the scene destroy the object, and only then does the
    // handle turn false.
    first = second = nullptr;
    Group->Dispose();
    Group = nullptr;
    one = nullptr;
    Frame();
    EXPECT_FALSE(body);
    // The second body still needs the data, so one reference is left; it goes together with the
    // last result, with no further frame.
    EXPECT_EQ(Resources->References["arm"], 1);
    two = nullptr;
    EXPECT_EQ(Resources->References["arm"], 0);
}

TEST_F(SkeletonManagerTest, AFailedOneHoldsNoPlace) {
    int failures = 0;
    // Both requests for the broken one have to be told of the failure, as well as the two whose
    // assets do not exist: four in all. The arm is asked for last, so it arrives only if those
    // before it make way.
    for (const auto* id : {"broken", "none", "broken", "other"}) Create(id)->OnFail([&] { ++failures; });
    const auto arm = Create("arm");
    Deliver();
    Deliver();
    EXPECT_EQ(failures, 4);
    EXPECT_TRUE(arm->IsDone() && !arm->HasFailed());
    EXPECT_EQ(Resources->References["broken"], 0);
    EXPECT_TRUE(Log.Contains("Unable to pack skeleton broken"));
}

TEST_F(SkeletonManagerTest, WhoLeavesIsNotToldAndHoldsNothing) {
    Create("none");
    Create("arm")->Dispose(); // while it waits for its turn
    Deliver();
    // The one request is for "none"; the arm was given up before the coroutines ran, so it was
    // never asked for.
    EXPECT_EQ(Resources->Asked, 1);
    const auto late = Create("arm");
    // One update sends the request but leaves it unanswered. The resource then arrives for a
    // request that has been disposed, and its reference has to be given back.
    Flows->Update(0.1f);
    late->Dispose();
    Resources->Deliver();
    EXPECT_EQ(Resources->References["arm"], 0);
    const auto forced = Create("arm");
    // Reset fails what is still waiting at once, without an update.
    Manager.Reset();
    EXPECT_TRUE(forced->HasFailed());
}

TEST_F(SkeletonManagerTest, CallbacksOfALoopRunOnce) {
    const auto arm = Create("arm");
    Deliver();
    const auto body = arm->Result()->Front;
    std::string told;
    SetAnimation(*body, 0, "turn", true,
                 {.OnStart = [&] { told += "start "; },
                  .OnStop = [&] { told += "stop "; },
                  .OnEvents = {{"hit", [&] { told += "hit "; }}}});
    EXPECT_EQ(told, "start ");
    // Just short of the event at 0.5, the arm stands at 0.499 × 90, about 45 degrees, so both
    // coordinates of the hand are near the root of one half.
    body->Advance(0.499f);
    const auto hand = body->Body().BonePosition("hand");
    EXPECT_NEAR(hand.X, std::sqrt(0.5f), 0.01);
    EXPECT_NEAR(hand.Y, std::sqrt(0.5f), 0.01);
    // Two more seconds bring the time to 2.499: the event is passed at 0.5 and 1.5 and the end at
    // 1 and 2, yet each callback is heard once.
    for (int i = 0; i < 20; ++i) body->Advance(0.1f);
    EXPECT_EQ(told, "start hit stop ");
}

} // namespace Game::Client::Engine::Skeleton
