/*
 * Shows an error box that belongs to no window, even before SDL is started.
 */
#include "Kit/Platform/SdlProblem.h"

#include <SDL.h>

namespace Kit {

void ShowProblem(const std::string& title, const std::string& text) {
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), text.c_str(), nullptr);
}

} // namespace Kit
