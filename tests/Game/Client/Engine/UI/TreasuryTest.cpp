/*
 * Checks the labels and bars of the treasury while the profile changes under an open window. One
 * profile passes through all stages, so each check builds on the changes before it.
 */
#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryViewModel.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"
#include "tests/Game/Client/UI/HubModelsTest.h"

namespace Game::Client::Engine::UI {

using ViewModels::Treasury::TreasuryStock;
using ViewModels::Treasury::TreasuryViewModel;

class TreasuryTest : public HubTest {
protected:
    // The window needs the services for videos, so they are bound before a test can open it.
    TreasuryTest() { Client::UI::Models::BindNoVideos(Services); }
};

TEST_F(TreasuryTest, ShowsWhatAVideoWouldBring) {
    using Common::Definitions::Enums::LicenceFlags;
    Entry.Treasury = Common::Entities::Treasury::TreasuryEntry{.Vudovaz = 120, .Bp = 100};
    Push();
    const auto window = Open<TreasuryViewModel>();
    const auto text = [](const Core::Ref<TreasuryStock>& stock) {
        return fmt::format("{} {:.2f}{}", stock->Label, stock->FillValue, stock->IsRefilled ? "!" : "");
    };
    // The bar is the amount over the capacity: 120 / 200 = 0.60. A full stock offers no bonus and
    // is marked instead.
    EXPECT_EQ(text(window->Murbles()), "120 <color=mint>+100 0.60");
    EXPECT_EQ(text(window->BattlePoints()), "100 1.00!");
    EXPECT_TRUE(window->IsAdButtonActive());
    Entry.Licences[LicenceFlags::RoleVipPass] = Core::DateTime::MaxValue;
    Push();
    // The pass raises capacity and bonus by half: 120 / 300 = 0.40 and 100 / 150 = 0.67, so the
    // full stock has room again.
    EXPECT_EQ(text(window->Murbles()), "120 <color=mint>+150 0.40");
    EXPECT_EQ(text(window->BattlePoints()), "100 <color=mint>+75 0.67");
    EXPECT_FALSE(window->IsGetVipButtonActive());
    Entry.Treasury->BoosterLevel = 1;
    Push();
    // The booster adds another half: 300 becomes 450, and 150 becomes 225.
    EXPECT_EQ(text(window->Murbles()), "120 <color=mint>+225 0.27");
    EXPECT_EQ(text(window->BattlePoints()), "100 <color=mint>+75 0.67") << "it is for murbles";

    Entry.Treasury->Vudovaz = 470;
    Push();
    EXPECT_EQ(text(window->Murbles()), "470 / 450 1.00!") << "a gift was larger than the treasury";
    Entry.Treasury->Vudovaz = 120;
    Entry.Treasury->Level = 7; // which the definitions lack
    Push();
    // Levels count from zero but are shown from one. A level without a definition gives an empty
    // bar and no video, and must not log an error.
    EXPECT_EQ(window->TreasuryLevelLabel(), "LEVEL_LABEL 8");
    EXPECT_EQ(text(window->Murbles()), "120 0.00");
    EXPECT_FALSE(window->IsAdButtonActive());
    for (const auto& line : Log.Lines()) EXPECT_FALSE(line.starts_with("Error")) << line;
}

} // namespace Game::Client::Engine::UI
