/*
 * Goes through the hub as a player would, by tapping controls, typing codes and pressing the back
 * key, and compares what the screen then shows. Controls are found by their path in the scene, so
 * renaming or moving an object in the hub breaks the steps that name it. The tests prepare or
 * change the player on the side of the local service through Local, and let frames pass until the
 * screen has followed. Windows lie on each other in layers, and a test has to close them in turn
 * before it can tap the hub again.
 */
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/Image.h"
#include "Kit/Ui/Label.h"
#include "Kit/Ui/UiGroup.h"
#include "tests/Program/AppStage.h"
#include "tools/GameService/Players/FirstEvening.h"

#include <SDL.h>
#include <regex>

namespace Code {

using namespace Game::Common::Protocol;
using Game::Client::Engine::UI::ViewModels::TitleScreen::TitleScreenViewModel;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Entities::Profile::UserProfileChangeType;
using Kit::Scene;

/// A player looks at all that the hub has. Pictures lie below build/hub/.
class HubWalkTest : public AppStage {
protected:
    static constexpr const char *Hub = "Canvas/Hub/TitleScreen",
                                *Purses = "Canvas/Top/TopControls/Bar/Purses",
                                *MenuEntries = "Canvas/Hub/TitleScreen/SideMenu/Body/Slide/Menu/Entries";

    // A missing object gives a sentence in place of its text, so a comparison fails with the path
    // in its message. That sentence isn't empty, which matters to waits for a text to appear. An
    // object that exists must have a label.
    static std::string TextOf(const std::string& path) {
        const auto object = Find(path);
        return object ? object->Get<Kit::Label>()->Text() : "there is no " + path;
    }
    // Asked for anew at each use, because the hub's view can be replaced. The hub has to be in the
    // scene.
    static Core::Ref<TitleScreenViewModel> ViewModel() {
        return Core::As<TitleScreenViewModel>(Find(Hub)->Get<Core::Client::Engine::UI::View>()->Source());
    }
    /// A key, a place that was never filled, or a letter that nobody could read.
    static std::vector<std::string> UnreadableTexts() {
        // Finds "SHOP_TITLE", "{0} left" and "?a", but not "Really?", where no letter follows the
        // question mark, nor "0/150".
        static const std::regex unreadable(R"([A-Z]+_[A-Z0-9_]+|\{\d|\?\w)");
        std::vector<std::string> found;
        for (const auto& label : Scene::FindAll<Kit::Label>())
            if (std::regex_search(label->Text(), unreadable))
                found.push_back(label->Object()->Path() + ": " + label->Text());
        return found;
    }
    /// Of buttons that cover each other or leave the page. The character and his things may do both.
    static std::vector<std::string> Collisions() {
        const auto page = Find("Canvas")->Get<Kit::UiRect>();
        std::vector<std::pair<std::string, Kit::Rect>> places;
        for (const auto& button : Scene::FindAll<Kit::Button>()) {
            const auto path = button->Object()->Path();
            if (path.ends_with("Character") || path.ends_with("Grave") || path.ends_with("Pedestal"))
                continue;
            // Measured in the page's own coordinates, so that buttons with different parents can
            // be compared.
            places.emplace_back(path, button->Object()->Get<Kit::UiRect>()->In(*page));
        }
        std::vector<std::string> collisions;
        for (const auto& [path, place] : places) {
            if (!page->Own().Encloses(place)) collisions.push_back(path + " leaves the page");
            // The order of the paths reports a pair once instead of twice. A button within another
            // one may lie on it: its path begins with that of the outer one, as "A/B" begins with
            // "A", and such pairs are left out.
            for (const auto& [other, otherPlace] : places)
                if (path < other && !other.starts_with(path) && place.Overlaps(otherPlace))
                    collisions.push_back(path + " lies on " + other);
        }
        return collisions;
    }
    // The screen is shared by the whole program, so whoever changes its shape has to set it back.
    // The frames let the layout follow.
    void SetShape(int width, int height) {
        Kit::Drawing::SetScreen(Kit::SdlScreen::Memory(width, height));
        Frames(3);
    }
    // The key goes down and up before the frame is played, so it is one short press and not a key
    // that is held.
    void PressBack() {
        Kit::Input::SetKey(Kit::Key::Escape, true);
        Kit::Input::SetKey(Kit::Key::Escape, false);
        Frames(1);
    }
    // An empty entry only opens the menu. The ASSERT leaves just this helper, so a test goes on
    // after it has failed.
    void OpenMenu(const std::string& entry) {
        Tap(std::string(Hub) + "/Menu");
        Frames(4);
        ASSERT_TRUE(IsSeen(MenuEntries));
        EXPECT_FALSE(IsSeen("Canvas/Top/TopControls/Bar"));
        if (!entry.empty()) Tap(std::string(MenuEntries) + "/" + entry);
        Frames(4);
    }
    // The promocode window has to be open. The field is tapped first so that the typing goes
    // there, and the frames let the text arrive before it is used.
    void EnterCode(const std::string& code) {
        const std::string window = "Canvas/Stack/Promocode/Window/";
        Tap(window + "Input");
        Kit::Input::Type(code);
        Frames(2);
        Tap(window + "Use");
    }
    /// Whatever lies above the hub.
    void CloseAll() {
        // Takes away one layer in each round, at most five. A message needs an answer, other views
        // are closed by the manager, and the frames give a view time to go before the focus is
        // looked at again.
        for (int i = 0; i < 5 && !ViewModel()->IsFocused(); ++i) {
            if (Program->ShowsMessage())
                AnswerMessage();
            else
                Program->Services().Resolve<Core::Client::UI::IUIManager>()->CloseLastView();
            Frames(12);
        }
        EXPECT_TRUE(ViewModel()->IsFocused());
    }
};

TEST_F(HubWalkTest, TheBackKeyAsksWhetherToLeaveAndTakesTheQuestionBack) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    PressBack();
    // The question comes after the second press; the third one, below, takes it back.
    PressBack();
    ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }, 5));
    PressBack();
    EXPECT_TRUE(PlayUntil([&] { return !Program->ShowsMessage(); }, 5)) << "he stays";
    EXPECT_TRUE(ViewModel()->IsFocused());
}

TEST_F(HubWalkTest, EverythingLeadsSomewhereAndBack) {
    ASSERT_TRUE(ReachesTheHub());
    EXPECT_TRUE(ViewModel()->PlayerSkeletonBuilderResult()) << "nobody stands on the pedestal";
    SavePicture("hub/walk0.png");
    Frames(20);
    SavePicture("hub/walk1.png");
    EXPECT_EQ(TextOf("Canvas/Top/TopControls/Bar/Name"), "Player");
    EXPECT_EQ(TextOf(std::string(Purses) + "/Soft/Amount"), "1240");
    EXPECT_EQ(TextOf(std::string(Hub) + "/GameMode/Body/Caption"), "Murble battle");
    EXPECT_EQ(TextOf(std::string(Hub) + "/BattlePass/Body/Points/Caption"), "0/150");
    EXPECT_TRUE(TextOf(std::string(Hub) + "/Championship/Body/Details").starts_with("2"));
    EXPECT_EQ(UnreadableTexts(), std::vector<std::string>());

    // That makes twelve seconds without a tap, after which the finger has to point at the battle
    // button and not at the championship.
    Frames(120); // of a tenth of a second
    SavePicture("hub/walk1_finger.png");
    EXPECT_TRUE(IsSeen(std::string(Hub) + "/Battle/Finger"));
    EXPECT_FALSE(IsSeen(std::string(Hub) + "/Championship/Body/Finger"));

    // With all that can be open, on each shape of screen.
    Local->ChangePlayer([](Tools::GameService::Player& player) {
        // Sets the lowest sixteen flags at once, so the hub has as many buttons as it can show and
        // the search for collisions means something.
        player.Profile.AvailableFeatures =
            static_cast<Game::Common::Definitions::Enums::FeatureCodes>(0xFFFF);
    });
    // The change takes a while to reach the hub; measuring before all eight groups are there would
    // miss buttons.
    ASSERT_TRUE(PlayUntil([&] { return ViewModel()->ButtonsGroupIds().size() == 8; }));
    // At a height of 720 these widths are 16:9, 4:3 and 21:9.
    for (const auto& [width, height] : {std::pair(1280, 720), std::pair(960, 720), std::pair(1680, 720)}) {
        SetShape(width, height);
        SavePicture(fmt::format("hub/walk2_{}.png", width));
        EXPECT_EQ(Collisions(), std::vector<std::string>()) << width;
        EXPECT_EQ(UnreadableTexts(), std::vector<std::string>());
    }
    // The rest of the walk goes on in the first shape.
    SetShape(1280, 720);

    // Menu and settings.
    const auto sounds = Program->Services().Resolve<Core::Client::SoundSystem::ISoundEventMapper>();
    // The entry switches the sound: this tap mutes it, and the second one below brings it back.
    // The menu stays open in between, so Settings can be tapped from it.
    OpenMenu("Sound");
    EXPECT_TRUE(sounds->IsSoundMute());
    SavePicture("hub/walk3_menu.png");
    Tap(std::string(MenuEntries) + "/Sound");
    EXPECT_FALSE(sounds->IsSoundMute());
    Tap(std::string(MenuEntries) + "/Settings");
    Frames(4);
    for (const auto* tab : {"Settings", "Controls", "Support", "About"}) {
        Tap(std::string("Canvas/Stack/Settings/Window/Tabs/") + tab);
        Frames(4);
        SavePicture(std::string("hub/walk3_") + tab + ".png");
        EXPECT_EQ(UnreadableTexts(), std::vector<std::string>()) << tab;
    }
    // The first press closes the settings, the second the menu under them; the top bar is seen
    // again only when both are gone.
    PressBack();
    Frames(6);
    PressBack(); // the menu
    Frames(6);
    EXPECT_TRUE(IsSeen("Canvas/Top/TopControls/Bar"));

    // A gift.
    OpenMenu("GiftCode");
    EnterCode("MURBLE");
    const std::string status = "Canvas/Stack/Promocode/Window/Status";
    ASSERT_TRUE(PlayUntil([&] { return !TextOf(status).empty(); }));
    SavePicture("hub/walk4.png");
    CloseAll();
    // CloseAll stops as soon as the hub has the focus. The side menu is part of the hub, so it
    // needs a press of its own.
    PressBack();
    Frames(6);
    // He had 1240, and the gift has added 50.
    EXPECT_EQ(TextOf(std::string(Purses) + "/Soft/Amount"), "1290");
}

/// The friend has gone home; his own gift waits for him.
TEST_F(HubWalkTest, AFriendsCodeBringsAGift) {
    Local->ChangePlayer([](Tools::GameService::Player& player) {
        player.Profile.AvailableFeatures =
            static_cast<Game::Common::Definitions::Enums::FeatureCodes>(0xFFFF);
    });
    ASSERT_TRUE(ReachesTheHub());
    int64_t host = 0;
    // A second player has to exist on the service before there is a code of his. His id is used
    // right below, so the work must be done when Do returns.
    Local->Do([&] { host = Local->Players.SignIn("friend", [](const auto&) { return true; })->Profile.Id; });
    const std::string rewards = "Canvas/Stack/RewardSeries", page = "Canvas/Pages/ReferralBonus";
    const auto takesAll = [&] {
        if (!PlayUntil([&] { return IsSeen(rewards); })) return false;
        Frames(20);
        // The condition itself does the tapping: one tap per look for as long as the rewards are
        // seen, until nothing is left to tap.
        return PlayUntil([&] { return !TapIfSeen(rewards); });
    };
    OpenMenu("GiftCode");
    EnterCode(Tools::GameService::CodeOf(host));
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(rewards); }));
    Frames(20);
    SavePicture("hub/invited.png");
    ASSERT_TRUE(takesAll());
    EXPECT_TRUE(Local->Player.Profile.ReferralBonus->IsOtherCodeActivated);
    // The same code a second time. What comes of it is only kept as a picture; the check above
    // belongs to the first time.
    EnterCode(Tools::GameService::CodeOf(host));
    Frames(8);
    SavePicture("hub/invited_again.png");
    PressBack();
    Frames(4);
    PressBack(); // the menu
    Frames(8);

    // Others have come by his own code.
    Tap(std::string(Hub) + "/TilesRight/ReferralBonus/Body");
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(page); }));
    Frames(12);
    SavePicture("hub/invitations.png");
    // The player of the stage has the id 1, so this is his own code.
    EXPECT_EQ(TextOf(page + "/Code"), Tools::GameService::CodeOf(1));

    // SDL chooses its driver when video starts, so the variable has to be set before that. With
    // the dummy driver no display is needed.
    setenv("SDL_VIDEODRIVER", "dummy", true); // it has a clipboard
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0);
    Tap(page + "/Share");
    Frames(20);
    Tap("Canvas/Stack/Share/Send");
    Frames(4);
    SavePicture("hub/shared.png");
    EXPECT_FALSE(Find("Canvas/Stack/Share"));
    PressBack();
    Frames(4);
    EXPECT_TRUE(IsSeen(std::string(Hub) + "/Avatar/Mark")) << "there is room for a code behind it";
    Tap(std::string(Hub) + "/Avatar");
    Frames(4);
    Tap("Canvas/Pages/Profile/Window/GiftCode");
    Frames(4);
    // Having opened the place for codes is enough to make the mark go; no code is entered.
    CloseAll();
    EXPECT_FALSE(IsSeen(std::string(Hub) + "/Avatar/Mark"));

    // SDL hands over a copy that must be given back with SDL_free. It has to be fetched before
    // video is shut down, since the clipboard goes with it.
    const std::unique_ptr<char, decltype(&SDL_free)> copied(SDL_GetClipboardText(), &SDL_free);
    // Only searched for, because the shared text may say more than the code.
    EXPECT_NE(std::string_view(copied.get()).find(Tools::GameService::CodeOf(1)), std::string_view::npos);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

/// Nothing that shows goods was open before.
TEST_F(HubWalkTest, ANewcomerSeesHisFace) {
    Local->ChangePlayer([](Tools::GameService::Player& player) {
        BecomeNewcomer(player);
        // With slots left, he would be led into those matches instead of the hub.
        player.Profile.OnboardGameModeSlots.clear(); // the first matches are over
        player.Profile.Resources[ResourceType::BattleCount] = 1;
    });
    ASSERT_TRUE(ReachesTheHub());
    Tap(std::string(Hub) + "/Avatar");
    Frames(4);
    const auto face = Find("Canvas/Pages/Profile/Window/Card/Who/Avatar");
    ASSERT_TRUE(face);
    // The object alone proves little: it could be there with no picture to draw.
    EXPECT_TRUE(face->Get<Kit::Image>()->Sprite());
}

TEST_F(HubWalkTest, NothingOfTheFirstHubIsLeftInTheNext) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(20);

    // Whatever can be tapped; its screen may still be missing.
    std::vector<std::string> buttons;
    // The paths are kept, not the handles, because buttons may be destroyed and built again while
    // screens open and close.
    for (const auto& button : Scene::FindAll<Kit::Button>()) buttons.push_back(button->Object()->Path());
    // This one leaves the hub for a match, and the rest of the loop needs the hub.
    std::erase(buttons, std::string(Hub) + "/Battle");
    std::erase_if(buttons,
                  [](const std::string& path) { return path.find("/Recommendation/") != path.npos; }); // goes
    // Without this, the loop below would pass with nothing to tap.
    EXPECT_GT(buttons.size(), 8u);
    for (const auto& button : buttons) {
        Tap(button);
        Frames(4);
        CloseAll();
        EXPECT_TRUE(IsSeen(button)) << "after it was tapped: " << button;
    }
    // A screen that can't be shown is forgiven here; other errors are not.
    for (const auto& error : Errors()) EXPECT_NE(error.find("Unable to show view"), error.npos) << error;

    // What a match has brought flies to its counters.
    Local->ChangePlayer(
        [](Tools::GameService::Player& player) {
            // 1240 and 250 make the 1490 that the purse has to reach below. The kind of change
            // tells the hub that a battle has brought it.
            player.Profile.Resources[ResourceType::Vudovaz] += 250;
            for (const auto trophies : {ResourceType::TotalReputation, ResourceType::TotalReputationMax})
                player.Profile.Resources[trophies] = 8;
        },
        UserProfileChangeType::Battle);
    ASSERT_TRUE(PlayUntil(
        [&] { return TextOf(std::string(Hub) + "/TrophyRoad/Body/Bar/Caption").starts_with("8"); }));
    Frames(6);
    SavePicture("hub/walk6.png");
    ASSERT_TRUE(PlayUntil([&] { return TextOf(std::string(Purses) + "/Soft/Amount") == "1490"; }));

    // The device's button asks whether to leave.
    Frames(6);
    PressBack();
    PressBack();
    ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
    SavePicture("hub/walk7.png");
    Tap("Canvas/Messages/MessageBox/Window/Buttons", 1);
    Frames(4);
    EXPECT_TRUE(ViewModel()->IsFocused());

    // While the service thinks, nothing else can be done.
    std::function<void()> answer;
    Local->On<ActivateBonusCodeC2S>([&](Tools::GameService::Connection& client, const auto& request) {
        // The reply is kept back until the test calls for it. The request is copied because the
        // handler's reference ends with the handler; the connection is only referred to and has to
        // live until then.
        answer = [&client, request] {
            ActivateBonusCodeS2C refusal;
            refusal.Status = ActivateBonusCodeStatus::NotExists;
            client.Reply(request, refusal);
        };
    });
    OpenMenu("GiftCode");
    EnterCode("NONSENSE");
    ASSERT_TRUE(PlayUntil([] {
        const auto shade = Find("Canvas/Busy/RequestHandler/Block/Shade");
        // The shade may still be fading in; from half its strength on, the screen counts as
        // blocked.
        return shade && shade->Get<Kit::UiGroup>()->Alpha() > 0.5f;
    }));
    // Neither the close button nor the back key may get through while the request is running.
    Visitor::Tap("Canvas/Stack/Promocode/Window/Close");
    PressBack();
    EXPECT_TRUE(IsSeen("Canvas/Stack/Promocode"));
    SavePicture("hub/walk8.png");
    // Runs the kept reply on the side of the service, as a handler would have done.
    Local->Do([&] { answer(); });
    const std::string status = "Canvas/Stack/Promocode/Window/Status";
    ASSERT_TRUE(
        PlayUntil([&] { return !TextOf(status).empty() && !IsSeen("Canvas/Busy/RequestHandler/Block"); }));
    Frames(12);
    PressBack();
    Frames(4);
    EXPECT_FALSE(IsSeen("Canvas/Stack/Promocode"));
    PressBack(); // the menu
    Frames(6);

    // Weak, so that the test itself doesn't keep alive what it wants to see gone. Both are taken
    // while the hub still stands, and a strong reference held anywhere after the change of rooms
    // makes the checks at the end fail.
    const std::weak_ptr<const TitleScreenViewModel> first = ViewModel().Shared();
    const std::weak_ptr<const void> character = ViewModel()->PlayerSkeletonBuilderResult().Shared();
    Tap(std::string(Hub) + "/Battle");
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::MatchMaking); }));
    EXPECT_EQ(Local->Last<JoinRoomC2S>()->RequestedRoomType, RoomTypeCode::MatchMaking);
    EXPECT_TRUE(first.expired());
    EXPECT_TRUE(character.expired());
}

} // namespace Code
