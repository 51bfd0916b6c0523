#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Kit/Services/Device.h"
#include "Kit/Services/InputMapping.h"

#include <functional>

namespace Code::IoC::Device {

/// Tells a platform that runs us on a PC which keys we listen to. On a phone it does nothing.
class PlayGamesPcAdapter {
public:
    PlayGamesPcAdapter(Core::Dep<Kit::Device> device, Core::Maybe<Kit::InputMapping> inputMapping,
                       Core::Dep<Core::ILogger> log)
        : _device(device)
        , _inputMapping(inputMapping)
        , _log(log) {}

    void OnAppStart(const std::function<void(int)>& setFrameRate);
    void OnAppFinish();

private:
    Core::Dep<Kit::Device> _device;
    Core::Maybe<Kit::InputMapping> _inputMapping;
    Core::Dep<Core::ILogger> _log;
    bool _isProvided = false;
};

} // namespace Code::IoC::Device
