/*
 * Fills the model of the hints and pays the reward for an assist. Rows write into one
 * `HintShowContainer` that outlives them, and `Run` or `ForceSetHint` sends it out whole. Apart
 * from that, a rule sends it whenever the player's murbles change, so what a row has prepared may
 * go out then.
 */
#include "Game/Client/Fight/Tutorial/ScenarioSteps/GuiSteps.h"

#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Client::Fight::Tutorial::ScenarioSteps {

using Server::Fight::Actors::Player;

MEMBERS(HintScenarioStep);
MEMBERS(FingerTooltipScenarioStep);
MEMBERS(KillAssistRewardStep);

namespace {

/// In the order of the slots.
constexpr Core::Text HintShowContainer::*Slots[] = {
    &HintShowContainer::UpperHint,     &HintShowContainer::LeftHint, &HintShowContainer::RightHint,
    &HintShowContainer::RageHint,      &HintShowContainer::PerkHint, &HintShowContainer::MiddleHint,
    &HintShowContainer::HugeMiddleHint};

} // namespace

void HintScenarioStep::SetUpHint(std::string_view hintText, TutorialHints slot) {
    // The slot is the index into `Slots`, so that table must keep the order of the enum. `All` is
    // no slot and is ignored here.
    if (slot < TutorialHints::All) _hints.*Slots[static_cast<size_t>(slot)] = std::string(hintText);
}

void HintScenarioStep::SetUpToHide(TutorialHints slot) {
    for (size_t i = 0; i < std::size(Slots); ++i)
        if (slot == TutorialHints::All || i == static_cast<size_t>(slot)) _hints.*Slots[i] = {};
}

void HintScenarioStep::SetUpGoalCount(int goalCount) {
    // Two copies: one stays as the start of the countdown, the other is what is shown.
    _tutorialGoalCount = _hints.TutorialGoalCount = goalCount;
}

void HintScenarioStep::ForceSetHint(std::string_view hintText, TutorialHints slot) {
    SetUpHint(hintText, slot);
    UpdateHintModel().Call(_hints);
}

void HintScenarioStep::Rules(ListenerContext& context) {
    context.For<Player>()
        .On([](const Player& player) {
            // Carried and transferred ones together, so handing them over doesn't set the
            // countdown back.
            return player.Vudovaz() + player.Profile()->Results()->TransferredVudovaz();
        })
        .BindToValueFrom([this](Player& player, int collected) {
            // A goal below 1 means that there is no countdown, and bots don't help with it.
            if (_tutorialGoalCount < 1 || player.Profile()->IsEmbeddedBot) return;
            // With a goal of 5, 2 collected show 3, and 7 show 0.
            _hints.TutorialGoalCount = std::clamp(_tutorialGoalCount - collected, 0, _tutorialGoalCount);
            UpdateHintModel().Call(_hints);
        });
}

void FingerTooltipScenarioStep::Reset() {
    InstantStep::Reset();
    // A row that names no tooltip thus hides the one on the screen.
    _tooltipToShow = FingersTooltips::None;
}

void KillAssistRewardStep::Run() {
    const auto player = Node.RavuVeva->Domain.Get<Player>();
    if (!player) return;
    auto& results = *player->Profile()->Results();
    // The hint step watches this sum, so the reward also lowers its countdown.
    results.SetTransferredVudovaz(results.TransferredVudovaz() + _rewardedVudovaz);
    player->ActivityTracker()->CreateScoreSignal(
        {.RewardType = SignalParameters::RewardType::Vudovaz, .RewardValue = _rewardedVudovaz},
        SignalParameters::ActivityType::KillAssist, player->PlayerNetId());
}

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
