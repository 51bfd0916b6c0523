/*
 * Plays the style page as a player would, with taps, touches, keys and a pad, and then looks at
 * labels, places, events and the log. The fixture binds the services, builds the canvas and shows
 * the page; it also answers for the server when the gift is taken. Play moves the coroutines and
 * the frames on together, so the tests count time in tenths of a second. A second fixture opens
 * the same page at other widths and measures its texts.
 */
#include "tests/Code/StylePage.h"
#include "Code/Widgets/Preloader.h"
#include "Core/Client/Engine/UI/UIManager.h"
#include "Game/Client/Engine/ResourcesSystem/ResourcesLocator.h"
#include "Game/Client/Engine/Scoring/ScoringManager.h"
#include "Game/Client/Engine/Scoring/VisualUserProfile.h"
#include "Game/Client/Engine/Skeleton/SkeletonManager.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Ui/Label.h"
#include "tests/Game/Client/Engine/Fight/ContentResources.h"
#include "tests/Game/Client/Engine/UI/Keys.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"
#include "tests/Kit/App/TestApp.h"

#include <fstream>
#include <set>

namespace Code {

using namespace Game::Client;

/// A player who tries everything on the page.
class StylePageTest : public Kit::TestApp, protected ClientServices, protected UserProfile::PlayerServices {
protected:
    // The order of the steps counts. Bindings come before Services.Run, the scoring services are
    // initialised before the page can use them, and the canvas stands before anything is shown in
    // it. The size is a parameter so that a derived fixture can choose another one.
    explicit StylePageTest(int width = 1280, int height = 720)
        : TestApp("app", width, height)
        , PlayerServices(Services) {
        Services.Bind<Core::Client::ILocalizer>().To<Game::Client::Engine::UI::Keys>().Single();
        Services.Bind<UI::IUIManager>().To<Core::Client::Engine::UI::UIManager>().Single();
        Services.Bind<Core::Client::Engine::ResourceSystem::IResourceManager>().ToObject(
            Core::Make<Game::Client::Engine::Fight::ContentResources>());
        Services.Bind<Game::Client::Engine::ResourcesSystem::IResourcesLocator>()
            .To<Game::Client::Engine::ResourcesSystem::ResourcesLocator>()
            .Single();
        Services.Bind<Game::Client::Engine::Skeleton::ISkeletonManager>()
            .To<Game::Client::Engine::Skeleton::SkeletonManager>()
            .Single();
        using namespace Game::Client::Engine::Scoring;
        Services.Bind<ScoringConfig>().ToObject(Kit::Assets::Find<ScoringConfig>("System/ScoringConfig"));
        Services.Bind<Scoring::IVisualUserProfile>().To<VisualUserProfile>().Single();
        Services.Bind<Scoring::IScoringManager>().To<ScoringManager>().Single();
        Services.Bind<Game::Client::UI::IGamePreloader>()
            .By([](const Core::Request&) {
                // The preloader is not made by the container but looked up in the scene. Inactive
                // objects have to count, since the loading cover is put to sleep below, and nobody
                // may ask for it before that cover has been copied in.
                return Core::Ref<Game::Client::UI::IGamePreloader>(
                    Kit::Keep(Kit::Scene::FindFirst<Widgets::Preloader>(Kit::Inactive::Include)));
            })
            .Single();
        Profile->Initialize(Entry);
        Services.Run();
        Services.Resolve<Scoring::IVisualUserProfile>()->Initialize();
        Services.Resolve<Scoring::IScoringManager>()->Initialize();
        // This is a plain pointer to the services of this fixture, so the destructor has to take
        // it back.
        Kit::Scene::SetProgramServices(&Services);
        AddCanvas();
        const auto loading = Kit::Assets::Find<Kit::ObjectTemplate>("loading/loading");
        loading->Root().Copy({.Parent = Find("Canvas/Loading")})->SetActive(false);

        Page = Services.Resolve<UI::IUIManager>()->ShowView<StylePageViewModel>();
        // Stands in for the server: adds 250 to the resource and sends the whole profile back as
        // news. The dispatcher runs at once, so that the news is worked off before the view model
        // goes on to play the scoring.
        Page->TakeGift = [this] {
            Entry.Resources[Scoring::ResourceType::Vudovaz] += 250;
            Game::Common::Protocol::ChangeProfileS2C news;
            news.Profile = Entry;
            news.ChangeType = Game::Common::Entities::Profile::UserProfileChangeType::Battle;
            Server->Receive(news);
            Dispatcher->Run();
        };
    }
    // Takes things down from the top: first the layers, then the canvas, then the pointer to the
    // services. Services belongs to a base class and so is still alive throughout this body.
    ~StylePageTest() override {
        Services.Resolve<UI::IUIManager>()->ResetLayers();
        Find("Canvas")->DestroyNow(); // before the services
        Kit::Scene::SetProgramServices(nullptr);
    }

    // Each frame gives the coroutines a tenth of a second, so a wait of one second takes about ten
    // frames.
    void Play(int frames) {
        for (int i = 0; i < frames; ++i) {
            Coroutines->Update(0.1f);
            Frames(1);
        }
    }
    // The path starts below the page: "Murbles/Amount" is looked for under
    // Canvas/Hub/StylePage/Page.
    static std::string TextAt(std::string_view path) {
        return Find(fmt::format("Canvas/Hub/StylePage/Page/{}", path))->Get<Kit::Label>()->Text();
    }
    // Reads the names from the scene and not from the model, so it shows what really became of a
    // climb. Each name is followed by a space, the last one too, which the expected strings have
    // to include.
    std::string Order() const {
        std::string order;
        const auto rows = Find("Canvas/Hub/StylePage/Page/Players/List/Rows");
        for (int i = 0; i < rows->ChildCount(); ++i)
            order += rows->Child(i)->Find("Name")->Get<Kit::Label>()->Text() + ' ';
        return order;
    }

    Core::Ref<StylePageModel> Page;
};

TEST_F(StylePageTest, LooksLikeAGame) {
    Play(10);
    SavePicture("style.png");
    for (const auto& line : Log.Lines())
        EXPECT_FALSE(line.starts_with("Warn") || line.starts_with("Error")) << line;
}

/// All templates of the folder, but for those of the canvas, of the settings and of a match.
TEST_F(StylePageTest, HasEveryPartThatThereIs) {
    // Both templates are read as plain text and joined, as it does not matter which of the two
    // uses a part.
    std::string page;
    for (const auto* file : {"stylepage", "stylerow"}) {
        std::ifstream text(fmt::format("content/app/screens/{}.ObjectTemplate.json", file));
        page.append(std::istreambuf_iterator(text), {});
    }
    // A new template in the folder has to appear on the page or be named here.
    const std::set<std::string> unseen = {"canvas",      "layer",      "scheme", "badges", "pricebutton",
                                          "videobutton", "goodreward", "player", "screen", "badgelevel"};
    for (const auto& entry : std::filesystem::directory_iterator("content/app/common")) {
        const auto file = entry.path().filename().string();
        const auto name = file.substr(0, file.find('.'));
        // The quotes belong to the search: "common/panel" is not found in "common/panels", so a
        // longer name cannot vouch for a shorter one.
        if (file.ends_with(".ObjectTemplate.json") && !unseen.contains(name))
            EXPECT_NE(page.find(fmt::format("\"common/{}\"", name)), page.npos) << name;
    }
}

// Closes the gift, opens it again with the Take button and takes it. The purse starts at 100 and
// has to end at 100 + 250 = 350.
TEST_F(StylePageTest, AGiftFliesToItsPurse) {
    Play(4);
    Tap("Canvas/Hub/StylePage/Page/Gift/Close");
    Play(1);
    EXPECT_FALSE(Find("Canvas/Hub/StylePage/Page/Gift")->Active());
    Tap("Canvas/Hub/StylePage/Page/Buttons/Take");
    Play(4);
    Tap("Canvas/Hub/StylePage/Page/Gift/TakeIt");
    // The profile has its new amount by now, but the label follows the visual counter, which waits
    // for the flight.
    EXPECT_EQ(TextAt("Murbles/Amount"), "100") << "it waits for its murbles";
    Play(9);
    SavePicture("style_gift.png");
    // With the nine frames before, this makes 34 frames or 3.4 seconds for the flight and the
    // counting.
    Play(25);
    EXPECT_EQ(TextAt("Murbles/Amount"), "350");
    std::set<std::string> heard;
    // A set is enough, as it only matters that each sound came, not how often.
    for (const auto& event : Events->All) heard.insert(std::string(event.Type().Name()));
    for (const char* sound :
         {"GameViewEventBackButtonClick", "GameViewEventUnknownButtonClick",
          "GameViewEventScoringFlyPointsSpawnResource", "GameViewEventScoringFlyPointsCountResource"})
        EXPECT_TRUE(heard.contains(sound)) << sound;
}

// Rows are tapped by where they stand at that moment. Row 2 is Quill, who climbs over Old Tom to
// row 1; the second tap on row 1 meets Quill again and lifts him over Mirabel. The frames after
// each tap let the movement end before the order is read.
TEST_F(StylePageTest, ATappedRowClimbs) {
    Play(1);
    Tap("Canvas/Hub/StylePage/Page/Players/List/Rows", 2);
    Play(5);
    SavePicture("style_climb.png");
    Play(15);
    EXPECT_EQ(Order(), "Mirabel Quill Old Tom Zuzu Bramble Pim ");
    Tap("Canvas/Hub/StylePage/Page/Players/List/Rows", 1);
    Play(20);
    EXPECT_EQ(Order(), "Quill Mirabel Old Tom Zuzu Bramble Pim ");
}

/// As a tutorial does it.
TEST_F(StylePageTest, AShadeLeavesAHoleForOneButton) {
    // A dark image over the whole screen with a hole of 132 x 76 where the Take button lies.
    // RaycastHole finds the hole by its id, and the image in the hole takes no hits itself, so a
    // tap there reaches the page below.
    constexpr std::string_view Shade = R"(
        { "name": "Shade", "rect": { "min": [0, 0], "max": [1, 1], "size": [0, 0] }, "children": [
            { "name": "Hole", "rect": { "at": [-540, 128], "size": [132, 76] }, "parts": [ { "type": "UiRect", "id": "hole" },
                { "type": "Image", "Sprite": "ui/panel", "Mode": "Stretched", "Material": "looks/hole", "TakesHits": false } ] },
            { "name": "Dark", "rect": { "min": [0, 0], "max": [1, 1], "size": [0, 0] }, "parts": [
                { "type": "Image", "Color": "shade", "Material": "looks/aroundholes" }, { "type": "RaycastHole", "Hole": "#hole" } ] } ] })";
    const auto find = [](std::string_view name, const Core::ClassInfo& wanted) {
        return Kit::Assets::Refer(name, wanted);
    };
    Kit::ObjectTemplate::FromFile(std::as_bytes(std::span(Shade)), find)
        ->Root()
        .Copy({.Parent = Find("Canvas/Top")});
    Play(3);
    SavePicture("style_hole.png");
    // Close lies under the dark part, so this tap must not arrive and the gift stays open.
    Tap("Canvas/Hub/StylePage/Page/Gift/Close");
    Play(1);
    EXPECT_TRUE(Find("Canvas/Hub/StylePage/Page/Gift")->Active());
    // Counted only after the tap that was held back, so that exactly one new event can be put down
    // to the button in the hole.
    const auto before = Events->All.size();
    Tap("Canvas/Hub/StylePage/Page/Buttons/Take");
    EXPECT_EQ(Events->All.size(), before + 1) << "its click is heard";
}

TEST_F(StylePageTest, StickKeysAndPadSteerTheWalker) {
    Play(10);
    Kit::Drawing::Arrange(); // which gives the page its place
    const auto walker = Find("Canvas/Hub/StylePage/Page/Players/Stage/Walker")->Get<Kit::UiRect>();
    // Gives the way covered in three frames and not the place, so each check holds wherever the
    // walker stands by then.
    const auto walks = [&] {
        const auto from = walker->AnchoredPosition();
        Play(3);
        return walker->AnchoredPosition() - from;
    };
    const auto stick = Find("Canvas/Hub/StylePage/Page/Stick")->Get<Kit::UiRect>();
    // Touches need places on the screen, so the middle of the stick is carried over from its own
    // coordinates.
    const auto middle = stick->ToWorld(stick->Own().Center()).Flat();
    Touch(middle, Kit::PointerPhase::Began);
    Touch(middle + Kit::Vector2{70, 0}, Kit::PointerPhase::Moved);
    EXPECT_GT(walks().X, 30);
    SavePicture("style_walk.png");
    Touch(middle, Kit::PointerPhase::Ended);
    // Compared exactly: once the finger is lifted, nothing of the stick's axis may be left over.
    EXPECT_EQ(walks(), Kit::Vector2());
    Kit::Input::SetKey('a', true);
    EXPECT_LT(walks().X, -30);
    // The key is let go and a frame played, or it would still pull to the left when the pad pushes
    // to the right.
    Kit::Input::SetKey('a', false);
    Play(1);
    Kit::Input::MoveStick(0, 1);
    EXPECT_GT(walks().X, 30);
}

// The cover stays for one second. After 8 frames 0.8 seconds have gone and it is still there;
// after 16 frames it is 1.6 and it has to be gone.
TEST_F(StylePageTest, TheLoadingScreenComesForASecond) {
    Play(1);
    const auto loading = Services.Resolve<Game::Client::UI::IGamePreloader>();
    Tap("Canvas/Hub/StylePage/Page/Gear");
    Play(8);
    EXPECT_TRUE(loading->IsVisible());
    Play(8);
    EXPECT_FALSE(loading->IsVisible());
}

TEST_F(StylePageTest, AsksBeforeItLeaves) {
    Play(1);
    int left = 0;
    Page->Leave = [&] { ++left; };
    // Button 1 is NO and button 0 is YES, in the order they were added. NO comes first because the
    // count is never reset: it leaves 0, and YES then makes it 1. Either answer has to close the
    // box.
    for (const int answer : {1, 0}) {
        Tap("Canvas/Hub/StylePage/Page/Back");
        Frames(1);
        Tap("Canvas/Messages/MessageBox/Window/Buttons", answer);
        EXPECT_FALSE(Find("Canvas/Messages/MessageBox"));
        EXPECT_EQ(left, 1 - answer);
    }
}

/// Phones are wider, tablets are narrower.
class OtherScreensTest : public StylePageTest, public testing::WithParamInterface<int> {
protected:
    // GoogleTest sets the parameter before it builds the fixture, so it can be read here already.
    OtherScreensTest() : StylePageTest(GetParam(), 720) {}
};

TEST_P(OtherScreensTest, AllIsSeenAndNoTextIsCut) {
    Play(5);
    SavePicture(fmt::format("style{}.png", GetParam()));
    const auto canvas = Find("Canvas")->Get<Kit::UiRect>();
    const auto page = Find("Canvas/Hub/StylePage/Page");
    // The page is measured in the coordinates of the canvas, so that both rectangles can be
    // compared.
    EXPECT_TRUE(canvas->Own().Encloses(page->Get<Kit::UiRect>()->In(*canvas)));
    for (const auto& label : page->GetAllBelow<Kit::Label>()) {
        // The text is measured at the width it really has, so one that wraps into too many lines
        // fails by its height. One unit over is let pass either way.
        const auto room = label->Rectangle()->Size(), wanted = label->PreferredSize(label->Text(), room.X);
        EXPECT_TRUE(wanted.X <= room.X + 1 && wanted.Y <= room.Y + 1)
            << label->Object()->Path() << ": " << label->Text() << ' ' << wanted.X << " x " << wanted.Y;
    }
}
// The width between them, 1280, is the default of StylePageTest and is used by the tests above.
INSTANTIATE_TEST_SUITE_P(Screens, OtherScreensTest, testing::Values(960, 1680));

} // namespace Code
