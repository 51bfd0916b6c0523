/*
 * Keeps the outcome of a match and runs the offer to play again. EndMatch stores the results and
 * the reward; the subscription made in OnInitialize passes the server's messages on to
 * OnPlayAgainState or straight into a matchmaking room. PlayAgain and HoldPlayAgain carry the
 * player's wishes the other way. The countdown coroutine reads _isHeld at each step, and that flag
 * changes only when the server's reply to a hold or release arrives. SendMatchResultEvent stands
 * outside the class and needs both results and reward, so it has an effect only after EndMatch.
 */
#include "Game/Client/Fight/Contexts/MatchContext.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"
#include "Game/Common/Definitions/Models/BattleRewards/BattleRewardsDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"
#include "Game/Common/Protocol/ServiceMessages.h"

namespace Game::Client::Fight::Contexts {

using namespace Common::Protocol;
using Client::Rooms::RoomTypeCode;

MEMBERS(PlayAgainMemberRx);
MEMBERS(MatchContext);

MatchContext::MatchContext(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager)
    : _countdown(coroutineManager) {}

// Puts the flags back to their first state, so that a new revenge can start its countdown, and
// takes FeaturesBefore while the match has yet to end. Without a profile controller that field
// stays as it was.
void MatchContext::OnInitialize() {
    SetPlayAgainState(PlayAgainMode::Disabled);
    SetIsPlayAgainClicked(false);
    _isCountingDown = _isHoldAsked = _isHeld = false;
    if (_profile) FeaturesBefore = _profile->AvailableFeatures();
    // The handler captures this, so the subscription belongs to the context's disposables and must
    // not outlive it.
    CompositeDisposable()->Add(GameServerApi->Subscribe<ApiPlayAgainEvent>([this](const auto& message) {
        // A message is either a new state of the offer or an order to go on; the latter brings the
        // descriptor of the room to join.
        if (const auto state = message->Msg.template As<ApiMsgPlayAgain::StateS2C>())
            OnPlayAgainState(*state);
        else if (const auto next = message->Msg.template As<ApiMsgPlayAgain::GoToMatchmakingS2C>())
            RoomController->RoomJoin(RoomTypeCode::MatchMaking, next->Descriptor);
    }));
}

void MatchContext::OnDispose() {
    SetResults({});
    SetPlayAgainMembers({});
    // The coroutine writes to properties of this object, so it has to end with it.
    _countdown.Kill();
}

void MatchContext::EndMatch(std::vector<PlayerMatchResult> results, Core::Box<PlayerMatchRewardDto> reward,
                            Core::Box<TreasuryEntry> updatedTreasury, Contexts::GameModeIdent gameModeIdent,
                            int64_t squadId) {
    // This iterator points into results, so all use of it must come before the vector is moved
    // away below.
    const auto own = std::ranges::find_if(results, &PlayerMatchResult::IsCurrent);
    SetSquadId(squadId);
    // Without a room the location is 0.
    LocationId = Room() ? Room()->LocationId() : 0;
    SetTreasury(updatedTreasury ? Core::Make<const TreasuryEntry>(*updatedTreasury) : nullptr);
    SetGameModeIdent(gameModeIdent);
    // Without a reward the bonus is looked up for league 0.
    SetLeagueBonusPercent(Common::Definitions::BaseDataFacade::Instance().BattleRewardsDef()->BonusPercentOf(
        reward ? reward->League : 0));
    // When no row is the current player's, the property keeps its earlier value.
    if (own != results.end()) SetIsCurrentUserCharacterTired(own->IsTired);
    SetResults(Core::Make<const std::vector<PlayerMatchResult>>(std::move(results)));
    SetMatchReward(reward ? Core::Make<const PlayerMatchRewardDto>(*reward) : nullptr);
}

void MatchContext::OnPlayAgainState(const ApiMsgPlayAgain::StateS2C& state) {
    // Only a revenge has a timer and members. One whose time is already zero or less is shown as
    // Disabled, which also keeps CountDown from ever starting with nothing to divide by.
    const bool isRevenge = state.Mode == PlayAgainMode::Revenge;
    if (isRevenge && state.UntilTimerFinish <= Core::TimeSpan())
        return static_cast<void>(SetPlayAgainState(PlayAgainMode::Disabled));
    SetPlayAgainState(state.Mode);
    if (!isRevenge) return;
    // The flag is set on the first revenge state and cleared only in OnInitialize, so later states
    // refresh the members but never start a second countdown.
    if (!std::exchange(_isCountingDown, true)) _countdown.Run(CountDown(state.UntilTimerFinish));
    UpdateMembers(state);
}

void MatchContext::UpdateMembers(const ApiMsgPlayAgain::StateS2C& state) {
    // The first state makes the list; later ones only change the status of the objects in it.
    // Whoever observes a member therefore keeps the same object, and a user who was not in the
    // first state is not added.
    if (!PlayAgainMembers()) {
        std::vector<Core::Ref<PlayAgainMemberRx>> members;
        for (const auto& member : state.Members)
            if (member) members.push_back(Core::Make<PlayAgainMemberRx>(*member));
        SetPlayAgainMembers(Core::Make<const std::vector<Core::Ref<PlayAgainMemberRx>>>(std::move(members)));
        return;
    }
    const auto known = PlayAgainMembers();
    for (const auto& member : state.Members) {
        // Entries may be null, here as in the first state.
        if (!member) continue;
        const auto found =
            std::ranges::find_if(*known, [&](const auto& one) { return one->UserId == member->UserId; });
        if (found != known->end()) (*found)->SetStatus(member->Status);
    }
}

/// What the server tells later neither corrects nor stops it.
Core::Coroutines::Coroutine MatchContext::CountDown(Core::TimeSpan whole) {
    constexpr double Step = 0.2;
    // The bar gets the share of time left, then the loop waits one step. With 10 seconds it goes
    // 1.0, 0.98, 0.96 and so on, losing 0.02 each time.
    for (auto left = whole; left > Core::TimeSpan();) {
        SetPlayAgainTimerProgressBarFillAmount(
            static_cast<float>(left.TotalMilliseconds() / whole.TotalMilliseconds()));
        co_yield static_cast<float>(Step);
        // While held, the loop goes on waking every 0.2 seconds but takes nothing off, so the bar
        // stands still and resumes from the same place.
        if (!_isHeld) left = left - Core::TimeSpan::FromSeconds(Step);
    }
}

/// The server may refuse: others wait for him, too.
void MatchContext::HoldPlayAgain(bool isHeld) {
    // A hold makes sense only during a revenge, but a release passes in any mode, so that a hold
    // can still be ended after the mode has changed.
    if (isHeld && PlayAgainState() != PlayAgainMode::Revenge) return;
    // Asking twice for the same thing sends one request. This compares with what was asked, not
    // with what the server granted.
    if (std::exchange(_isHoldAsked, isHeld) == isHeld) return;
    // The timer stops only if a hold was asked and granted; after a release it runs again whatever
    // the answer.
    SetMatchState(isHeld)
        .Subscribe([this, isHeld](bool isDone) { _isHeld = isHeld && isDone; })
        .AddTo(CompositeDisposable());
}

void MatchContext::PlayAgain() {
    // Read once, so that the event below names the mode the player answered, even if the calls in
    // between change the state.
    const auto mode = PlayAgainState();
    if (mode == PlayAgainMode::Disabled) return;
    if (mode == PlayAgainMode::Revenge)
        SendPlayAgainAgree();
    else
        RoomController->RoomJoin(RoomTypeCode::MatchMaking);
    Publish(Analytics::GameViewEventBattleResultsPlayAgainButtonClick{.ActionName = Core::NameOf(mode)});
}

void MatchContext::SendPlayAgainAgree() {
    // Set before the request leaves, so the click shows at once; a refusal or an error takes it
    // back.
    SetIsPlayAgainClicked(true);
    ApiPlayAgainC2S request;
    request.Msg = ApiMsgPlayAgain::AgreeC2S();
    CompositeDisposable()->Add(GameServerApi->Request(std::move(request))
                                   .Send(
                                       [this](const auto& reply) {
                                           const auto answer =
                                               reply->Msg.template As<ApiMsgPlayAgain::AgreeS2C>();
                                           // A reply of another kind is passed over like an Ok,
                                           // and the click stays marked.
                                           if (!answer || answer->Result == StatusCode::Ok) return;
                                           Log->Error("{0} error result: {1}", "AgreeS2C", answer->Result);
                                           SetIsPlayAgainClicked(false);
                                       },
                                       [this](const std::exception_ptr& error) {
                                           Log->Error("AgreeS2C Error: " + Core::Describe(error));
                                           SetIsPlayAgainClicked(false);
                                       }));
}

Core::Rx::Observable<bool> MatchContext::SetMatchState(bool isPause) {
    // The callbacks share ownership of the subject, which keeps it alive until the reply comes. A
    // failed request gives false, just like a refusal, so subscribers need no error path.
    const auto subject = Core::Rx::RxExtensions::CreateSubject<bool>();
    SetMatchStateC2S request;
    request.IsPause = isPause;
    CompositeDisposable()->Add(GameServerApi->Request(request).Send(
        [subject](const auto& reply) { subject->OnNext(reply->Status == StatusCode::Ok); },
        [subject](const std::exception_ptr&) { subject->OnNext(false); }));
    return Core::Rx::Observable<bool>(subject);
}

namespace {

/// Absent when there was no other team.
Core::Text ScoresOfTeams(const std::vector<PlayerMatchResult>& results, const PlayerMatchResult& own) {
    // Takes the first row of a different team. With 3 for the player's own row and 5 for that one
    // the text is "3-5".
    const auto other =
        std::ranges::find_if(results, [&](const auto& row) { return row.TeamId != own.TeamId; });
    return other != results.end() ? Core::Text(Core::Format("{0}-{1}", own.Score, other->Score))
                                  : Core::Text();
}

} // namespace

void SendMatchResultEvent(const MatchContext& context, RoomTypeCode roomType) {
    // A missing piece means there is nothing to report, and the event is dropped without a log
    // entry.
    if (!context.Results() || !context.MatchReward() || !context.MatchReward()->DetailedActual()) return;
    const auto& results = *context.Results();
    const auto own = std::ranges::find_if(results, &PlayerMatchResult::IsCurrent);
    if (own == results.end()) return;
    const auto& reward = *context.MatchReward();
    const auto& actual = *reward.DetailedActual(); // which may lack parts
    using Detailed = Common::Entities::MatchResult::PlayerMatchRewardDetailedDto;
    // A default record stands in for a missing part, so the event still goes out with the rest.
    const auto murbles = actual.Vudovaz ? *actual.Vudovaz : Detailed();
    const auto points = actual.Bp ? *actual.Bp : Detailed();
    const auto& skin = own->PlayerDescriptor.SkinDef;
    const bool isCoop = Common::Definitions::Enums::IsCoop(context.GameMode());
    // In co-op any place but the first is sent as 3, so a 2 becomes 3, while in other modes it
    // stays 2. The team score is filled only in co-op, and a missing skin gives character 0.
    Publish(Analytics::GameViewEventMatchResultsViewEnabled{
        .Place = isCoop && own->Place != 1 ? 3 : own->Place,
        .KillAssist = own->KillAssists,
        .ZombieKills = own->ZombiesKilled,
        .MurbleReward = murbles.Total(),
        .BpointReward = points.Total(),
        .MurbleBase = murbles.BaseValue,
        .MurbleEnemy = murbles.EnemyBonus,
        .MurbleAdBooster = murbles.FromAdBonus,
        .MurbleSyrupBooster = murbles.FromMultipliers,
        .MurbleXxBooster = murbles.FromMmBooster,
        .HasInsurance = reward.HasInsurance,
        .MurbleWithoutInsurance = reward.VudovazWithoutInsurance,
        .BpointBooster = points.FromMultipliers,
        .ReputationReward = own->Reputation,
        .CharacterId = skin ? skin->CharacterId : 0,
        .LocationId = context.LocationId,
        .LamaScore = isCoop ? ScoresOfTeams(results, *own) : Core::Text(),
        .GamemodeId = static_cast<int>(context.GameMode()),
        .RoomTypeId = static_cast<int>(roomType),
        .SquadId = context.SquadId()});
}

} // namespace Game::Client::Fight::Contexts
