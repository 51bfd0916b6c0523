#include "Kit/Scene/Binding.h"

#include "Core/Base/Guard.h"
#include "Core/Records/Json.h"
#include "Core/Rx/Follow.h"
#include "Kit/Scene/BindingAdapter.h"
#include "Kit/Scene/SceneObject.h"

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

Core::Ref<Core::IDisposable> ConnectEvent(const Binding& binding, const Core::BoundMember& action,
                                          const Core::Ref<Core::Rx::ReactiveObject>& source) {
    auto& event = *static_cast<Core::EventBase*>(binding.Member->Address(Core::Whole(*binding.Part)));
    const auto* type = action.Member().Type;
    Value with;
    if (binding.From.is_object() && binding.From.contains("with") && type)
        with = Value::Made(*type, [&](void* value) { FromJson(*type, value, binding.From["with"]); });
    const auto* argumentType = binding.Member->Member().Type;
    const auto token =
        event.AddListener([=, &action, weak = std::weak_ptr(source.Shared())](const void* argument) {
            const auto target = weak.lock(); // a screen often ends by its own buttons
            if (!target) return;
            const bool passes = with.Empty() && type && argumentType;
            action.Call(Core::Whole(*target), passes ? Value(*argumentType, argument) : with);
        });
    return Core::Make<Core::Rx::AnonymousDisposable>([part = binding.Part, &event, token] {
        if (part) event.Remove(token);
    });
}

} // namespace

Core::Ref<Core::IDisposable> Binding::Connect(const Core::Ref<Core::Rx::ReactiveObject>& source) const {
    Core::Ref<Core::IDisposable> connection;
    GuardedAt(Part, *Member, [&] { connection = ConnectUnguarded(source); });
    return connection;
}

Core::Ref<Core::IDisposable>
Binding::ConnectUnguarded(const Core::Ref<Core::Rx::ReactiveObject>& source) const {
    const std::string of = From.is_string() ? From.get<std::string>() : From.at("of").get<std::string>();
    const auto& member = source->Class().Get(of);
    const Core::Ptr<Core::Rx::ReactiveObject> object = source; // whoever connects keeps it
    if (Member->Member().Kind == Core::MemberKind::Event) return ConnectEvent(*this, member, source);
    if (member.Member().Kind == Core::MemberKind::Event) {
        auto& event = *static_cast<Core::EventBase*>(member.Address(Core::Whole(*source)));
        const auto token = event.AddListener(
            [part = Part, target = Member, type = member.Member().Type](const void* argument) {
                if (part)
                    target->Call(Core::Whole(*part),
                                 type && target->Member().Type ? Value(*type, argument) : Value());
            });
        return Core::Make<Core::Rx::AnonymousDisposable>(
            [weak = std::weak_ptr(source.Shared()), &event, token] {
                if (weak.lock()) event.Remove(token);
            });
    }

    const bool calls = Member->Member().Kind == Core::MemberKind::Method; // whenever the property becomes true
    const auto adapt = calls ? BindingAdapter::Function()
                             : BindingAdapter::Find(From, *member.Member().Type, *Member->Member().Type);
    const auto connections = Core::Make<Core::Rx::CompositeDisposable>();
    if (From.is_object() && From.contains("on")) {
        const auto& event = ClassOfPart(*Part).Get(From["on"].get<std::string>());
        auto& raised = *static_cast<Core::EventBase*>(event.Address(Core::Whole(*Part)));
        const auto token = raised.AddListener([part = Part, source = Member, object, &member](const void*) {
            member.Set(Core::Whole(*object), source->Get(Core::Whole(*part)));
        });
        connections->Add([part = Part, &raised, token] {
            if (part) raised.Remove(token);
        });
    }
    const auto read = [=, &member, part = Part, target = Member] {
        Value value;
        GuardedAt(part, *target, [&] {
            object->NoteRead_(member.Member());
            value = member.Get(Core::Whole(*object));
        });
        return value;
    };
    const auto show = [part = Part, target = Member, adapt, calls](const Value& value) {
        if (!part || value.Empty()) return;
        GuardedAt(part, *target, [&] {
            if (!calls)
                target->Set(Core::Whole(*part), adapt ? adapt(value) : value);
            else if (value.Get<bool>())
                target->Call(Core::Whole(*part), Value());
        });
    };
    connections->Add(Core::Rx::Follow(read, show));
    return connections;
}

} // namespace Kit
