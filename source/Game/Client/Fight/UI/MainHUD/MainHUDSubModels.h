#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Fight/UI/MainHUD/HudModes.h"
#include "Game/Client/Rooms/RoomIdentity.h"

/// What the HUD tells of the match as a whole. Each follows the fight; what differs by game mode stands in
/// HudModes.
namespace Game::Client::Fight::UI::MainHUD {

using Core::Client::UI::ModelBase;

class MainHUDModeSubModel : public ModelBase {
    CLASS(MainHUDModeSubModel, ModelBase)
public:
    MainHUDModeSubModel(const Core::Dep<Client::Rooms::RoomIdentity>& room)
        : Mode(HudMode::Of(room->GameMode)) {}

protected:
    const Core::Dep<IRxRavuvevaFacade> Match = Core::Service;
    const HudMode& Mode;
};

class MainHUDTimerSubModel final : public MainHUDModeSubModel {
    CLASS(MainHUDTimerSubModel, MainHUDModeSubModel)
    COMPUTED(Time, int) { return Match->GetMatch()->RemainedSeconds(); }
    COMPUTED(IsLeader, bool);
    COMPUTED(IsLastSeconds, bool) { return Time() <= Mode.FinalSeconds; }
    COMPUTED(IsFinalTimer, bool) { return Mode.IsFinalTimer && Mode.IsFinalTimer(*Match); }
    /// The match ends with them, for the leader or for all others.
    COMPUTED(IsFinalCountdown, bool) { return IsLastSeconds() && IsFinalTimer(); }
    PROPERTY(FlagSpeedStage, int) = 0; // once the flag has been seen
    PROPERTY(FlagBonus, int) = 0;      // how many times faster it pays by now; 0 while that isn't to be seen

public:
    using MainHUDModeSubModel::MainHUDModeSubModel;

protected:
    void OnInitialize() override;

private:
    int FlagBonusAt(int stage) const;
};

/// The arrow to the next goal.
class MainHUDMarkersSubModel final : public MainHUDModeSubModel {
    CLASS(MainHUDMarkersSubModel, MainHUDModeSubModel)
public:
    using MainHUDModeSubModel::MainHUDModeSubModel;

    /// As things stand now. Goals and player move all the time, so who shows it asks in each frame.
    std::optional<Objective> Find() const {
        return Mode.FindObjective ? Mode.FindObjective(*Match) : std::nullopt;
    }
};

class MainHUDPlayerTargetSubModel final : public MainHUDModeSubModel {
    CLASS(MainHUDPlayerTargetSubModel, MainHUDModeSubModel)
    /// Locale key with values; empty where there is nothing to do.
    COMPUTED(PlayerTarget, std::string) { return Mode.Target ? Mode.Target(*Match, IsLeaderNew()) : ""; }
    COMPUTED(GameMode, GameModeCode) { return Mode.Mode; }
    COMPUTED(CurrentTargetValue, int) { return Match->GetCurrentPlayer()->Score(); }
    COMPUTED(RequiredTargetValue, int) { return Match->GetGameMode()->TargetScore(); }
    PROPERTY(IsLeaderNew, bool) = false;

public:
    using MainHUDModeSubModel::MainHUDModeSubModel;

protected:
    void OnInitialize() override;

private:
    Core::Coroutines::Coroutine AnnounceLeader();

    int _lastLeaderId = NetPlayerManager::UndefinedNetPlayerId;
    Core::Ref<Core::Coroutines::CoroutineProcess> _announcement;
};

class MainHUDCoopTeamScoreSubModel final : public MainHUDModeSubModel {
    CLASS(MainHUDCoopTeamScoreSubModel, MainHUDModeSubModel)
    COMPUTED(MyTeamScore, int) { return ScoreOf(true); }
    COMPUTED(EnemyTeamScore, int) { return ScoreOf(false); }
    COMPUTED(TargetScore, int) { return Match->GetGameMode()->TargetScore(); }

public:
    using MainHUDModeSubModel::MainHUDModeSubModel;

protected:
    void OnInitialize() override;

private:
    int ScoreOf(bool isOwn) const;
};

} // namespace Game::Client::Fight::UI::MainHUD
