/*
 * Feeds the screen between death and respawn from the model. The mode decides whether a player's
 * figure is shown; otherwise the enemy's skeleton is, or an icon where there is none. Labels are
 * computed from the model on reading, while Figure and EnemySkeleton are filled by OnInitialize.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/UserBadgesSubViewModel.h"
#include "Game/Client/Fight/UI/MainHUD/MainHUDHatredModel.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

using namespace Client::Fight::UI::MainHUD;
using Core::Client::UI::ViewModelBase;

/// Covers the match while the own player is dead: his killer laughs at him.
class MainHUDHatredViewModel final : public ViewModelBase<MainHUDHatredModel> {
    CLASS(MainHUDHatredViewModel, ViewModelBase<MainHUDHatredModel>,
          Core::Client::UI::Screen<"prefabs_screens_hatredscreen">)
    PROPERTY(Figure, Core::Ref<Engine::UI::ViewModels::PlayerFigure>);
    PROPERTY(EnemySkeleton, Core::Ref<Skeleton::StaticSkeletonUIBuilderResult>);
    COMPUTED(EnemySkin, std::string) { return Model->EnemySkin(); }
    // Of IsKilledByPlayer, IsEnemySeen and IsIconSeen exactly one is true, so the three pictures
    // never overlap. A change to one condition must keep that.
    COMPUTED(IsEnemySeen, bool) { return !IsKilledByPlayer() && EnemySkeleton(); }
    COMPUTED(IsIconSeen, bool) { return !IsKilledByPlayer() && !EnemySkeleton(); }
    COMPUTED(IsKilledByPlayer, bool) { return Model->Mode() == HatredMode::KilledByPlayer; }
    COMPUTED(IsByTrap, bool) { return Model->IsByTrap(); }
    COMPUTED(EnemyName, std::string) {
        // A killer's own name is not localized. It depends on Killer, not on the mode, so without
        // a killer a trap or zombie name is used even for KilledByPlayer.
        return Model->Killer() ? Model->Killer()->Name()
                               : Localize(IsByTrap() ? "TXT_TRAP_NAME" : "TXT_ZOMBIE_NAME");
    }
    PROPERTY(UserBadges,
             Core::Client::UI::SubViewModel<Engine::UI::ViewModels::Profile::UserBadgesSubViewModel,
                                            &MainHUDHatredModel::UserBadges>);
    // Tests the model's raw name, which is empty exactly when PerkIcon is.
    COMPUTED(HasPerkIcon, bool) { return !Model->PerkIconName().empty(); }
    COMPUTED(PerkIcon, std::string); // in the atlas "commonpvp"
    COMPUTED(IsRewarded, bool) { return Model->AchievedMurblePoints() > 0; }
    // Reads "+0" without a reward; IsRewarded tells whether there is one to show.
    COMPUTED(MurblePointsLabel, std::string) { return fmt::format("+{}", Model->AchievedMurblePoints()); }
    COMPUTED(IsFlagRewards, bool) { return Model->IsFlagRewards(); }
    COMPUTED(TimerLabel, std::string) {
        return Localize(IsKilledByPlayer() ? "HATRED_SCREEN_PROGRESS_BAR_LABEL_ENEMY"
                                           : "HATRED_SCREEN_PROGRESS_BAR_LABEL_ZOMBIE");
    }
    COMPUTED(TimerValueLabel, std::string) { return fmt::format("{}", Model->RespawnTimer()); }
    COMPUTED(ShowDifficultWarning, bool) { return Model->IsDifficultDanger(); }

protected:
    void OnInitialize() override;

private:
    const Core::Dep<Skeleton::ISkeletonManager> _skeletons = Core::Service;
};

} // namespace Game::Client::Engine::Fight::UI::MainHUD
