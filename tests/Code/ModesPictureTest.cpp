/*
 * Shows the choice of game modes with five slots in different states, and then the window about
 * one of them. The constructor fills the slots and hands them to the GameModeController, so that
 * they are in place when a test opens the view. The test saves the cards as shapes, gives the
 * server state a list of locations, opens the info window from the fourth card and leafs through
 * its maps.
 */
#include "Game/Client/Engine/UI/TopControlsController.h"
#include "Game/Client/Engine/UI/ViewModels/AntiMode/AntiModeViewModels.h"
#include "Kit/Ui/Label.h"
#include "tests/Code/PicturedScreens.h"
#include "tests/Game/Client/Engine/Fight/UI/ResultsServices.h"

namespace Code {

using namespace Game::Client::Engine::UI::ViewModels::AntiMode;
using Game::Common::Definitions::Enums::GameModeCode;

/// Pictures lie below build/modes/.
class ModesPictureTest : public PicturedScreens {
protected:
    // Built after the base class and before the constructor's body, so Services is already there
    // to be handed over.
    Game::Client::Engine::Fight::UI::ResultsServices Ads{Services};

    ModesPictureTest() {
        Services.Bind<AntiModeItemViewConfig>().ToObject(
            Kit::Assets::Find<AntiModeItemViewConfig>("System/AntiModeItemViewConfig"));
        const auto now = ServerState->TimeSync().GetServerNow();
        // Stands for a time that does not come, so a slot shows a deadline only where change sets
        // one.
        const auto never = Core::DateTime::MaxValue;
        // Hours are counted from the server's present time. A negative number lies in the past:
        // in(-1) is an hour ago.
        const auto in = [&](double hours) { return now + Core::TimeSpan::FromHours(hours); };
        Game::Client::GameModes::GameModeSlotList slots = Core::New;
        // The index is the number of slots so far, so the order of the calls below decides it,
        // from 0 to 4. The change is applied before the slot is copied into the list.
        const auto add = [&](GameModeCode mode, bool isOpen, auto change) {
            GameModeSlotDto slot{.Index = static_cast<int>(slots.size()),
                                 .CurrentGameMode = mode,
                                 .IsAvailable = isOpen,
                                 .LockOrUnlockTime = never,
                                 .RewardExpireTime = never,
                                 .SwitchTime = never};
            change(slot);
            slots.push_back(slot);
        };
        add(GameModeCode::BattleForVudovaz, true, [](auto&) {});
        add(GameModeCode::FlagCapture, true, [&](auto& slot) { slot.SwitchTime = in(5); });
        // The time for the reward has run out an hour ago, while the mode itself stays open.
        add(GameModeCode::CoopHotSpot, true, [&](auto& slot) { slot.RewardExpireTime = in(-1); });
        // The fourth slot, index 3, which the test picks by that number. Put another slot before
        // it and the test opens the wrong window.
        add(GameModeCode::BattleForVudovazHardcore, false, [&](auto& slot) {
            slot.UnlockCondition = ClientGmSlotUnlockConditionType::Reputation;
            slot.UnlockAmount = 250;
        });
        add(GameModeCode::CoopLama, false, [&](auto& slot) {
            slot.UnlockCondition = ClientGmSlotUnlockConditionType::Timer;
            // 26 hours is more than a day, so the time left needs days as well as hours.
            slot.LockOrUnlockTime = in(26);
        });
        Services.Resolve<Game::Client::GameModes::GameModeController>()->SetInitialGameModeSlots(
            slots, Game::Common::Definitions::Models::Stuff::StuffRewardDescription{100001, 15},
            GameModeCode::BattleForVudovaz);
    }
};

TEST_F(ModesPictureTest, EachCardSaysWhatItIs) {
    const auto controls = Services.Create<Game::Client::Engine::UI::TopControlsController>();
    controls->SetState(Game::Client::Engine::UI::TopControlsState::TrophyRoadState);
    const auto choice = Manager->ShowView<AntiModeSelectViewModel>();
    ASSERT_TRUE(choice);
    Play(12);
    SaveShapes("modes/choice");
    ExpectNoErrors();
    // The locations must be known before the info window opens, and for the very mode whose card
    // is picked below.
    ServerState->Init(ServerState->TimeSync().GetServerNow(), 1,
                      {Game::Common::Entities::Modes::AntiGameModeDto{
                          .Mode = GameModeCode::BattleForVudovazHardcore, .Locations = {501, 902, 303}}},
                      1);
    Manager->ShowView<AntiModeInfoViewModel>()->InitializeFromData(*choice->GameModes.Items()[3]);
    Play(6);
    SavePicture("modes/info.png");
    Tap("Canvas/Stack/AntiModeInfo/Window/Map/Left");
    Play(2);
    // The expected name hangs on the Locations given above; change that list and this must be
    // looked at again.
    EXPECT_EQ(Find("Canvas/Stack/AntiModeInfo/Window/Map/Name")->Get<Kit::Label>()->Text(), "Station");
}

} // namespace Code
