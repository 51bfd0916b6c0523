/*
 * Checks the parts that join scene content to the game's event and coroutine systems. Read turns
 * JSON into a live object whose GameEvent parts publish by name to the fixture's Events, which
 * records them and passes them to listeners. Flows drives what is put off: listeners for the next
 * frame are heard in its Update, which a test calls itself or leaves to a
 * CoroutineManagerComponent.
 */
#include "Core/Client/Engine/CoroutineManagerComponent.h"
#include "Core/Client/Engine/GameEventSystem/GameViewEvent.h"
#include "Core/Client/Engine/UI/Components/GameEvent.h"
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/Button.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Core::Client::Engine {

using namespace Client::GameEventSystem;

GAME_VIEW_EVENTS(GameViewEventDoor);
struct GameEventFloor {
    GAME_EVENT(GameEventFloor);
    int Number = 0;
};
FIELDS(GameEventFloor, Number);

struct ComponentsTest : Kit::TestStage {
    ComponentsTest() {
        GameEventSystemExtensions::Initialize(Events);
        Events->Initialize();
    }
    static Kit::Handle<Kit::SceneObject> Read(std::string_view text) {
        return Kit::ObjectTemplate::FromFile(std::as_bytes(std::span(text)),
                                             [](auto, auto&) { return nullptr; })
            ->Root()
            .Copy();
    }
    // Flows stands first because members are made in this order and Events is built from it.
    Ref<Coroutines::CoroutineManagerBase> Flows = Make<Coroutines::CoroutineManagerBase>(4, 10, nullptr);
    Ref<RecordedEvents> Events = Make<RecordedEvents>(Flows);
};

TEST_F(ComponentsTest, ContentRaisesEvents) {
    const auto door = Read(R"({ "rect": {}, "parts": [ { "type": "Button" },
        { "type": "GameEvent", "Event": "GameViewEventDoor", "On": "Click", "With": "_slam" },
        { "type": "GameEvent", "Event": "GameEventFloor", "With": "3" } ] })");
    // The Floor part has no On, so it fires when the object becomes active, already within Read.
    // The Door part waits for the click.
    ASSERT_EQ(Events->All.size(), 1u);
    EXPECT_EQ(Events->Last<GameEventFloor>()->Number, 3);
    door->SetActive(false);
    door->SetActive(true);
    EXPECT_EQ(Events->All.size(), 2u);
    door->Get<Kit::Button>()->Click.Invoke();
    EXPECT_EQ(Events->Last<GameViewEventDoor>()->Cue.Postfix, "_slam");

    Read(R"({ "parts": [ { "type": "GameEvent", "Event": "GameEventRoof" } ] })");
    EXPECT_EQ(TakeErrors(), "Object (GameEvent): Game Event Type is not valid: GameEventRoof\n"
                            "Object (GameEvent): Unable to fire event!\n");
}

TEST_F(ComponentsTest, ListenersHearOfThemInTheirFrames) {
    std::vector<std::string> heard;
    Events->Subscribe<GameEventFloor>(
        [&](const auto& floor) { heard.push_back(fmt::format("now {}", floor.Number)); });
    Events->Subscribe<GameEventFloor>(
        [&](const auto& floor) { heard.push_back(fmt::format("later {}", floor.Number)); },
        GameEventQueue::NextFrame);
    // Both listeners subscribe first, because Read publishes the event before it returns.
    const auto floor =
        Read(R"({ "parts": [ { "type": "GameEvent", "Event": "GameEventFloor", "With": "3" } ] })");
    EXPECT_EQ(heard, std::vector<std::string>{"now 3"});
    Flows->Update(0.1f);
    floor->Get<UI::Components::GameEvent>()->SetWith("5");
    floor->SetActive(false);
    floor->SetActive(true);
    Flows->Update(0.1f);
    EXPECT_EQ(heard, (std::vector<std::string>{"now 3", "later 3", "now 5", "later 5"}));
}

TEST_F(ComponentsTest, ServicesComeBeforeTheWaking) {
    Container services;
    services.Bind<Coroutines::ICoroutineManager>().ToObject(Flows);
    Kit::Scene::SetProgramServices(&services);
    const auto driver = Kit::SceneObject::Create("Flows")->Add<CoroutineManagerComponent>();
    int steps = 0;
    // steps is a parameter and not a capture: the coroutine's frame keeps its parameters, while
    // the captures of this temporary lambda would die with it at the end of the statement. A step
    // is counted on resuming from a yield.
    Flows->RunCoroutine([](int& steps) -> Coroutines::Coroutine {
        for (;; ++steps) co_yield 0;
    }(steps));
    Frame();
    EXPECT_EQ(steps, 0) << "the program hasn't bound its services yet";
    services.Run();
    EXPECT_TRUE(driver->IsInjected());
    Frame();
    EXPECT_EQ(steps, 1);
    Kit::Scene::SetProgramServices(nullptr);
}

} // namespace Core::Client::Engine
