/*
 * Drives the window where universal cards are turned into cards of a chosen character, and checks
 * whom it lists, which state it reports and how it takes the server's answers. The tests edit
 * Entry, hand it over with Push and then read the window's model, the recorded analytics events or
 * the requests that reached the server. Replies are sent by hand, so a test decides whether the
 * pushed inventory or the reply comes first.
 */
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/UniversalCardRewardHandlerViewModel.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels::Rewards;
using namespace Common::Protocol;
using Common::Entities::Inventory::UserCharacterDto;
using State = UniversalCardRewardHandlerModel::State;

/// Four levels that ask for 10, 20, 40 and 80 cards.
class UniversalCardsTest : public HubTest {
protected:
    UniversalCardsTest() {
        auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
        // The list is indexed by the level that is reached, so five entries leave 0 to 4 and make
        // 4 the last level. From level 1 the rest costs 20 + 40 + 80 = 140 cards.
        definitions.Customization->CharacterUpgradeDefs.resize(5);
        _few.emplace(std::move(definitions));
    }
    template <class T> int Count() const {
        return static_cast<int>(
            std::ranges::count_if(Events->All, [](const auto& event) { return event.template As<T>(); }));
    }
    static State StateOf(const Core::Ref<UniversalCardRewardHandlerViewModel>& window) {
        return Core::As<UniversalCardRewardHandlerModel>(window->GetModel())->ModelState();
    }

private:
    std::optional<Common::Definitions::TestDefinitions> _few;
};

TEST_F(UniversalCardsTest, OnlyThoseWhoNeedCardsAreListed) {
    struct Case {
        uint8_t Level;
        int Cards;
        bool IsListed;
    };
    // The cards in hand are held against all the levels ahead: at level 3 that is 80, so 79 is one
    // short; at level 4 nothing is left to pay, so even 0 cards are enough.
    for (const auto& [level, cards, isListed] : {Case{3, 80, false}, Case{3, 79, true}, Case{4, 0, false},
                                                 Case{1, 139, true}, Case{1, 140, false}}) {
        Entry.Characters[6001] = UserCharacterDto{.Cards = cards, .Level = level};
        Push();
        const auto window = Open<UniversalCardRewardHandlerViewModel>();
        EXPECT_EQ(window->Characters().size(), isListed ? 1u : 0u) << int(level) << " " << cards;
        EXPECT_EQ(StateOf(window), State::NothingToConvert);
        window->Close();
    }
    // The last case has left the character with 140 cards at level 1, so there are now universal
    // cards but nobody to take them.
    Entry.UniversalCards = 5;
    Push();
    EXPECT_EQ(StateOf(Open<UniversalCardRewardHandlerViewModel>()), State::AllConverted);
    // The count takes in the five windows opened above as well, so none of them may have sent this
    // event.
    EXPECT_EQ(Count<Analytics::GameViewEventUniversalCardNoCharacterLeft>(), 1);
}

TEST_F(UniversalCardsTest, ACardThatLeavesIsStillTold) {
    Entry.Characters[6001] = UserCharacterDto{.Cards = 79, .Level = 3};
    Entry.UniversalCards = 5;
    Push();
    const auto window = Open<UniversalCardRewardHandlerViewModel>();
    const auto card = window->Characters()[0];
    card->ClickHandler();
    // The first request is still waiting for its answer, so a second click must not send another.
    card->ClickHandler();
    EXPECT_EQ(Server->Count<ConvertUniversalCardsC2S>(), 1);
    // One more card makes 79 into 80, which takes the character off the list before the reply has
    // come. The reply must still open the reward window and send its event.
    Entry.Characters[6001]->Cards = 80;
    Entry.UniversalCards = 4;
    Push();
    EXPECT_TRUE(window->Characters().empty());
    ConvertUniversalCardsS2C reply;
    reply.Status = StatusCode::Ok;
    reply.Rewards = Core::New;
    reply.Rewards.push_back(Common::Definitions::Models::Stuff::StuffRewardDescription{1116001, 1});
    Server->Reply<ConvertUniversalCardsC2S>(reply);
    EXPECT_TRUE(Screens->Last<RewardSeriesViewModel>());
    Wait(0.2f);
    EXPECT_EQ(Count<Analytics::GameViewEventUniversalCardConverted>(), 1);
}

TEST_F(UniversalCardsTest, ARefusalIsToldAndHeMayTryAgain) {
    Entry.UniversalCards = 5;
    Push();
    const auto window = Open<UniversalCardRewardHandlerViewModel>();
    window->Characters()[0]->ClickHandler();
    ConvertUniversalCardsS2C no;
    no.Status = StatusCode::Error;
    Server->Reply<ConvertUniversalCardsC2S>(no);
    EXPECT_EQ(Screens->Names(), "UniversalCardRewardHandlerViewModel MessageBoxViewModel ");
    // The refusal has to free the card again, or this click would be swallowed like a double one.
    window->Characters()[0]->ClickHandler();
    EXPECT_EQ(Server->Count<ConvertUniversalCardsC2S>(), 2);
}

} // namespace Game::Client::Engine::UI
