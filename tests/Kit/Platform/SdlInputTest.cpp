/*
 * Pushes events into SDL's own queue and checks what Input makes of them after Input::Advance,
 * which is when the source is asked for them. Keys, buttons, fingers, axes and text end up in the
 * state of Input, while events about the window go to the callback given to SdlInput. Input and
 * the SDL queue are shared by the whole process, so the test starts with a reset and takes its
 * source away at the end.
 */
#include "Kit/Platform/SdlInput.h"
#include "Kit/Input/Input.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace Kit {

TEST(SdlInput, EventsBecomeInput) {
    Input::Reset();
    std::vector<WindowEvent> told;
    Input::SetSource(Core::Make<SdlInput>([&](WindowEvent event) { told.push_back(event); }));
    const auto push = [](SDL_Event event) { SDL_PushEvent(&event); };
    push({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_LSHIFT}}});
    push({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_F19}}}); // has no number here
    push({.cbutton = {.type = SDL_CONTROLLERBUTTONDOWN, .button = SDL_CONTROLLER_BUTTON_LEFTSHOULDER}});
    // SDL's finger ids can be any numbers; Input gives out small ones from 0, so 700 becomes 0 and
    // 800 becomes 1.
    for (const SDL_FingerID finger : {700, 800})
        push({.tfinger = {.type = SDL_FINGERDOWN, .fingerId = finger}});
    push({.caxis = {.type = SDL_CONTROLLERAXISMOTION, .axis = SDL_CONTROLLER_AXIS_LEFTX, .value = -16384}});
    push({.caxis = {
              .type = SDL_CONTROLLERAXISMOTION, .axis = SDL_CONTROLLER_AXIS_TRIGGERRIGHT, .value = 32767}});
    push({.text = {.type = SDL_TEXTINPUT, .text = "ä"}});
    push({.common = {.type = SDL_APP_DIDENTERBACKGROUND}});
    push({.quit = {.type = SDL_QUIT}});
    Input::Advance();
    EXPECT_TRUE(Input::WentDown(304));
    EXPECT_TRUE(Input::WentDown(341));
    EXPECT_TRUE(Input::WentDown(339));
    ASSERT_EQ(Input::Pointers().size(), 2u);
    EXPECT_EQ(Input::Pointers()[1].Id, 1);
    // -16384 / 32768 is exactly -0.5. Dividing by 32767 would miss it, as the comparison is exact.
    EXPECT_EQ(Input::Axis(Input::FindAxis("Horizontal")), -0.5f);
    EXPECT_EQ(Input::TypedText(), "ä");
    EXPECT_EQ(told, (std::vector{WindowEvent::Paused, WindowEvent::Quit}));

    // The first finger's number is free again.
    push({.tfinger = {.type = SDL_FINGERUP, .fingerId = 700}});
    // The lifted finger leaves the list in this step, before the next one lands. Finger 800 keeps
    // number 1 and moves to the front, so the new one is second in the list but has number 0.
    Input::Advance();
    push({.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 900}});
    Input::Advance();
    ASSERT_EQ(Input::Pointers().size(), 2u);
    EXPECT_EQ(Input::Pointers()[1].Id, 0);

    // SDL counts from the upper left corner.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0);
    SDL_Window* window = SDL_CreateWindow("", 0, 0, 200, 100, 0);
    // SDL gives finger positions as parts of the window, so a window is needed for its size: 0.25
    // * 200 = 50, and 100 - 0.1 * 100 = 90 counted from below.
    push({.tfinger = {.type = SDL_FINGERMOTION,
                      .fingerId = 900,
                      .x = 0.25f,
                      .y = 0.1f,
                      .windowID = SDL_GetWindowID(window)}});
    Input::Advance();
    EXPECT_EQ(Input::Pointers()[1].Position, Vector2(50, 90));
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    // The source holds a callback that refers to the local list above, so it must not outlive this
    // test.
    Input::SetSource(nullptr);
}

} // namespace Kit
