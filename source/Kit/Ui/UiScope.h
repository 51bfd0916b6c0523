#pragma once

#include "Kit/Base/LifeMap.h"
#include "Kit/Base/Rect.h"
#include "Kit/Scene/SceneObject.h"

namespace Kit {

class Canvas;
class Mask;

/// What the objects above decide for a widget.
struct UiContext {
    Core::Ptr<const Kit::Canvas> Canvas; // none on the map
    float Alpha = 1;
    bool IsInteractable = true;
    bool TakesTouches = true;
    std::optional<Rect> Clip; // in the world
    Core::Ptr<const Kit::Mask> Mask;
};

/// A component that decides something for everything on its object and below. What holds at an object is
/// kept until a scope changes, so widgets may ask each frame.
class UiScope {
public:
    /// At an object, with all scopes above.
    static const UiContext& ContextAt(const SceneObject& object);
    /// Grows with every change of a scope.
    static uint32_t Version() { return _version; }

protected:
    ~UiScope() = default;

    /// While it is enabled.
    void EnterScope(const SceneObject& object);
    void LeaveScope();
    /// What it decides is no longer the same, or it moved.
    static void ChangeScope() { ++_version; }

    virtual void Decide(UiContext& context) const = 0;

private:
    static UiScope* Nearest(const SceneObject* object);
    const UiContext& Context();

    static inline uint32_t _version = 1;
    static inline LifeMap<UiScope*> _scopes; // of objects

    const SceneObject* _object = nullptr;
    UiScope* _next = nullptr; // on the same object
    UiContext _context;
    uint32_t _contextVersion = 0;
};

} // namespace Kit
