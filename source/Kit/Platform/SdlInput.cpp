/*
 * Turns SDL's events into calls of Input and into window events. Read empties the queue and hands
 * each event to Take, which sends keys, text, pointers and gamepads to Input at once, and focus,
 * pausing, low memory and quitting to the function given at construction. Places are changed on
 * the way from SDL's upper left origin to pixels counted from the lower left. Fingers and opened
 * gamepads are remembered between events, because later events name them only by an id.
 */
#include "Kit/Platform/SdlInput.h"

#include "Kit/Input/Input.h"
#include "Kit/Platform/SdlError.h"

#include <SDL.h>

namespace Kit {

namespace {

// SDL numbers these keys far above the characters, so they need a table. The keypad's Enter counts
// as Return and the back key as Escape.
constexpr std::pair<SDL_Keycode, int> Keys[] = {
    {SDLK_UP, Key::Up},
    {SDLK_DOWN, Key::Down},
    {SDLK_RIGHT, Key::Right},
    {SDLK_LEFT, Key::Left},
    {SDLK_HOME, Key::Home},
    {SDLK_END, Key::End},
    {SDLK_LSHIFT, Key::LeftShift},
    {SDLK_RSHIFT, Key::RightShift},
    {SDLK_LCTRL, Key::LeftControl},
    {SDLK_RCTRL, Key::RightControl},
    {SDLK_KP_ENTER, Key::Return},
    {SDLK_AC_BACK, Key::Escape},
};

// Below 128 SDL's code is the character itself, such as 97 for the A key, and passes unchanged.
// Larger codes that aren't in the table give -1.
int KeyOf(SDL_Keycode code) {
    const auto found = std::ranges::find(Keys, code, [](const auto& entry) { return entry.first; });
    return found != std::end(Keys) ? found->second : code < 128 ? code : -1;
}

// The right button comes before the middle one here, while SDL numbers the middle one first.
int ButtonOf(uint8_t button) {
    switch (button) {
    case SDL_BUTTON_LEFT: return Key::Mouse;
    case SDL_BUTTON_RIGHT: return Key::Mouse + 1;
    case SDL_BUTTON_MIDDLE: return Key::Mouse + 2;
    default: return -1;
    }
}

/// Numbers of a gamepad's buttons, in SDL's order: 8 to 15 are the shoulders and letters, which a fight
/// needs.
constexpr int Gamepad[] = {14, 13, 15, 12, 4, -1, 5, 6, 7, 11, 8, 0, 1, 2, 3};
// SDL reports triggers as axes, not buttons, so they are missing from the table above.
constexpr int LeftTrigger = 10, RightTrigger = 9;

// The -1 in the table leaves out the guide button; buttons past its end are left out too.
void SetGamepadButton(size_t button, bool isDown) {
    if (button < std::size(Gamepad) && Gamepad[button] >= 0)
        Input::SetKey(Key::Gamepad + Gamepad[button], isDown);
}

/// From a place in the window, as fractions of its sides from the upper left corner, to pixels.
Vector2 Pixels(uint32_t window, float x, float y) {
    int width = 0, height = 0;
    if (SDL_Window* shown = SDL_GetWindowFromID(window)) SDL_GetWindowSizeInPixels(shown, &width, &height);
    // In a window 800 pixels high, y = 0.25 becomes 600. A window that is gone leaves both sides 0
    // and gives the corner.
    return {x * static_cast<float>(width), (1 - y) * static_cast<float>(height)};
}

// SDL counts the mouse in window units, which can be larger than pixels: 100 of 400 units is 0.25,
// so 200 in a window 800 pixels wide. The sides start at 1 so that an unknown window doesn't
// divide by zero.
Vector2 MousePixels(uint32_t window, int x, int y) {
    int width = 1, height = 1;
    if (SDL_Window* shown = SDL_GetWindowFromID(window)) SDL_GetWindowSize(shown, &width, &height);
    return Pixels(window, static_cast<float>(x) / static_cast<float>(width),
                  static_cast<float>(y) / static_cast<float>(height));
}

} // namespace

SdlInput::SdlInput(std::function<void(WindowEvent)> tell) : _tell(std::move(tell)) {
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"); // fingers come by themselves
    if (SDL_InitSubSystem(SDL_INIT_EVENTS | SDL_INIT_GAMECONTROLLER) != 0) FailSdl("Cannot read the devices");
    // SDL may have text input switched on already; the keyboard is to begin closed.
    CloseKeyboard();
}

SdlInput::~SdlInput() {
    // The gamepads are closed while their subsystem still runs.
    for (SDL_GameController* gamepad : _gamepads) SDL_GameControllerClose(gamepad);
    SDL_QuitSubSystem(SDL_INIT_EVENTS | SDL_INIT_GAMECONTROLLER);
}

void SdlInput::Read() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) Take(event);
}

void SdlInput::OpenKeyboard() {
    SDL_StartTextInput();
}

void SdlInput::CloseKeyboard() {
    SDL_StopTextInput();
}

bool SdlInput::IsKeyboardOpen() const {
    return SDL_IsTextInputActive();
}

void SdlInput::Take(const SDL_Event& event) {
    switch (event.type) {
    // A key that is held sends this event again and again, so RepeatKey hears of the first press
    // and of each repetition.
    case SDL_KEYDOWN: Input::RepeatKey(KeyOf(event.key.keysym.sym)); [[fallthrough]];
    case SDL_KEYUP: Input::SetKey(KeyOf(event.key.keysym.sym), event.type == SDL_KEYDOWN); break;
    case SDL_TEXTINPUT: Input::Type(event.text.text); break;

    case SDL_MOUSEMOTION:
        Input::MoveMouse(MousePixels(event.motion.windowID, event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        // The place goes first, so that the press is already known to be where the button went
        // down.
        Input::MoveMouse(MousePixels(event.button.windowID, event.button.x, event.button.y));
        Input::SetKey(ButtonOf(event.button.button), event.type == SDL_MOUSEBUTTONDOWN);
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP: {
        const auto phase = event.type == SDL_FINGERDOWN ? PointerPhase::Began
                           : event.type == SDL_FINGERUP ? PointerPhase::Ended
                                                        : PointerPhase::Moved;
        // Only a finger that has just come down gets a number; a move or an end of an unknown one
        // is dropped.
        const int number = NumberOf(event.tfinger.fingerId, phase == PointerPhase::Began);
        if (number < 0) break;
        Input::Touch(number, Pixels(event.tfinger.windowID, event.tfinger.x, event.tfinger.y), phase);
        // The number is freed after Input has heard of the end, and the next finger may take it.
        if (phase == PointerPhase::Ended) _fingers[static_cast<size_t>(number)] = -1;
        break;
    }

    case SDL_CONTROLLERDEVICEADDED:
        // Here which is the index of the device, but on removal it is the instance id, hence the
        // two different lookups.
        if (SDL_GameController* gamepad = SDL_GameControllerOpen(event.cdevice.which))
            _gamepads.push_back(gamepad);
        break;
    case SDL_CONTROLLERDEVICEREMOVED:
        // Only a gamepad still in the list is closed, so none is closed twice.
        if (SDL_GameController* gamepad = SDL_GameControllerFromInstanceID(event.cdevice.which))
            if (std::erase(_gamepads, gamepad) > 0) SDL_GameControllerClose(gamepad);
        break;
    case SDL_CONTROLLERBUTTONDOWN:
    case SDL_CONTROLLERBUTTONUP:
        SetGamepadButton(event.cbutton.button, event.type == SDL_CONTROLLERBUTTONDOWN);
        break;
    case SDL_CONTROLLERAXISMOTION:
        // The axes before the triggers are those of the sticks: -32768 becomes -1 and 32767 just
        // under 1. A trigger counts as a button that is down past half its way.
        if (event.caxis.axis < SDL_CONTROLLER_AXIS_TRIGGERLEFT)
            Input::MoveStick(event.caxis.axis, static_cast<float>(event.caxis.value) / 32768);
        else
            Input::SetKey(Key::Gamepad + (event.caxis.axis == SDL_CONTROLLER_AXIS_TRIGGERLEFT ? LeftTrigger
                                                                                              : RightTrigger),
                          event.caxis.value > 16384);
        break;

    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) _tell(WindowEvent::GotFocus);
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) _tell(WindowEvent::LostFocus);
        break;
    case SDL_APP_DIDENTERBACKGROUND: _tell(WindowEvent::Paused); break;
    case SDL_APP_WILLENTERFOREGROUND: _tell(WindowEvent::Resumed); break;
    case SDL_APP_LOWMEMORY: _tell(WindowEvent::LowMemory); break;
    case SDL_QUIT: _tell(WindowEvent::Quit); break;
    default: break;
    }
}

int SdlInput::NumberOf(int64_t finger, bool isNew) {
    auto known = std::ranges::find(_fingers, finger);
    if (known == _fingers.end() && isNew) {
        // If fingers 0 and 1 are down and 0 is lifted, the next one gets 0 while the other keeps
        // 1. The list grows only when no number is free.
        known = std::ranges::find(_fingers, -1);
        if (known == _fingers.end()) known = _fingers.insert(known, -1);
        *known = finger;
    }
    return known != _fingers.end() ? static_cast<int>(known - _fingers.begin()) : -1;
}

} // namespace Kit
