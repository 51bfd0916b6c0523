#pragma once

#include "Game/Client/Fight/UI/MatchResults/FinishedMatch.h"
#include "Game/Client/UI/Models/AdButton/AdButtonModel.h"
#include "Game/Client/UserProfile/TreasuryVolume.h"
#include "Game/Client/UserProfile/VipPassInfo.h"

namespace Game::Client::Fight::UI::MatchResults {

/// Offers to refill the treasury that the match has emptied.
class TreasuryEmptyModel : public Core::Client::UI::ModelBase {
    CLASS(TreasuryEmptyModel, Core::Client::UI::ModelBase)
    PROPERTY(AdButtonModel, Core::Ref<Client::UI::Models::AdButton::AdButtonModel>);
    COMPUTED(IsVipPassActive, bool) { return _vipPass->IsVipPassActive(); }

public:
    TreasuryEmptyModel(Core::Dep<Client::Rooms::IRoomController> rooms,
                       Core::Dep<UserProfile::UserProfileController> profile,
                       Core::Dep<UserProfile::VipPassInfo> vipPass)
        : _rooms(std::move(rooms))
        , _profile(std::move(profile))
        , _vipPass(std::move(vipPass)) {}

    TreasuryEntry Treasury; // after the match
    bool IsHideVipAbTestActive = false;

    UserProfile::TreasuryVolume Volume() const;
    /// The hub shows the VIP pass. All screens end within the call.
    void GoToStore();

protected:
    void OnInitialize() override;

private:
    Core::Dep<Client::Rooms::IRoomController> _rooms;
    Core::Dep<UserProfile::UserProfileController> _profile;
    Core::Dep<UserProfile::VipPassInfo> _vipPass;
};

} // namespace Game::Client::Fight::UI::MatchResults
