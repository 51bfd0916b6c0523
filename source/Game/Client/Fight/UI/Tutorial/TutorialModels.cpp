#include "Game/Client/Fight/UI/Tutorial/TutorialModels.h"

namespace Game::Client::Fight::UI::Tutorial {

MEMBERS(TutorialHintModel);
MEMBERS(TutorialFingerModel);
MEMBERS(TutorialHudModel);
MEMBERS(VideoTutorModel);

} // namespace Game::Client::Fight::UI::Tutorial
