/*
 * Sets up the animated scenery of a room's map and reports its animations as sounds. The manager's
 * Build reads the definitions for the room: environment animations start to idle at once, while
 * interactive ones are made hidden and kept by name for Interactive to hand out. Both go through
 * Make, which creates an object and calls Build on its view. That has to come before switching or
 * queueing, which need the skeleton and the name.
 */
#include "Game/Client/Engine/Fight/MatchView/MapAnimations.h"

#include "Core/Base/Guard.h"
#include "Core/Logging/LogManager.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/GameViewEvents/SoundLoop.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"

namespace Game::Client::Engine::Fight::MatchView {

MEMBERS(SkeletonMapAnimationView);
MEMBERS(SkeletonAnimationObjectManager);

void SkeletonMapAnimationView::Build(Skeleton::ISkeletonManager& skeletons, const std::string& resourceId,
                                     const Settings& settings) {
    _name = settings.AnimationName.String();
    // Taken once, so that the loop reports of this view carry the same id, down to the empty one
    // in OnDestroy.
    _soundId = GameViewEvents::SoundLoop::NewId();
    _skeleton = SkeletonPart(skeletons, Object(), resourceId);
    Transform()->SetPosition(ToEngine(settings.Position));
    Transform()->SetLocalScale({settings.Scale, settings.Scale, 1});
    const auto layer = Core::ParseEnum<SortingLayer>(settings.SortingLayer.String());
    // Fail must not return, since the layer is dereferenced right after it.
    if (!layer)
        Core::Fail(Core::ErrorKind::InvalidData, "Unknown sorting layer: \"{0}\"", settings.SortingLayer);
    SetLayer(Object(), *layer, settings.SortingOrder);
    // Without a skin name the skeleton keeps the skin it has.
    if (_skeleton && !settings.SkinName.IsNil() && !settings.SkinName.empty())
        _skeleton->Skeleton()->Body().SetSkin(settings.SkinName.String());
}

void SkeletonMapAnimationView::Sound(const std::string& animation) const {
    GameViewEvents::PublishSkeletonAnimation(Transform(), _name, animation);
    GameViewEvents::PublishSkeletonAnimationLoop(Transform(), _name, animation, _soundId);
}

SkeletonMapAnimationView::Entry
SkeletonMapAnimationView::ForceSwitchAnimation(const std::string& animation, float mixDuration, bool loops) {
    const auto entry =
        _skeleton->PlayOnce(animation, 0, {.MixDuration = mixDuration, .ReturnToSetupPose = false});
    // The animation is started as a single play and made to loop afterwards through its entry,
    // which may be empty.
    if (entry) entry->Loops = loops;
    Sound(animation);
    return entry;
}

SkeletonMapAnimationView::Entry SkeletonMapAnimationView::QueueAnimation(const std::string& animation,
                                                                         bool loops, float mixDuration) {
    const auto entry = _skeleton->QueueAnimation(animation, 0, {.Loops = loops, .MixDuration = mixDuration});
    // The sound waits until the queued animation really starts. By then the view may be gone and
    // the caller's string too, so the callback tests a handle and holds its own copy of the name.
    if (entry)
        entry->Started.Add([view = Kit::Handle<SkeletonMapAnimationView>(*this), animation] {
            if (view) view->Sound(animation);
        });
    return entry;
}

void SkeletonMapAnimationView::SwitchTo(const std::string& animation) {
    _skeleton->SwitchTo(animation);
    Sound(animation);
}

Kit::Handle<SkeletonMapAnimationView>
SkeletonAnimationObjectManager::Make(const char* kind,
                                     const SkeletonMapAnimationView::Settings& settings) const {
    // One id serves as the object's name and as the skeleton's resource: "spines_environment_" and
    // an animation called "flag" give "spines_environment_flag".
    const auto id = std::string(kind) + settings.AnimationName.String();
    const auto view = Kit::SceneObject::Create(id)->Add<SkeletonMapAnimationView>();
    view->Build(*_skeletons, id, settings);
    return view;
}

void SkeletonAnimationObjectManager::Build() {
    const auto map =
        Common::Definitions::BaseDataFacade::Instance().Location().TryGetMapAnimationsDef(_room->Id);
    // A map without animation definitions leaves the manager empty, and Interactive then finds
    // nothing.
    if (!map) return;
    for (const auto& settings : map->EnvironmentAnimations)
        Core::Guarded("map animation", [&] {
            Make("spines_environment_", *settings)->SwitchTo(settings->IdleAnimationName.String());
        });
    for (const auto& settings : map->InteractiveAnimations) {
        const auto name = settings->AnimationName.String();
        // The name is the key, so the first definition that was stored under it wins; later ones
        // are logged and skipped.
        if (_interactive.contains(name)) {
            Core::LogManager::GetLogger<SkeletonAnimationObjectManager>()->Error(
                "There are several animations with name {0} in animation level defs for map Id = {1}", name,
                _room->Id);
            continue;
        }
        Core::Guarded("map animation", [&] {
            const auto view = Make("spines_interactive_", *settings);
            view->Object()->SetActive(false);
            // Stored last, so a view whose making fails does not become known under its name.
            _interactive[name] = view;
        });
    }
}

Kit::Handle<SkeletonMapAnimationView>
SkeletonAnimationObjectManager::Interactive(const std::string& name) const {
    const auto found = _interactive.find(name);
    return found != _interactive.end() ? found->second : nullptr;
}

} // namespace Game::Client::Engine::Fight::MatchView
