/*
 * Declares the view of the hub, which ties the loading done by its base class to the services that
 * live behind the hub's pages. The services come from the container as default member values, so
 * the constructor needs just the shared services and the room. The view starts them in Launch and
 * disposes most of them in OnDispose, though they are not created here.
 */
#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/App/IPrivacyPolicyApplier.h"
#include "Game/Client/Engine/DevicePermissions/IDevicePermissionsManager.h"
#include "Game/Client/Engine/Rooms/RoomView.h"
#include "Game/Client/Engine/Stuff/StuffPropertyConverters.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseHandlerViewModel.h"
#include "Game/Client/Engine/ViewTriggers/ViewTriggerSystem.h"
#include "Game/Client/GameModes/GameModeController.h"
#include "Game/Client/MetaTutorial/IMetaTutorialManager.h"
#include "Game/Client/Purchasing/IStorePurchasing.h"
#include "Game/Client/Quests/QuestAutoRerollService.h"

namespace Game::Client::Engine::Rooms {

/// The hub with all that lies behind it. Each visit begins anew.
class MetaRoomView final : public RoomView {
    // No modes are named, so it serves rooms of this type in any mode that no other view claims.
    CLASS(MetaRoomView, RoomView, RoomViewFor<RoomTypeCode::Meta>)
public:
    // The room stands last because the factory supplies it as the extra argument after the
    // services.
    MetaRoomView(const Core::Dep<RoomViewServices>& services, Core::Ref<BaseRoom> room);

protected:
    RoomResources ResourcesOf(ResourcesType type) const override;
    void OnInitialize() override;
    Core::Coroutines::Coroutine Launch() override;
    void OnDispose() override;

private:
    // May be absent, unlike the Dep members; test it before use.
    Core::Maybe<Client::MetaTutorial::IMetaTutorialManager> _metaTutorial = Core::Service;
    Core::Dep<Quests::IQuestManager> _questManager = Core::Service;
    Core::Dep<GameModes::GameModeController> _gameModes = Core::Service;
    Core::Dep<DevicePermissions::IDevicePermissionsManager> _devicePermissions = Core::Service;
    Core::Dep<App::IPrivacyPolicyApplier> _privacyPolicy = Core::Service;
    Core::Dep<Purchasing::IStorePurchasing> _store = Core::Service;
    Core::Dep<ViewTriggers::ViewTriggerSystem> _viewTriggers = Core::Service;
    Core::Dep<Quests::QuestAutoRerollService> _questAutoReroll = Core::Service;
    Core::Dep<UI::ViewModels::ShopPurchasing::PurchaseHandler> _purchases = Core::Service;
    Core::Dep<Core::Client::UI::IUIManager> _uiManager = Core::Service;
    Core::Maybe<Stuff::StuffPropertyConverters> _converters = Core::Service; // the pages' templates use them
    // Set in Launch and disposed in OnDispose; null before and after.
    Core::Ref<Core::Client::UI::ModelBase> _busyOverlay;
};

} // namespace Game::Client::Engine::Rooms
