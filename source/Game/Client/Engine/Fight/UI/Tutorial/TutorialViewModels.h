#pragma once

#include "Core/Client/SoundSystem/ISoundEventMapper.h"
#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/Skeleton/ISkeletonManager.h"
#include "Game/Client/Fight/UI/Tutorial/TutorialModels.h"

/// What the tutorial shows in front of a match.
namespace Game::Client::Engine::Fight::UI::Tutorial {

using namespace Client::Fight::UI::Tutorial;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;
using SkeletonResult = Core::Ref<Skeleton::StaticSkeletonUIBuilderResult>;

/// Somebody explains the match in a bubble; other hints stand beside the controls and in the middle.
class TutorialHintViewModel final : public ViewModelBase<TutorialHintModel> {
    CLASS(TutorialHintViewModel, ViewModelBase<TutorialHintModel>,
          Screen<"prefabs_screens_tutorialhintscreen">)
    COMPUTED(InputScheme, Client::App::InputScheme) { return Model->InputScheme(); }
    COMPUTED(UpperHintText, std::string) { return TextOf(Model->Hints().UpperHint); }
    COMPUTED(LeftStickHintText, std::string) { return TextOf(Model->Hints().LeftHint); }
    COMPUTED(RightStickHintText, std::string) { return TextOf(Model->Hints().RightHint); }
    COMPUTED(RageStickHintText, std::string) { return TextOf(Model->Hints().RageHint); }
    COMPUTED(PerkStickHintText, std::string) { return TextOf(Model->Hints().PerkHint); }
    COMPUTED(MiddleHintText, std::string) { return TextOf(Model->Hints().MiddleHint); }
    COMPUTED(HugeMiddleHint, std::string) { return TextOf(Model->Hints().HugeMiddleHint); }

    COMPUTED(IsTutorialGoalVisible, bool) { return Model->Hints().IsTutorialGoalVisible; }
    COMPUTED(TutorialGoalHint, std::string); // how many are missing, or what comes next

    // The bubble and who speaks. It disappears for a moment when another text comes.
    PROPERTY(IsUpperHintVisible, bool) = false;
    COMPUTED(SkeletonHintSkinName, std::string) { return Model->Hints().UpperHintSkinName; }
    PROPERTY(HintSkeletonBuilderResult, SkeletonResult);
    PROPERTY(HintAnimationSequence, Core::List<std::string>);

    // It hangs from an upper corner, above the way and what lies there, and looks away from the corner.
    COMPUTED(AnchorMin, Kit::Vector2) { return Corner(); }
    COMPUTED(AnchorMax, Kit::Vector2) { return Corner(); }
    COMPUTED(Pivot, Kit::Vector2) { return Corner(); }
    COMPUTED(AnchoredPosition, Kit::Vector2) { return {IsOnRight() ? -100.f : 100.f, -76}; }
    COMPUTED(ImageScale, Kit::Vector3) { return {IsOnRight() ? 1.f : -1.f, 1, 1}; }

protected:
    void OnInitialize() override;

private:
    /// A blank key stays as it is. What is said about a control has a text for each device, and the second
    /// lesson begins with one of its own.
    std::string TextOf(const Core::Text& key) const;
    bool IsOnRight() const { return Model->Hints().IsUpperHintOnRight; }
    Kit::Vector2 Corner() const { return {IsOnRight() ? 1.f : 0.f, 1}; }
    void LoadSpeaker();
    void Say(const std::string& text);

    Core::Dep<Skeleton::ISkeletonManager> _skeletonManager = Core::Service;
    Core::Dep<Client::Rooms::RoomIdentity> _room = Core::Service;
    std::string _upperHint;     // as it stands there
    std::string _lastUpperHint; // that wasn't blank
};

/// A finger at the control that the player shall use, and a phone that shows how.
class TutorialFingerViewModel final : public ViewModelBase<TutorialFingerModel> {
    CLASS(TutorialFingerViewModel, ViewModelBase<TutorialFingerModel>,
          Screen<"prefabs_screens_tutorialfingerscreen">)
    COMPUTED(InputScheme, Client::App::InputScheme) { return Model->InputScheme(); }
    COMPUTED(IsMoveTooltipVisible, bool) { return Shows(FingersTooltips::MoveTooltip); }
    COMPUTED(IsAutoAttackTooltipVisible, bool) { return Shows(FingersTooltips::AutoAttackTooltip); }
    COMPUTED(IsManualAttackTooltipVisible, bool) { return Shows(FingersTooltips::ManualAttackTooltip); }
    COMPUTED(IsPerkTooltipVisible, bool) { return Shows(FingersTooltips::PerkTooltip); }
    COMPUTED(IsRageTooltipVisible, bool) { return Shows(FingersTooltips::RageTooltip); }
    COMPUTED(IsJoystickTooltipVisible, bool) { return !Shows(FingersTooltips::None); }
    /// Keys, mouse or pad, where the screen has no stick to point at.
    COMPUTED(IsDeviceVisible, bool);
    COMPUTED(Device, std::string);
    COMPUTED(MoveTooltipTrackName, std::string) { return "DragAnimation"; }
    COMPUTED(AutoAttackTooltipTrackName, std::string) { return "TapAnimation"; }
    COMPUTED(ManualAttackTooltipTrackName, std::string) { return "DragAnimation"; }
    COMPUTED(PerkTooltipTrackName, std::string) { return "TapAnimation"; }
    COMPUTED(RageTooltipTrackName, std::string) { return "TapAnimation"; }
    COMPUTED(JoystickTooltipTrackNames, Core::List<std::string>);

    // None without pictures of the location.
    PROPERTY(MoveTooltipSkeletonBuilderResult, SkeletonResult);
    PROPERTY(AutoAttackTooltipSkeletonBuilderResult, SkeletonResult);
    PROPERTY(ManualAttackTooltipSkeletonBuilderResult, SkeletonResult);
    PROPERTY(PerkTooltipSkeletonBuilderResult, SkeletonResult);
    PROPERTY(RageTooltipSkeletonBuilderResult, SkeletonResult);
    PROPERTY(JoystickSkeletonBuilderResult, SkeletonResult);

protected:
    void OnInitialize() override;

private:
    bool Shows(FingersTooltips tooltip) const { return Model->ActiveTooltip() == tooltip; }

    Core::Dep<Skeleton::ISkeletonManager> _skeletonManager = Core::Service;
};

/// The button that switches all sounds off.
class TutorialHudViewModel final : public ViewModelBase<TutorialHudModel> {
    CLASS(TutorialHudViewModel, ViewModelBase<TutorialHudModel>, Screen<"prefabs_screens_tutorialhudscreen">)
    PROPERTY(IsSoundMute, bool) = false;
    METHOD(SoundEnableClickHandler);

protected:
    void OnInitialize() override { SetIsSoundMute(_sounds->IsSoundMute()); }

private:
    Core::Dep<Core::Client::SoundSystem::ISoundEventMapper> _sounds = Core::Service;
};

} // namespace Game::Client::Engine::Fight::UI::Tutorial
