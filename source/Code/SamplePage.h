#pragma once

#include "Kit/Audio/Audio.h"
#include "Kit/Effects/ParticleSystem.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Skeleton/BoneFollower.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/Label.h"

namespace Code {

/// A line in the sample page's list.
struct SamplePlace {
    RECORD(SamplePlace);
    Core::Text Name;
    Core::Text Details;
};

/// A page that tries out the layer below the game, until there is a game to start. Its content is
/// page.ObjectTemplate.json.
class SamplePage : public Kit::Component {
    CLASS(SamplePage, Kit::Component)
    FIELD(Camera, Kit::Handle<Kit::Camera>);
    FIELD(Canvas, Kit::Handle<Kit::Canvas>);
    FIELD(Walker, Kit::Handle<Kit::SkeletonRenderer>);
    FIELD(Feeler, Kit::Handle<Kit::BoneFollower>);
    FIELD(Sparkles, Kit::Handle<Kit::ParticleSystem>);
    FIELD(Status, Kit::Handle<Kit::Label>);
    FIELD(Hello, Kit::Handle<Kit::Button>);
    FIELD(Rows, Kit::Handle<Kit::UiRect>);
    FIELD(Row, Core::Ref<const Kit::ObjectTemplate>);
    FIELD(Places, Core::List<SamplePlace>) = Core::New;

public:
    /// Loads the page from the built-in content.
    static void Open(Kit::Audio& audio);

    METHOD(SayHello);

protected:
    void OnWake() override;
    void OnUpdate() override;

private:
    Core::Ptr<Kit::Audio> _audio;
    int _hellos = 0;
};

} // namespace Code
