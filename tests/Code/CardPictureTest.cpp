/*
 * Checks two screens that show the player's figure on a card: the one for a new league and the one
 * for sharing a match result. The first is opened by the view manager, driven through its model
 * and read through the view model behind the panel. The second is put together by hand: a room
 * with an ended match, a model, a view model and a copy of the card's template. Both tests save
 * pictures and also compare sprite or state names.
 */
#include "Game/Client/Engine/UI/ViewModels/LeagueLevelUpdate/LeagueLevelUpdateViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Share/ShareViewModel.h"
#include "Game/Client/Fight/Contexts/MatchContext.h"
#include "Game/Client/Fight/UI/MatchResults/MatchResultShareSubModel.h"
#include "Game/Client/UserProfile/ReferralBonusStateModel.h"
#include "tests/Code/PicturedScreens.h"

namespace Code {

using Game::Client::Engine::UI::ViewModels::LeagueLevelUpdate::LeagueLevelUpdateViewModel;
using Game::Client::Engine::UI::ViewModels::Share::InviteShareSubViewModel;
using Game::Client::Fight::UI::MatchResults::MatchResultShareSubModel;

/// The player's character on cards of his own, in pictures below build/cards/.
class CardPictureTest : public PicturedScreens {
protected:
    // Bound as a single instance, so the model that a test initializes is the same one that is
    // resolved later.
    CardPictureTest() { Services.Bind<UserProfile::ReferralBonusStateModel>().ToSelf().Single(); }
    // Looks through the views in the scene for the first one whose source is of the wanted type,
    // and gives null when there is none. Tests use it to read what a panel is bound to, while they
    // drive what ShowView gave them.
    template <class TViewModel> Core::Ref<TViewModel> Shown() {
        for (const auto& view : Kit::Scene::FindAll<Core::Client::Engine::UI::View>())
            if (const auto found = Core::As<TViewModel>(view->Source())) return found;
        return nullptr;
    }
};

TEST_F(CardPictureTest, ANewLeagueHasStrongerEnemies) {
    const auto model = Manager->ShowView<LeagueLevelUpdateViewModel>();
    ASSERT_TRUE(model);
    model->SetCharacter(nullptr);
    const auto screen = Shown<LeagueLevelUpdateViewModel>();
    Play(10);
    const auto skeleton = screen->Figure()->PlayerSkeletonBuilderResult();
    EXPECT_TRUE(skeleton);
    // Setting the same character again must keep the skeleton that is there. No time is played in
    // between, so a rebuilt one would show up in the comparison.
    model->SetCharacter(nullptr);
    EXPECT_EQ(screen->Figure()->PlayerSkeletonBuilderResult(), skeleton);
    for (const auto& [league, state] :
         {std::pair(1, "Easy-State"), std::pair(2, "Medium-State"), std::pair(4, "Danger-State")}) {
        // The difficulty stays Medium throughout, so the three states can only come from the
        // league.
        model->SetLeagueAndDifficultyInfo(
            {.LeagueLevel = league, .DifficultyLevel = UserProfile::CharacterDifficultyLevels::Medium});
        EXPECT_EQ(screen->ZombieIconStates(), state);
    }
    Play(2);
    SaveShapes("cards/league");
    Tap("Canvas/Stack/PowerLevelUpdate/Close");
    EXPECT_FALSE(model->IsInitialized());
    ExpectNoErrors();
}

TEST_F(CardPictureTest, AResultIsShownToFriends) {
    Services.Resolve<UserProfile::ReferralBonusStateModel>()->Initialize("MURBLE77", 3);
    // Takes the place of the current room with one that has just the match context, which is all
    // this test asks for.
    Rooms->Current = Core::Make<Contexts::TestRoom>(Services, std::vector<std::string_view>{"MatchContext"});
    Rooms->Current->Initialize();
    const auto match = Rooms->Current->RequestContext<Fight::Contexts::MatchContext>();
    // The match is over before the share model is created, so the model starts with a result
    // already there.
    match->EndMatch({{.UserId = 77,
                      .Name = "Mirabel",
                      .PlayerDescriptor = PlayerDescriptor::FromSkinId(6102),
                      .Level = 5,
                      .IsCurrent = true,
                      .Place = 1}},
                    Core::New, Core::New, {}, 0);
    const auto model = Core::Client::UI::ModelBase::Create<MatchResultShareSubModel>(Services);
    model->Initialize();
    const auto card = Core::Client::UI::ViewModel::Create<InviteShareSubViewModel>(Services, model);
    card->Initialize();
    EXPECT_EQ(card->Figure()->PedestalImageTexture(), "");
    // The screen gets the card's own resolution, so the saved picture has the size of the card.
    Kit::Drawing::SetScreen(Kit::SdlScreen::Memory(card->ResolutionWidth(), card->ResolutionHeight()));
    const auto shown =
        Resources->PickFromCache<Kit::ObjectTemplate>("prefabs_screens_referralsharescreen_card")
            ->Root()
            .Copy({.Parent = Find("Canvas/Hub")});
    shown->Get<Kit::Panel>()->SetSource(card);
    // Scales the card to a width of 1280 units: one that is 640 wide would be doubled. Width and
    // height share the factor, which keeps the proportions.
    const float fill = 1280 / static_cast<float>(card->ResolutionWidth());
    shown->Transform().SetLocalScale({fill, fill, 1});
    for (const int style : {0, 1}) {
        card->SetCurrentStyle(style);
        Play(3);
        SavePicture(fmt::format("cards/share{}.png", style));
    }
    // The loop above ended with style 1.
    EXPECT_EQ(card->BackgroundSprite(), "Share-background_sharing_style_1");
    // A style number that doesn't exist falls back to style 0.
    card->SetCurrentStyle(5);
    EXPECT_EQ(card->BackgroundSprite(), "Share-background_sharing_style_0");
    EXPECT_TRUE(card->Figure()->PlayerSkeletonBuilderResult());
    ExpectNoErrors();
    // The test created this model itself instead of opening it through the manager, so it also
    // disposes of it.
    model->Dispose();
}

} // namespace Code
