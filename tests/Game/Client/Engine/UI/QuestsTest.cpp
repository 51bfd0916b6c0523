/*
 * Drives the quest screen, and the quest panel of the title screen, and checks cards, messages,
 * analytics and requests to the server. Quests enter as a whole list through the quest manager,
 * which OpenWith does before it opens the screen, or one at a time as server messages through
 * Update. The helpers turn what is shown into short strings, so an expectation covers the order of
 * the cards as well as their presence. Two tests open no screen and call the listing rule and the
 * text helper directly.
 */
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionQuestDto.h"
#include "Game/Common/Protocol/GameModeMessages.h"
#include "Game/Common/Protocol/InventoryMessages.h"
#include "Game/Common/Protocol/QuestMessages.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"
#include "tests/Game/Client/Engine/UI/WindowServices.h"
#include "tests/Game/Client/UI/HubModelsTest.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels;
using namespace ViewModels::Quests;
using namespace Common::Entities::Quest;
using namespace Common::Protocol;
using Client::Quests::UserQuestDto;
using Client::UI::Models::Quests::ListingOf;
using Common::Definitions::Enums::FeatureCodes;
using Common::Definitions::Enums::GameModeCode;
using enum UserQuestState;

/// On a Tuesday. Five daily quests come each day; season quests on Mondays.
class QuestsTest : public HubTest, protected WindowServices {
protected:
    QuestsTest() : WindowServices(Services) {
        Client::UI::Models::BindNoVideos(Services);
        ServerState->SetTimeSync({Core::PreciseDateTime::Now(), Core::PreciseDateTime::Now()});
        // Turns on the sixteen lowest flags at once; a feature with a higher bit would stay off.
        Entry.AvailableFeatures = static_cast<FeatureCodes>(0xFFFF);
        Push();
    }
    // The list goes in first, so the screen is built over it and doesn't depend on later updates.
    Core::Ref<QuestsViewModel> OpenWith(const Core::List<UserQuestDto>& quests) {
        Services.Resolve<Client::Quests::IQuestManager>()->Initialize(quests);
        return Open<QuestsViewModel>();
    }
    // Comes in as a message from the server, so an open screen has to refresh itself. Name the
    // counter again if it matters, because fields left out go with their defaults.
    void Update(UserQuestDto quest) {
        QuestUpdatedS2C message;
        message.UserQuest = quest;
        Server->Receive(message);
    }
    /// The cards of a section, each by its id or its kind.
    static std::string CardsOf(const QuestsSectionViewModel& section) {
        // A space follows each card, the last one too, so expected strings must end with one.
        std::string cards;
        for (const auto& item : section.Items()) {
            if (const auto quest = Core::As<QuestsItemViewModel>(item))
                cards += fmt::format("{} ", quest->QuestId());
            else if (const auto future = Core::As<FutureQuestItemViewModel>(item))
                cards += future->State() + " ";
            else
                cards += std::string(item->Class().ShortName()) + " ";
        }
        return cards;
    }
    // Searches just the sections shown now and gives null if the quest has no card there. The
    // tests use the result at once, so the right tab must be open.
    static Core::Ref<QuestsItemViewModel> CardOf(const QuestsViewModel& screen, int quest) {
        for (const auto& section : screen.Sections())
            for (const auto& item : section->Items())
                if (const auto card = Core::As<QuestsItemViewModel>(item); card && card->QuestId() == quest)
                    return card;
        return nullptr;
    }
    std::string Message() const {
        const auto shown =
            Screens->Last<::Core::Client::Engine::UI::Views::InfoMessage::InfoMessageViewModel>();
        return shown ? shown->MessageTextValue() : "";
    }
    // Keeps the order of the events. The flag behind the tab is true if it came up without a tap.
    std::vector<std::string> Tabs() const {
        std::vector<std::string> tabs;
        for (const auto& event : Events->All)
            if (const auto* tab = event.As<Analytics::GameViewEventQuestsScreenAppear>())
                tabs.push_back(fmt::format("{} {}", tab->Tab.String(), tab->IsAutoOpen));
        return tabs;
    }
};

TEST_F(QuestsTest, SectionsShowWhatIsDoneWhatRunsAndWhatComes) {
    const auto screen = OpenWith({{.Id = 1, .State = Running},
                                  {.Id = 10, .State = Completed, .Counter = 40},
                                  {.Id = 666001, .State = Running},
                                  {.Id = 37, .State = Running},
                                  {.Id = 30, .State = Completed, .Counter = 10},
                                  {.Id = 33, .State = Running}});
    ASSERT_EQ(screen->Sections().size(), 2u);
    // The completed 10 goes first, then the running ones, here with the higher id ahead. Three
    // cards for coming quests follow, the first of them with a state of its own.
    EXPECT_EQ(CardsOf(*screen->Sections()[0]), "10 666001 1 RerollState CommonState CommonState ");
    const auto season = screen->Sections()[1];
    // As long as he has no pass, a card for it stands right behind the completed quest.
    EXPECT_EQ(CardsOf(*season), "30 VipQuestItemViewModel 37 33 CommonState CommonState CommonState ");
    // This date is a Monday, when new season quests come.
    EXPECT_EQ(season->ExpireTime(), Core::DateTime(2024, 3, 11));

    // Kept to compare the cards themselves and not just their ids. Quest 37 moves from index 2 to
    // 1 when the card for the pass goes, and must not be created anew.
    const auto before = season->Items();
    Entry.Licences[UserProfile::LicenceFlags::Vip] = Core::DateTime::MaxValue;
    Push();
    EXPECT_EQ(CardsOf(*season), "30 37 33 CommonState CommonState CommonState ");
    EXPECT_EQ(season->Items()[1], before[2]) << "all others stay";
    Update({.Id = 33, .State = Expired});
    // Nothing takes the place of the expired quest: there were three future cards and three
    // remain.
    EXPECT_EQ(CardsOf(*season), "30 37 CommonState CommonState CommonState ");
}

TEST_F(QuestsTest, AQuestForAPassLeavesRoomForThoseOfVideos) {
    const auto screen = OpenWith({{.Id = 1, .State = Running},
                                  {.Id = 10, .State = Running},
                                  {.Id = 11, .State = Running},
                                  {.Id = 2, .State = Running}});
    // Quest 2 is the one that wants the pass and comes first. Four quests and two future cards
    // make six, just as three and three do in the test before.
    EXPECT_EQ(CardsOf(*screen->Sections()[0]), "2 11 10 1 RerollState CommonState ");
}

TEST_F(QuestsTest, ASeasonQuestWaitsForItsMode) {
    // Both quests are tied to the same mode and differ only in their section, so a different
    // listing can have no other cause.
    const auto quest = [](ClientQuestSection section) {
        QuestClientInfo info;
        info.Section = section;
        info.Relations[QuestRelation::GameMode] = 22;
        return Client::Quests::QuestRx(info);
    };
    const auto season = quest(ClientQuestSection::Season), task = quest(ClientQuestSection::Task);
    // One second apart, to test the limit itself: a mode that opens at monday is still in time,
    // one that opens at later is not.
    const Core::DateTime monday(2024, 3, 11), later = monday + Core::TimeSpan::FromSeconds(1);
    using Common::Entities::Modes::GameModeSlotDto;
    const auto closedUntil = [](Core::DateTime time) {
        return GameModes::GameModeSlotList{GameModeSlotDto{
            .CurrentGameMode = GameModeCode::BattleForVudovazHardcore, .LockOrUnlockTime = time}};
    };
    GameModeSlotDto other{.CurrentGameMode = GameModeCode::BattleForVudovaz, .IsAvailable = true};
    // This slot is open, but for a different mode, and reaches the wanted one only at later. So
    // the schedule has to be looked at as well as the current mode.
    other.NextModes.push_back(Common::Entities::Modes::GameModeSlotScheduleItemDto{
        .GameMode = GameModeCode::BattleForVudovazHardcore, .ActivationTime = later});
    const GameModeSlotDto open{.CurrentGameMode = GameModeCode::BattleForVudovazHardcore,
                               .IsAvailable = true};
    using Listing = Client::UI::Models::Quests::QuestListing;
    EXPECT_EQ(ListingOf(season, closedUntil(monday), monday), (Listing{true, monday}));
    EXPECT_FALSE(ListingOf(season, closedUntil(later), monday).IsListed);
    EXPECT_FALSE(ListingOf(season, {other}, monday).IsListed);
    EXPECT_EQ(ListingOf(season, {other, open}, monday), Listing()) << "it can be played elsewhere";
    // With an empty limit there is nothing the opening could be too late for, and the default
    // listing comes back.
    EXPECT_EQ(ListingOf(season, closedUntil(later), {}), Listing());
    EXPECT_EQ(ListingOf(task, closedUntil(later), monday), Listing());
}

TEST_F(QuestsTest, ATaskIsTakenByOneTap) {
    const auto screen =
        OpenWith({{.Id = 52, .State = Running, .Counter = 7}, {.Id = 50, .State = Completed, .Counter = 1}});
    // Tasks have their own tab. After this the first section is theirs.
    screen->SetTasksSectionClickHandler();
    EXPECT_EQ(CardsOf(*screen->Sections()[0]), "50 52 ");
    // The counter of 7 is cut to the 5 that are wanted, and the bar stops at 1 instead of 7 / 5 =
    // 1.4.
    EXPECT_EQ(CardOf(*screen, 52)->ProgressBarAmountLabel(), "5/5");
    EXPECT_EQ(CardOf(*screen, 52)->ProgressBarFillAmount(), 1);
    const auto card = CardOf(*screen, 50);
    EXPECT_EQ(card->ProgressBarAmountLabel(), "QUESTS_CLAIM_REWARD");
    EXPECT_EQ(card->FooterGroupState(), "Yellow-State");
    card->QuestItemClickHandler();
    card->QuestItemClickHandler();
    // The second tap comes while the first request is unanswered and must not send another.
    EXPECT_EQ(Server->Count<QuestFinishC2S>(), 1);
    Server->Reply<QuestFinishC2S>({}); // refused: he may ask again
    card->QuestItemClickHandler();
    EXPECT_EQ(Server->Count<QuestFinishC2S>(), 2);
    // The update arrives before the reply, so the quest is already finished when its rewards come.
    // They must be shown all the same.
    Update({.Id = 50, .State = Finished, .Counter = 1});
    QuestFinishS2C reply;
    reply.Rewards = {Common::Definitions::Models::Stuff::StuffRewardDescription{100001, 50}};
    Server->Reply<QuestFinishC2S>(reply);
    EXPECT_EQ(Screens->Names(), "QuestsViewModel RewardSeriesViewModel ");
    EXPECT_EQ(CardsOf(*screen->Sections()[0]), "52 ");
}

TEST_F(QuestsTest, ATapChoosesWhatTheQuestIsAbout) {
    Common::Entities::Modes::GameModeSlotDto solo{.CurrentGameMode = GameModeCode::BattleForVudovaz,
                                                  .IsAvailable = true};
    // This is the one slot there is, so a quest tied to another mode, such as 23, finds it closed.
    Services.Resolve<GameModes::GameModeController>()->SetInitialGameModeSlots({solo}, nullptr,
                                                                               GameModeCode::Undefined);
    const auto screen = OpenWith({{.Id = 14, .State = Running, .Counter = 1},
                                  {.Id = 37, .State = Running},
                                  {.Id = 1, .State = Running},
                                  {.Id = 2, .State = Running},
                                  {.Id = 23, .State = Running}});
    const auto tap = [&](int quest) {
        CardOf(*screen, quest)->QuestItemClickHandler();
        return Message();
    };
    EXPECT_EQ(tap(1), "QUESTS_UNRELATED_ON_CLICK");
    EXPECT_EQ(tap(2), "QUESTS_LOCKED_DUE_TO_NO_VIP");
    EXPECT_EQ(tap(37), "QUESTS_LOCKED_DUE_RELATED_ENTITY") << "he hasn't got that hero";
    EXPECT_EQ(tap(23), "QUESTS_LOCKED_DUE_RELATED_ENTITY") << "that mode is closed";
    // Neither count can be negative, so a sum of 0 proves that the refused taps changed neither
    // hero nor mode.
    EXPECT_EQ(Server->Count<SelectInventoryC2S>() + Server->Count<ChangeGameModeC2S>(), 0);
    // Clears the refusals away and keeps the quest screen. Otherwise Message could still find an
    // old text after the next tap.
    Screens->All.back()->GetModel()->SafeDispose();
    std::erase_if(Screens->All,
                  [](const auto& one) { return !one->IsInitialized() || !Core::As<QuestsViewModel>(one); });
    EXPECT_EQ(tap(14), "QUEST_ON_SMART_SELECTION");
    EXPECT_EQ(Server->Last<ChangeGameModeC2S>()->GameMode, GameModeCode::BattleForVudovaz);
    EXPECT_FALSE(screen->IsInitialized()) << "the hub is next";
    // The type of event depends on the generic lambda, so the call of As needs the template
    // keyword.
    const auto adjusted = std::ranges::find_if(Events->All, [](const auto& event) {
        return event.template As<Analytics::GameViewEventQuestSmartSelection>();
    });
    ASSERT_NE(adjusted, Events->All.end());
    EXPECT_EQ(adjusted->As<Analytics::GameViewEventQuestSmartSelection>()->QuestProgression, 0.5f);
}

TEST_F(QuestsTest, ATabThatWasLookedAtIsNewUntilTheScreenCloses) {
    constexpr int Task = 4;
    auto screen = OpenWith({{.Id = 1, .State = Running}, {.Id = Task, .State = Running}});
    Wait(1);
    EXPECT_TRUE(CardOf(*screen, 1)->IsNew() && screen->HasNewQuests() && screen->HasNewTasks());
    // Closing the screen is what makes the quests of the open tab count as seen; a second of
    // looking at them did not.
    screen->GetModel()->SafeDispose();
    screen = Open<QuestsViewModel>();
    EXPECT_FALSE(CardOf(*screen, 1)->IsNew() || screen->HasNewQuests());
    EXPECT_TRUE(screen->HasNewTasks()) << "he hasn't opened their tab";
}

TEST_F(QuestsTest, AnEventThatComesAgainIsNewAgain) {
    Services.Resolve<Client::Quests::IQuestManager>()->Initialize({{.Id = 70, .State = Running}});
    const auto panel = Open<TitleScreen::TitleScreenViewModel>()->QuestsSubViewModel();
    // True only if the next event was new on arrival and no longer after it was marked as seen.
    const auto follow = [&](int last, int next) {
        Update({.Id = last, .State = Expired});
        Update({.Id = next, .State = Running});
        const bool isNew = panel->IsHasUnseenEvent();
        Services.Resolve<SeenEntities::SeenEntitiesManager>()->MarkAsSeen(
            SeenEntities::SeenCategory::QuestSeason, next);
        return isNew && !panel->IsHasUnseenEvent();
    };
    EXPECT_FALSE(panel->IsHasUnseenEvent()) << "it is his first one";
    // The steps run from left to right and build on each other: 71 is marked as seen in the first
    // and must be new again in the third.
    EXPECT_TRUE(follow(70, 71) && follow(71, 70) && follow(70, 71));
}

TEST_F(QuestsTest, AnalyticsHearsOfEachTab) {
    const auto screen = OpenWith({});
    Core::As<QuestsModel>(screen->GetModel())
        ->SetCategory(QuestCategory::Events); // as the hub does for a new one
    // Events is already the chosen tab, so this tap adds no entry.
    screen->SetEventsSectionClickHandler();
    EXPECT_EQ(Tabs(), (std::vector<std::string>{"NonTasks true", "Events true"}));
    EXPECT_EQ(screen->ScreenState(), "AllComplete-State");
    screen->SetTasksSectionClickHandler();
    EXPECT_EQ(Tabs().back(), "Tasks false");
}

TEST_F(QuestsTest, TextsAreFilledWithWhatAQuestIsTiedTo) {
    QuestClientInfo info;
    info.ClientTextId = QuestDescription::Leader;
    info.Relations[QuestRelation::Timing] = 130;
    info.Relations[QuestRelation::Zombie] = 10;
    info.Relations[QuestRelation::CustomizationItem] = 6101;
    // Gives back the key for everything but one text, so an id without a name can be read in the
    // result, as 6101 can.
    struct Texts : Core::Client::ILocalizer {
        std::string Localize(std::string_view key) const override {
            return key == "QUEST_DESC_LEADER" ? "{timing} {zombie} {customizationitem} {amount}"
                                              : std::string(key);
        }
    };
    // The digits of 130 are split into 01.30; taken as seconds it would be 02.10.
    EXPECT_EQ(QuestsResourceHelper::GetDescription(Client::Quests::QuestRx(info), Texts()),
              "01.30 ZOMBIE_MACDON 6101 0");
    EXPECT_EQ(Client::Quests::QuestRx(info).Progress(), 0) << "of nothing he has nothing";
}

} // namespace Game::Client::Engine::UI
