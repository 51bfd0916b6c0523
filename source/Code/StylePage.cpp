/*
 * Asks before the game is left: only YES runs the function that the model carries.
 */
#include "Code/StylePage.h"

#include "Core/Client/Engine/UI/Extensions.h"

namespace Code {

MEMBERS(StylePageModel);
MEMBERS(StylePageViewModel);

void StylePageViewModel::LeaveClickHandler() {
    const auto box = Core::Client::Engine::UI::Extensions::SystemMessage(
        *_uiManager, "Leaving already?", "Do you really want to leave the game?");
    if (!box) return;
    // Leave must be set by then, as calling an empty std::function throws.
    box->AddButton("YES", Guard([this] { Model->Leave(); }));
    box->AddButton("NO", nullptr, true);
}

} // namespace Code
