#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Fight/UI/Tutorial/TutorialModels.h"

/// The tutorial's screens, as far as a match asks for them. None has content yet.
namespace Game::Client::Engine::Fight::UI::Tutorial {

using namespace Client::Fight::UI::Tutorial;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;

class TutorialHintViewModel final : public ViewModelBase<TutorialHintModel> {
    CLASS(TutorialHintViewModel, ViewModelBase<TutorialHintModel>,
          Screen<"prefabs_screens_tutorialhintscreen">)
};

class TutorialFingerViewModel final : public ViewModelBase<TutorialFingerModel> {
    CLASS(TutorialFingerViewModel, ViewModelBase<TutorialFingerModel>,
          Screen<"prefabs_screens_tutorialfingerscreen">)
};

class TutorialHudViewModel final : public ViewModelBase<TutorialHudModel> {
    CLASS(TutorialHudViewModel, ViewModelBase<TutorialHudModel>, Screen<"prefabs_screens_tutorialhudscreen">)
};

} // namespace Game::Client::Engine::Fight::UI::Tutorial
