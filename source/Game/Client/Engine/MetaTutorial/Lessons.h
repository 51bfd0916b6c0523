#pragma once

#include "Game/Client/Engine/MetaTutorial/Progress.h"
#include "Game/Client/Engine/MetaTutorial/UIPathNodeSystem.h"
#include "Game/Client/UI/Models/MetaTutorial/MetaTutorialModel.h"

namespace Game::Client::Engine::MetaTutorial {

using namespace Client::UI::Models::MetaTutorial;
using UserProfile::MetaTutorialSteps;

struct Hint {
    MetaTutorialHintDirectionType Direction = MetaTutorialHintDirectionType::None;
    MetaTutorialHintAnchor Anchor = MetaTutorialHintAnchor::None;
    const char* Text = "";
    Vector2 Offset;
};
struct Finger {
    MetaTutorialFingerDirectionType Direction = MetaTutorialFingerDirectionType::None;
    Vector2 Offset;
};
struct Mask {
    MetaTutorialMaskType Type = MetaTutorialMaskType::None;
    Vector2 Offset, Margin;
    UIPathNodeId Around = UIPathNodeId::None; // none is the step's target
};

/// Waits until its target is there and may be shown, shows it, and ends with a click on it.
struct Step {
    const Core::ClassInfo& (*Screen)();
    UIPathNodeId Target = UIPathNodeId::None; // none ends the step as soon as the screen is there
    UIPathNodeId Click = UIPathNodeId::None;  // in place of the target
    Progress::Test When = nullptr;            // gives what the target has to stand for
    MetaTutorial::Hint Hint;
    MetaTutorial::Finger Finger;
    std::vector<Mask> Masks;
    bool AsksHub = false;     // which first shows what it has to show
    bool LeavesInput = false; // nothing is blocked until the next step
};

struct Lesson {
    MetaTutorialSteps Id = MetaTutorialSteps::None;
    int Priority = 0;
    int FinalStep = 0; // with which it counts as learnt; others may follow
    MetaTutorialSteps After = MetaTutorialSteps::None;
    FeatureCodes Features = FeatureCodes::None;
    bool (*IsKnown)(const Progress& progress) = nullptr; // he has done it without a lesson
    std::vector<Step> Steps;
};

std::vector<Lesson> AllLessons();

/// What the menus teach, in the order in which it may begin.
struct LessonPlan {
    LessonPlan() : Lessons(AllLessons()) {}

    std::vector<Lesson> Lessons;
};

} // namespace Game::Client::Engine::MetaTutorial
