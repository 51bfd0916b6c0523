#pragma once

#include "Kit/Draw/DrawList.h"
#include "Kit/Draw/Sorted.h"

namespace Kit {

/// Draws something at the place of its object while it is enabled. Classes below build what they draw in
/// Draw, which is called only when a camera sees it.
class Renderer : public Sorted {
    CLASS(Renderer, Sorted)
    FIELD(Material, Core::Ref<const Kit::Material>); // none is the default one
public:
    /// Values for this renderer alone, in place of the material's.
    void SetProperties(const PropertySet& properties) { _properties = properties; }
    template <class T> void SetProperty(PropertyId id, T value) { _properties.Set(id, value); }
    const PropertySet& Properties() const { return _properties; }

    /// In the object's own space.
    virtual Rect Bounds() const = 0;
    /// The upright rectangle around it in the world.
    Rect WorldBounds() const;
    /// Whether a camera has it in sight; also while it is disabled.
    bool IsVisible() const;

    /// Adds the items that show it, in order.
    virtual void Draw(std::vector<DrawItem>& items) = 0;

protected:
    void OnAppear() override;
    void OnVanish() override;

    /// An item at the object's place, with everything that this class knows.
    DrawItem Item(const Mesh& mesh) const;

private:
    friend class Drawing;

    PropertySet _properties;
    Renderer* _next = nullptr; // on the same object
};

} // namespace Kit
