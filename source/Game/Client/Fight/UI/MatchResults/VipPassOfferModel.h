#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Client/UserProfile/VipPassInfo.h"

namespace Game::Client::Fight::UI::MatchResults {

/// What offers a video after a match, and beside it the pass that frees from videos.
class VipPassOfferModel : public Core::Client::UI::ModelBase {
    CLASS(VipPassOfferModel, Core::Client::UI::ModelBase)
    COMPUTED(IsVipPassActive, bool) { return _vipPass->IsVipPassActive(); }

public:
    bool IsHideVipAbTestActive = false;

    /// The hub shows the VIP pass. All screens end within the call.
    void GoToStore();

protected:
    void OnInitialize() override;

    Core::Dep<Client::Rooms::IRoomController> _rooms = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;

private:
    Core::Dep<UserProfile::VipPassInfo> _vipPass = Core::Service;
};

} // namespace Game::Client::Fight::UI::MatchResults
