/*
 * Declares a video screen in two halves: a view model that loads and frees the clip, and a view
 * that drives the player. The clip passes between them through CurrentVideo, which is empty until
 * loading succeeds. Playback events come back through the view model's methods.
 */
#pragma once

#include "Core/Client/Engine/UI/ViewBase.h"
#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Game/Client/Fight/UI/Tutorial/TutorialModels.h"
#include "Kit/Motion/VideoPlayer.h"

namespace Game::Client::Engine::Fight::UI::Tutorial {

using Client::Fight::UI::Tutorial::VideoTutorModel;

/// The film before a new player's first match. It closes by itself at the end, and when anything goes wrong.
class VideoTutorViewModel final : public Core::Client::UI::ViewModelBase<VideoTutorModel> {
    CLASS(VideoTutorViewModel, Core::Client::UI::ViewModelBase<VideoTutorModel>,
          Core::Client::UI::Screen<"prefabs_screens_videotutorscreen">)
    PROPERTY(CurrentVideo, Core::Ref<Kit::VideoClip>);
    METHOD(CloseButtonClickHandler) { End("Skip"); }
    METHOD(OnFirstFrame);
    METHOD(OnEnded) { End("Finish"); }
    METHOD(OnError, std::string message);

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    void Load();
    // Shared way out for the handlers above and for a failed load; they differ in the state they
    // pass, such as "Skip" or "Finish".
    void End(const char* state);

    Core::Dep<ResourcesSystem::IResourcesLocator> _resources = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    // Empty until the first load and never reset, so it also tells whether the screen has been
    // shown before.
    Core::Ref<Core::Rx::ICompositeDisposable> _request;
};

/// Plays the film as soon as it is there.
class VideoTutorView final : public Core::Client::Engine::UI::ViewBase<VideoTutorViewModel> {
    CLASS(VideoTutorView, Core::Client::Engine::UI::ViewBase<VideoTutorViewModel>)
    FIELD(Player, Kit::Handle<Kit::VideoPlayer>) = {};

protected:
    void OnInitialize() override;
    void OnDispose() override { _following->Dispose(); }

private:
    // Filled in OnInitialize and used in OnDispose, so they have to run in that order.
    std::optional<Core::Rx::Subscription> _following;
};

} // namespace Game::Client::Engine::Fight::UI::Tutorial
