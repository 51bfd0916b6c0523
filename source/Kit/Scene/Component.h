#pragma once

#include "Core/Ioc/Injectable.h"
#include "Core/Reflection/Properties.h"
#include "Kit/Base/Handle.h"
#include "Kit/Scene/FrameStep.h"
#include "Kit/Scene/Routine.h"

namespace Kit {

class SceneObject;
class Transform;
class UiRect;

/// What a class of components says of itself once and for all.
struct ComponentTraits {
    uint16_t Overrides; // by ComponentCall; a callback that no class overrides costs nothing
    FrameStep AdvanceStep;
    int Order;
    std::span<const Core::ClassInfo& (*const)()> Needs;
};

enum class ComponentCall : uint8_t {
    Start,
    Update,
    Advance,
    LateUpdate,
    ChildrenChanged,
    RectChanged,
    Moved,
};

/// The neighbours that a class can't do without; they are added with it.
template <class... T> struct NeedsOf {
    static constexpr std::array<const Core::ClassInfo& (*)(), sizeof...(T)> Classes = {&Core::ClassOf<T>...};
};

/// A part of an object that does something. The object makes and owns it; see SceneObject::Add.
///
/// Every class below has a CLASS line and states, if it differs from these: its order among the callbacks of
/// a step as `static constexpr int Order`, and `using Needs = NeedsOf<…>`. A callback may do anything to any
/// object, its own included. What it raises is logged.
class Component : public Living, public Core::Injectable, public std::enable_shared_from_this<Component> {
    ROOT_CLASS(Component)
public:
    static constexpr int Order = 0;
    static constexpr FrameStep AdvanceStep = FrameStep::Animation;
    using Needs = NeedsOf<>;

    ~Component() override;

    /// None once the component is gone, like the next two.
    Handle<SceneObject> Object() const;
    Handle<Kit::Transform> Transform() const;
    /// None also when the object has a plain transform.
    Handle<UiRect> Rectangle() const;

    COMPUTED(Enabled, bool) { return _isEnabled; }
    void SetEnabled(bool enabled);
    /// Enabled, on an object that is active with all above it.
    bool IsActive() const;

    /// At the end of the frame, and until then without further updates.
    void Destroy();
    void DestroyNow();
    /// It, or its object, or one above, goes at the end of the frame.
    bool IsMarked() const;

    /// Runs it up to its first wait. It ends with the component, or when the object is no longer active; a
    /// disabled component's goes on. The result names it for StopRoutine.
    Routine StartRoutine(Routine routine);
    void StopRoutine(const Routine& routine);
    void StopRoutines();

    std::string Describe() const override;

    void Changed_(const Core::Member& member) { OnChanged(member); }
    template <class Self> static const ComponentTraits MarkOf_;

protected:
    /// Once, when the object is active for the first time. All members and neighbours are there.
    virtual void OnWake() {}
    virtual void OnEnable() {}
    /// Once, before the first update.
    virtual void OnStart() {}
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    /// For what the layer itself moves, in the class's AdvanceStep.
    virtual void OnAdvance() {}
    virtual void OnDisable() {}
    /// Once, also when it never woke.
    virtual void OnDestroy() {}

    /// For the layer's own classes, right before OnEnable and OnDisable. Those two belong to whoever derives
    /// from them, and nothing is lost when they fail.
    virtual void OnAppear() {}
    virtual void OnVanish() {}

    /// Children of the object came, went, changed places or sizes, or were shown or hidden; once a frame.
    virtual void OnChildrenChanged() {}
    /// The size of the object's rectangle is another; once a frame.
    virtual void OnRectChanged() {}
    /// At once when the place in the world is another, but not again until that place was asked for. Only
    /// take notice here: the objects around are on the move too.
    virtual void OnMoved() {}

    virtual void OnFocus(bool hasFocus) {}
    virtual void OnPause(bool isPaused) {}
    virtual void OnQuit() {}

    /// A PROPERTY of it holds another value.
    virtual void OnChanged(const Core::Member& member) {}

    /// While it has nothing to advance it can spare the call. Components begin advancing.
    void SetAdvancing(bool advancing);

private:
    friend class Copier;
    friend class SceneObject;
    friend class Stage;
    friend class StepList;
    friend class Kit::Transform;

    // Tells apart what is still this class's own. An override that is private can't be named from here: that
    // counts as one too.
    static void Own(void (Component::*)());
    template <class Self> static consteval uint16_t Overridden() {
        uint16_t calls = 0;
        const auto add = [&](ComponentCall call) { calls |= 1 << static_cast<int>(call); };
        if constexpr (!requires { Own(&Self::OnStart); }) add(ComponentCall::Start);
        if constexpr (!requires { Own(&Self::OnUpdate); }) add(ComponentCall::Update);
        if constexpr (!requires { Own(&Self::OnAdvance); }) add(ComponentCall::Advance);
        if constexpr (!requires { Own(&Self::OnLateUpdate); }) add(ComponentCall::LateUpdate);
        if constexpr (!requires { Own(&Self::OnChildrenChanged); }) add(ComponentCall::ChildrenChanged);
        if constexpr (!requires { Own(&Self::OnRectChanged); }) add(ComponentCall::RectChanged);
        if constexpr (!requires { Own(&Self::OnMoved); }) add(ComponentCall::Moved);
        return calls;
    }
    bool Has(ComponentCall call) const { return _traits->Overrides >> static_cast<int>(call) & 1; }

    /// Wakes, enables or disables it, whatever its object's state asks for and has not been done.
    void Settle();
    void EnterSteps();
    bool TakesPartIn(FrameStep step) const;
    void LeaveSteps();
    void Start();
    void TellDestroyed();

    SceneObject* _object = nullptr; // null once it is gone
    const ComponentTraits* _traits = nullptr;
    uint32_t _age = 0;
    uint8_t _steps = 0; // the lists it stands in
    bool _hasRoutines = false;
    bool _isEnabled = true;
    bool _isAwake = false;
    bool _isOn = false; // OnEnable was called, OnDisable not yet
    bool _isStarted = false;
    bool _isAdvancing = true;
    bool _isMarked = false;  // for destruction
    bool _isLeaving = false; // for good
    bool _isDestroyed = false;
};

template <class Self>
constexpr ComponentTraits Component::MarkOf_ = {Overridden<Self>(), Self::AdvanceStep, Self::Order,
                                                Self::Needs::Classes};

/// Shares the memory of a component, not its life: what it holds can be read after its end.
template <class T> Core::Ref<T> Keep(const Handle<T>& component) {
    return Core::Ref<T>(std::shared_ptr<T>(component->shared_from_this(), component.Get()));
}

} // namespace Kit
