/*
 * Leads the player through a series of rewards, one model step at a time. Enter reacts to each new
 * step with sounds and a pause during which taps do nothing; NextReward reacts to a tap with a
 * second pause, after which the model moves on. GoOn closes the window when the model has no more.
 * The current step lives in the model, and IsClickButtonBlocked is what keeps taps and pauses
 * apart.
 */
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/UniversalCardRewardHandlerViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Rewards {

MEMBERS(RewardSeriesViewModel);

using namespace GameViewEvents;
using Client::Stuff::ClientStuffType;
using Common::Definitions::Enums::RarenessCode;
using Common::Definitions::Models::Chests::ChestType;

namespace {

/// What has a page of its own: for how long taps do nothing, and what it says.
struct PassPage {
    RewardPage Page;
    float Delay;
    const char *Header, *Description;
};
constexpr PassPage PassPages[] = {
    {RewardPage::MurblePass, 1, "BATTLE_PASS_CONGRATULATION_HEADER",
     "BATTLE_PASS_CONGRATULATION_DESCRIPTION"},
    {RewardPage::BattlePoints, 1, "BATTLE_PASS_CONGRATULATION_HEADER_SPECIAL_QUESTS",
     "BATTLE_PASS_CONGRATULATION_DESCRIPTION_SPECIAL_QUESTS"},
    {RewardPage::VipPass, 0.75f, "VIP_PASS_CONGRATULATION_HEADER", "VIP_PASS_CONGRATULATION_DESCRIPTION"},
    {RewardPage::VipQuestRewards, 0.75f, "VIP_PASS_CONGRATULATION_HEADER_QUESTS",
     "VIP_PASS_CONGRATULATION_DESCRIPTION_QUESTS"}};

// Null means that the page has no entry in the table, so callers show no text and use the delays
// of the reward's type.
const PassPage* PassPageOf(RewardPage page) {
    const auto found = std::ranges::find(PassPages, page, &PassPage::Page);
    return found != std::end(PassPages) ? found : nullptr;
}

} // namespace

// ---- What is to be seen

std::string RewardSeriesViewModel::HeaderLabel() const {
    const auto* page = PassPageOf(ContentStates());
    return page ? Localize(page->Header) : "";
}

std::string RewardSeriesViewModel::DescriptionLabel() const {
    const auto* page = PassPageOf(ContentStates());
    return page ? Localize(page->Description) : "";
}

const ColorTheme& RewardSeriesViewModel::Theme() const {
    const auto& [page, reward, left, inLine] = Model->Current();
    // There may be no reward yet, and the view still needs colours.
    if (!reward) return _themes->GetThemeForRareness(RarenessCode::None);
    // The list mixes rewards of several kinds, so it takes a fixed rareness in place of that of
    // the current one.
    const auto rareness = page == RewardPage::ListOfRewards ? RarenessCode::Rare : reward->Rareness;
    return _themes->GetTheme(LooksLike(reward->Type), rareness);
}

bool RewardSeriesViewModel::IsLightSpriteActive() const {
    const auto reward = Reward();
    return reward && ContentStates() != RewardPage::ListOfRewards &&
           reward->Rareness > RarenessCode::Regular && reward->Type != ClientStuffType::Character;
}

bool RewardSeriesViewModel::IsCounterActive() const {
    constexpr int MinRewardsToShowCount = 3;
    // Needs a line of at least three with something still to come: at the last reward RewardsLeft
    // is 0 and the counter goes.
    return ContentStates() == RewardPage::SingleReward && Model->Current().InLine >= MinRewardsToShowCount &&
           RewardsLeft() > 0;
}

Core::List<std::string> RewardSeriesViewModel::ChestAnimationSequence() const {
    if (IsChestOpen()) return {"open", "open_idle"};
    return {"appear", "idle"};
}

// ---- What happens

void RewardSeriesViewModel::OnInitialize() {
    // Paired with the false one in OnDispose, so the snapshot lasts as long as the window.
    Publish(GameViewEventChestSnapshot({.IsStart = true}));
    Core::Rx::Follow([this] { return Model->Current(); }, [this](const RewardStep& step) { Enter(step); })
        .AddTo(CompositeDisposable());
}

void RewardSeriesViewModel::OnDispose() {
    Publish<GameViewEventStandardButtonClick>();
    Publish(GameViewEventChestSnapshot({.IsStart = false}));
    _rattle.Stop();
}

void RewardSeriesViewModel::Enter(const RewardStep& step) {
    using enum ClientStuffType;
    if (!step.Reward) return;
    // A step may be left without NextReward, through GetAllRewards, so the rattle of a former
    // chest is stopped here too.
    _rattle.Stop();
    SetIsChestOpen(false);
    if (step.Page == RewardPage::ChestSkeleton) {
        PlayChest("Appear");
        _rattle.Start<GameViewEventOpenChestLoop>(
            {.Postfix = ChestSound(step.Reward->ChestType, "Idle"), .IsKeyOff = true});
        // A chest can be tapped at once. The block must be lifted here, as a pause that was
        // overtaken by a new step returns without lifting it.
        SetIsClickButtonBlocked(false);
        return;
    }
    if (const auto* page = PassPageOf(step.Page)) {
        if (step.Page == RewardPage::MurblePass) Publish<GameViewEventBattlePassCongratulationPopupAppear>();
        // False here and below: the pause just holds taps back, and the player has to tap to go
        // on.
        Run(Pause(page->Delay, false));
        return;
    }
    if (step.Page == RewardPage::ListOfRewards) {
        PlayChest("Final");
        Run(Pause(1, false));
        return;
    }
    switch (step.Reward->Type) {
    case InventoryPerk:
    case InventoryWeapon:
    case InventoryRageWeapon: Publish<GameViewEventEquipmentReceived>(); break;
    case InventorySkin:
    case Character: Publish<GameViewEventGetCharacter>(); break;
    case TreasuryLevel: Publish<GameViewEventGetTreasury>(); break;
    default: PlayChest("Loot");
    }
    Run(Pause(_delays->GetRewardStartDelayForClientStuffType(step.Reward->Type), false));
}

void RewardSeriesViewModel::NextReward() {
    constexpr float WaitChestAnimationTime = 2.2f;
    // Drops taps during a pause, which would otherwise start a second one and skip a reward.
    if (IsClickButtonBlocked() || !Reward()) return;
    // The list has no closing animation to wait for, so it goes on directly.
    if (ContentStates() == RewardPage::ListOfRewards) return GoOn(Model->NextReward());
    if (ContentStates() != RewardPage::ChestSkeleton) {
        Run(Pause(_delays->GetRewardEndDelayForClientStuffType(Reward()->Type), true));
        return;
    }
    // The rattle ends before the opening sound. The open flag then switches ChestAnimationSequence
    // from "appear" to "open".
    _rattle.Stop();
    PlayChest("Open");
    SetIsChestOpen(true);
    Run(Pause(WaitChestAnimationTime, true));
}

Core::Coroutines::Coroutine RewardSeriesViewModel::Pause(float seconds, bool isLeaving) {
    // A copy, to be compared with the model's step after the wait.
    const auto step = Model->Current();
    SetIsClickButtonBlocked(true);
    if (seconds > 0) co_yield seconds;
    // The block stays on here, because it now belongs to the step that took over.
    if (Model->Current() != step) co_return; // he has asked for the list of them all
    // Lifted before GoOn, so that it can't undo the block which the next step sets on entering.
    SetIsClickButtonBlocked(false);
    if (isLeaving) GoOn(Model->NextReward());
}

// Takes the answer of the model's NextReward or ShowAllRewards. If there is more, Enter does the
// rest.
void RewardSeriesViewModel::GoOn(bool isMore) {
    if (isMore) return;
    // The cards window is opened before this one is disposed of, while the model can still be
    // asked.
    if (Model->IsRequireHandleUniversalCards())
        if (const auto cards = Open<UniversalCardRewardHandlerViewModel>())
            cards->CatchModelOpened(Analytics::ScreenType::ItemShopScreen, false);
    Model->SafeDispose();
}

void RewardSeriesViewModel::PlayChest(std::string_view animation) const {
    const auto& [page, reward, left, inLine] = Model->Current();
    // The reward is read on the chest page alone, where Enter has made sure that there is one.
    // Other pages sound like a regular chest.
    const auto chest = page == RewardPage::ChestSkeleton ? reward->ChestType : ChestType::Regular;
    // Step counts from zero: in a line of five, four left gives 0 and none left gives 4.
    Publish(GameViewEventOpenChests({.Postfix = ChestSound(chest, animation),
                                     .Parameters = {{"Step", static_cast<float>(inLine - left - 1)}}}));
}

} // namespace Game::Client::Engine::UI::ViewModels::Rewards
