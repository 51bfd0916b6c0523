#include "Kit/Platform/SdlAudioOutput.h"

#include "Kit/Base/Say.h"

#include <SDL.h>

namespace Kit {

bool SdlAudioOutput::Open(std::function<void(std::span<AudioFrame>)> fill) {
    if (!_driver.empty()) SDL_SetHint(SDL_HINT_AUDIODRIVER, _driver.c_str());
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
        Say(Core::LogLevel::Warn, fmt::format("No sound: {}", SDL_GetError()));
        return false;
    }
    _fill = std::move(fill);
    SDL_AudioSpec wanted = {};
    wanted.freq = Rate();
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024; // 21 ms
    wanted.userdata = this;
    wanted.callback = [](void* self, Uint8* bytes, int size) {
        static_assert(sizeof(AudioFrame) == 2 * sizeof(float));
        static_cast<SdlAudioOutput*>(self)->_fill(
            {reinterpret_cast<AudioFrame*>(bytes), static_cast<size_t>(size) / sizeof(AudioFrame)});
    };
    _device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (_device == 0) {
        Say(Core::LogLevel::Warn, fmt::format("No sound: {}", SDL_GetError()));
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    SDL_PauseAudioDevice(_device, 0);
    return true;
}

void SdlAudioOutput::Close() {
    if (_device == 0) return;
    SDL_CloseAudioDevice(std::exchange(_device, 0));
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void SdlAudioOutput::Suspend(bool isSuspended) {
    if (_device != 0) SDL_PauseAudioDevice(_device, isSuspended);
}

} // namespace Kit
