#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Fight/RxFacade/IRxRavuvevaFacade.h"
#include "Game/Client/UI/Models/Profile/UserBadgesSubModel.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Fight::UI::MainHUD {

ENUM(HatredMode, int, None, KilledByPlayer, KilledByZombie);

/// While the own player is dead: who has done it, and how long it takes.
class MainHUDHatredModel final : public Core::Client::UI::ModelBase {
    CLASS(MainHUDHatredModel, Core::Client::UI::ModelBase)
    PROPERTY(Mode, HatredMode) = HatredMode::None;
    PROPERTY(PerkIconName, std::string); // empty when no perk did it
    PROPERTY(AchievedMurblePoints, int) = 0;
    PROPERTY(IsByTrap, bool) = false;                 // a player's, when there is a Killer
    PROPERTY(Killer, Core::Ref<RxFacade::RxProfile>); // none for who is no player
    PROPERTY(EnemyBody, std::string); // the skeleton of who is no player; empty when nobody is seen
    PROPERTY(EnemySkin, std::string);
    PROPERTY(UserBadges, Core::Ref<Client::UI::Models::Profile::UserBadgesSubModel>); // of the killer
    /// Whole seconds; of a longer time those beyond its minutes. The screen is kept between two deaths.
    COMPUTED(RespawnTimer, int) {
        return IsInitialized() ? static_cast<int>(_match->GetCurrentPlayer()->RespawnTimerProgress()) : 0;
    }
    COMPUTED(IsFlagRewards, bool) {
        return _room->GameMode == Common::Definitions::Enums::GameModeCode::FlagCapture;
    }
    COMPUTED(IsDifficultDanger, bool); // the own character is too weak for his opponents

public:
    void InitFromProfile(uint8_t killerPlayerId, const std::string& perkIconName, int scores);

protected:
    void OnInitialize() override {
        SetUserBadges(CreateSubModel<Client::UI::Models::Profile::UserBadgesSubModel>());
    }

private:
    const Core::Dep<RxFacade::IRxRavuvevaFacade> _match = Core::Service;
    const Core::Dep<Client::Rooms::RoomIdentity> _room = Core::Service;
    const Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    const Core::Dep<UserProfile::CharDifficultyLevelCalculator> _difficulty = Core::Service;
};

} // namespace Game::Client::Fight::UI::MainHUD
