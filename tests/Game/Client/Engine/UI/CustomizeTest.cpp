/*
 * Checks the screen on which a character is dressed: what is worn, what is only tried on, what is
 * bought and what is sent to the server. Each test fills the profile with Own, opens a section
 * with OpenLooks and selects cards or whole sets. The model keeps two looks apart, the equipped
 * one and the presented one, and the tests compare both. Closing the model is what sends a changed
 * look, so Saved is read after Dispose. The last test needs no screen and checks only the search
 * for new cards.
 */
#include "Game/Client/Engine/UI/ViewModels/Customize/CustomizeViewModel.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels::Customize;
using namespace Common::Protocol;
using Common::Entities::Inventory::CustomizationItemEntry;
using Section = CustomizationSection;

/// The player dresses the character 6001.
class CustomizeTest : public HubTest {
protected:
    // The texts are shared by the whole program, so the destructor empties them again for the
    // tests that follow.
    CustomizeTest() { Keys::Read(); }
    ~CustomizeTest() override { Keys::Texts.clear(); }

    // Adds to what he already has, and pushes the profile once for all the items together.
    void Own(std::initializer_list<int> items) {
        for (const int id : items) Entry.CustomizationItems[id] = CustomizationItemEntry{.Level = 1};
        Push();
    }
    Core::Ref<CustomizeViewModel> OpenLooks(Section section) {
        const auto screen = Open<CustomizeViewModel>();
        ModelOf(screen)->InitWithData(6001, section);
        return screen;
    }
    static Core::Ref<CustomizeModel> ModelOf(const Core::Ref<CustomizeViewModel>& screen) {
        return Core::As<CustomizeModel>(screen->GetModel());
    }
    // Looks through all segments and gives the first match, or null if no card has this id.
    static Core::Ref<CustomizeItemViewModel> Card(const Core::Ref<CustomizeViewModel>& screen, int id) {
        for (const auto& segment : screen->Segments())
            for (const auto& card : segment->Items())
                if (card->StuffId() == id) return card;
        return nullptr;
    }
    // Gives slot and id of each item in the last request, such as "Skin 6102 ". The text is empty
    // when nothing was sent.
    std::string Saved() const {
        const auto request = Server->Last<SelectInventoryC2S>();
        std::string text;
        if (request)
            for (const auto& [slot, id] : request->SelectedItems) text += fmt::format("{} {} ", slot, id);
        return text;
    }
};

TEST_F(CustomizeTest, WhatHePutsOnIsSavedWhenTheScreenCloses) {
    Own({6102, 6103}); // the profile has 0 for all that he wears: his own
    auto looks = OpenLooks(Section::Skin);
    // These are the character's own things, which the zeros in the profile stand for.
    EXPECT_EQ(ModelOf(looks)->Equipped(), (Looks{5001, 4001, 6101}));
    EXPECT_EQ(looks->ItemNameLabel(), "Plain");
    EXPECT_FALSE(looks->IsItemLocked()) << "his own is his";
    looks->GetModel()->Dispose();
    // He changed nothing, so closing sends nothing.
    EXPECT_EQ(Saved(), "");

    looks = OpenLooks(Section::Skin);
    Card(looks, 6102)->Select();
    EXPECT_TRUE(Card(looks, 6102)->IsEquipped());
    EXPECT_EQ(looks->MessageLabel(), "It suits him!");
    // Selecting what he wears takes it off again and brings back his own skin, 6101.
    Card(looks, 6102)->Select();
    EXPECT_EQ(ModelOf(looks)->Equipped().Skin, 6101);
    EXPECT_EQ(ModelOf(looks)->Presented().Skin, 6101);
    Card(looks, 6102)->Select();
    EXPECT_EQ(Saved(), "") << "not before it closes";
    // He is called into a match: the room goes first.
    PlayerContextTest::Rooms->Current->Dispose();
    // The look must still be sent now that the room is gone.
    looks->GetModel()->Dispose();
    EXPECT_EQ(Saved(), "Skin 6102 ");
}

TEST_F(CustomizeTest, HeIsToldWhenTheServerKeepsHisOldLooks) {
    Own({6102});
    const auto looks = OpenLooks(Section::Skin);
    Card(looks, 6102)->Select();
    // Closing sends the request, so the refusal arrives when the model is already disposed.
    looks->GetModel()->Dispose();
    SelectInventoryS2C refused;
    refused.StatusCode = StatusCode::NotAllowed;
    Server->Reply<SelectInventoryC2S>(refused);
    EXPECT_TRUE(Screens->Last<Core::Client::Engine::UI::Views::MessageBox::MessageBoxViewModel>());
}

// Cards that he doesn't own change the presented look alone. A second click takes off just that
// piece, so 6105 stays on. Another section drops all that was tried on.
TEST_F(CustomizeTest, WhatHeLacksIsOnlyTriedOn) {
    const auto looks = OpenLooks(Section::Collection);
    const auto model = ModelOf(looks);
    Card(looks, 6105)->Select();
    Card(looks, 5004)->Select();
    EXPECT_EQ(model->Presented(), (Looks{5004, 4001, 6105}));
    EXPECT_EQ(model->Equipped(), (Looks{5001, 4001, 6101}));
    EXPECT_EQ(looks->ItemNameLabel(), "Sugar");
    Card(looks, 5004)->Select();
    EXPECT_EQ(model->Presented(), (Looks{5001, 4001, 6105}));
    looks->OpenSection(Section::Grave);
    EXPECT_EQ(model->Presented(), model->Equipped());
    looks->GetModel()->Dispose();
    EXPECT_EQ(Saved(), "");
}

TEST_F(CustomizeTest, ASetIsPutOnOnceItIsComplete) {
    Own({6105, 4005});
    const auto looks = OpenLooks(Section::Collection);
    // The view model is kept from before the last piece arrives, so the counter has to change in
    // this one, without opening the screen again.
    const auto sweet =
        *std::ranges::find(looks->Segments(), "Sweet tooth", [](const auto& set) { return set->Title(); });
    EXPECT_EQ(sweet->CounterValueLabel(), "2/3");
    sweet->Select();
    // He owns the skin 6105 of this set, but an incomplete set puts on none of its pieces.
    EXPECT_EQ(ModelOf(looks)->Equipped().Skin, 6101);
    const auto owned = looks->CounterLabel();
    Own({5004}); // comes while he looks on
    EXPECT_EQ(sweet->CounterValueLabel(), "3/3");
    EXPECT_NE(looks->CounterLabel(), owned);
    EXPECT_FALSE(Card(looks, 5004)->IsBlocked());
    sweet->Select();
    EXPECT_EQ(ModelOf(looks)->Equipped(), (Looks{5004, 4005, 6105}));
    EXPECT_EQ(looks->ItemNameLabel(), "Sweet tooth");
}

// A purchase is worn only when the profile has the item. The server's Ok alone isn't enough, so
// the skin stays 6101 until Own pushes 6102.
TEST_F(CustomizeTest, WhatIsBoughtIsWorn) {
    Entry.Resources[UserProfile::ResourceType::ZidaDurudud] = 500;
    Push();
    const auto looks = OpenLooks(Section::Skin);
    EXPECT_FALSE(looks->IsBuyAvailable());
    Card(looks, 6102)->Select();
    ASSERT_TRUE(looks->IsBuyAvailable());
    looks->PurchaseButton()->ClickHandler();
    Service::ApiMsgPurchase::MakeInternalS2C sold;
    sold.Result = StatusCode::Ok;
    ApiPurchaseS2C reply;
    reply.Msg = sold;
    Server->Reply<ApiPurchaseC2S>(reply);
    Wait(0.2f);
    EXPECT_EQ(ModelOf(looks)->Equipped().Skin, 6101) << "the profile doesn't know it yet";
    Own({6102});
    Wait(0.2f);
    EXPECT_EQ(ModelOf(looks)->Equipped().Skin, 6102);
    EXPECT_FALSE(looks->IsBuyAvailable());
    looks->GetModel()->Dispose();
    EXPECT_EQ(Saved(), "Skin 6102 ");
}

// A skin that changes in the profile while the screen is open replaces both looks and the label.
TEST_F(CustomizeTest, TheServerMayDressHim) {
    Own({6102, 6103});
    const auto looks = OpenLooks(Section::Skin);
    Entry.Characters[6001]->Skin = 6103;
    Push();
    EXPECT_EQ(ModelOf(looks)->Equipped().Skin, 6103);
    EXPECT_EQ(ModelOf(looks)->Presented().Skin, 6103);
    EXPECT_EQ(looks->ItemNameLabel(), "Captain");
}

// Of looks for the nearest new card on either side of those in sight, and gives -1 where there is
// none.
TEST_F(CustomizeTest, ArrowsLeadToNewThingsOutOfSight) {
    std::vector<NewCards::Card> cards(12);
    const auto find = [&] {
        const auto found = NewCards::Of(cards);
        return std::pair(found.Before, found.After);
    };
    cards[2].IsNew = cards[9].IsNew = true;
    EXPECT_EQ(find(), std::pair(-1, -1)) << "nothing is in sight";
    for (const int i : {5, 6, 7}) cards[static_cast<size_t>(i)].IsSeen = true;
    EXPECT_EQ(find(), std::pair(2, 9));
    cards[1].IsNew = cards[10].IsNew = true;
    EXPECT_EQ(find(), std::pair(2, 9)) << "the nearest";
    cards[8].IsSeen = cards[9].IsSeen = cards[10].IsSeen = true;
    // Cards 9 and 10 are now in sight themselves and nothing new lies behind them. Before them,
    // card 2 is still hidden.
    EXPECT_EQ(find(), std::pair(2, -1));
}

} // namespace Game::Client::Engine::UI
