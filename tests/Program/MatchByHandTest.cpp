/*
 * Plays matches with nothing but simulated input and steers by what is on the screen. In each
 * frame the buttons of the last frame are let go, then a goal is chosen, a way to it is found, and
 * the Controls turn that way into touches or keys. Ways and goals are pixels from the middle of
 * the screen at (640, 360), where the player is taken to stand. The fixture remembers the way
 * home, what he carries and several deadlines between frames, so the order of the steps within a
 * frame matters. The last test goes through the tutorial and the first matches in the same manner.
 */
#include "tests/Program/AppStage.h"

#include "Game/Client/App/IPlatformInfo.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/CollectorViews.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/PickupView.h"
#include "Game/Client/Fight/RxFacade/IRxRavuvevaFacade.h"
#include "Kit/Draw/Camera.h"

namespace Code {

using Game::Client::App::InputScheme;
using Kit::Input;
using Kit::Vector2;
using enum Kit::PointerPhase;

/// The controls of one device. What is pressed is let go in the next frame.
struct Controls {
    virtual ~Controls() = default;
    // Nothing at all, (0, 0), means to stand still.
    virtual void Walk(Vector2 direction) = 0; // 0 or 1 long
    virtual void Attack() = 0;
    virtual void UsePerk() = 0;
    virtual void UseRage() = 0;
    // To be called once per frame before new presses, or a button stays down and the next press
    // isn't a new one. Walking isn't touched by it.
    virtual void LetGo() = 0;
};

// Finger 0 belongs to the stick and 1 to 3 to the buttons, so he can walk and shoot at once.
class Thumbs final : public Controls {
public:
    void Walk(Vector2 direction) override {
        constexpr Vector2 Rest = {150, 150};
        if (direction == Vector2()) {
            // Ends the touch only if one is going on; standing still for many frames sends nothing
            // more.
            if (std::exchange(_isWalking, false)) Input::Touch(0, Rest, Ended);
            return;
        }
        // The first frame only puts the thumb down in the middle of the stick. From the next one
        // on it is pulled: the direction (1, 0) moves it to (260, 150).
        if (std::exchange(_isWalking, true))
            Input::Touch(0, Rest + direction * 110, Moved);
        else
            Input::Touch(0, Rest, Began);
    }
    void Attack() override { Tap(1, {1130, 150}); }
    void UsePerk() override { Tap(2, {942, 112}); }
    void UseRage() override { Tap(3, {1148, 338}); }
    void LetGo() override {
        // The list is emptied as it is taken, so a touch ends once, and at the place where it
        // began.
        for (const auto& [finger, place] : std::exchange(_taps, {})) Input::Touch(finger, place, Ended);
    }

private:
    void Tap(int finger, Vector2 place) {
        Input::Touch(finger, place, Began);
        _taps.emplace_back(finger, place);
    }
    bool _isWalking = false;
    std::vector<std::pair<int, Vector2>> _taps;
};

class MouseAndKeys final : public Controls {
public:
    void Walk(Vector2 direction) override {
        // Two keys together make a slanted way: (0.71, 0.71) presses d and w, while (0.95, 0.3)
        // presses d alone.
        Input::SetKey('d', direction.X > 0.38f);
        Input::SetKey('a', direction.X < -0.38f);
        Input::SetKey('w', direction.Y > 0.38f);
        Input::SetKey('s', direction.Y < -0.38f);
        // He looks where he walks; when he stands, the mouse rests in the middle.
        Input::MoveMouse(Vector2{640, 360} + direction * 200);
    }
    // Takes turns, so that both ways to shoot are tried: the first shot is the space key, the
    // second the mouse.
    void Attack() override { Press((_shots++ % 2) != 0 ? Kit::Key::Mouse : Kit::Key::Space); }
    void UsePerk() override { Press(Kit::Key::Mouse + 1); }
    void UseRage() override { Press(Kit::Key::LeftShift); }
    void LetGo() override {
        for (const int key : std::exchange(_pressed, {})) Input::SetKey(key, false);
    }

private:
    void Press(int key) {
        Input::SetKey(key, true);
        _pressed.push_back(key);
    }
    int _shots = 0;
    std::vector<int> _pressed;
};

/// A match in the whole program. Its player knows only what he sees: what lies on the map, the gold disc that
/// shows where he can bring it, and what is ready for use. Pictures of every ten seconds lie below
/// build/hud/.
class MatchByHandTest : public AppStage {
protected:
    static constexpr int Duration = 170;   // seconds; he is done in thirty
    // Play goes on for at least this long even if the rest is done, so that a report for resting
    // would have had time to come.
    static constexpr int LongestRest = 24; // some seconds less, and a player is reported
    MatchByHandTest() : AppStage(Duration) {}
    // Touches and keys are shared by the program, and a failed test may have left some down.
    ~MatchByHandTest() override { Input::Reset(); }

    /// Until he has done all that there is to do.
    void Play(InputScheme scheme, Controls& controls, std::string_view name) {
        ASSERT_TRUE(ReachesTheHub());
        Program->Services().Resolve<Game::Client::App::IPlatformInfo>()->SetInputScheme(scheme, false);
        Frames(10);
        Tap("Canvas/Hub/TitleScreen/Battle");
        ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Battle); }));
        const auto match = Program->Services().Resolve<Fight::RxFacade::IRxRavuvevaFacade>();
        const auto start = Core::PreciseDateTime::Now();
        int pictures = 0, delivered = 0;
        bool hasUsedPerk = false;
        const auto sounds = Program->Services().Resolve<Kit::Audio>();
        std::set<std::string> heard;
        // How it ends isn't looked at here; the checks below tell what was missing when the time
        // ran out.
        PlayUntil(
            [&] {
                const double now = (Core::PreciseDateTime::Now() - start).TotalSeconds();
                // Pictures fall due at 0, 10, 20 seconds and so on; the count gives both the next
                // time and the number in the name.
                if (now >= 10 * pictures) SavePicture(fmt::format("hud/{}{}.png", name, pictures++));
                controls.LetGo();
                // The empty part means the HUD as a whole. While it is hidden there is nothing to
                // steer by, so he stands still.
                if (IsSeen(""))
                    Step(controls, now);
                else
                    controls.Walk({});
                // Gathered over the frames, because the cooldown will be over again by the end.
                hasUsedPerk |= match->GetCurrentPerks().front()->IsCooldownInProgress();
                delivered = match->GetPlayerInsuranceScore(match->GetCurrentPlayerId())->TransferredVudovaz();
                for (const auto& path : sounds->Sounding()) heard.insert(path);
                // The score holds what he has brought home too: of 7 with 4 delivered, he carries
                // 3. The next frame chooses its goal by this.
                _carried = match->GetCurrentPlayer()->Score() - delivered; // the number over his head
                return hasUsedPerk && delivered > 0 && now > LongestRest;
            },
            Duration - 5);
        SavePicture(fmt::format("hud/{}-last.png", name));
        EXPECT_TRUE(hasUsedPerk);
        EXPECT_GT(delivered, 0) << "he has caught enemies, picked up what they drop and carried it home";
        EXPECT_FALSE(Log.Contains("GameBattleAFK")) << "he hasn't rested";
        for (const char* kind :
             {"/weapon/", "Death", "/pickup/", "/steps/"}) // the second of who was hit too often
            EXPECT_TRUE(
                std::ranges::any_of(heard, [&](const auto& path) { return path.find(kind) != path.npos; }))
                << kind << " isn't among " << fmt::format("{}", fmt::join(heard, " "));
        EXPECT_EQ(Errors(), std::vector<std::string>());
    }

    // Takes a path below the HUD and hides the function of the same name that takes a whole path.
    static bool IsSeen(std::string_view part) {
        const auto found = Find(fmt::format("Canvas/BattleMain/MainHUD{}", part));
        return found && found->IsActiveInScene();
    }
    // Walking is decided in each frame, but presses come at most every 0.4 seconds. A fill that is
    // hidden means ready. The rage goes before a common shot, and the perk may be used in the same
    // moment as either.
    void Step(Controls& controls, double now) {
        controls.Walk(FindWay(now));
        if (now < _nextAttack) return;
        _nextAttack = now + 0.4;
        if (!IsSeen("/RageMode/Stick/Grip/Fill"))
            controls.UseRage();
        else
            controls.Attack();
        if (!IsSeen("/Perk1/Stick/Grip/Fill")) controls.UsePerk();
    }
    /// Where he has to go from the middle of the screen.
    Vector2 FindWay(double now) {
        const auto goal = FindGoal(now);
        // Within 60 pixels he has arrived, and stands still instead of running to and fro over the
        // goal.
        if (Length(goal) < 60) return {};
        const auto way = Normalized(goal);
        // Both are needed: enough time to have moved, and enough frames for the movement to have
        // been played.
        if (++_frames >= 5 && now >= _nextLook) {
            // The camera's place stands for his own, as it tells whether he gets on.
            const auto place = Kit::Camera::Main()->Object()->Transform().Position().Flat();
            const bool isStuck = Length(place - std::exchange(_place, place)) < 0.3f;
            _nextLook = now + 0.5;
            _frames = 0;
            if (isStuck) { // he lifts his thumb, and goes round what is in his way
                // Stuck again while still going round means that this side is blocked too, so he
                // tries the other.
                if (now < _detourEnd) _side = -_side;
                _detourEnd = now + 1.5;
                // Standing for one frame lifts the thumb; after that the stick is taken hold of
                // anew.
                return {};
            }
        }
        // Going round is a quarter turn: the way (1, 0) becomes (0, 1), or (0, -1) on the other
        // side.
        return now < _detourEnd ? Vector2{-way.Y, way.X} * _side : way;
    }
    /// What lies there, then a collector, then out into the field for more.
    Vector2 FindGoal(double now) {
        constexpr double AtHome = 4, InField = 6; // seconds
        using namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects;
        constexpr int Enough = 3;
        // Loot comes first, even before the trip into the field, until he carries three.
        if (const auto loot = Nearest<PickupView>(); loot && _carried < Enough) return *loot;
        if (IsSeen("/Marker/Disc"))
            _home = PlaceOf(*Find("Canvas/BattleMain/MainHUD/Marker/Disc")) - Vector2{640, 360};
        // Out into the field is simply away from home.
        if (now < _backAt) return _home * -1.f;
        const auto collector = Nearest<CollectorView>();
        if (!collector) {
            // Pushed on for as long as no collector is in sight, so the four seconds begin when he
            // comes to one.
            _leavesAt = now + AtHome;
            return _home;
        }
        // If the last frame without a collector was at 20 seconds, he may leave after 24. With
        // nothing in his hands at 24.1, he stays out until 30.1.
        if (now > _leavesAt && _carried == 0) _backAt = now + InField;
        return *collector;
    }
    /// The nearest thing of that kind on the screen, from its middle.
    template <class T> static std::optional<Vector2> Nearest() {
        std::optional<Vector2> nearest;
        for (const auto& view : Kit::Scene::FindAll<T>()) {
            const auto way = Kit::Camera::Main()->ToScreen(view->Transform()->Position()) - Vector2{640, 360};
            // What lies beyond the edge of the screen isn't known to the player, so it doesn't
            // count.
            const bool isInSight = std::abs(way.X) < 640 && std::abs(way.Y) < 360;
            if (isInSight && (!nearest || Length(way) < Length(*nearest))) nearest = way;
        }
        return nearest;
    }

    // Until the disc has been seen once, home is taken to lie to the right.
    Vector2 _home = {100, 0}, _place;
    int _carried = 0, _frames = 0;
    float _side = 1;
    // Seconds since the match began. GoogleTest builds a new fixture for each test, so they start
    // at 0 without being reset.
    double _detourEnd = 0, _leavesAt = 0, _backAt = 0, _nextAttack = 0, _nextLook = 0;
};

TEST_F(MatchByHandTest, ByTouchAlone) {
    Thumbs thumbs;
    Play(InputScheme::Touchscreen, thumbs, "thumbs");
}

TEST_F(MatchByHandTest, ByMouseAndKeys) {
    MouseAndKeys hands;
    Play(InputScheme::MouseAndKeyboard, hands, "mouse");
}

/// A newcomer runs on, clicks and lets his big weapon out, all of it also before he has heard of it. So he
/// comes through all that lies before the hub. A picture of every ten seconds lies below build/hud/.
TEST_F(MatchByHandTest, LearnsByMouseAndKeys) {
    using Game::Common::Definitions::Enums::GameModeCode;
    // The newcomer has to be in place before the program is launched and signs him in.
    Local->Do([&] { Local->Player = Tools::GameService::NewPlayer({.BeginsWithTutorial = true}); });
    Program->Services().Resolve<Game::Client::App::IPlatformInfo>()->SetInputScheme(
        InputScheme::MouseAndKeyboard, false);
    Program->Launch();
    ASSERT_TRUE(TapUntilGone("Canvas/Tutorial/VideoTutor/Skip"));
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Tutorial); }));
    Clock.Step(Core::TimeSpan::FromSeconds(0.05));
    const auto begin = Core::PreciseDateTime::Now();
    MouseAndKeys hands;
    std::vector<std::string> played;
    int frame = 0, pictures = 0;
    const auto learn = [&](bool goesBack) {
        hands.Walk({goesBack ? -1.f : 1.f, 0});
        // After Walk, which moves the mouse as well: he goes on aiming to the right even while he
        // walks back.
        Input::MoveMouse({1200, 360});
        // The three actions fall on different frames of every ten, so they are never pressed
        // together.
        if (frame % 10 == 0) hands.Attack();
        if (frame % 10 == 5) hands.UseRage();
        if (frame % 10 == 7) hands.UsePerk(); // which he doesn't have at first
    };
    EXPECT_TRUE(PlayUntil(
        [&] {
            const double now = (Core::PreciseDateTime::Now() - begin).TotalSeconds();
            if (now >= 10 * pictures) SavePicture(fmt::format("hud/learns{:02}.png", pictures++));
            hands.LetGo();
            const auto room = Program->Services().Resolve<Rooms::IRoomController>()->Room();
            if (!room) return false;
            const auto match = fmt::format("{}", room->GameModeIdent());
            const bool isMatch =
                ShowsRoom(Rooms::RoomTypeCode::Tutorial) || ShowsRoom(Rooms::RoomTypeCode::Battle);
            // Noted only when it changes, as a match lasts for many frames.
            if (isMatch && (played.empty() || played.back() != match)) played.push_back(match);
            ++frame;
            if (ShowsRoom(Rooms::RoomTypeCode::Tutorial)) {
                constexpr int Back = 60; // frames, for the grave that he has run past
                // Of 240 frames he runs on for 180 and back for 60, so he still gains 120 frames
                // of way: frame 179 gives 2, and 180 to 239 give 3.
                learn(room->GameMode() == GameModeCode::TutorialBattle && frame / Back % 4 == 3);
            } else if (isMatch && !TapIfSeen("Canvas/BattleStory/Comic/Next")) {
                // Only Play counts what he carries; here it stays 0, so loot in sight always comes
                // first.
                if (IsSeen(""))
                    Step(hands, now);
                else
                    hands.Walk({});
                TapIfSeen("Canvas/Hub/MatchResultsScreen/Page/Next");
                if (!TapFirst(AfterMatch)) TapIfSeen("Canvas/Hub/MatchResultsPlayerInfoScreen/Page/Exit");
            }
            return ShowsRoom(Rooms::RoomTypeCode::Meta);
        },
        900));
    // The order counts as well as the names: a match that is left out, added or played out of turn
    // fails here.
    EXPECT_EQ(played, (std::vector<std::string>{"Tutorial:Default", "BattleNewbieCollectVudovaz:Default",
                                                "TutorialBattle:Default", "BattleNewbieKillAssist:Default",
                                                "BattleForVudovaz:C1"}));
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

} // namespace Code
