#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/App/IPrivacyPolicyApplier.h"
#include "Game/Client/Engine/DevicePermissions/IDevicePermissionsManager.h"
#include "Game/Client/Engine/Rooms/RoomView.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseHandlerViewModel.h"
#include "Game/Client/Engine/ViewTriggers/ViewTriggerSystem.h"
#include "Game/Client/GameModes/GameModeController.h"
#include "Game/Client/MetaTutorial/IMetaTutorialManager.h"
#include "Game/Client/Purchasing/IStorePurchasing.h"
#include "Game/Client/Quests/QuestAutoRerollService.h"

namespace Game::Client::Engine::Rooms {

/// The hub with all that lies behind it. Each visit begins anew.
class MetaRoomView final : public RoomView {
    CLASS(MetaRoomView, RoomView, RoomViewFor<RoomTypeCode::Meta>)
public:
    MetaRoomView(const Core::Dep<RoomViewServices>& services,
                 Core::Maybe<MetaTutorial::IMetaTutorialManager> metaTutorial,
                 Core::Dep<Quests::IQuestManager> questManager,
                 Core::Dep<GameModes::GameModeController> gameModes,
                 Core::Dep<DevicePermissions::IDevicePermissionsManager> devicePermissions,
                 Core::Dep<App::IPrivacyPolicyApplier> privacyPolicy,
                 Core::Dep<Purchasing::IStorePurchasing> store,
                 Core::Dep<ViewTriggers::ViewTriggerSystem> viewTriggers,
                 Core::Dep<Quests::QuestAutoRerollService> questAutoReroll,
                 Core::Dep<UI::ViewModels::ShopPurchasing::PurchaseHandler> purchases,
                 Core::Dep<Core::Client::UI::IUIManager> uiManager, Core::Ref<BaseRoom> room);

protected:
    RoomResources ResourcesOf(ResourcesType type) const override;
    void OnInitialize() override;
    Core::Coroutines::Coroutine Launch() override;
    void OnDispose() override;

private:
    Core::Maybe<MetaTutorial::IMetaTutorialManager> _metaTutorial;
    Core::Dep<Quests::IQuestManager> _questManager;
    Core::Dep<GameModes::GameModeController> _gameModes;
    Core::Dep<DevicePermissions::IDevicePermissionsManager> _devicePermissions;
    Core::Dep<App::IPrivacyPolicyApplier> _privacyPolicy;
    Core::Dep<Purchasing::IStorePurchasing> _store;
    Core::Dep<ViewTriggers::ViewTriggerSystem> _viewTriggers;
    Core::Dep<Quests::QuestAutoRerollService> _questAutoReroll;
    Core::Dep<UI::ViewModels::ShopPurchasing::PurchaseHandler> _purchases;
    Core::Dep<Core::Client::UI::IUIManager> _uiManager;
    Core::Ref<Core::Client::UI::ModelBase> _busyOverlay;
};

} // namespace Game::Client::Engine::Rooms
