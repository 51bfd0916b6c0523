/*
 * Implements IShareSender on top of the device's own sharing. SendShareMessage passes on the text
 * and the picture, and ShareLink gives out the link from the constructor. The link is not added to
 * a message: a caller who wants it there puts it into the text.
 */
#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/App/IShareSender.h"
#include "Kit/Assets/PictureReader.h"
#include "Kit/Services/DeviceActions.h"

namespace Code::IoC::Device {

class ShareSender : public Game::Client::App::IShareSender {
public:
    ShareSender(Core::Dep<Kit::DeviceActions> device, Core::Dep<Kit::PictureReader> pictures,
                Core::Dep<Core::ILogger> log, std::string link)
        : _device(device)
        , _pictures(pictures)
        , _log(log)
        , _link(std::move(link)) {}

    Game::Client::App::ShareResult SendShareMessage(const std::string& text,
                                                    const Core::Ref<const Kit::Picture>& picture) override;
    std::string ShareLink() const override { return _link; }

private:
    Core::Dep<Kit::DeviceActions> _device;
    Core::Dep<Kit::PictureReader> _pictures;
    Core::Dep<Core::ILogger> _log;
    // Set once, so ShareLink gives the same string as long as the sender lives.
    const std::string _link;
};

} // namespace Code::IoC::Device
