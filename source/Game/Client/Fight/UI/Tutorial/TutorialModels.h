#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Common/Fight/Tutorial/TutorialRecords.h"

/// What the tutorial shows in front of a match. Its scenario fills them.
namespace Game::Client::Fight::UI::Tutorial {

using Common::Fight::Tutorial::FingersTooltips;
using Common::Fight::Tutorial::HintShowContainer;
using Core::Client::UI::ModelBase;

class TutorialHintModel final : public ModelBase {
    CLASS(TutorialHintModel, ModelBase)
    PROPERTY(Hints, HintShowContainer) = {};
};

/// How a control is used.
class TutorialFingerModel final : public ModelBase {
    CLASS(TutorialFingerModel, ModelBase)
    PROPERTY(ActiveTooltip, FingersTooltips) = FingersTooltips::None;
};

class TutorialHudModel final : public ModelBase {
    CLASS(TutorialHudModel, ModelBase)
};

/// A film before the first match. It covers the loading screen once it runs.
class VideoTutorModel final : public ModelBase {
    CLASS(VideoTutorModel, ModelBase)
    PROPERTY(IsHidePreloader, bool) = false;
};

} // namespace Game::Client::Fight::UI::Tutorial
