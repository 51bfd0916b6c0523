#pragma once

#include "Game/Client/Engine/ViewTriggers/IViewTrigger.h"
#include "Game/Client/UserProfile/VipPassInfo.h"

namespace Game::Client::Engine::ViewTriggers {

/// After a match the player has asked for the VIP pass.
class VipPassShopViewTrigger final : public ViewTriggerBase {
    CLASS(VipPassShopViewTrigger, ViewTriggerBase)
public:
    Core::Coroutines::Coroutine ShowViewAsync() override;

protected:
    void OnInitialize() override;

private:
    Core::Dep<UserProfile::VipPassInfo> _vipPass = Core::Service;
};

} // namespace Game::Client::Engine::ViewTriggers
