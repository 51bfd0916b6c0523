#pragma once

#include "Kit/Assets/DataAsset.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Kit {

/// A film: a template whose clips tell it, and how long they take.
class VideoClip : public DataAsset {
    CLASS(VideoClip, DataAsset)
    FIELD(Template, Core::Ref<const ObjectTemplate>);
    FIELD(Length, float) = 0; // seconds
};

/// Shows a film below its object, drawn live, also while game time stands still.
class VideoPlayer : public Component {
    CLASS(VideoPlayer, Component)
    PROPERTY(Clip, Core::Ref<const VideoClip>);
    EVENT(Prepared);
    EVENT(FirstFrame); // it can be seen now
    EVENT(Ended);
    EVENT(Error, std::string);
    /// Makes the film ready, and tells so in the next frame.
    METHOD(Prepare);
    METHOD(Play);

protected:
    void OnEnable() override;
    void OnDisable() override { End(); }
    void OnChanged(const Core::Member& member) override { End(); }

private:
    Routine TellPrepared();
    Routine Run();
    void End();

    Handle<SceneObject> _film;
    bool _isAwaited = false;
};

} // namespace Kit
