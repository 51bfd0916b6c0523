#include "Game/Client/Engine/Fight/UI/Tutorial/TutorialViewModels.h"

namespace Game::Client::Engine::Fight::UI::Tutorial {

MEMBERS(TutorialHintViewModel);
MEMBERS(TutorialFingerViewModel);
MEMBERS(TutorialHudViewModel);

} // namespace Game::Client::Engine::Fight::UI::Tutorial
