/*
 * Sends the player to the game's store page by having the device open a market address, a scheme
 * that Android's store answers. The page is chosen by the application id given at construction.
 */
#pragma once

#include "Core/Ioc/Dep.h"
#include "Game/Client/App/IAppStoreTools.h"
#include "Kit/Services/DeviceActions.h"

namespace Game::Client::App {

class AppStoreTools : public IAppStoreTools {
public:
    AppStoreTools(Core::Dep<Kit::DeviceActions> device, std::string applicationId)
        : _device(std::move(device))
        , _applicationId(std::move(applicationId)) {}

    void GoToStore() override { _device->OpenAddress("market://details?id=" + _applicationId); }

private:
    Core::Dep<Kit::DeviceActions> _device;
    std::string _applicationId;
};

} // namespace Game::Client::App
