#include "Game/Client/Engine/UI/TopControlsController.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalCharacterInfoViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Customize/CustomizeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"
#include "Kit/Ui/Label.h"
#include "tests/Code/PicturedScreens.h"

namespace Code {

namespace Screens = Game::Client::Engine::UI::ViewModels;

/// Pictures lie below build/arsenal/.
class ArsenalPictureTest : public PicturedScreens {};

TEST_F(ArsenalPictureTest, ShowsWhomThePlayerHasAndHowHeGrows) {
    auto& own = *Entry.Characters[6001];
    own.Cards = 52;
    own.Level = 2;
    own.Rank = 2;
    Entry.Resources[Game::Common::Definitions::Enums::ResourceType::Vudovaz] = 1240;
    Entry.Characters[6008] = Game::Common::Entities::Inventory::UserCharacterDto{.Cards = 12, .Level = 1};
    Entry.Characters[6010] = Game::Common::Entities::Inventory::UserCharacterDto{.Cards = 3, .Rank = 1};
    Game::Common::Protocol::ChangeProfileS2C news;
    news.Profile = Entry;
    Server->Receive(news);
    ASSERT_TRUE(Manager->ShowView<Screens::TitleScreen::TitleScreenViewModel>());
    const auto controls = Services.Create<Game::Client::Engine::UI::TopControlsController>();
    controls->SetState(Game::Client::Engine::UI::TopControlsState::DefaultState);
    ASSERT_TRUE(Manager->ShowView<Screens::Arsenal::ArsenalViewModel>());
    Play(15);
    SaveShapes("arsenal/list");
    Tap("Canvas/Pages/Arsenal/List/Cards", 0);
    Play(15);
    SaveShapes("arsenal/info");
    Tap("Canvas/Pages/CharacterInfo/Next");
    Play(15);
    SavePicture("arsenal/info_locked.png");
    ExpectNoErrors();
}

TEST_F(ArsenalPictureTest, TriesOnWhatThereIsToWear) {
    using Game::Common::Entities::Inventory::CustomizationItemEntry;
    for (const int id : {6102, 6103, 5003, 5005, 4003})
        Entry.CustomizationItems[id] = CustomizationItemEntry{.Level = 1};
    Entry.CustomizationItems[6105] = CustomizationItemEntry{.Cards = 3};
    Entry.CustomizationItems[5004] = CustomizationItemEntry{.Cards = 1};
    Game::Common::Protocol::ChangeProfileS2C news;
    news.Profile = Entry;
    Server->Receive(news);
    const auto controls = Services.Create<Game::Client::Engine::UI::TopControlsController>();
    controls->SetState(Game::Client::Engine::UI::TopControlsState::TrophyRoadState);
    const auto looks = Manager->ShowView<Screens::Customize::CustomizeViewModel>();
    ASSERT_TRUE(looks);
    looks->InitWithData(6001, Screens::Customize::CustomizationSection::Collection);
    Play(15);
    SaveShapes("arsenal/looks");
    Tap("Canvas/Pages/Customize/Tabs/Skin");
    Play(5);
    Tap("Canvas/Pages/Customize/Panel/List/Rows/Segment/Items", 1);
    Play(10);
    SavePicture("arsenal/looks_skin.png");
    ExpectNoErrors();
}

} // namespace Code
