#pragma once

#include "Kit/Input/InputSource.h"
#include "Kit/Input/WindowEvent.h"

#include <cstdint>
#include <functional>
#include <vector>

union SDL_Event;
struct SDL_Window;
struct _SDL_GameController;

namespace Kit {

/// Mouse, fingers, keyboard and gamepads as SDL reports them, and what happens to the window.
class SdlInput : public InputSource {
public:
    explicit SdlInput(std::function<void(WindowEvent)> tell);
    ~SdlInput() override;

    void Read() override;
    void OpenKeyboard() override;
    void CloseKeyboard() override;
    bool IsKeyboardOpen() const override;

private:
    void Take(const SDL_Event& event);
    /// Fingers get the smallest free number.
    int NumberOf(int64_t finger, bool isNew);

    const std::function<void(WindowEvent)> _tell;
    std::vector<int64_t> _fingers; // by number; -1 is free
    std::vector<_SDL_GameController*> _gamepads;
};

} // namespace Kit
