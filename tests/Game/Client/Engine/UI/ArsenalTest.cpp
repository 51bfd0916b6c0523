/*
 * Tests the screens about heroes: the list, the page of one hero, his upgrades, his weapons and
 * perks, and the road of his levels. The player's side is written into Entry and takes effect with
 * Push; requests wait in Server until the test replies. A reply and a push are thus separate
 * events, and several tests depend on which comes first. Expected numbers and names come from the
 * real content definitions, with one hero hidden, and windows are looked up in Screens.
 */
#include "Core/Client/Engine/UI/Views/InfoMessage/InfoMessageViewModel.h"
#include "Core/Client/Engine/UI/Views/MessageBox/MessageBoxViewModel.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalCharacterInfoViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalPerkInfoPopupViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalRoadOfUpgradeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeCharacterViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeRewardViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalViewModel.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels::Arsenal;
using namespace Common::Protocol;
using Common::Definitions::Enums::FeatureCodes;
using Common::Definitions::Models::Inventory::WeaponType;
using Common::Entities::Inventory::CustomizationItemEntry;
using Common::Entities::Inventory::UserCharacterDto;

// Keeps the changed definitions and the texts in place for the length of each test.
class ArsenalTest : public HubTest {
protected:
    ArsenalTest() {
        auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
        // The change has to be made before the definitions are handed over to the test world in
        // the next line.
        definitions.Customization->CharacterDefs[6016]->IsHiddenInArsenal = true; // he is only announced
        _announced.emplace(std::move(definitions));
        Keys::Read();
    }
    // The texts are shared by the whole program, so they are emptied again for the tests that
    // follow.
    ~ArsenalTest() override { Keys::Texts.clear(); }

    // Replaces the whole entry, so a perk, a weapon or tiredness set before is lost. Levels count
    // from 0 here, while the screens count from 1. Nothing is seen of it until Push.
    void Own(int id, uint8_t level, int cards = 0, uint8_t rank = 0) {
        Entry.Characters[id] = UserCharacterDto{.Cards = cards, .Level = level, .Rank = rank};
    }
    // Asks the current room each time; an id that the arsenal does not know makes at() throw.
    Core::Ref<RxArsenalCharacter> Character(int id) const {
        return PlayerContextTest::Rooms->Current->RequestContext<Contexts::IArsenalContext>()
            ->Characters()
            .at(id);
    }
    // An opened page belongs to no hero yet; its model has to be given one before anything is read
    // from it.
    Core::Ref<ArsenalCharacterInfoViewModel> OpenPage(int id) {
        const auto page = Open<ArsenalCharacterInfoViewModel>();
        Core::As<ArsenalCharacterInfoModel>(page->GetModel())
            ->InitializeFromArsenalCharacterModel(Character(id));
        return page;
    }
    // T may be any popup whose model is an ArsenalEquipmentInfoPopupModel; the slot decides
    // whether it offers weapons or perks.
    template <class T> Core::Ref<T> OpenSlot(int id, InventoryItemType slot) {
        const auto popup = Open<T>();
        Core::As<ArsenalEquipmentInfoPopupModel>(popup->GetModel())
            ->InitializeFromRxArsenalCharacter(Character(id), slot);
        return popup;
    }
    template <class T> std::string Ids(const Core::List<Core::Ref<T>>& cards) const {
        std::string ids;
        for (const auto& card : cards) ids += std::to_string(card->Id()) + " ";
        return ids;
    }
    /// All that the first hero can have in his hands, his own first.
    static std::string Weapons(WeaponType type, int own) {
        auto ids = std::to_string(own) + " ";
        for (const auto& [id, weapon] : Common::Definitions::BaseDataFacade::Instance().WeaponDefs())
            if (weapon->CharacterId == 6001 && weapon->WeaponType == type && id != own)
                ids += std::to_string(id) + " ";
        return ids;
    }
    /// The newest window's message; empty when it is something else.
    std::string Message() const {
        using Core::Client::Engine::UI::Views::InfoMessage::InfoMessageViewModel;
        const auto message = Screens->Last<InfoMessageViewModel>();
        return message ? message->MessageTextValue() : "";
    }

private:
    // Optional, because the definitions can only be made once the constructor has changed them.
    std::optional<Common::Definitions::TestDefinitions> _announced;
};

TEST_F(ArsenalTest, TheListFollowsTheLightedTab) {
    Own(6001, 2, 0, 1);
    Own(6003, 5, 0, 3);
    Own(6008, 3, 0, 0);
    Own(6016, 0); // who is only announced to others
    Push();
    auto list = Open<ArsenalViewModel>();
    // The hidden hero counts among the four who are owned but not among the five there are to
    // collect.
    EXPECT_EQ(list->CounterLabel(), "4/5");
    // By level from the top: 5, 3, 2, then the hidden one with 0; after them those who are not
    // owned.
    EXPECT_EQ(Ids(list->Characters()), "6003 6008 6001 6016 6010 6014 ");
    list->Sort(ArsenalSortingType::ByMinRank);
    // By rank from the bottom: 0, 1, 3. The hidden one also has rank 0, yet stays behind the other
    // owned heroes.
    EXPECT_EQ(Ids(list->Characters()), "6008 6001 6003 6016 6010 6014 ");
    // The second list is a new view model, so the sorting must have been kept outside the first.
    list = Open<ArsenalViewModel>();
    EXPECT_EQ(list->SortingType(), ArsenalSortingType::ByMinRank);
}

TEST_F(ArsenalTest, OneIsChosenOnHisCard) {
    Own(6003, 0);
    Push();
    const auto list = Open<ArsenalViewModel>();
    const auto card = list->Characters()[1];
    ASSERT_EQ(card->Id(), 6003);
    EXPECT_TRUE(card->IsSelectAvailable());
    card->SelectClickHandler();
    const auto request = Server->Last<SelectInventoryC2S>();
    EXPECT_EQ(request->SelectedItems.size(), 1u);
    // This reply alone marks nobody. The card follows the player's data, which arrives with the
    // push below.
    Server->Reply<SelectInventoryC2S>({});
    EXPECT_TRUE(list->IsInitialized());
    EXPECT_FALSE(card->Card()->IsSelected());
    Entry.InventorySlot->Character = 6003;
    Push();
    EXPECT_TRUE(card->Card()->IsSelected());
    EXPECT_FALSE(card->IsSelectAvailable());
}

TEST_F(ArsenalTest, ThePageLeafsThroughThoseWhoAreShown) {
    Entry.Characters[6001]->Tiredness = 99;
    Push();
    const auto page = OpenPage(6001);
    const auto name = [&] { return page->Card()->Character()->Id(); };
    EXPECT_FALSE(page->IsLocked());
    page->PreviousCharacter();
    // Leafing back from the first hero goes round to the last one, past the hidden 6016.
    EXPECT_EQ(name(), 6014) << "6016 is hidden";
    EXPECT_TRUE(page->IsLocked());
    // Tiredness belongs to 6001 and must not stay on the page when it turns to someone else.
    EXPECT_FALSE(page->IsCharacterTired());
    EXPECT_FALSE(page->Upgrade()->IsOffered());
    // Two steps lead from 6014 round to 6001 and on to 6003; the next one is for sale at a
    // discount.
    page->NextCharacter();
    page->NextCharacter();
    EXPECT_EQ(name(), 6003);
    page->NextCharacter();
    EXPECT_TRUE(page->IsBuyAvailable());
    EXPECT_EQ(page->PurchaseButton()->SaleValue(), "-20%");
}

TEST_F(ArsenalTest, WhoeverWaitsInThePassIsNotSentForToTheShop) {
    ServerState->SetCurrentBattlePassSeasonId(2);
    // Having the premium pass of the season is not enough for him to wait there.
    Entry.BpPremiums = {2};
    Push();
    const auto page = OpenPage(6010);
    EXPECT_EQ(page->Card()->CardDescriptionLabel(), "Waits in the shop");
    EXPECT_TRUE(page->IsBuyAvailable());
    // Now the tier itself is among the player's own. The page points to the pass and no longer
    // sells the hero, though he is still not owned.
    Entry.BpTiers[212] = Common::Entities::BattlePass::BattlePassTierEntry();
    Push();
    EXPECT_EQ(page->Card()->CardDescriptionLabel(), "Waits in your pass");
    EXPECT_FALSE(page->IsBuyAvailable());
}

TEST_F(ArsenalTest, ALevelIsPaidOnceHoweverItIsConfirmed) {
    const auto success = [&](UpdateInventoryStatus status) {
        UpdateCharacterS2C reply;
        reply.Status = status;
        Server->Reply<UpdateCharacterC2S>(reply);
    };
    // The server's side of an upgrade: the level comes with the player's data, apart from the
    // reply.
    const auto grow = [&] {
        ++Entry.Characters[6001]->Level;
        Push();
    };
    Own(6001, 0, 50);
    Entry.Resources[UserProfile::ResourceType::Vudovaz] = 1000;
    Push();
    const auto page = OpenPage(6001);
    const auto& button = page->Upgrade();
    // The reply and the new level may arrive in either order. Both rounds have to end with one
    // request and one reward window.
    for (const bool isReplyFirst : {true, false}) {
        const int sent = Server->Count<UpdateCharacterC2S>();
        button->UpgradeClickHandler();
        if (!isReplyFirst) grow();
        success(UpdateInventoryStatus::Success);
        Wait(1);
        // The reply is here but the level is not. Until it comes, a second click sends nothing,
        // the page stays on its hero and no window opens over it.
        if (isReplyFirst) {
            button->UpgradeClickHandler();
            page->NextCharacter();
            EXPECT_EQ(page->Card()->Character()->Id(), 6001) << "the arrows rest";
            EXPECT_EQ(Screens->All.back(), page);
            grow();
            Wait(1);
        }
        EXPECT_EQ(Server->Count<UpdateCharacterC2S>(), sent + 1);
        const auto window = Screens->Last<ArsenalUpgradeRewardViewModel>();
        if (isReplyFirst) {
            EXPECT_TRUE(window->IsEquipment()) << "the first level opens a slot";
            window->NextReward();
            // An opened slot cannot be clicked away at once; the same call works after a second
            // has passed. The second round has no slot to show, so one call closes the window.
            EXPECT_TRUE(window->IsEquipment()) << "that has to be read";
            Wait(1);
            window->NextReward();
            EXPECT_EQ(window->BeforeLabel() + " " + window->AfterLabel() + " " + window->DeltaLabel(),
                      "100 105 +5%");
        }
        window->NextReward();
        EXPECT_FALSE(window->IsInitialized());
        Wait(0.1f);
        // The comparison reads both ways: no league window in the first round, one in the second,
        // which brings him from level 1 to 2, the third as the screens count.
        EXPECT_EQ(Screens->Names().find("LeagueLevelUpdateViewModel") == std::string::npos, isReplyFirst)
            << "the third level is one of the next league";
    }
    button->UpgradeClickHandler();
    success(UpdateInventoryStatus::NoCard);
    Wait(1);
    EXPECT_EQ(Message(), "Collect more of his cards first");
    // A refusal for want of cards is explained and leaves the button ready for another try, as the
    // next click shows. An unknown error gets the message box instead.
    EXPECT_TRUE(button->IsUpgradeAvailable());
    button->UpgradeClickHandler();
    success(UpdateInventoryStatus::UnknownError);
    EXPECT_EQ(
        ModelOf(Screens->Last<Core::Client::Engine::UI::Views::MessageBox::MessageBoxViewModel>()).Title(),
        "ERROR_FATAL_TITLE");
    Entry.Characters[6001]->Cards = 3;
    Push();
    const int sent = Server->Count<UpdateCharacterC2S>();
    button->UpgradeClickHandler();
    // With only 3 cards the click is stopped before any request is sent.
    EXPECT_EQ(Server->Count<UpdateCharacterC2S>(), sent);
}

TEST_F(ArsenalTest, WhoeverTriesOneTakesWhatIsShown) {
    using Analytics::GameViewEventTryCharacter;
    Entry.AvailableFeatures = FeatureCodes::TrainingBattle;
    Entry.Characters[6001]->Perk = 1007;
    Push();
    const auto list = Open<ArsenalViewModel>();
    const auto page = OpenPage(6001);
    EXPECT_TRUE(page->IsTryAvailable());
    page->TryClickHandler();
    const auto* event = Events->Last<GameViewEventTryCharacter>();
    ASSERT_TRUE(event);
    // Weapon, rage weapon and perk, in this order, and the perk is the one he carries now. The
    // flag is true for the hero who is owned and false below for the one who is not, who brings
    // his own gear.
    EXPECT_EQ(std::tuple(event->CustomizationIds, event->IsShared),
              std::tuple(Core::List<int>{2001, 2002, 1007}, true));
    const auto& missing =
        *std::ranges::find(list->Characters(), 6008, [](const auto& card) { return card->Id(); });
    EXPECT_TRUE(missing->IsTryOffered());
    missing->TryClickHandler();
    // Asked for anew, since the pointer from before shows the first event.
    event = Events->Last<GameViewEventTryCharacter>();
    EXPECT_EQ(std::tuple(event->CustomizationIds, event->IsShared),
              std::tuple(Core::List<int>{2003, 2004, 1002}, false));
    // The test group alone takes the offer away, although the feature is still available.
    Entry.TestGroup = "try_character_available:b";
    Push();
    EXPECT_FALSE(page->IsTryAvailable());
}

TEST_F(ArsenalTest, NumbersFollowWhatHeCarries) {
    Own(6001, 2);
    Own(6003, 0);
    Entry.CustomizationItems[1007] = CustomizationItemEntry{.Level = 1};
    Push();
    // The numbers belong to a hero and are filled in by the model, so each call opens a new view
    // for the given one.
    const auto open = [&](int id) {
        const auto numbers = Open<ArsenalUpgradeCharacterViewModel>();
        Core::As<ArsenalUpgradeCharacterModel>(numbers->GetModel())
            ->InitializeFromRxArsenalCharacter(Character(id));
        return numbers;
    };
    const auto values = [](const CardRows& rows) {
        std::string text;
        for (const auto& row : rows) text += row->Value() + " ";
        return text;
    };
    const auto numbers = open(6001);
    EXPECT_EQ(values(numbers->Numbers()), "110 1 2.5 1 as others ");
    EXPECT_EQ(values(numbers->Weapon()->Numbers()), "14 6 4.2 ");
    EXPECT_EQ(values(numbers->RageWeapon()->Numbers()), "66 7 100 ");
    EXPECT_EQ(values(numbers->Perk()->Numbers()), "3.4 7 1.5 15 ");
    // Speed is told in words, compared with the other heroes, and comes last in the list.
    EXPECT_TRUE(values(open(6003)->Numbers()).ends_with("faster "));
    int news = 0;
    const auto heard = numbers->Weapon()->PropertyChanged([&](const auto&) { ++news; });
    Entry.Characters[6001]->Perk = 1007;
    Push();
    // The open window follows the push: the perk now has other values, without a new view.
    EXPECT_EQ(values(numbers->Perk()->Numbers()), "3.9 6 1.8 18 ");
    // The weapon did not change, so whoever listens to it must not be disturbed by a new perk.
    EXPECT_EQ(news, 0);
    Entry.Characters[6001]->Perk = 1015;
    Push();
    // A number the perk does not have is left out and not shown empty, so there are three rows
    // instead of four.
    EXPECT_EQ(values(numbers->Perk()->Numbers()), "3 1.8 18 ") << "it has no reach";
}

TEST_F(ArsenalTest, ALevelPromisesWhatHisGearGainsByIt) {
    Own(6008, 4);
    Push();
    const auto road = Open<ArsenalRoadOfUpgradeViewModel>();
    Core::As<ArsenalRoadOfUpgradeModel>(road->GetModel())
        ->InitializeFromArsenalCharacterModel(Character(6008));
    // Joins the caption on the road with the numbers of the same step. Both are read anew on each
    // call, after whatever was pushed before.
    const auto promise = [&](size_t index) {
        const auto step = Client::UI::Models::Arsenal::UpgradeStep::Of(*Character(6008), index);
        return road->Steps()[index]->Caption() + " " + step.Before + " " + step.After + " " + step.Delta;
    };
    // The step names what the perk he carries will gain: 3.6 to 3.8 is a rise of 5.6 percent,
    // shown as 6. Another perk changes the numbers, and one that does damage changes the caption
    // too.
    EXPECT_EQ(promise(3), "Perk duration 3.6 3.8 +6%");
    Entry.Characters[6008]->Perk = 1009;
    Push();
    EXPECT_EQ(promise(3), "Perk duration 5.6 5.8 +4%");
    Entry.Characters[6008]->Perk = 1013;
    Push();
    EXPECT_EQ(promise(3), "Perk damage 29 31 +7%") << "beetles don't run longer";
    // The percentage is not taken from the two figures shown: 34 to 36 would be almost 6 percent,
    // not 3. The figures alone are rounded for display.
    EXPECT_EQ(promise(6), "Rage damage 34 36 +3%");
    Entry.Characters[6008]->RageWeapon = 2018;
    Push();
    EXPECT_EQ(promise(6), "Rage heals 17 18 +5%");
    EXPECT_EQ(EquipmentInfo::Of(InventoryItemType::RageWeapon, 2018, 4).Numbers[0].Caption,
              "ARSENAL_WEAPON_HEAL");
}

TEST_F(ArsenalTest, ASlotTakesWhatIsHisOnceItIsOpen) {
    Own(6001, 0);
    Entry.CustomizationItems[2013] = CustomizationItemEntry{.Level = 1};
    // Cards without a level are only on their way to a perk, so this one must not be announced as
    // new.
    Entry.CustomizationItems[1007] = CustomizationItemEntry{.Cards = 3};
    Push();
    const auto page = OpenPage(6001);
    EXPECT_TRUE(page->HaveNewWeapon());
    EXPECT_FALSE(page->HaveNewPerk()) << "cards alone are no perk";
    const auto weapons = OpenSlot<ArsenalPerkInfoPopupViewModel>(6001, InventoryItemType::MainWeapon);
    // Opening the slot is what counts as seeing; no weapon has to be chosen for it.
    EXPECT_FALSE(page->HaveNewWeapon()) << "he has seen it";
    // An assertion, because the lines below take the first two cards without asking whether they
    // exist.
    ASSERT_EQ(Ids(weapons->Cards()), Weapons(WeaponType::Main, 2001));
    const auto& own = weapons->Cards()[0];
    const auto& other = weapons->Cards()[1];
    EXPECT_EQ(own->State(), EquipmentChoice::Selected);
    EXPECT_EQ(other->FootLabel(), "From level 6");
    other->ClickHandler();
    EXPECT_EQ(Message(), "He can choose here later: From level 6");
    Entry.Characters[6001]->Level = 4;
    Push();
    // The label counts from 1 and Level from 0: "From level 6" is kept with 5, and 4 is one short.
    EXPECT_EQ(other->State(), EquipmentChoice::SlotLocked);
    Entry.Characters[6001]->Level = 5;
    Push();
    EXPECT_EQ(other->State(), EquipmentChoice::Available);
    const auto perks = OpenSlot<ArsenalPerkInfoPopupViewModel>(6001, InventoryItemType::Perk);
    EXPECT_EQ(perks->Cards()[1]->State(), EquipmentChoice::NotReceived);
    perks->Cards()[1]->ClickHandler();
    // Neither the locked weapon nor the perk he has not received may have sent a request.
    EXPECT_EQ(Server->Count<SelectInventoryC2S>(), 0);

    other->ClickHandler();
    // The second click falls into the time of waiting for the reply and is ignored.
    other->ClickHandler();
    EXPECT_EQ(Server->Count<SelectInventoryC2S>(), 1);
    EXPECT_EQ(*Server->Last<SelectInventoryC2S>()->SelectedItems.Get(InventoryItemType::MainWeapon), 2013);
    SelectInventoryS2C no;
    no.StatusCode = StatusCode::Error;
    Server->Reply<SelectInventoryC2S>(no);
    // After a refusal the window stays open with the old choice, and the next click may send
    // again. Only an Ok closes it.
    EXPECT_TRUE(weapons->IsInitialized());
    EXPECT_EQ(own->State(), EquipmentChoice::Selected);
    other->ClickHandler();
    SelectInventoryS2C yes;
    yes.StatusCode = StatusCode::Ok;
    Server->Reply<SelectInventoryC2S>(yes);
    EXPECT_FALSE(weapons->IsInitialized());
    perks->Cards()[0]->ClickHandler();
    EXPECT_FALSE(perks->IsInitialized()) << "his own closes the window";
    // The refused and the accepted request make two; choosing what he already carries adds none.
    EXPECT_EQ(Server->Count<SelectInventoryC2S>(), 2);
}

TEST_F(ArsenalTest, TheRoadStaysWhereItIs) {
    Own(6001, 2);
    Push();
    const auto road = Open<ArsenalRoadOfUpgradeViewModel>();
    Core::As<ArsenalRoadOfUpgradeModel>(road->GetModel())
        ->InitializeFromArsenalCharacterModel(Character(6001));
    const auto states = [&] {
        std::string text;
        // One letter for each step, the first of the name of its state.
        for (const auto& step : road->Steps()) text += Core::NameOf(step->State())[0];
        return text;
    };
    // At level 2 the first two steps lie behind him, the one at index 2 comes next and the rest
    // are still ahead; the view scrolls to that next step.
    EXPECT_EQ(states(), "TTNLLLLLLL");
    EXPECT_EQ(road->ScrollToIndex(), 2);
    const auto steps = road->Steps();
    Own(6001, 3);
    Push();
    EXPECT_EQ(states(), "TTTNLLLLLL");
    // A new level changes the states of the steps but not the list, and the road does not scroll
    // away under the player's hand: the index stays at 2 although the next step is now 3.
    EXPECT_EQ(road->Steps(), steps);
    EXPECT_EQ(road->ScrollToIndex(), 2);
    // A step that opens a slot leads to the choice for that slot, here the rage weapons with his
    // own first.
    Core::As<RoadSlot>(steps[7])->ClickHandler();
    EXPECT_EQ(Ids(Screens->Last<ArsenalPerkInfoPopupViewModel>()->Cards()), Weapons(WeaponType::Rage, 2002));
}

} // namespace Game::Client::Engine::UI
