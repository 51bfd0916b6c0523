/*
 * Encodes an optional picture as PNG and hands it with the text to the device. Each of the two
 * steps catches std::exception, logs it and answers with a ShareResult, so callers look at the
 * result instead of catching.
 */
#include "Code/IoC/Device/ShareSender.h"

namespace Code::IoC::Device {

using Game::Client::App::ShareResult;

ShareResult ShareSender::SendShareMessage(const std::string& text,
                                          const Core::Ref<const Kit::Picture>& picture) {
    std::vector<std::byte> png;
    if (picture) {
        if (picture->IsTarget()) return ShareResult::ErrorCantReadTexture;
        try {
            png = _pictures->Write(*picture);
        } catch (const std::exception& error) {
            _log->Error("Can't encode the shared picture", error);
            return ShareResult::ErrorCantEncodeTextureToPng;
        }
    }
    try {
        // The cast checks nothing: the numbers that Share returns must agree with the values of
        // ShareResult.
        return static_cast<ShareResult>(_device->Share(text, png));
    } catch (const std::exception& error) {
        _log->Error("Can't share", error);
        return ShareResult::Unknown;
    }
}

} // namespace Code::IoC::Device
