#pragma once

#include "Kit/Assets/Picture.h"
#include "Kit/Draw/DrawList.h"
#include "Kit/Scene/Component.h"

namespace Kit {

ENUM(CameraKind, uint8_t, Base, Overlay);

/// Looks at the scene from its object's place, straight along z.
class Camera : public Component {
    CLASS(Camera, Component)
    FIELD(Size, float) = 5; // half of the height that it sees
    FIELD(Background, Color) = Color::Black;
    FIELD(HasBackground, bool) = true; // otherwise it draws over what is there
    FIELD(Mask, uint32_t) = ~0u;       // a bit for each layer of objects that it sees
    FIELD(Kind, CameraKind) = CameraKind::Base;
    /// The overlays that a base camera draws over its own picture.
    FIELD(Stack, Core::List<Handle<Camera>>) = Core::New;
    FIELD(Target, Core::Ref<const Picture>); // none is the screen
public:
    /// The first that draws onto the screen by itself; none when there is none.
    static Handle<Camera> Main();
    /// Those that are active, in the order in which they became so.
    static std::span<Camera* const> All() { return _all; }

    /// Of what it draws onto, in pixels.
    Vector2 TargetSize() const;
    /// Leads from the world to the target's pixels, which count from its lower left corner.
    Matrix ToPixels() const { return ToPixels(TargetSize()); }
    Matrix ToPixels(Vector2 targetSize) const;
    Vector2 ToScreen(Vector3 world) const { return ToPixels().Point(world).Flat(); }
    Vector3 ToWorld(Vector2 screen) const;
    /// As fractions of the target: (0, 0) is its lower left corner, (1, 1) its upper right one.
    Vector2 ToViewport(Vector3 world) const;
    /// The upright rectangle round what it sees.
    Rect Seen() const;
    bool Sees(int layer) const { return Mask >> layer & 1; }

    /// Draws its target anew, now.
    void Render();

protected:
    void OnAppear() override;
    void OnVanish() override;

private:
    static inline std::vector<Camera*> _all;
};

} // namespace Kit
