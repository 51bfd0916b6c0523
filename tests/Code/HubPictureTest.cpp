/*
 * Opens the title screen and the windows above it, saves pictures of them and checks what can be
 * told without looking: label texts, active parts of the top bar, the paths that the tutorial uses
 * and how often texts are laid out. A change to the player goes in as a profile message from the
 * server that carries the whole entry. Screens need some frames after they open or change, so a
 * picture or a check follows a call of Play.
 */
#include "Game/Client/Contexts/Shop/OfferContext.h"
#include "Game/Client/Engine/MetaTutorial/UIPathNodeSystem.h"
#include "Game/Client/Engine/UI/TopControlsController.h"
#include "Game/Client/Engine/UI/ViewModels/DebugSettings/DebugSettingsViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Promocode/PromocodeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/RateUs/RateUsViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/RequestHandler/RequestHandlerViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Settings/SettingsViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"
#include "Game/Client/Social/SocialServiceFriends.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/Label.h"
#include "tests/Code/PicturedScreens.h"
#include "tests/Kit/Services/RecordedDevice.h"

namespace Code {

namespace Screens = Game::Client::Engine::UI::ViewModels;
using Screens::TitleScreen::TitleScreenViewModel;

/// Pictures lie below build/hub/.
class HubPictureTest : public PicturedScreens {};

TEST_F(HubPictureTest, ShowsTheCharacterAndAllDoors) {
    ASSERT_TRUE(Manager->ShowView<TitleScreenViewModel>());
    Play(15);
    SaveShapes("hub/title");
    ExpectNoErrors();
    Tap("Canvas/Hub/TitleScreen/Menu");
    Play(5);
    SavePicture("hub/menu.png");
}

TEST_F(HubPictureTest, WhatPassesHasItsPlace) {
    using namespace Game::Common::Entities::SpecialOffer;
    auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
    // A reference into the definitions, changed here because they are moved into the world a few
    // lines below.
    auto& good = *definitions.GoodDefs[31];
    good.DiscountPercents = 40;
    good.MarkerType = Game::Common::Definitions::Models::StoreShop::GoodMarkerType::Discount;
    good.MarkerParams = {"40"};
    // Lives until the end of this test, while the manager belongs to the fixture and lives longer.
    // That is why the screen is disposed by hand at the end.
    const Game::Common::Definitions::TestDefinitions world(std::move(definitions));
    Entry.Characters[6001]->Tiredness = 3;
    Entry.SpecialOffer = Core::New;
    Entry.SpecialOffer->Slots.push_back(
        UserSpecialOfferSlotEntry{.GoodId = 31,
                                  .State = SpecialOfferState::Active,
                                  .ExpireTime = Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(7)});
    Game::Common::Protocol::ChangeProfileS2C news;
    news.Profile = Entry;
    // Received before the screen opens, so the screen is built with the offer and the tired
    // character already in the profile.
    Server->Receive(news);
    Services.Resolve<Contexts::IOfferContext>()->SetLastOfferShowTime(31); // so that it doesn't pop up
    const auto friends =
        Core::As<Social::SocialServiceFriends>(Services.Resolve<Social::ISocialServiceFriends>());
    Social::ShortUserInfo tom;
    tom.UserName = "Old Tom";
    friends->SetFriendHint(
        Core::Make<Social::FriendInfoRx>(Social::ShortUserInfoWithStatus{.ShortInfo = tom}));
    const auto hub = Manager->ShowView<TitleScreenViewModel>();
    Play(15);
    SaveShapes("hub/passing");
    ExpectNoErrors();
    const std::string offer = "Canvas/Hub/TitleScreen/Offer/Place/Body/";
    // The 40 set above comes out as "-40%". Of the old price only the end is compared, whatever
    // stands before the number.
    EXPECT_EQ(Find(offer + "Sale/Text")->Get<Kit::Label>()->Text(), "-40%");
    EXPECT_TRUE(Find(offer + "Prices/Old")->Get<Kit::Label>()->Text().ends_with("250"));
    hub->Dispose(); // before its definitions
}

/// Counts how often the texts of all labels are laid out.
class LayoutCounter : public Kit::Component, public Kit::ITextPreprocessor {
    CLASS(LayoutCounter, Kit::Component)
public:
    // Returns the text unchanged, so counting doesn't alter the layout. A text that is laid out
    // twice is listed twice.
    std::string PreprocessText(const std::string& text) override {
        Texts.push_back(text);
        return text;
    }
    std::vector<std::string> Texts;
};
MEMBERS(LayoutCounter);

TEST_F(HubPictureTest, ThePurseThatChangesIsLaidOutAlone) {
    Manager->ShowView<TitleScreenViewModel>();
    const auto controls = Services.Create<Game::Client::Engine::UI::TopControlsController>();
    controls->SetState(Game::Client::Engine::UI::TopControlsState::TitleState);
    Play(15);
    const auto counter = Kit::SceneObject::Create("Counter")->Add<LayoutCounter>();
    // Reaches the labels that exist at this moment; one created later would not be counted.
    for (const auto& label : Kit::Scene::FindAll<Kit::Label>())
        label->SetPreprocessor(Kit::Handle<LayoutCounter>(counter));
    Kit::Drawing::DrawFrame();
    // More than 20 texts prove that the counter is attached. The list is emptied in the same step,
    // so the last check sees only what the new profile causes.
    EXPECT_GT(std::exchange(counter->Texts, {}).size(), 20u);
    Entry.Resources[Game::Common::Definitions::Enums::ResourceType::ZidaDurudud] = 85;
    Game::Common::Protocol::ChangeProfileS2C news;
    news.Profile = Entry;
    Server->Receive(news);
    // Several frames, because a text laid out again in a later one would add a second entry;
    // exactly one "85" is allowed.
    for (int i = 0; i < 5; ++i) {
        Play(1);
        Kit::Drawing::DrawFrame();
    }
    EXPECT_EQ(counter->Texts, std::vector<std::string>{"85"});
}

TEST_F(HubPictureTest, TheTutorialFindsItsDoors) {
    using namespace Game::Client::Engine::MetaTutorial;
    Manager->ShowView<TitleScreenViewModel>();
    Play(1);
    const auto nodes = Services.Resolve<UIPathNodeSystem>();
    using enum UIPathNodeId;
    for (const auto id :
         {TitleScreen_ShopButton, TitleScreen_ArsenalButton, TitleScreen_BattleButton,
          TitleScreen_BattlePassButton, TitleScreen_TrophyRoadButton, TitleScreen_CharacterSkeleton}) {
        // A path has to lead from the canvas to an object that carries a button, or the tutorial
        // would have nothing to press there.
        const auto found = FindByPath(Find("Canvas"), nodes->GetPath(id));
        EXPECT_TRUE(found && found->Get<Kit::Button>()) << Core::NameOf(id);
    }
}

TEST_F(HubPictureTest, TheBarShowsWhatAScreenWantsOfIt) {
    using Game::Client::Engine::UI::TopControlsState;
    const auto controls = Services.Create<Game::Client::Engine::UI::TopControlsController>();
    // Sets the state, lets it take effect and returns the active parts in the fixed order of the
    // list, each followed by a space. The bar has to exist by then, since the found parts are used
    // without a check.
    const auto show = [&](TopControlsState state) {
        controls->SetState(state);
        Play(1);
        std::string parts;
        for (const char* part : {"Back", "Purses/Soft", "Purses/Hard", "Purses/Super"})
            if (Find(std::string("Canvas/Top/TopControls/Bar/") + part)->IsActiveInScene())
                parts += std::string(part) + ' ';
        return parts;
    };
    EXPECT_EQ(show(TopControlsState::TitleState), "Purses/Soft Purses/Hard Purses/Super ");
    EXPECT_EQ(show(TopControlsState::TrophyRoadState), "Back ");
    // Takes the bar away while the controller stays, so the next state set on that controller has
    // to open a new one.
    Manager->ResetLayers();
    Play(1);
    EXPECT_FALSE(Find("Canvas/Top/TopControls"));
    EXPECT_EQ(show(TopControlsState::BattlePassState), "Purses/Hard ") << "a new bar has opened";
    // An empty string means that the bar is there with none of the four parts active.
    EXPECT_EQ(show(TopControlsState::BackBtnWithoutNative), "");
}

TEST_F(HubPictureTest, WindowsLieAboveIt) {
    Manager->ShowView<TitleScreenViewModel>();
    const auto settings = Manager->ShowView<Screens::Settings::SettingsViewModel>();
    ASSERT_TRUE(settings);
    for (const auto* tab : {"Settings", "Controls", "Support", "About"}) {
        Tap(std::string("Canvas/Stack/Settings/Window/Tabs/") + tab);
        Play(5);
        SavePicture(std::string("hub/settings_") + tab + ".png");
    }
    // The window that is open was built before this change, so it is closed and a new one opened
    // to show the phone's version. The platform stays "Android" for the rest of the test.
    Core::As<Kit::RecordedDevice>(Services.Resolve<Kit::Device>())->Is.Platform = "Android";
    settings->Dispose();
    const auto onPhone = Manager->ShowView<Screens::Settings::SettingsViewModel>();
    Tap("Canvas/Stack/Settings/Window/SettingsPage/Language/Choose");
    Play(5);
    SavePicture("hub/settings_phone.png");
    onPhone->Dispose();
    // Returns nothing because ASSERT_TRUE can only leave a void function. A missing model
    // therefore ends this call, not the test, and the next picture is still taken.
    const auto show = [&]<class T>(const char* picture, Core::Ref<T> model) {
        ASSERT_TRUE(model) << picture;
        Play(5);
        SavePicture(std::string("hub/") + picture + ".png");
        model->SafeDispose();
    };
    show("code", Manager->ShowView<Screens::Promocode::PromocodeViewModel>());
    show("rate", Manager->ShowView<Screens::RateUs::RateUsViewModel>());
    const auto developers = Manager->ShowView<Screens::DebugSettings::DebugSettingsViewModel>();
    ASSERT_TRUE(developers);
    // Selects the first category before the picture; the list must not be empty.
    developers->Categories.Items()[0]->OnSelectHandler();
    show("developers", developers);
    Blocker->IncrementBlockCount(Game::Client::AsyncOperationBlocker::AsyncOperationBlockerCode::RateUsDelay);
    const auto overlay = Manager->ShowView<Screens::RequestHandler::RequestHandlerViewModel>();
    // Together with the Play(5) inside show, 19 pass before the picture of the overlay is taken.
    Play(14);
    show("busy", overlay);
    ExpectNoErrors();
}

} // namespace Code
