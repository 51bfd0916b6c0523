/*
 * Presents a player's row in the match and a notice of who killed whom. Both view models compute
 * their values from their model and share IconOf, so a skin gives the same avatar in either place.
 * The row also asks the room for its game mode, which decides whether a score is shown and what it
 * counts.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/UserBadgesSubViewModel.h"
#include "Game/Client/Fight/UI/MainHUD/MainHUDPlayerModel.h"
#include "Game/Client/Rooms/RoomIdentity.h"
#include "Kit/Base/Vector2.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

using namespace Client::Fight::UI::MainHUD;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;
using Engine::UI::ViewModels::Profile::UserBadgesSubViewModel;

// One row for one player. State flags are read singly, while FrameState and NameAndScoreTextState
// fold them into one name by precedence.
class MainHUDPlayerViewModel final : public ViewModelBase<MainHUDPlayerModel> {
    CLASS(MainHUDPlayerViewModel, ViewModelBase<MainHUDPlayerModel>)
    COMPUTED(IsDie, bool) { return Model->IsDie(); }
    COMPUTED(IsDisconnected, bool) { return Model->IsDisconnected(); }
    // Death and disconnection are separate states with one look; either is enough.
    COMPUTED(IsAway, bool) { return IsDie() || IsDisconnected(); } // his row is grey
    COMPUTED(IsFirsPlace, bool) { return Model->IsLeader(); }
    COMPUTED(IsMate, bool) { return Model->IsMate(); }
    COMPUTED(NameValue, std::string) { return Model->Name(); } // as he has written it
    COMPUTED(ScoresValue, std::string) { return fmt::format("{}", Model->Score()); }
    /// With a train all have one score, and only once it has arrived.
    COMPUTED(HasScore, bool) {
        return _room->GameMode != Common::Definitions::Enums::GameModeCode::CoopTrain;
    }
    /// What is counted: "Flag", "Traps" or "Murbles".
    COMPUTED(ScoreKind, std::string) {
        using enum Common::Definitions::Enums::GameModeCode;
        // A mode without a case of its own counts "Murbles", so a new mode with another score must
        // be added here.
        return _room->GameMode == FlagCapture              ? "Flag"
               : _room->GameMode == BattleNewbieKillAssist ? "Traps"
                                                           : "Murbles";
    }
    COMPUTED(PlayerIcon, std::string) { return IconOf(Model->SkinId()); }
    /// "Die", "FirstPlace", "CurrentPlayer" or "Enemy".
    COMPUTED(FrameState, std::string);
    /// "Die", "Current" or "Normal".
    COMPUTED(NameAndScoreTextState, std::string);
    /// Of the row, on the canvas.
    COMPUTED(LeaderScale, Kit::Vector2) {
        // The leader's row is larger, 234 by 51 against 176 by 42, even while he is dead, because
        // only IsLeader is asked.
        return Model->IsLeader() ? Kit::Vector2{234, 51} : Kit::Vector2{176, 42};
    }
    PROPERTY(UserBadges, SubViewModel<UserBadgesSubViewModel, &MainHUDPlayerModel::UserBadges>);
    COMPUTED(IsInsuranceBoosterActive, bool) {
        // Limited to the own row: another player's booster is not shown, even if his model has
        // one.
        return Model->IsCurrentPlayer() && Model->HasInsuranceBooster();
    }
    COMPUTED(InsuranceMaxMurbleLabel, std::string) { return fmt::format("{}", Model->InsuranceMaxMurble()); }
    // Any value but 0 counts, and DebuffLabel puts the minus in front itself: 25 becomes "-25%".
    // The model's value should therefore be positive.
    COMPUTED(HasDebuff, bool) { return Model->FlagDebuff() != 0; }
    COMPUTED(DebuffLabel, std::string) { return fmt::format("-{}%", Model->FlagDebuff()); }

public:
    /// The sprite in the atlas of avatars; who is no player looks like an enemy of the map.
    static std::string IconOf(int skinId) { return skinId != 0 ? fmt::format("{}", skinId) : "zombie"; }

private:
    const Core::Dep<Client::Rooms::RoomIdentity> _room = Core::Service;
};

// Killer and victim side by side, with the cause between them given as icon names. The model's
// fields are plain values here, not calls as in the player's row.
class MainHUDDeathReasonViewModel final : public ViewModelBase<MainHUDDeathReasonModel> {
    CLASS(MainHUDDeathReasonViewModel, ViewModelBase<MainHUDDeathReasonModel>)
    COMPUTED(KillerNameValue, std::string) {
        // An empty name stands for a killer who is no player and gets the localized zombie name.
        // The icon is decided separately, by skin id 0, so the model has to leave both unset for
        // the two to agree.
        return Model->KillerName.empty() ? Localize("TXT_ZOMBIE_NAME") : Model->KillerName;
    }
    COMPUTED(KillerIcon, std::string) { return MainHUDPlayerViewModel::IconOf(Model->KillerSkinId); }
    PROPERTY(KillerUserBadges,
             SubViewModel<UserBadgesSubViewModel, &MainHUDDeathReasonModel::KillerUserBadges>);
    COMPUTED(VictimNameValue, std::string) { return Model->VictimName; }
    COMPUTED(VictimIcon, std::string) { return MainHUDPlayerViewModel::IconOf(Model->VictimSkinId); }
    // An empty perk icon name means that no perk was involved; DeathReasonIcon is independent of
    // it.
    COMPUTED(IsKilledByPerk, bool) { return !Model->KillerPerkIconName.empty(); }
    COMPUTED(KilledByPerkIcon, std::string) { return Model->KillerPerkIconName; }
    COMPUTED(DeathReasonIcon, std::string) { return Model->DeathReasonIconName; }
};

} // namespace Game::Client::Engine::Fight::UI::MainHUD
