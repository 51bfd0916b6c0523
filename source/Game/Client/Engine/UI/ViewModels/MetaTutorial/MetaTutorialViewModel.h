#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/MetaTutorial/MetaTutorialElements.h"
#include "Game/Client/MetaTutorial/IMetaTutorialManager.h"
#include "Game/Client/UI/Models/MetaTutorial/MetaTutorialModel.h"

/// What leads a new player through the menus: a shade with holes, a hint and a finger. They stay with the
/// marked elements, which may still be on their way.
namespace Game::Client::Engine::UI::ViewModels::MetaTutorial {

using namespace Client::UI::Models::MetaTutorial;
using Core::Client::UI::ViewModelBase;
using Engine::MetaTutorial::MetaTutorialUIElementProvider;

/// A hole over an element of the menu.
class MetaTutorialMaskViewModel : public ViewModelBase<MetaTutorialMaskModel> {
    CLASS(MetaTutorialMaskViewModel, ViewModelBase<MetaTutorialMaskModel>)
    COMPUTED(MaskTypeGroup, std::string); // its shape
    PROPERTY(TargetTransform, Kit::Handle<Kit::UiRect>);
    PROPERTY(MaskOffset, Kit::Vector3); // its middle in the world
    PROPERTY(MaskSize, Kit::Vector2);

protected:
    void OnInitialize() override;

private:
    Core::Coroutines::Coroutine StayWithTarget();
    void Place();

    Core::Dep<MetaTutorialUIElementProvider> _elements = Core::Service;
};

class MetaTutorialViewModel : public ViewModelBase<MetaTutorialModel> {
    CLASS(MetaTutorialViewModel, ViewModelBase<MetaTutorialModel>,
          Core::Client::UI::Screen<"prefabs_screens_metatutorialscreen">)
    PROPERTY(TargetTransform, Kit::Handle<Kit::UiRect>); // at which hint and finger stand

    COMPUTED(IsFingerVisible, bool) {
        return Model->FingerDirectionType() != MetaTutorialFingerDirectionType::None;
    }
    COMPUTED(IsPointing, bool) { return IsFingerVisible() || IsHintVisible(); }
    COMPUTED(IsShadeShown, bool) { return Model->IsShadeShown(); }
    COMPUTED(FingerScale, Kit::Vector3);
    PROPERTY(FingerOffset, Kit::Vector3); // in the world

    COMPUTED(IsHintVisible, bool) {
        return Model->HintDirectionType() != MetaTutorialHintDirectionType::None;
    }
    COMPUTED(HintScale, Kit::Vector3);
    PROPERTY(HintOffset, Kit::Vector3); // in the world
    COMPUTED(HintText, std::string) { return Model->HintText().empty() ? "" : Localize(Model->HintText()); }
    PROPERTY(HintTextGroup, std::string); // the bubble that shows it
    COMPUTED(IsTargetAtLeft, bool) { return Model->HintAnchor() == MetaTutorialHintAnchor::Right; } // of it

    PROPERTY(MaskViewModels, Core::Client::UI::ViewModelCollection<MetaTutorialMaskViewModel,
                                                                   &MetaTutorialModel::MaskModels>);
    /// Where touches reach the menu.
    COMPUTED(MaskForRaycastHole, Kit::Handle<Kit::UiRect>);
    PROPERTY(IsBlock, bool) = false; // while the server is asked to end the tutorial
    METHOD(SkipMetaTutorialClickHandler);

protected:
    void OnInitialize() override;

private:
    Core::Coroutines::Coroutine StayWithTarget();
    void PlaceHint();
    void PlaceFinger();
    void ShowHint();

    Core::Dep<MetaTutorialUIElementProvider> _elements = Core::Service;
    Core::Maybe<Client::MetaTutorial::IMetaTutorialManager> _manager = Core::Service;
    bool _isHintHeard = false;
};

} // namespace Game::Client::Engine::UI::ViewModels::MetaTutorial
