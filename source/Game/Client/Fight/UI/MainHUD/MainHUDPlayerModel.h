#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Fight/RxFacade/IRxRavuvevaFacade.h"
#include "Game/Client/UI/Models/Profile/UserBadgesSubModel.h"

namespace Game::Client::Fight::UI::MainHUD {

using Client::UI::Models::Profile::UserBadgesSubModel;
using Core::Client::UI::ModelBase;
using RxFacade::IRxRavuvevaFacade;

/// A player's row. All that it tells is read from the fight.
class MainHUDPlayerModel final : public ModelBase {
    CLASS(MainHUDPlayerModel, ModelBase)
    COMPUTED(IsCurrentPlayer, bool) { return _profile && _profile->IsCurrent(); }
    COMPUTED(IsDie, bool) { return _player && _player->IsDead(); }
    COMPUTED(IsDisconnected, bool) {
        return _profile && _profile->State() != Common::Fight::ProfileState::Connected;
    }
    COMPUTED(IsLeader, bool); // also who has the flag
    COMPUTED(IsMate, bool) { return _match->GetPlayerTeamId(_playerId) == _match->GetCurrentPlayerTeamId(); }
    COMPUTED(Score, int) { return _player ? _player->Score() : 0; }
    COMPUTED(Name, std::string) { return _profile ? _profile->Name() : ""; }
    COMPUTED(SkinId, int) { return _profile ? _profile->SkinId() : 0; }
    PROPERTY(UserBadges, Core::Ref<UserBadgesSubModel>);
    COMPUTED(HasInsuranceBooster, bool) { return _insurance && _insurance->HasInsurance(); }
    COMPUTED(InsuranceMaxMurble, int) { return HasInsuranceBooster() ? _insurance->MaxVudovaz() : 0; }
    /// How much of his armor the flag takes, in percent.
    COMPUTED(FlagDebuff, int);

public:
    void InitializeFromPlayerId(uint8_t netPlayerId);
    uint8_t PlayerId() const { return _playerId; }

protected:
    void OnInitialize() override;

private:
    const Core::Dep<IRxRavuvevaFacade> _match = Core::Service;
    uint8_t _playerId = NetPlayerManager::UndefinedNetPlayerId;
    Core::Ref<RxFacade::RxProfile> _profile;
    Core::Ref<RxFacade::RxPlayer> _player;
    Core::Ref<RxFacade::RxPlayerInsuranceScore> _insurance;
};

/// Who has killed whom, and how.
class MainHUDDeathReasonModel final : public ModelBase {
    CLASS(MainHUDDeathReasonModel, ModelBase)
    PROPERTY(KillerUserBadges, Core::Ref<UserBadgesSubModel>);

public:
    static constexpr float DelayForDestroy = 3; // seconds

    void InitializeFromReason(const RxFacade::RxDeathReason& reason);

    // Skins are 0, and names empty, for who is no player.
    std::string KillerName, VictimName;
    int KillerSkinId = 0, VictimSkinId = 0;
    std::string KillerPerkIconName; // empty when no perk did it
    std::string DeathReasonIconName;

protected:
    void OnInitialize() override { SetKillerUserBadges(CreateSubModel<UserBadgesSubModel>()); }

private:
    const Core::Dep<IRxRavuvevaFacade> _match = Core::Service;
};

} // namespace Game::Client::Fight::UI::MainHUD
