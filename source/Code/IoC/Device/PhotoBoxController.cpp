/*
 * Takes a picture of the scene object tagged "PhotoCard". TakePhoto finds the card, and Photograph
 * moves it onto a temporary canvas with its own camera, renders once, reads the pixels back and
 * puts the card where it was.
 */
#include "Code/IoC/Device/PhotoBoxController.h"

#include "Core/Base/Finally.h"
#include "Core/Base/Guard.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/Canvas.h"

namespace Code::IoC::Device {

using Kit::SceneObject, Kit::UiRect;

namespace {

constexpr int Layer = 10; // nothing else lies on it

Core::Ref<const Kit::Picture> Photograph(SceneObject& card, Kit::Vector2 size) {
    const auto box = SceneObject::Create("PhotoBox");
    const auto stand = SceneObject::Create("Camera", box);
    const auto camera = stand->Add<Kit::Camera>();
    // 1 << 10 sets bit 10 alone, so the camera draws only the layer that the canvas is put on.
    camera->Mask = 1u << Layer;
    camera->Target = Kit::Picture::Target(size);
    const auto canvas = SceneObject::Create("Canvas", box);
    canvas->SetLayer(Layer);
    canvas->Add<Kit::Canvas>()->Camera = camera;

    const auto rectangle = card.Get<UiRect>();
    const auto parent = card.Parent();
    const int index = card.SiblingIndex();
    const auto scale = rectangle->LocalScale();
    const auto place = rectangle->AnchoredPosition();
    // Runs on every way out, exceptions included, and after Read has produced the result. The card
    // must leave the box before DestroyNow, or it would be destroyed with it. The parent comes
    // before the index, which counts within that parent.
    const Core::Finally restore([&] {
        card.SetParent(parent, Kit::Keeping::LocalPlace);
        card.SetSiblingIndex(index);
        rectangle->SetLocalScale(scale);
        rectangle->SetAnchoredPosition(place);
        box->DestroyNow();
    });
    card.SetParent(canvas, Kit::Keeping::LocalPlace);
    rectangle->SetLocalScale({1, 1, 1});
    rectangle->SetAnchoredPosition({});
    camera->Render();
    return Kit::Drawing::Read(camera->Target);
}

} // namespace

Core::Ref<const Kit::Picture> PhotoBoxController::TakePhoto(int width, int height) {
    // Assigned only once Photograph has returned, so after a failure there is no half-made picture
    // to hand out.
    Core::Ref<const Kit::Picture> photo;
    Core::Guarded("photo", [&] {
        const auto card = Kit::Scene::FindTagged("PhotoCard");
        if (!card) Core::Fail(Core::ErrorKind::InvalidOperation, "There is no card to take a photo of");
        photo = Photograph(*card, {static_cast<float>(width), static_cast<float>(height)});
    });
    return photo;
}

} // namespace Code::IoC::Device
