#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Fight/UI/MainHUD/MainHUDPlayerModel.h"
#include "Game/Client/Rooms/RoomIdentity.h"
#include "Kit/Base/Vector2.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

using namespace Client::Fight::UI::MainHUD;
using Core::Client::UI::ViewModelBase;

class MainHUDPlayerViewModel final : public ViewModelBase<MainHUDPlayerModel> {
    CLASS(MainHUDPlayerViewModel, ViewModelBase<MainHUDPlayerModel>)
    COMPUTED(IsDie, bool) { return Model->IsDie(); }
    COMPUTED(IsDisconnected, bool) { return Model->IsDisconnected(); }
    COMPUTED(IsFirsPlace, bool) { return Model->IsLeader(); }
    COMPUTED(IsMate, bool) { return Model->IsMate(); }
    COMPUTED(NameValue, std::string) { return Model->Name(); } // as he has written it
    COMPUTED(ScoresValue, std::string) { return fmt::format("{}", Model->Score()); }
    COMPUTED(IsFlagPoints, bool) { return _room->GameMode == Common::Definitions::Enums::GameModeCode::FlagCapture; }
    COMPUTED(PlayerIcon, std::string) { return IconOf(Model->SkinId()); }
    /// "Die", "FirstPlace", "CurrentPlayer" or "Enemy".
    COMPUTED(FrameState, std::string);
    /// "Die", "Current" or "Normal".
    COMPUTED(NameAndScoreTextState, std::string);
    /// Of the row, where 1 is that of the others.
    COMPUTED(LeaderScale, Kit::Vector2) { return Model->IsLeader() ? Kit::Vector2{1.33f, 1.22f} : Kit::Vector2{1, 1}; }
    COMPUTED(HasBadge, bool) { return HasBadgeIn(Model->UserBadges()); }
    COMPUTED(IsInsuranceBoosterActive, bool) { return Model->IsCurrentPlayer() && Model->HasInsuranceBooster(); }
    COMPUTED(InsuranceMaxMurbleLabel, std::string) { return fmt::format("{}", Model->InsuranceMaxMurble()); }
    COMPUTED(HasDebuff, bool) { return Model->FlagDebuff() != 0; }
    COMPUTED(DebuffLabel, std::string) { return fmt::format("-{}%", Model->FlagDebuff()); }

public:
    explicit MainHUDPlayerViewModel(Core::Dep<Client::Rooms::RoomIdentity> room) : _room(std::move(room)) {}

    /// The sprite in the atlas of avatars; who is no player looks like an enemy of the map.
    static std::string IconOf(int skinId) { return skinId != 0 ? fmt::format("{}", skinId) : "zombie"; }
    static bool HasBadgeIn(const Core::Box<UserBadgesEntry>& badges) {
        return badges && badges->Flags != Common::Entities::Badges::UserBadgesFlags::None;
    }

private:
    const Core::Dep<Client::Rooms::RoomIdentity> _room;
};

class MainHUDDeathReasonViewModel final : public ViewModelBase<MainHUDDeathReasonModel> {
    CLASS(MainHUDDeathReasonViewModel, ViewModelBase<MainHUDDeathReasonModel>)
    COMPUTED(KillerNameValue, std::string) {
        return Model->KillerSkinId != 0 ? Model->KillerName : Localize("TXT_ZOMBIE_NAME");
    }
    COMPUTED(KillerIcon, std::string) { return MainHUDPlayerViewModel::IconOf(Model->KillerSkinId); }
    COMPUTED(HasKillerBadge, bool) { return MainHUDPlayerViewModel::HasBadgeIn(Model->KillerBadges); }
    COMPUTED(VictimNameValue, std::string) { return Model->VictimName; }
    COMPUTED(VictimIcon, std::string) { return MainHUDPlayerViewModel::IconOf(Model->VictimSkinId); }
    COMPUTED(IsKilledByPerk, bool) { return !Model->KillerPerkIconName.empty(); }
    COMPUTED(KilledByPerkIcon, std::string) { return Model->KillerPerkIconName; }
    COMPUTED(DeathReasonIcon, std::string) { return Model->DeathReasonIconName; }
};

} // namespace Game::Client::Engine::Fight::UI::MainHUD
