#pragma once

#include "Kit/Base/Matrix.h"
#include "Kit/Scene/Component.h"

namespace Kit {

/// Says where an object stands: its place, rotation and size, each as its parent sees them.
class Transform : public Component {
    CLASS(Transform, Component)
    /// From the parent's origin, or, in a UiRect, from its anchors.
    PROPERTY(Offset, Vector3);
    PROPERTY(LocalRotation, Quaternion);
    PROPERTY(LocalScale, Vector3) = {1, 1, 1};

public:
    COMPUTED(LocalPosition, Vector3) { return Offset() + Origin(); }
    void SetLocalPosition(Vector3 position) { SetOffset(position - Origin()); }
    /// In degrees, turned about z first, then x, then y.
    COMPUTED(LocalAngles, Vector3) { return LocalRotation().Euler(); }
    void SetLocalAngles(Vector3 degrees) { SetLocalRotation(Quaternion::FromEuler(degrees)); }

    /// In the world.
    COMPUTED(Position, Vector3) { return World().Origin; }
    void SetPosition(Vector3 position);
    Quaternion Rotation() const;
    void SetRotation(Quaternion rotation);

    /// From the object's own space into the world.
    const Matrix& World() const;
    Vector3 ToWorld(Vector3 point) const { return World().Point(point); }
    Vector3 ToLocal(Vector3 point) const { return World().Inverse().Point(point); }
    /// Puts it there in the world, as near as rotation and scale can tell.
    void SetWorld(const Matrix& place, Quaternion rotation);

protected:
    void OnChanged(const Core::Member& member) override { Invalidate(); }
    /// The point of the parent's space from which Offset counts.
    virtual Vector3 Origin() const { return {}; }
    /// Anew from members and parent, when somebody asks.
    virtual void Refresh() const;
    /// The object or one above has moved.
    void Invalidate();
    const Kit::Transform* ParentTransform() const;

private:
    friend class SceneObject;
    friend class Stage;

    mutable Matrix _world;
    mutable bool _isStale = true; // then everything below is stale too
};

} // namespace Kit
