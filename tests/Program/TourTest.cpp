/*
 * Opens each screen in a table, takes its picture on three screen shapes and looks for texts and
 * buttons a player would stumble over. The test runs once for a rich player and once for a poor
 * one: it changes the player's goods in the hub, looks at the hub and then walks the table. Each
 * stop is opened by the function in its row, given frames to settle, pictured, inspected and
 * disposed of. A screen that doesn't open or that logs errors adds failures, and the tour goes on.
 */
#include "Game/Client/Contexts/Contests/IChampionshipsContext.h"
#include "Game/Client/Contexts/Player/ArsenalContext.h"
#include "Game/Client/Engine/Stuff/StuffTemplateProcessor.h"
#include "Game/Client/Engine/UI/ViewModels/AdTv/AdTvViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/AntiMode/AntiModeViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalCharacterInfoViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalPerkInfoPopupViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalRoadOfUpgradeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeCharacterViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeRewardViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassBuyTierViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassNewSeasonViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipLeaguesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/CompetitionRulesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/CompetitionViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/HighscoreDialogs.h"
#include "Game/Client/Engine/UI/ViewModels/Customize/CustomizeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/DailyReward/DailyRewardViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Dialogs/DialogViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/LeagueLevelUpdate/LeagueLevelUpdateViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ChangeAvatarViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ProfileViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/Promocode/PromocodeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/RateUs/RateUsViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/ReferralBonus/ReferralBonusViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Registration/RegistrationViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/UniversalCardRewardHandlerViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Settings/SettingsViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Share/ShareViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseHandlerViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamAndFriendViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamCreateViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamInvitationViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryAdRewardViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TrophyRoad/TrophyRoadViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Vip/VipPassOfferViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Vip/VipPassViewModel.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"
#include "tools/GameService/Rewards/Gifts.h"

#include <regex>

namespace Code {

namespace Screens = Game::Client::Engine::UI::ViewModels;
using Core::Client::UI::IUIManager;
using Game::Common::Definitions::Enums::FeatureCodes;
using Game::Common::Definitions::Enums::ResourceType;

/// Every screen of the hub, for somebody who has much and for somebody who has nothing, in 4:3, 16:9 and
/// 21:9. Pictures lie below build/tour/.
class TourTest : public AppStage, public testing::WithParamInterface<const char*> {
protected:
    using Open = Core::Ref<Core::Client::UI::ModelBase> (*)(TourTest& tour, IUIManager& screens);
    // Name goes into picture names and failure messages. Show is a plain function pointer, so a
    // row can't hold captured state and gets the fixture as an argument.
    struct Stop {
        const char* Name;
        Open Show;
    };
    template <class T> static Core::Ref<Core::Client::UI::ModelBase> Plain(TourTest&, IUIManager& screens) {
        return screens.ShowView<T>();
    }
    // Fill is a template argument, so that each pair of T and Fill becomes a function of its own,
    // to which an Open can point. The lambda must capture nothing.
    template <class T, auto Fill>
    static Core::Ref<Core::Client::UI::ModelBase> Filled(TourTest& tour, IUIManager& screens) {
        const auto model = screens.ShowView<T>();
        if (model) Fill(tour, *model);
        return model;
    }

    // Looked up in the room that is open at the moment, so the hub must have been reached before.
    Core::Ref<Game::Client::Contexts::RxArsenalCharacter> Hero() {
        const auto room = Program->Services().Resolve<Rooms::IRoomController>()->Room();
        return room->RequestContext<Game::Client::Contexts::IArsenalContext>()->Characters().at(6001);
    }
    // Long contents show where a text outgrows its place: seven-digit sums and a name of twelve
    // wide letters. The change is made to the service's player, so the open program needs some
    // frames to follow.
    void BecomeRich() {
        Local->ChangePlayer([](auto& player) {
            auto& profile = player.Profile;
            for (auto& [id, hero] : profile.Characters) {
                hero->Cards = 999;
                hero->Level = 5;
            }
            for (const auto resource : {ResourceType::Vudovaz, ResourceType::ZidaDurudud})
                profile.Resources[resource] = 1'234'567;
            profile.UniversalCards = 99;
            profile.Name = "WWWWWWWWWWWW";
        });
    }
    // The opposite end: empty lists and a name of one narrow letter. The characters stay and only
    // drop to level 1, because Hero() still has to find number 6001.
    void BecomePoor() {
        Local->ChangePlayer([](auto& player) {
            for (auto& [id, hero] : player.Profile.Characters) hero->Level = 1;
            player.Quests.clear();
            player.Ties.clear();
            player.Profile.Resources.clear();
            player.Profile.Name = "i";
        });
    }

    /// What a player would stumble over.
    void Inspect(const std::string& name) {
        // The whole text must match. The first half finds keys shown in place of a text, such as
        // SHOP_TITLE; it wants an underscore, so the capitals of the rich player's name are no
        // match. The second finds a placeholder that was not filled, as in "Level {0}".
        static const std::regex Key("[A-Z][A-Z0-9]*(_[A-Z0-9]+)+|.*\\{[0-9]\\}.*");
        const auto canvas = Find("Canvas");
        for (const auto& label : canvas->GetAllBelow<Kit::Label>())
            EXPECT_FALSE(std::regex_match(label->Text(), Key))
                << name << ": " << label->Object()->Path() << ": " << label->Text();
        for (const auto& button : canvas->GetAllBelow<Kit::Button>()) {
            if (name != "hub" && button->Object()->Path().starts_with("Canvas/Top/"))
                continue; // windows may lie over it
            // No size means that something covers the middle, and such a button isn't judged.
            // Otherwise the shorter side decides: 56 x 53 is a failure.
            const auto size = Reach(*button->Object());
            if (size && std::min(size->X, size->Y) < SmallestReach)
                ADD_FAILURE() << name << ": " << button->Object()->Path() << " takes a finger on " << size->X
                              << " x " << size->Y;
        }
    }
    /// On how much of the screen it takes a finger; nothing when something lies on its middle.
    static std::optional<Kit::Vector2> Reach(const Kit::SceneObject& object) {
        const auto middle = PlaceOf(object);
        // A hit on something below the object counts too, such as the label on a button.
        const auto takes = [&](Kit::Vector2 place) {
            const auto hit = Kit::Graphic::TopHit(place);
            return hit && (&*hit->Object() == &object || hit->Object()->IsBelow(object));
        };
        if (!takes(middle)) return std::nullopt;
        // Searches from the outside towards the middle and stops at the first place that is hit:
        // 28, 25, 22 and so on down to 1, or -2 if even that fails. No direction gives more than
        // 28, so a side measures 56 at most, however large the button is.
        const auto along = [&](Kit::Vector2 step) {
            float length = SmallestReach / 2;
            while (length > 0 && !takes(middle + step * length)) length -= 3;
            return length;
        };
        // Each side is the sum of two opposite directions. A button that reaches 28 to the left
        // but only 25 to the right gives 53, so one short direction is enough to fall below
        // SmallestReach.
        return Kit::Vector2{along({1, 0}) + along({-1, 0}), along({0, 1}) + along({0, -1})};
    }
    // The exact value would be 7 * 1280 / 150, about 59.7 units. Reach() starts its search at half
    // of this number, so changing it moves both the limit and the places probed.
    static constexpr float SmallestReach =
        56; // 7 mm of a phone that shows 1280 units on 150 mm, as far as steps of 3 tell

    // The order matters: the test inspects after the last shape, so the one 1280 units wide, for
    // which SmallestReach is reckoned, has to stay at the end. The widths differ, which keeps the
    // picture names apart.
    const std::array<Core::Ref<Kit::Screen>, 3> Shapes = {Kit::SdlScreen::Memory(960, 720),
                                                          Kit::SdlScreen::Memory(1680, 720),
                                                          Kit::SdlScreen::Memory(1280, 720)};

    static const Stop Stops[];
};

// Visited from top to bottom. A new screen needs one row: Plain if showing it is enough, Filled if
// it must be given data before the next frame. Names must be unique, or a later stop overwrites
// the pictures of an earlier one.
const TourTest::Stop TourTest::Stops[] = {
    {"adtv", Plain<Screens::AdTv::AdTvViewModel>},
    {"modes", Plain<Screens::AntiMode::AntiModeSelectViewModel>},
    {"arsenal", Plain<Screens::Arsenal::ArsenalViewModel>},
    {"arsenal_hero",
     Filled<Screens::Arsenal::ArsenalCharacterInfoViewModel,
            [](auto& tour, auto& model) { model.InitializeFromArsenalCharacterModel(tour.Hero()); }>},
    {"arsenal_numbers",
     Filled<Screens::Arsenal::ArsenalUpgradeCharacterViewModel,
            [](auto& tour, auto& model) { model.InitializeFromRxArsenalCharacter(tour.Hero()); }>},
    {"arsenal_road",
     Filled<Screens::Arsenal::ArsenalRoadOfUpgradeViewModel,
            [](auto& tour, auto& model) { model.InitializeFromArsenalCharacterModel(tour.Hero()); }>},
    {"arsenal_reward",
     Filled<Screens::Arsenal::ArsenalUpgradeRewardViewModel,
            [](auto& tour, auto& model) { model.InitializeFromRxArsenalCharacter(*tour.Hero()); }>},
    {"pass", Plain<Screens::BattlePass::BattlePassViewModel>},
    {"pass_season", Plain<Screens::BattlePass::BattlePassNewSeasonViewModel>},
    {"pass_tier", Filled<Screens::BattlePass::BattlePassBuyTierViewModel,
                         [](auto&, auto& model) { model.InitializeFromData(30); }>},
    {"competition", Plain<Screens::Competitions::CompetitionViewModel>},
    {"competition_rules", Plain<Screens::Competitions::CompetitionRulesViewModel>},
    {"customize", Filled<Screens::Customize::CustomizeViewModel,
                         [](auto&, auto& model) {
                             model.InitWithData(
                                 6001, Game::Client::UI::Models::Customize::CustomizationSection::Skin);
                         }>},
    {"dailyreward", Plain<Screens::DailyReward::DailyRewardViewModel>},
    {"inputscheme", Plain<Screens::Dialogs::SelectInputSchemeViewModel>},
    {"privacy", Plain<Screens::Dialogs::PrivacyPolicyViewModel>},
    {"league", Filled<Screens::LeagueLevelUpdate::LeagueLevelUpdateViewModel,
                      [](auto& tour, auto& model) { model.SetCharacter(tour.Hero()); }>},
    {"profile", Plain<Screens::Profile::ProfileViewModel>},
    {"profile_avatar", Plain<Screens::Profile::ChangeAvatarViewModel>},
    {"profile_other",
     Filled<Screens::Profile::OtherProfileViewModel, [](auto&, auto& model) { model.SetUser(1002); }>},
    {"profile_name", Plain<Screens::Registration::RegistrationViewModel>},
    {"promocode", Plain<Screens::Promocode::PromocodeViewModel>},
    {"quests", Plain<Screens::Quests::QuestsViewModel>},
    {"rateus", Plain<Screens::RateUs::RateUsViewModel>},
    {"referral", Plain<Screens::ReferralBonus::ReferralBonusViewModel>},
    {"universalcards", Plain<Screens::Rewards::UniversalCardRewardHandlerViewModel>},
    {"settings", Plain<Screens::Settings::SettingsViewModel>},
    {"shop", Plain<Screens::Shop::ShopViewModel>},
    {"toodear", Filled<Screens::ShopPurchasing::NotEnoughCurrencyViewModel,
                       [](auto&, auto& model) { model.InitializeFromData(500, ResourceType::Vudovaz); }>},
    {"friends", Plain<Screens::Teams::TeamAndFriendViewModel>},
    {"friends_code", Plain<Screens::Teams::TeamAndFriendAddFriendByIdViewModel>},
    {"team", Plain<Screens::Teams::TeamCreateViewModel>},
    {"team_code", Plain<Screens::Teams::TeamCreateEnterCodeViewModel>},
    {"team_invite", Plain<Screens::Teams::TeamInviteViewModel>},
    {"treasury", Plain<Screens::Treasury::TreasuryViewModel>},
    {"treasury_reward", Plain<Screens::Treasury::TreasuryAdRewardViewModel>},
    {"trophyroad",
     Filled<Screens::TrophyRoad::TrophyRoadViewModel, [](auto&, auto& model) { model.SetOpenCity(1); }>},
    {"trophyroad_map", Plain<Screens::TrophyRoad::TrophyRoadGlobalMapViewModel>},
    {"vippass", Plain<Screens::Vip::VipPassViewModel>},
    {"vippass_offer", Plain<Screens::Vip::VipPassOfferViewModel>},
};

TEST_P(TourTest, EveryScreenIsFitToBeSeen) {
    // Done before the program reaches the hub, so that it starts with these features; 0xFFFF sets
    // the lowest sixteen flags.
    Local->ChangePlayer(
        [](auto& player) { player.Profile.AvailableFeatures = static_cast<FeatureCodes>(0xFFFF); });
    ASSERT_TRUE(ReachesTheHub());
    // The string_view compares letters, where two const char* would be compared by address. The
    // hub is already open, so the frames below let the change arrive.
    std::string_view(GetParam()) == "rich" ? BecomeRich() : BecomePoor();
    Frames(40);
    const auto screens = Program->Services().Resolve<IUIManager>();
    const auto visit = [&](const std::string& name) {
        for (const auto& shape : Shapes) {
            Kit::Drawing::SetScreen(shape);
            // Lets the layout follow the new shape before the picture is taken.
            Frames(2);
            SavePicture(fmt::format("tour/{}_{}_{}.png", name, GetParam(), shape->Size().X));
        }
        Inspect(name);
    };
    // Comes first, while no stop has been opened: only under this name does Inspect() measure the
    // buttons of the top bar.
    visit("hub");
    for (const auto& [name, show] : Stops) {
        SCOPED_TRACE(name);
        // Counted before the screen opens, so that errors from opening it are blamed on it too.
        // With 2 lines before and 5 after, the lines with index 2, 3 and 4 are reported.
        const auto errors = Errors().size();
        const auto model = show(*this, *screens);
        if (!model) {
            ADD_FAILURE() << "it doesn't open";
            continue;
        }
        Frames(25);
        visit(name);
        // Closed before the errors are read, so those from closing still count for this stop.
        model->SafeDispose();
        Frames(3);
        const auto lines = Errors();
        for (size_t i = errors; i < lines.size(); ++i) ADD_FAILURE() << lines[i];
    }
}
// The parameter ends the test's name, as in Players/TourTest.EveryScreenIsFitToBeSeen/rich, so it
// may hold only letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Players, TourTest, testing::Values("rich", "poor"),
                         [](const auto& info) { return info.param; });

} // namespace Code
