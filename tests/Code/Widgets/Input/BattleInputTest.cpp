/*
 * Feeds touches, keys, mouse and gamepad to the battle input widgets and compares the events they
 * raise, in their order, with a written line. Note subscribes to an event and appends its current
 * value to one shared string; Take returns that string and empties it. An expectation therefore
 * covers everything since the last Take, and a stray or missing event fails it as much as a wrong
 * value.
 */
#include "Code/Widgets/Input/BattleInput.h"
#include "Code/Widgets/Input/VirtualJoystickV2.h"
#include "Core/Client/Engine/UI/UILayer.h"
#include "Core/Ioc/Container.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Ui/TestCanvas.h"

namespace Code::Widgets {

using Core::NameOf;

// Has no content of its own; it only has to lie on a layer as an open window.
class OpenWindow : public Core::Client::UI::ViewModelBase<Core::Client::UI::ModelBase> {
    CLASS(OpenWindow, Core::Client::UI::ViewModelBase<Core::Client::UI::ModelBase>)
};
MEMBERS(OpenWindow);

/// Notes what a widget tells, in its order.
class BattleInputTest : public Kit::TestCanvas {
protected:
    // The value is read when the event fires, not when Note is called, so the text shows the state
    // that listeners find at that moment.
    void Note(Core::Event<>& event, std::function<std::string()> value) {
        event.Add([this, value = std::move(value)] { Told += value() + " "; });
    }
    static std::string Text(Kit::Vector2 axis) { return fmt::format("({:.3g},{:.3g})", axis.X, axis.Y); }
    std::string Take() { return std::exchange(Told, ""); }
    std::string Told;

    // The events are noted before the first frame. The stick's middle lies at (400, 300) on the
    // canvas, which is where the tests press for a tap.
    Kit::Handle<VirtualJoystickV2> AddStick() {
        const auto object = Add("Stick", {0, 0}, {600, 600});
        const auto stick = object->Add<VirtualJoystickV2>();
        stick->Background = Add("Background", {0, 0}, {200, 200}, object)->Get<Kit::UiRect>();
        stick->Grip = Add("Grip", {0, 0}, {90, 90}, object)->Get<Kit::UiRect>();
        Note(stick->ActivationStateChanged, [=] { return NameOf(stick->ActivationState()); });
        Note(stick->ZoneStateChanged, [=] { return "zone:" + NameOf(stick->ZoneState()); });
        Note(stick->ActionStateChanged, [=] { return NameOf(stick->ActionState()); });
        Note(stick->AxisChanged, [=] { return Text(stick->Axis()); });
        Frame();
        return stick;
    }
    // Works for any widget with these four events, so keyboard and gamepad share the same
    // notation.
    template <class T> Kit::Handle<T> AddKeys() {
        const auto keys = Kit::SceneObject::Create("Keys")->Add<T>();
        Note(keys->MainActivationStateChanged, [=] { return NameOf(keys->MainActivationState()); });
        Note(keys->MainActionStateChanged, [=] { return NameOf(keys->MainActionState()); });
        Note(keys->MoveAxisChanged, [=] { return Text(keys->MoveAxis()); });
        Note(keys->AutoAttackModeClicked, [=] { return "auto"; });
        Frame();
        return keys;
    }
    // A key change is seen only in a frame, so one follows at once. Its length counts as time for
    // the widget: a press with the default is already 0.05 s old when the next line runs.
    static void Set(int key, bool isDown, float seconds = 0.05f) {
        Kit::Input::SetKey(key, isDown);
        Frame(seconds);
    }
    // The time scale outlives the test, so a stopped clock would otherwise carry over to the next
    // one.
    ~BattleInputTest() override { Kit::Time::SetScale(1); }
};

TEST_F(BattleInputTest, AFixedStick) {
    const auto stick = AddStick();
    Press({400, 300});
    EXPECT_EQ(Take(), "Active zone:Tap ");
    // Both axis values here lie on a line that is 0 at 30 from the middle and 1 at 250: (140 - 30)
    // / 220 = 0.5, and below (40 - 30) / 220 = 0.0455.
    Move({540, 300});
    EXPECT_EQ(Take(), "zone:Free Hold (0.5,0) ");
    Release({540, 300});
    EXPECT_EQ(Take(), "Release (0,0) zone:None None Inactive ");

    Press({440, 300});
    Release({440, 300});
    EXPECT_EQ(Take(), "Active zone:Dead (0.0455,0) (0,0) zone:None Inactive ")
        << "neither a tap nor a release";
    Press({400, 300});
    Release({400, 300});
    EXPECT_EQ(Take(), "Active zone:Tap Tap zone:None None Inactive ");
    Press({400, 300});
    Frame(0.2f);
    // Taking the stick away ends the hold without a Release, so no attack is let off, and lifting
    // the finger afterwards tells nothing more.
    stick->SetIsInteractable(false);
    Release({400, 300});
    EXPECT_EQ(Take(), "Active zone:Tap Hold zone:None None Inactive ");
}

TEST_F(BattleInputTest, AFloatingStickTrailsTheFinger) {
    const auto stick = AddStick();
    stick->IsFixedPosition = false;
    stick->IsFollowToFinger = true;
    stick->GripMoveRadius = 100;
    Press({300, 300});
    // The finger is 200 from where it pressed but the grip may move only 100, so the background
    // follows to 500 - 100 = 400.
    Move({500, 300});
    EXPECT_EQ(stick->Axis(), (Kit::Vector2{1, 0}));
    EXPECT_EQ(stick->Background->Position().Flat(), (Kit::Vector2{400, 300}));
    EXPECT_EQ(stick->Grip->Position().Flat(), (Kit::Vector2{500, 300}));
    Release({500, 300});
    EXPECT_EQ(stick->Background->Position().Flat(), (Kit::Vector2{400, 300}));
}

TEST_F(BattleInputTest, KeysAndMouse) {
    const auto keys = AddKeys<PcBattleInput>();
    constexpr int Fire = Kit::Key::Mouse;
    Set(Fire, true);
    Set(Fire, false, 0.15f);
    EXPECT_EQ(Take(), "Active Tap None Inactive ");
    Set(Fire, true);
    // The long frame comes after the button is up and must not count as holding, so this is still
    // a tap. Below, 0.05 + 0.25 s with the button down makes a hold.
    Set(Fire, false, 0.3f);
    EXPECT_EQ(Take(), "Active Tap None Inactive ") << "the machine was busy";
    Set(Fire, true);
    Frame(0.25f);
    Set(Fire, false);
    EXPECT_EQ(Take(), "Active Hold Release None Inactive ");

    Set(Fire, true);
    Frame(0.25f);
    Take();
    // Fire is already held when time stops. Letting it go and pressing w are not told until time
    // runs again, while the perk button still works.
    Kit::Time::SetScale(0);
    Frame();
    Set(Fire, false);
    Set('w', true);
    EXPECT_EQ(Take(), "") << "the game stands still";
    int thrown = 0;
    keys->PerkActionStateChanged.Add([&] { thrown += keys->PerkActionState() == StickActionState::Tap; });
    Set(Kit::Key::Mouse + 1, true);
    Set(Kit::Key::Mouse + 1, false);
    EXPECT_EQ(thrown, 1) << "a lesson waits for it";
    Kit::Time::SetScale(1);
    Set('d', true);
    // The w pressed during the stop is still down, and with d it makes a diagonal of length 1, so
    // each part is 0.707. The hold ends without a Release.
    EXPECT_EQ(Take(), "(0.707,0.707) None Inactive ");
}

TEST_F(BattleInputTest, AWindowHasTheKeysUntilItCloses) {
    using Core::Client::Engine::UI::UILayer;
    const auto root = Kit::SceneObject::Create("Layers");
    const auto layer = [&](const char* name) { return Kit::SceneObject::Create(name, root)->Add<UILayer>(); };
    const auto match = layer("Match"), windows = layer("Windows");
    windows->IsStack = true;
    const auto keys = AddKeys<PcBattleInput>();
    // The keys belong to the match layer, so a window on the layer above can take them away.
    keys->Object()->SetParent(match->Object());
    constexpr int Fire = Kit::Key::Mouse;
    Set('d', true);
    Set(Fire, true);
    Frame(0.25f);
    EXPECT_EQ(Take(), "(1,0) Active Hold ");

    const Core::RecordedLog log;
    Core::Container services;
    const auto model = Core::Client::UI::ModelBase::Create<Core::Client::UI::ModelBase>(services);
    const auto window = Core::Client::UI::ViewModel::Create<OpenWindow>(services, model);
    model->Initialize();
    window->Initialize();
    windows->Add(window, [] {});
    Frame();
    EXPECT_EQ(Take(), "(0,0) None Inactive ") << "he neither runs on nor fires";
    // Both f and the mouse button are still down when the window closes, yet neither starts an
    // attack; that takes a new press. Movement differs: the held d counts again at once.
    Set('f', true);
    model->Dispose();
    Frame();
    EXPECT_EQ(Take(), "(1,0) ") << "he runs on, and the click that closed it fires nothing";
    Set(Fire, false);
    Set(Fire, true);
    EXPECT_EQ(Take(), "Active ");
}

TEST_F(BattleInputTest, AGamepad) {
    const auto pad = AddKeys<ControllerBattleInput>();
    constexpr int Fire = Kit::Key::Gamepad + 9, AutoAttack = Kit::Key::Gamepad + 13;
    Set(AutoAttack, true);
    Set(AutoAttack, false);
    // One press and release raises the event twice.
    EXPECT_EQ(Take(), "auto auto ");

    Kit::Input::MoveStick(2, 0.5f);
    Kit::Input::MoveStick(3, -1);
    Frame();
    // The vertical axis is turned round: -1 on the stick is 1 for the pointer.
    EXPECT_EQ(pad->PointerPosition(), (Kit::Vector2{0.5f, 1}));
    // The press clears the old aim, and the stick is read again only in the following frame.
    // Centring the stick later does not clear it.
    Set(Fire, true);
    EXPECT_EQ(pad->PointerPosition(), Kit::Vector2()) << "a new press aims anew";
    Frame();
    Kit::Input::MoveStick(2, 0);
    Kit::Input::MoveStick(3, 0);
    Frame();
    EXPECT_EQ(pad->PointerPosition(), (Kit::Vector2{0.5f, 1})) << "it stays when the stick is let go";
}

} // namespace Code::Widgets
