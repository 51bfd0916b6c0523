/*
 * Walks through the arsenal and the customization screens with a made-up profile and saves
 * pictures on the way. Each test fills Entry, sends it with Push as a profile change from the
 * server, opens a view and then taps from page to page. The order of taps matters, as each one
 * needs the screen that the steps before it left open. The tests themselves assert only that views
 * open and that no errors came up; the looks are left to the pictures.
 */
#include "Game/Client/Engine/UI/TopControlsController.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalCharacterInfoViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeRewardViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Customize/CustomizeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/UniversalCardRewardHandlerViewModel.h"
#include "tests/Code/PicturedScreens.h"

namespace Code {

namespace Screens = Game::Client::Engine::UI::ViewModels;
using Game::Common::Entities::Inventory::CustomizationItemEntry;
using Game::Common::Entities::Inventory::UserCharacterDto;

/// Pictures lie below build/arsenal/.
class ArsenalPictureTest : public PicturedScreens {
protected:
    // Sends Entry as it is now, so whatever a test wants the client to see has to be set before
    // this call.
    void Push() {
        Game::Common::Protocol::ChangeProfileS2C news;
        news.Profile = Entry;
        Server->Receive(news);
    }
    Core::Ref<Contexts::RxArsenalCharacter> Hero(int id) const {
        return Rooms->Current->RequestContext<Contexts::IArsenalContext>()->Characters().at(id);
    }
    // Plays on after closing, so that the next tap comes when the page below has had time to
    // return.
    void CloseLast() {
        Manager->CloseLastView();
        Play(5);
    }
};

TEST_F(ArsenalPictureTest, ShowsWhomThePlayerHasAndHowHeGrows) {
    // The three differ on purpose: one with a rank and a perk, one at level 1, and one with a few
    // cards, no level set and some tiredness.
    Entry.Characters[6001] = UserCharacterDto{.Cards = 52, .Level = 2, .Rank = 2, .Perk = 1007};
    Entry.Characters[6003] = UserCharacterDto{.Cards = 12, .Level = 1};
    Entry.Characters[6010] = UserCharacterDto{.Cards = 3, .Rank = 1, .Tiredness = 50};
    // The perk that character 6001 wears above, entered as an item of the player too.
    Entry.CustomizationItems[1007] = CustomizationItemEntry{.Level = 1};
    Entry.CustomizationItems[2013] = CustomizationItemEntry{.Level = 1};
    Entry.Resources[Game::Common::Definitions::Enums::ResourceType::Vudovaz] = 1240;
    Entry.UniversalCards = 5;
    Push();
    const auto controls = Services.Create<Game::Client::Engine::UI::TopControlsController>();
    controls->SetState(Game::Client::Engine::UI::TopControlsState::DefaultState);
    ASSERT_TRUE(Manager->ShowView<Screens::Arsenal::ArsenalViewModel>());
    Play(15);
    SaveShapes("arsenal/list");
    Tap("Canvas/Pages/Arsenal/List/Cards", 0);
    Play(15);
    SaveShapes("arsenal/page");
    const std::string page = "Canvas/Pages/CharacterInfo/";
    Tap(page + "Info/Ratings");
    Play(10);
    SaveShapes("arsenal/numbers");
    CloseLast();
    Tap(page + "Info/Equipment/Weapon");
    Play(10);
    SaveShapes("arsenal/weapons");
    Tap("Canvas/Stack/PerkInfo/List/Cards", 1);
    Play(8);
    // Taken 8 steps after the tap, with 20 more played before the view is closed.
    SavePicture("arsenal/weapons_locked.png");
    Play(20);
    CloseLast();
    Tap(page + "Info/Own/Run");
    Play(10);
    SaveShapes("arsenal/road");
    CloseLast();
    const auto levelUp = Manager->ShowView<Screens::Arsenal::ArsenalUpgradeRewardViewModel>();
    ASSERT_TRUE(levelUp);
    // The view is filled only after it is shown, and with 6003 instead of the character whose page
    // is open below.
    levelUp->InitializeFromRxArsenalCharacter(*Hero(6003));
    Play(10);
    SavePicture("arsenal/levelup.png");
    levelUp->NextReward();
    Play(10);
    SavePicture("arsenal/levelup_number.png");
    CloseLast();
    // Works on the character page again, which is why the level-up view had to be closed first.
    // Two taps lead two characters on.
    Tap(page + "Next");
    Tap(page + "Next");
    Play(15);
    SaveShapes("arsenal/sale");
    ASSERT_TRUE(Manager->ShowView<Screens::Rewards::UniversalCardRewardHandlerViewModel>());
    Play(10);
    SaveShapes("arsenal/universal");
    ExpectNoErrors();
}

TEST_F(ArsenalPictureTest, TriesOnWhatThereIsToWear) {
    for (const int id : {6102, 6103, 5003, 5005, 4003})
        Entry.CustomizationItems[id] = CustomizationItemEntry{.Level = 1};
    // These two have cards but no level set, unlike the items above, so the lists hold both kinds.
    Entry.CustomizationItems[6105] = CustomizationItemEntry{.Cards = 3};
    Entry.CustomizationItems[5004] = CustomizationItemEntry{.Cards = 1};
    Push();
    const auto controls = Services.Create<Game::Client::Engine::UI::TopControlsController>();
    controls->SetState(Game::Client::Engine::UI::TopControlsState::TrophyRoadState);
    const auto looks = Manager->ShowView<Screens::Customize::CustomizeViewModel>();
    ASSERT_TRUE(looks);
    // The character is passed by its id; this test enters none in the profile itself.
    looks->InitWithData(6001, Screens::Customize::CustomizationSection::Collection);
    Play(15);
    SaveShapes("arsenal/looks");
    Tap("Canvas/Pages/Customize/Tabs/Skin");
    Play(5);
    Tap("Canvas/Pages/Customize/Panel/List/Rows/Segment/Items", 1);
    Play(5);
    SavePicture("arsenal/looks_skin.png");
    Tap("Canvas/Pages/Customize/Tabs/Pedestal");
    Play(10);
    SavePicture("arsenal/looks_pedestal.png");
    Tap("Canvas/Pages/Customize/Tabs/Grave");
    Play(10);
    SavePicture("arsenal/looks_grave.png");
    ExpectNoErrors();
}

} // namespace Code
