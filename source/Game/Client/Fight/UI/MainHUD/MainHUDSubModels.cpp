/*
 * Keeps the timer, target and team score models in step with the fight. Each OnInitialize follows
 * values of the match and turns a change into a property, a HUD message or both. In a match of
 * another game mode it leaves before subscribing, so the properties keep their defaults. The
 * subscriptions are handed to CompositeDisposable.
 */
#include "Game/Client/Fight/UI/MainHUD/MainHUDSubModels.h"

#include "Game/Client/Fight/GameEvents/MainHUD/GameEventMainHUDMessage.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"

namespace Game::Client::Fight::UI::MainHUD {

using Common::Definitions::Models::GameModes::FlagCaptureConfig;
using Core::Client::GameEventSystem::Publish;
using Core::Coroutines::Coroutine;
using Core::Rx::Follow;
using GameEvents::MainHUD::GameEventMainHUDMessage;

MEMBERS(MainHUDModeSubModel);
MEMBERS(MainHUDTimerSubModel);
MEMBERS(MainHUDMarkersSubModel);
MEMBERS(MainHUDPlayerTargetSubModel);
MEMBERS(MainHUDCoopTeamScoreSubModel);

bool MainHUDTimerSubModel::IsLeader() const {
    const auto mode = Match->TryGetGameMode<RxFacade::RxLeaderGameMode>();
    return mode && mode->LeaderId() == Match->GetCurrentPlayerId();
}

void MainHUDTimerSubModel::OnInitialize() {
    const auto mode = Match->TryGetGameMode<RxFacade::RxFlagCaptureGameMode>();
    if (!mode) return;
    // Until the flag has appeared the stage counts as 0, which gives a bonus of 0 and no message.
    Follow([mode] { return mode->HasFlagAppeared() ? mode->FlagSpeedStage() : 0; },
           [this](int stage) {
               // The bonus is set before the stage, so whoever reacts to the new stage reads the
               // bonus that belongs to it.
               SetFlagBonus(stage > 0 ? FlagBonusAt(stage) : 0);
               if (FlagBonus() > 0) Publish(GameEventMainHUDMessage::FlagCapture_BonusValue(FlagBonus()));
               SetFlagSpeedStage(stage);
           })
        .AddTo(CompositeDisposable());
}

int MainHUDTimerSubModel::FlagBonusAt(int stage) const {
    const auto config = Match->GetGameMode()->Config<FlagCaptureConfig>();
    if (!config || config->OneMurbleTimingMs.empty()) return 0;
    const auto& timings = config->OneMurbleTimingMs;
    // A stage past the end uses the last timing: with three entries, stage 5 reads index 2. The
    // check for an empty table has to come first, or size() - 1 would wrap around.
    const int now = timings[std::min(static_cast<size_t>(stage), timings.size() - 1)];
    // Whole division rounds down: with 1000, 500 and 300 ms, stage 1 gives 2 and stage 2 gives 3.
    // An entry of 0 or less is logged instead of divided by.
    if (now > 0) return timings.front() / now;
    Log().Error("The flag pays every {0} ms at speed {1}", now, stage);
    return 0;
}

void MainHUDPlayerTargetSubModel::OnInitialize() {
    const auto mode = Match->TryGetGameMode<RxFacade::RxBattleForVudovazGameMode>();
    if (!mode) return;
    Follow([mode] { return mode->LeaderId(); },
           [this](uint8_t leaderId) {
               // An undefined leader returns before the exchange and so isn't remembered: 3,
               // undefined, 3 announces player 3 once.
               if (leaderId == NetPlayerManager::UndefinedNetPlayerId ||
                   std::exchange(_lastLeaderId, leaderId) == leaderId)
                   return;
               // An older run would otherwise lower IsLeaderNew in the middle of the new
               // announcement.
               if (_announcement) _announcement->Kill();
               _announcement = Run(AnnounceLeader());
           })
        .AddTo(CompositeDisposable());
}

Coroutine MainHUDPlayerTargetSubModel::AnnounceLeader() {
    SetIsLeaderNew(true);
    co_yield 1;
    SetIsLeaderNew(false);
}

// The best score among the teams of one side, at least 0: enemy teams with 4 and 7 give 7.
int MainHUDCoopTeamScoreSubModel::ScoreOf(bool isOwn) const {
    const auto own = Match->GetCurrentPlayerTeamId();
    int score = 0;
    for (const auto id : Match->GetAllPlayerTeamIds())
        if ((id == own) == isOwn) score = std::max(score, Match->GetPlayerTeam(id)->Score());
    return score;
}

void MainHUDCoopTeamScoreSubModel::OnInitialize() {
    if (Mode.Mode != GameModeCode::CoopLama) return;
    const auto announce = [this](int (MainHUDCoopTeamScoreSubModel::*score)() const, auto message) {
        Follow([this, score] { return (this->*score)(); },
               [message, last = (this->*score)()](int now) mutable {
                   // The last score starts as the one at subscription, so what is already on the
                   // board isn't announced. The exchange stores drops too: 3, 2, 3 announces the
                   // second 3.
                   if (now > std::exchange(last, now)) Publish(message());
               })
            .AddTo(CompositeDisposable());
    };
    announce(&MainHUDCoopTeamScoreSubModel::MyTeamScore, &GameEventMainHUDMessage::CoopLama_MyTeamScore);
    announce(&MainHUDCoopTeamScoreSubModel::EnemyTeamScore,
             &GameEventMainHUDMessage::CoopLama_EnemyTeamScore);
}

} // namespace Game::Client::Fight::UI::MainHUD
