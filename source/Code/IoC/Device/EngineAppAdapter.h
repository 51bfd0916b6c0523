/*
 * Connects the app adapter's clipboard and deep link operations to two services, Links and
 * DeviceActions. It keeps no state of its own: the text and addresses pass through unchanged, and
 * the logger goes to the base class.
 */
#pragma once

#include "Game/Client/App/BaseEngineAppAdapter.h"
#include "Kit/Services/DeviceActions.h"
#include "Kit/Services/Links.h"

namespace Code::IoC::Device {

/// Over the layer's own services, which any platform has.
class EngineAppAdapter final : public Game::Client::App::BaseEngineAppAdapter {
public:
    EngineAppAdapter(Core::Dep<Kit::Links> links, Core::Dep<Kit::DeviceActions> device,
                     Core::Dep<Core::ILogger> log)
        : BaseEngineAppAdapter(std::move(log))
        , _links(std::move(links))
        , _device(std::move(device)) {}

    std::string SystemCopyBuffer() const override { return _device->ClipboardText(); }
    void SetSystemCopyBuffer(const std::string& text) override { _device->SetClipboardText(text); }

protected:
    // Whatever the name suggests, no reflection takes place here; the link is simply opened
    // through Links.
    void CallReflectionDeepLinkInject(const std::string& deepLinkUrl) override { _links->Open(deepLinkUrl); }

private:
    Core::Dep<Kit::Links> _links;
    Core::Dep<Kit::DeviceActions> _device;
};

} // namespace Code::IoC::Device
