/*
 * Ties a member of a part to a member of a reactive object and hands back a disposable that ends
 * the tie. The kinds of the two members choose the way: an event of the part calls the source, an
 * event of the source calls the part, and otherwise the part's member follows the source's, with
 * an optional way back. Options are read while connecting; later values run through closures that
 * keep what was read. What fails in either phase ends in GuardedAt, which reports it.
 */
#include "Kit/Scene/Binding.h"

#include "Core/Base/Guard.h"
#include "Core/Records/Json.h"
#include "Core/Rx/Follow.h"
#include "Kit/Scene/BindingAdapter.h"
#include "Kit/Scene/SceneObject.h"

#include <nlohmann/json.hpp>

namespace Kit {

using Core::Value;

namespace {

const Core::ClassInfo& ClassOfPart(const Living& part) {
    if (const auto* component = dynamic_cast<const Component*>(&part)) return component->Class();
    return Core::ClassOf<SceneObject>();
}

/// Reports "Page/Rows/Row: Text: what went wrong".
void GuardedAt(const Handle<Living>& part, const Core::BoundMember& member, Core::FunctionRef<void()> call) {
    try {
        call();
    } catch (...) {
        const auto* component = dynamic_cast<const Component*>(part.Get());
        const auto object = component ? component->Object() : Handle<SceneObject>();
        const auto* own = dynamic_cast<const SceneObject*>(part.Get());
        const std::string path = own ? own->Path() : object ? object->Path() : "";
        Core::ReportError(fmt::format("{}: {}", path, member.Member().Name), std::current_exception());
    }
}

/// Ends a listener when what it listens to is still there.
template <class Owner>
Core::Ref<Core::IDisposable> Listen(const Owner& owner, Core::EventBase& event,
                                    Core::EventBase::Listener listener) {
    const auto token = event.AddListener(std::move(listener));
    // The event lives inside its owner and is held here by plain reference, so it is touched again
    // only if the owner proves to be there: a weak pointer is locked for that, a handle is tested
    // as it is.
    return Core::Make<Core::Rx::AnonymousDisposable>([owner, &event, token] {
        if constexpr (requires { owner.lock(); }) {
            if (owner.lock()) event.Remove(token);
        } else if (owner) {
            event.Remove(token);
        }
    });
}

Core::EventBase& EventOf(const Core::BoundMember& member, void* whole) {
    // The cast below holds for events alone, so another kind, such as a property named under "on",
    // has to fail first.
    if (member.Member().Kind != Core::MemberKind::Event)
        Core::Fail(Core::ErrorKind::InvalidData, "{0} is no event", member.Name());
    return *static_cast<Core::EventBase*>(member.Address(whole));
}

/// What happened passes its own value on to whoever wants one of that type.
Value Argument(const Core::TypeInfo* wanted, const Core::TypeInfo* type, const void* value) {
    // The value keeps the type the event gave it; nothing is converted to the wanted one. A method
    // without a parameter, or an event without a value, gives an empty Value.
    return wanted && type && value ? Value(*type, value) : Value();
}

/// The ways in which content ties a part to what only code knows.
struct Connecting : Binding {
    using Source = Core::Ref<Core::Rx::ReactiveObject>;
    using Connection = Core::Ref<Core::IDisposable>;

    explicit Connecting(const Binding& binding) : Binding(binding) {}

    Connection CallSource(const Source& source, const Core::BoundMember& method) const;
    Connection CallPart(const Source& source, const Core::BoundMember& event) const;
    Connection FollowSource(const Source& source, const Core::BoundMember& bound) const;

private:
    Connection WriteBack(const Source& source, const Core::BoundMember& bound) const;
    std::function<void(const Value&)> Setter(const Core::BoundMember& bound) const;
    std::function<void(const Value&)> Caller() const;
};

/// "Click": "Close"
Connecting::Connection Connecting::CallSource(const Source& source, const Core::BoundMember& method) const {
    const auto* type = method.Member().Type;
    Value with;
    // For a plain string contains is false, so the short form skips this. In { "of": "Open",
    // "with": 3 } the 3 is read once, as the type the method takes, and then wins over what the
    // event brings.
    if (From->contains("with") && type)
        with = Value::Made(*type, [&](void* value) { FromJson(*type, value, (*From)["with"]); });
    const auto call = [part = Part, event = Member, &method, with,
                       weak = std::weak_ptr(source.Shared())](const void* argument) {
        const auto target = weak.lock(); // a screen often ends by its own buttons
        if (!target) return;
        GuardedAt(part, *event, [&] {
            const auto* wanted = method.Member().Type;
            method.Call(Core::Whole(*target),
                        with.Empty() ? Argument(wanted, event->Member().Type, argument) : with);
        });
    };
    return Listen(Part, EventOf(*Member, Core::Whole(*Part)), call);
}

/// "Play": "RewardTaken"
Connecting::Connection Connecting::CallPart(const Source& source, const Core::BoundMember& event) const {
    // The mirror of CallSource: here the event belongs to the source, so the source is the weakly
    // held owner in Listen, and the part is tested before the call.
    const auto call = [part = Part, method = Member, type = event.Member().Type](const void* argument) {
        if (!part) return;
        GuardedAt(part, *method,
                  [&] { method->Call(Core::Whole(*part), Argument(method->Member().Type, type, argument)); });
    };
    return Listen(std::weak_ptr(source.Shared()), EventOf(event, Core::Whole(*source)), call);
}

/// "Text": "Title"
Connecting::Connection Connecting::FollowSource(const Source& source, const Core::BoundMember& bound) const {
    const auto& member = Member->Member();
    const bool canBeSet = member.Kind != Core::MemberKind::Computed || member.Accept;
    const auto back = From->contains("on") ? WriteBack(source, bound) : Connection();
    if (!canBeSet && back) return back; // only the part decides it

    // Whoever connects keeps the source until the connection ends.
    const auto read = [object = Core::Ptr<Core::Rx::ReactiveObject>(source), &bound, part = Part,
                       target = Member] {
        // If the read throws, this stays empty, and Setter and Caller both skip empty values: the
        // part keeps what it had.
        Value value;
        GuardedAt(part, *target, [&] {
            object->NoteRead_(bound.Member());
            value = bound.Get(Core::Whole(*object));
        });
        return value;
    };
    const Connection following = member.Kind == Core::MemberKind::Method
                                     ? Core::Rx::Follow(read, Caller())
                                     : Core::Rx::Follow(read, Setter(bound));
    if (!back) return following;
    const auto both = Core::Make<Core::Rx::CompositeDisposable>();
    both->Add(back);
    both->Add(following);
    return both;
}

/// "Value": { "of": "Volume", "on": "Changed" }
Connecting::Connection Connecting::WriteBack(const Source& source, const Core::BoundMember& bound) const {
    // "on" names an event of the part, not of the source. An adapter under "back" works against
    // the usual direction, so it is asked for the type of the source's member; without one the
    // value goes over unconverted.
    const auto& event = ClassOfPart(*Part).Get((*From)["on"].get<std::string>());
    const auto adapt = From->contains("back") ? BindingAdapter::Named((*From)["back"].get<std::string>(),
                                                                      *From, *bound.Member().Type)
                                              : BindingAdapter::Function();
    const auto write = [part = Part, member = Member, &bound, adapt,
                        weak = std::weak_ptr(source.Shared())](const void*) {
        const auto target = weak.lock();
        if (!target) return;
        GuardedAt(part, *member, [&] {
            // The event merely says when: its argument is ignored and the member is read afresh.
            const auto value = member->Get(Core::Whole(*part));
            bound.Set(Core::Whole(*target), adapt ? adapt(value) : value);
        });
    };
    return Listen(Part, EventOf(event, Core::Whole(*Part)), write);
}

std::function<void(const Value&)> Connecting::Setter(const Core::BoundMember& bound) const {
    // The adapter is chosen once, so an unknown one fails while connecting. A null adapter means
    // that the value is set as it comes.
    const auto& to = *Member->Member().Type;
    return [part = Part, target = Member,
            adapt = BindingAdapter::Find(*From, *bound.Member().Type, to)](const Value& value) {
        if (!part || value.Empty()) return;
        GuardedAt(part, *target, [&] { target->Set(Core::Whole(*part), adapt ? adapt(value) : value); });
    };
}

/// Of a method: whenever a flag becomes true, or another value changes.
std::function<void(const Value&)> Connecting::Caller() const {
    return [part = Part, target = Member, before = Value()](const Value& value) mutable {
        if (!part || value.Empty() || value == before) return;
        // The value is remembered before the tests below, so that a false counts too. Flags false,
        // true, true, false, true call twice, at the first and the last true; a flag that starts
        // true calls at once. Numbers 3, 3, 5 call once, at 5, since the first is merely what
        // later ones are compared with.
        const bool isFirst = std::exchange(before, value).Empty();
        const bool isFlag = value.Is<bool>();
        if (isFlag ? !value.Get<bool>() : isFirst) return;
        GuardedAt(part, *target, [&] {
            const auto* wanted = target->Member().Type;
            target->Call(Core::Whole(*part), Argument(wanted, value.Type(), value.Data()));
        });
    };
}

} // namespace

Core::Ref<Core::IDisposable> Binding::Connect(const Core::Ref<Core::Rx::ReactiveObject>& source) const {
    Core::Ref<Core::IDisposable> connection;
    // When this throws, nothing is assigned and the caller gets an empty connection.
    GuardedAt(Part, *Member, [&] { connection = ConnectUnguarded(source); });
    return connection;
}

Core::Ref<Core::IDisposable>
Binding::ConnectUnguarded(const Core::Ref<Core::Rx::ReactiveObject>& source) const {
    // Either the name alone or an object that must have "of": without it, at throws.
    const auto& bound = source->Class().Get((From->is_string() ? *From : From->at("of")).get<std::string>());
    const Connecting connecting(*this);
    if (Member->Member().Kind == Core::MemberKind::Event) return connecting.CallSource(source, bound);
    if (bound.Member().Kind == Core::MemberKind::Event) return connecting.CallPart(source, bound);
    return connecting.FollowSource(source, bound);
}

} // namespace Kit
