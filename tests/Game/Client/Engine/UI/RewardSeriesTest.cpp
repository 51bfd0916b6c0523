/*
 * Walks through the window that shows rewards page by page and checks their order, the pace of the
 * taps and the ways out. Show opens a window and hands it a list, Tap goes one page on with enough
 * time around it, and Seen puts the current page into words. Whether a tap counts depends on the
 * time that Wait has let pass. A window with nothing left to show closes, which Seen calls
 * "nothing".
 */
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"

#include <random>

namespace Game::Client::Engine::UI {

using Client::UI::Models::Rewards::RewardPage;
using Client::UI::Models::Rewards::RewardSeriesOptions;
using ViewModels::Rewards::RewardSeriesViewModel;

/// What the player gets, one thing after the other.
class RewardSeriesTest : public HubTest {
protected:
    using Amounts = std::vector<std::pair<int, int>>;
    static constexpr int Murbles = 100001, Gold = 100002, Chest = 2500001, Look = 1006102, Cards = 1116001;

    void Show(const Amounts& rewards, RewardSeriesOptions options = {}) {
        Common::Definitions::Models::Stuff::RewardList list = Core::New;
        for (const auto& [stuffId, amount] : rewards)
            list.push_back(Common::Definitions::Models::Stuff::StuffRewardDescription{stuffId, amount});
        // Kept even after it closes, because Seen asks it whether it is still initialized. With
        // nothing to show it is closed as soon as it has its rewards.
        Window = Open<RewardSeriesViewModel>();
        ModelOf(Window).SetRewards(list, options);
    }
    /// Whatever takes longest: a chest that opens.
    void Tap() {
        // The first wait makes sure that the page takes the tap, the second that a chest has
        // finished opening.
        Wait(1.1f);
        Window->NextReward();
        Wait(2.3f);
    }
    std::string Seen() const {
        if (!Window->IsInitialized()) return "nothing";
        const auto page = Window->ContentStates();
        if (page != RewardPage::SingleReward) return Core::NameOf(page);
        // The count appears only while it is active, as in "40 of 100001, 2 left"; the last thing
        // has none.
        const auto left = Window->IsCounterActive() ? fmt::format(", {} left", Window->RewardsLeft()) : "";
        return fmt::format("{} of {}{}", Window->Reward()->Amount, Window->Reward()->StuffId, left);
    }

    Core::Ref<RewardSeriesViewModel> Window;
};

TEST_F(RewardSeriesTest, TheBestComesLast) {
    const Amounts rewards = {{Murbles, 250}, {Chest, 1}, {Murbles, 40}, {Look, 1}, {Gold, 20}, {Cards, 3}};
    Show(rewards);
    EXPECT_FALSE(Window->IsGetAllButtonActive());
    // The 250 were given before the chest and come first. The four things behind it are sorted and
    // counted down from 3, and the look ends up last though gold and cards were given after it.
    for (const auto* expected :
         {"250 of 100001", "ChestSkeleton", "3 of 1116001, 3 left", "40 of 100001, 2 left",
          "20 of 100002, 1 left", "1 of 1006102", "ListOfRewards"}) {
        EXPECT_EQ(Seen(), expected);
        // One more tap would close the window before the sums are read.
        if (Window->ContentStates() == RewardPage::ListOfRewards) break;
        Tap();
    }
    std::string all;
    for (const auto& reward : Window->SumAllRewards())
        all += fmt::format("{}:{} ", reward->StuffId, reward->Amount);
    // 250 and 40 make 290. The chest itself is not listed, and things keep the order in which they
    // were first given.
    EXPECT_EQ(all, "100001:290 1006102:1 100002:20 1116001:3 ");
    Tap();
    EXPECT_EQ(Seen(), "nothing");

    auto more = rewards;
    // Six rewards don't bring up the button, the seventh does.
    more.emplace_back(Gold, 1);
    Show(more);
    EXPECT_TRUE(Window->IsGetAllButtonActive());
    Show(more, {.HideAllRewardsWindow = true});
    Window->GetAllRewards();
    EXPECT_EQ(Seen(), "nothing");
    for (const Amounts& none : {Amounts(), {{999, 1}}}) { // nobody knows that one
        Show(none);
        EXPECT_EQ(Seen(), "nothing");
    }
    Show({{Chest, 1}});
    Tap();
    EXPECT_EQ(Seen(), "nothing") << "a list would be empty";
}

TEST_F(RewardSeriesTest, NobodySkipsWhatHeHasNotSeen) {
    Show({{Murbles, 1}, {Gold, 1}});
    // A tap after 0.15 seconds is dropped; after 0.3 in all it counts.
    Wait(0.15f);
    Window->NextReward();
    EXPECT_EQ(Seen(), "1 of 100001");
    Wait(0.15f);
    Window->NextReward();
    EXPECT_EQ(Seen(), "1 of 100002");
}

TEST_F(RewardSeriesTest, HoweverFastHeTapsHeGetsThrough) {
    constexpr int Things[] = {Murbles, Gold, Chest, Look, Cards, 5100001};
    // The standard fixes the sequence of this engine, so a seed gives the same rounds in each run.
    // One call of dice more or less changes everything that follows it.
    std::minstd_rand dice(1);
    for (int round = 0; round < 40; ++round) {
        Amounts rewards;
        for (size_t count = 1 + dice() % 9; count > 0; --count) rewards.emplace_back(Things[dice() % 6], 1);
        Show(rewards, {.ShowCollectAllBtn = true, .HideAllRewardsWindow = dice() % 3 == 0});
        for (int taps = 0; Window->IsInitialized(); ++taps) {
            // At 0.1 seconds a tap this is 50 seconds, far more than nine things need.
            ASSERT_LT(taps, 500) << "there is no way out";
            if (dice() % 60 == 0 && Window->IsGetAllButtonActive())
                Window->GetAllRewards();
            else
                Window->NextReward();
            Wait(0.1f);
        }
    }
    // Leaves time for whatever a closed window may still have scheduled to open a screen.
    Wait(3);
    EXPECT_EQ(Screens->Names(), "");
}

TEST_F(RewardSeriesTest, EachChestWantsItsTap) {
    Show({{Chest, 1}, {Chest, 1}, {Murbles, 5}});
    EXPECT_EQ(Window->ChestAnimationSequence()[0], "appear");
    // Two taps without a pause open one chest and don't reach into the next, which is still closed
    // afterwards.
    Window->NextReward();
    Window->NextReward();
    EXPECT_EQ(Window->ChestAnimationSequence()[0], "open");
    Wait(2.3f);
    EXPECT_EQ(Seen(), "ChestSkeleton") << "the second one";
    EXPECT_EQ(Window->ChestAnimationSequence()[0], "appear");
    Window->NextReward();
    Wait(1);
    // Comes one second into the opening of the second chest, which must neither be broken off nor
    // block the way to the list.
    Window->GetAllRewards();
    Wait(2.3f);
    EXPECT_EQ(Seen(), "ListOfRewards") << "the chest doesn't end it";
    int opened = 0;
    for (const auto& event : Events->All)
        if (event.As<Analytics::GameEventChestOpened>()) ++opened;
    EXPECT_EQ(opened, 2);
}

TEST_F(RewardSeriesTest, APassShowsOnceWhatQuestsHadEarned) {
    using enum Client::Quests::UserQuestState;
    ServerState->SetCurrentBattlePassSeasonId(1);
    // The quests are completed before he gets the pass, so their rewards are waiting for it.
    Services.Resolve<Client::Quests::IQuestManager>()->Initialize(
        {{.Id = 2, .State = Completed}, {.Id = 38, .State = Completed}, {.Id = 39, .State = Completed}});
    Entry.Licences[UserProfile::LicenceFlags::Vip] = Core::DateTime::MaxValue;
    struct Case {
        int Pass;
        const char *Page, *QuestPage;
        int Earned;
    };
    for (const auto& [pass, page, questPage, earned] : {Case{5100001, "VipPass", "VipQuestRewards", 50},
                                                        Case{3000001, "MurblePass", "BattlePoints", 400}}) {
        // At the top of the loop, so that the premium added at the end of the first round is in
        // force in the second.
        Push();
        Show({{pass, 1}});
        EXPECT_EQ(Seen(), page);
        Tap();
        EXPECT_EQ(Seen(), questPage);
        EXPECT_EQ(Window->Reward()->Amount, earned);
        Tap();
        EXPECT_EQ(Seen(), "nothing");
        Show({{pass, 1}});
        Tap();
        EXPECT_EQ(Seen(), "nothing") << "they have been shown";
        Entry.BpPremiums = {1}; // the next one
    }
}

TEST_F(RewardSeriesTest, CardsForAnybodyWantAHeroAfterwards) {
    using namespace Common::Definitions::Enums;
    const auto& stuff = Common::Definitions::BaseDataFacade::Instance().StuffModel();
    // Looked up by type, so the test doesn't depend on the id in the definitions.
    const int cards = stuff.GetStuffDef(StuffTypeCode::UniversalCard, SlotCode::Any, 0).Id;
    Show({{cards, 3}});
    Tap();
    EXPECT_EQ(Screens->Names(), "UniversalCardRewardHandlerViewModel ");
    // Points into Events->All, so nothing may be added there until the checks are done.
    const Analytics::GameViewEventUniversalCardHandlerScreenAppear* told = nullptr;
    for (const auto& event : Events->All)
        if (const auto* opened = event.As<Analytics::GameViewEventUniversalCardHandlerScreenAppear>())
            told = opened;
    ASSERT_TRUE(told);
    EXPECT_EQ(told->ScreenId, 60);
    EXPECT_FALSE(told->IsAutoOpen);
}

} // namespace Game::Client::Engine::UI
