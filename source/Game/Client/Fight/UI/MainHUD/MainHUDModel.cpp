/*
 * Builds the screen of a match from sub models and keeps it in step with the fight. OnInitialize
 * takes the visible parts from the game mode, makes the controls that suit the input device, and
 * then the timer, target, markers and score. Add stores each one and ties it to the input switch
 * or the visible parts where its type asks for that. Rows of players follow the list of ids, while
 * each death adds a report that a coroutine removes again.
 */
#include "Game/Client/Fight/UI/MainHUD/MainHUDModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"

namespace Game::Client::Fight::UI::MainHUD {

using Core::Rx::Follow;

MEMBERS(MainHUDModel);

// Creates a T, hands it to the given setter and then decides by its base classes what it has to
// follow. The early return leaves IsInputOn at false for a stick beside a keyboard or controller,
// so PcInput or ControllerInput must be set before such a stick is added.
template <class T> void MainHUDModel::Add(bool (MainHUDModel::*set)(Core::Ref<T>)) {
    const auto model = CreateSubModel<T>();
    (this->*set)(model);
    if constexpr (std::is_base_of_v<MainHUDStickSubModel, T>)
        if (PcInput() || ControllerInput()) return; // it is only looked at
    if constexpr (std::is_base_of_v<MainHUDControlSubModel, T>)
        Follow([this] { return IsEnableInput() && !_match->GetCurrentPlayer()->CannotAct(); },
               [model](bool isOn) { model->SetIsInputOn(isOn); })
            .AddTo(CompositeDisposable());
    if constexpr (std::is_base_of_v<MainHudPcInputSubModel, T>)
        Follow([this] { return MainHudPartsVisibility(); },
               [model](int parts) { model->SetShownParts(parts); })
            .AddTo(CompositeDisposable());
}

void MainHUDModel::OnInitialize() {
    SetDefaultHudPartsVisibility();
    // Comes before TrackIdleness, which looks for MainAttackStick and would find none.
    CreateControls();
    TrackIdleness();
    Add(&MainHUDModel::SetTimer);
    Add(&MainHUDModel::SetPlayerTarget);
    Add(&MainHUDModel::SetMarkers);
    Add(&MainHUDModel::SetCoopTeamScore);
    if (Common::Definitions::Enums::IsTutorialOrNewbieMode(_room->GameMode))
        Add(&MainHUDModel::SetNewAccountButtons);
    Follow([match = _match->GetMatch()] { return match->PlayerIds(); },
           [this](const auto& ids) { ShowPlayers(ids); })
        .AddTo(CompositeDisposable());
    Core::Rx::Observable<RxFacade::RxDeathReason>(_match->GetActivityTracker()->OnPlayerDead)
        .Subscribe([this](const auto& reason) { Report(reason); })
        .AddTo(CompositeDisposable());
}

void MainHUDModel::CreateControls() {
    switch (InputScheme()) {
    case App::InputScheme::Controller: Add(&MainHUDModel::SetControllerInput); break;
    case App::InputScheme::MouseAndKeyboard: Add(&MainHUDModel::SetPcInput); break;
    default: Add(&MainHUDModel::SetMoveStick); Add(&MainHUDModel::SetMainAttackStick);
    }
    // These two are made for every device, as the HUD shows rage and perk even where no thumb uses
    // them.
    Add(&MainHUDModel::SetRageAttackStick);
    Add(&MainHUDModel::SetPerkStick);
}

void MainHUDModel::TrackIdleness() {
    // The tracker is not even started here, so a tutorial reports no idleness.
    if (Common::Definitions::Enums::IsTutorial(_room->GameMode)) return;
    _tracker->Initialize(Common::Definitions::Enums::IsOnboardMode(_room->GameModeIdent));
    if (const auto stick = MainAttackStick())
        _tracker->NoAimingTooLongCount()
            .Subscribe([stick](int) { stick->NoAimingTooLong.Invoke(); })
            .AddTo(CompositeDisposable());
    _tracker->NoAnyActionTooLongCount()
        .Subscribe([this](int count) {
            Publish(Analytics::GameViewEventGameBattleAfk{.CharacterId = _match->GetCurrentCharacterId(),
                                                          .OrderId = fmt::format("{}", count),
                                                          .RoomTypeId = static_cast<int>(_room->RoomType),
                                                          .GamemodeId = static_cast<int>(_room->GameMode),
                                                          .LocationId = _room->LocationId});
        })
        .AddTo(CompositeDisposable());
}

// Applies only the difference, so a player who stays keeps his model. With rows 1, 2, 3 and ids 2,
// 3, 4, row 1 is removed and row 4 added.
void MainHUDModel::ShowPlayers(const Core::List<uint8_t>& ids) {
    const auto shown = Players.Items();
    for (const auto& player : shown)
        if (!Core::Contains(ids, player->PlayerId())) Players.Remove(player);
    for (const auto id : ids)
        if (std::ranges::find(shown, id, &MainHUDPlayerModel::PlayerId) == shown.end())
            Players.AddNew([id](MainHUDPlayerModel& player) {
                // The id comes before Initialize, as OnInitialize already needs the profile found
                // by it.
                player.InitializeFromPlayerId(id);
                player.Initialize();
            });
}

void MainHUDModel::Report(const RxFacade::RxDeathReason& reason) {
    Run(RemoveLater(DeathReasons.AddNew([&](MainHUDDeathReasonModel& report) {
        // Unlike with players, Initialize comes first: it creates the badges that
        // InitializeFromReason fills.
        report.Initialize();
        report.InitializeFromReason(reason);
    })));
}

// One runs for each report, so reports can overlap and each goes after its own delay. The Ref is
// taken by value, since the coroutine goes on after its caller has returned.
Core::Coroutines::Coroutine MainHUDModel::RemoveLater(Core::Ref<MainHUDDeathReasonModel> report) {
    co_yield MainHUDDeathReasonModel::DelayForDestroy;
    DeathReasons.Remove(report);
}

void MainHUDModel::SetDefaultHudPartsVisibility() {
    const auto& mode = HudMode::Of(_room->GameMode);
    SetMainHudPartsVisibility(mode.Parts);
    SetIsUiToggleForHeaderActive(mode.HasHeader());
}

void MainHUDModel::ChangeHUDPartsVisibility(MainHudPartsEnum part, bool isVisible) {
    const int bits = static_cast<int>(part);
    // With 7 shown, hiding Timer (2) leaves 5, and showing it again gives 7. All is -1 and has
    // every bit set, so a part can be taken from it, too. IsUiToggleForHeaderActive stays as the
    // mode set it.
    SetMainHudPartsVisibility(isVisible ? MainHudPartsVisibility() | bits : MainHudPartsVisibility() & ~bits);
}

bool MainHUDModel::IsUnder(RxFacade::StatusEffectType effect) const {
    return Core::Contains(_match->GetCurrentPlayer()->StatusEffects(), effect);
}

// A tutorial never shows the warning, whatever the ping is.
bool MainHUDModel::IsBadConnection() const {
    return !Common::Definitions::Enums::IsTutorial(_room->GameMode) && _ping->IsBadConnection();
}

} // namespace Game::Client::Fight::UI::MainHUD
