/*
 * Opens the battle pass, the championship and their windows over a pretended server, and saves a
 * picture of each state. Push is the way news of the season arrives: it changes the fixture's
 * Entry and sends the whole of it as a changed profile. The tests then let time pass with Play and
 * read the page's own labels, or tap its buttons. Season definitions are swapped in through a
 * local TestDefinitions, which has to live as long as the screens that read them.
 */
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Game/Client/Engine/UI/TopControlsController.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassBuyTierViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassNewSeasonViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassSeasonCompletedViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipLeaguesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/CompetitionRulesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/CompetitionViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Promocode/PromocodeViewModel.h"
#include "Kit/Ui/Label.h"
#include "tests/Code/PicturedScreens.h"
#include "tests/Game/Client/UI/HubModelsTest.h"

namespace Code {

namespace Models = Game::Client::UI::Models::Competitions;
using Game::Client::Engine::UI::ViewModels::BattlePass::BattlePassViewModel;
using Game::Client::Engine::UI::ViewModels::Promocode::PromocodeViewModel;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Entities::BattlePass::BattlePassTierEntry;

/// The season's road, in pictures below build/pass/.
class PassPictureTest : public PicturedScreens {
protected:
    PassPictureTest() { Game::Client::UI::Models::BindNoVideos(Services); }
    // The points are the season's new total, not a gain. Tiers are added to Entry or replace those
    // with the same id, and none is ever removed, so calls build on each other. Since the whole
    // Entry is sent, other fields changed in it beforehand travel along.
    void Push(int points, std::initializer_list<std::pair<int, BattlePassTierEntry>> tiers) {
        Entry.Resources[ResourceType::BattlePointsSeasonTotal] = points;
        for (const auto& [id, entry] : tiers) Entry.BpTiers[id] = entry;
        Game::Common::Protocol::ChangeProfileS2C news;
        news.Profile = Entry;
        Server->Receive(news);
    }
    // Reads the caption on the screen and not the model, so it tells how far the moving bar has
    // come. The page must be open, or there is no label to find.
    static std::string Points() {
        return Find("Canvas/Pages/BattlePass/Progress/Bar/Caption")->Get<Kit::Label>()->Text();
    }
};

TEST_F(PassPictureTest, TheRoadFills) {
    auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
    // A reference into definitions, which are moved away a few lines below; next must not be used
    // after that.
    auto& next = definitions.BattlePass->Seasons[2];
    next = Core::New;
    next->Id = 2;
    // The next season starts in 300 hours, or twelve and a half days, so the present one still has
    // time left.
    next->StartedAt = Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(300);
    const Game::Common::Definitions::TestDefinitions world(std::move(definitions));
    const auto controls = Services.Create<Game::Client::Engine::UI::TopControlsController>();
    controls->SetState(Game::Client::Engine::UI::TopControlsState::BattlePassState);
    // Set in Entry only; it reaches the screen with the Push that follows.
    Entry.Resources[ResourceType::ZidaDurudud] = 85;
    Push(230, {{101, {.IsFreeRewardReceived = true}}, {102, {}}});
    const auto pass = Manager->ShowView<BattlePassViewModel>();
    ASSERT_TRUE(pass);
    Play(8);
    SaveShapes("pass/locked");
    // 80 of 230 points lie in the open step of 200, so 150 went into what is behind it.
    EXPECT_EQ(Points(), "80/200");

    // While a window lies above it, he buys the pass and wins 400 points.
    const auto above = Manager->ShowView<PromocodeViewModel>();
    Play(1);
    Entry.BpPremiums = {1};
    Push(630, {{103, {}}, {104, {}}});
    Play(2);
    // The profile has changed, but the page keeps its old text as long as another window covers
    // it.
    EXPECT_EQ(Points(), "80/200");
    above->Dispose();
    Play(6);
    // Once uncovered, the bar first fills the step it stood in. The 6 played here must end before
    // it moves on, so a changed pace of the animation changes this number.
    EXPECT_EQ(Points(), "200/200");
    Play(5);
    SavePicture("pass/rising.png");
    Play(15);
    // 630 points less the 80 shown leave 550, which is 400 more than the 150 before: the rest of
    // the way through the open step of 200 and another 200.
    EXPECT_EQ(Points(), "80/250");
    SavePicture("pass/bought.png");
    ExpectNoErrors();
    pass->Dispose();
}

TEST_F(PassPictureTest, ResultsLieAboveThePage) {
    using namespace Game::Common::Entities::Champ;
    using Game::Common::Definitions::Models::Stuff::StuffRewardDescription;
    // Must be bound before the context is resolved in the next line.
    Services.Bind<Contexts::ChampService>().ToSelf().Single();
    const auto championships = Services.Resolve<Contexts::IChampionshipsContext>();
    Game::Common::Protocol::ChampFinishedS2C over;
    // The league has to be one of the ids 1 to 5 that the loop below makes.
    over.League = 3;
    over.Def = Core::New;
    for (int16_t id = 1; id <= 5; ++id)
        over.Def->Leagues.push_back(ClientChampLeagueInfo{
            .Id = id,
            .BinSize = 8,
            .ScoreThreshold = 150,
            .ScoreFastPass = 600,
            .Rewards = ChampLeagueRewards{.FirstTime = StuffRewardDescription{1004002, 1},
                                          .Winner = StuffRewardDescription{2100001, 2}}});
    // Eight users fill the BinSize of 8. Their scores fall from 400 by 40 a place, so place 6 has
    // 160 and passes the threshold of 150, while place 7 with 120 does not.
    for (uint8_t place = 0; place < 8; ++place) {
        ChampBinUserEntry user{.Place = place,
                               .Score = 400 - 40 * place,
                               .Status = place == 0 ? UserChampResultStatus::Winner
                                                    : UserChampResultStatus::Participant};
        // The first place carries the player's own id, which makes him the winner; the others get
        // 1001 to 1007.
        user.UserInfo = Game::Common::Entities::Social::ShortUserInfo{
            .UserId = place == 0 ? Entry.Id : 1000 + place, .UserName = "Old Tom", .AvatarId = 8001};
        over.Users.push_back(std::move(user));
    }
    // The result arrives before the page is opened, so the page has to find it waiting.
    Server->Receive(over);
    const auto page =
        Manager->ShowView<Game::Client::Engine::UI::ViewModels::Competitions::CompetitionViewModel>();
    ASSERT_TRUE(page);
    Play(8);
    SavePicture("pass/results.png");
    Tap("Canvas/Stack/ChampionshipResults/Window/Info/Take");
    Play(2);
    EXPECT_FALSE(Find("Canvas/Stack/ChampionshipResults"));
    // Taking the reward must also clear the stored result, not just close the window, or it could
    // be shown again.
    EXPECT_FALSE(championships->ChampionshipFinishedData());
    Game::Common::Protocol::GetChampInfoS2C next;
    next.IsRunning = true;
    next.TimeExpire = Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(30);
    next.League = over.League;
    next.Users = over.Users;
    next.Def = over.Def;
    // Comes as the answer to GetChampInfoC2S, whereas the result above was pushed unasked. Users
    // and leagues are taken over from the finished championship.
    Server->Reply<Game::Common::Protocol::GetChampInfoC2S>(next);
    Play(3);
    // The intro lies over the league and has to go before the picture.
    Tap("Canvas/Pages/Competition/Intro/Window/Close");
    Play(2);
    SavePicture("pass/league.png");
    page->Dispose();
}

/// Each in a picture, as it opens.
TEST_F(PassPictureTest, ItsWindowsAreWhole) {
    using namespace Game::Client::Engine::UI::ViewModels;
    using namespace Game::Common::Entities::Champ;
    const Game::Common::Definitions::TestDefinitions world(
        Tools::PackDefinitions::ReadDefinitions("content/definitions"));
    Services.Bind<Contexts::ChampService>().ToSelf().Single();
    // The ids leave gaps, 103 and 109 to 111, so that owned and missing tiers both occur.
    for (const int tier : {101, 102, 104, 105, 106, 107, 108, 112})
        Entry.BpTiers[tier] = BattlePassTierEntry();
    Entry.LastShownBpSeasonId = 1;
    // Adds no tiers and sets the points to 0; its use is to send the Entry prepared above.
    Push(0, {});
    // Disposes each window after its picture and plays on a little, so that the next one does not
    // open over it. A missing model ends only this call, and the remaining windows still get their
    // turn.
    const auto show = [&](const auto& model, const std::string& name) {
        ASSERT_TRUE(model) << name;
        Play(8);
        SavePicture("pass/" + name + ".png");
        model->SafeDispose();
        Play(1);
    };
    // Offer opens the window itself and leaves no model to hand to show, so this one is pictured
    // and closed by a tap.
    BattlePass::BattlePassNewSeasonViewModel::Offer(*Manager);
    Play(8);
    SavePicture("pass/offer.png");
    Tap("Canvas/Stack/NewSeason/Window/Close");
    const auto tier = Manager->ShowView<BattlePass::BattlePassBuyTierViewModel>();
    tier->InitializeFromData(15);
    show(tier, "buytier");
    // Moved on to season 2 only now, after the window for buying a tier, which belongs to the
    // running season.
    ServerState->SetCurrentBattlePassSeasonId(2);
    show(Manager->ShowView<BattlePass::BattlePassSeasonCompletedViewModel>(), "seasonover");
    for (const auto rules :
         {Models::CompetitionRulesType::Championship, Models::CompetitionRulesType::SuperLeague,
          Models::CompetitionRulesType::Highscore}) {
        const auto window = Manager->ShowView<Competitions::CompetitionRulesViewModel>();
        window->SetRulesType(rules);
        show(window, "rules" + Core::NameOf(rules));
    }
    ClientChampSeasonInfo season;
    // Eleven leagues of three kinds: 1 and 2 are frozen, 3 to 8 are plain, 9 to 11 are super and
    // have 3 instead of 5 as their last number of places.
    for (int16_t id = 1; id <= 11; ++id)
        season.Leagues.push_back(ClientChampLeagueInfo{
            .Id = id,
            .IsFrozen = id <= 2,
            .IsSuper = id > 8,
            .Duration = Core::TimeSpan::FromHours(48),
            .Places = {std::byte(1), std::byte(2), std::byte(id > 8 ? 3 : 5)},
            .Rewards = ChampLeagueRewards{
                .FirstTime = Game::Common::Definitions::Models::Stuff::StuffRewardDescription{1106014, 1},
                .Winner = Game::Common::Definitions::Models::Stuff::StuffRewardDescription{2100001, 2}}});
    // One frozen league and one super league, so both special kinds are seen as the player's own.
    for (const int league : {2, 9}) {
        const auto leagues = Manager->ShowView<Competitions::ChampionshipLeaguesViewModel>();
        leagues->InitializeFromData(league, season);
        show(leagues, fmt::format("leagues{}", league));
    }
    ExpectNoErrors();
}

} // namespace Code
