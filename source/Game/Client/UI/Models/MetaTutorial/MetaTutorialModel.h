#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Common/Base/Vector2.h"

/// What leads a new player through the menus: holes in a shade over them, a hint and a finger.
namespace Game::Client::UI::Models::MetaTutorial {

using Common::Base::Vector2;
using Core::Client::UI::ModelBase;

ENUM(MetaTutorialMaskType, int, None, Circle, Rectangle, Button, ArsenalBoard);
ENUM(MetaTutorialHintDirectionType, int, None, Left, Right);
ENUM(MetaTutorialHintAnchor, int, None, Left, Right);
ENUM(MetaTutorialFingerDirectionType, int, None, Left, Right);

struct MaskParameters {
    MetaTutorialMaskType MaskType = MetaTutorialMaskType::None;
    Vector2 MaskOffset; // from its target
    Vector2 MaskMargin; // around it
    std::string TargetUIPath;
    int UIPathNodeId = 0; // by which the target is known; 0 when the step's condition has found it
};

class MetaTutorialMaskModel : public ModelBase {
    CLASS(MetaTutorialMaskModel, ModelBase)
    PROPERTY(MaskType, MetaTutorialMaskType) = MetaTutorialMaskType::None;
    PROPERTY(MaskOffset, Vector2);
    PROPERTY(MaskMargin, Vector2);
    PROPERTY(TargetUIPath, std::string);

public:
    void InitializeFromMaskParameters(const MaskParameters& parameters);
};

class MetaTutorialModel : public ModelBase {
    CLASS(MetaTutorialModel, ModelBase)
    PROPERTY(HintDirectionType, MetaTutorialHintDirectionType) = MetaTutorialHintDirectionType::None;
    PROPERTY(HintAnchor, MetaTutorialHintAnchor) = MetaTutorialHintAnchor::None;
    PROPERTY(HintText, std::string);
    PROPERTY(HintOffset, Vector2);
    PROPERTY(FingerDirectionType, MetaTutorialFingerDirectionType) = MetaTutorialFingerDirectionType::None;
    PROPERTY(FingerOffset, Vector2);
    PROPERTY(TargetUIPath, std::string); // of what the step waits for
    PROPERTY(IsShadeShown, bool) = true; // around the target

public:
    Core::Client::UI::ModelCollection<MetaTutorialMaskModel> MaskModels{*this};

    void SetMaskParameters(const std::vector<MaskParameters>& parameters);
    /// Until the next step says what to point at.
    void ShowShadeAlone();

protected:
    void OnDispose() override { MaskModels.Clear(); }
};

} // namespace Game::Client::UI::Models::MetaTutorial
