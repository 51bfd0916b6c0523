/*
 * Tells an object's listeners that a property has changed: first the general handlers, then the
 * streams registered for that property. Each round puts a record on the stack, linked to the round
 * it interrupts, so the destructor can stop them all. Registrations are erased only when no round
 * is running.
 */
#include "Core/Rx/ReactiveObject.h"

namespace Core::Rx {

MEMBERS(ReactiveObject);

/// A change that is being told. It knows when one of those who hear it has destroyed the object.
struct ReactiveObject::Delivery {
    explicit Delivery(ReactiveObject& object)
        : Object(&object)
        , Outer(std::exchange(object._delivery, this)) {}
    Delivery(const Delivery&) = delete;
    Delivery& operator=(const Delivery&) = delete;
    ~Delivery() {
        if (!Object) return;
        Object->_delivery = Outer;
        // With a setter called inside a handler, the inner end finds `_delivery` still set and
        // merely keeps the flag; the outer end erases.
        if (Object->_needsSweep) Object->Sweep();
    }

    Ptr<ReactiveObject> Object;
    const Ptr<Delivery> Outer;
};

ReactiveObject::~ReactiveObject() {
    for (const auto& subscription : _subscriptions) subscription->Model = nullptr;
    if (!_delivery) return;
    // Detaches the remaining handlers, so a running `OnNext` skips them.
    _propertyChanged.Dispose();
    for (auto delivery = _delivery; delivery; delivery = delivery->Outer) delivery->Object = nullptr;
}

Subscription ReactiveObject::PropertyChanged(std::function<void(const Member&)> handler) {
    return _propertyChanged.Subscribe(Make<Detail::CallbackObserver<const Member*>>(
        [handler = std::move(handler)](const Member* member) { handler(*member); }, nullptr, nullptr));
}

void ReactiveObject::Add(std::shared_ptr<Detail::IPropertySubscription> subscription) {
    // Sweeping only when full may spare the vector from growing.
    if (_subscriptions.size() == _subscriptions.capacity()) Sweep();
    _subscriptions.push_back(std::move(subscription));
}

void ReactiveObject::Remove(Detail::IPropertySubscription& subscription) {
    // Cleared first, since a running delivery postpones the erasure and must skip this entry.
    subscription.Model = nullptr;
    Sweep();
}

/// Lets go of streams that were disposed, and of those that nobody hears or could subscribe any more.
void ReactiveObject::Sweep() {
    _needsSweep = static_cast<bool>(_delivery);
    if (_needsSweep) return;
    std::erase_if(_subscriptions, [](const auto& entry) {
        // A count of 1 means only this list holds it.
        return !entry->Model || (entry.use_count() == 1 && !entry->HasObservers());
    });
}

void ReactiveObject::OnPropertyChanged(const Member& member) {
    Delivery delivery(*this);
    _propertyChanged.OnNext(&member);
    for (size_t i = 0; delivery.Object && i < _subscriptions.size(); ++i) { // also those that come meanwhile
        if (_subscriptions[i]->Property != &member) continue;
        // The copy keeps the stream alive if its observer destroys the object or the list
        // reallocates.
        const auto subscription = _subscriptions[i];
        if (subscription->Model) subscription->Notify();
    }
}

const Member& Detail::PropertyOf(const ReactiveObject& model, std::string_view name) {
    const auto* member = model.Class().Find(name);
    const bool hasValue =
        member && member->Member().Kind != MemberKind::Method && member->Member().Kind != MemberKind::Event;
    if (!hasValue) Fail(ErrorKind::Plain, "Property was not found.");
    return member->Member();
}

} // namespace Core::Rx
