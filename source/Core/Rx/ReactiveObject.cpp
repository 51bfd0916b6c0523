#include "Core/Rx/ReactiveObject.h"

namespace Core::Rx {

MEMBERS(ReactiveObject);

ReactiveObject::~ReactiveObject() {
    for (const auto& subscription : _subscriptions) subscription->Model = nullptr;
}

Subscription ReactiveObject::PropertyChanged(std::function<void(const Member&)> handler) {
    return _propertyChanged.Subscribe(Make<Detail::CallbackObserver<const Member*>>(
        [handler = std::move(handler)](const Member* member) { handler(*member); }, nullptr, nullptr));
}

void ReactiveObject::Add(std::shared_ptr<Detail::IPropertySubscription> subscription) {
    _subscriptions.push_back(std::move(subscription));
}

void ReactiveObject::Remove(Detail::IPropertySubscription& subscription) {
    subscription.Model = nullptr;
    if (_walks == 0)
        std::erase_if(_subscriptions, [&](const auto& entry) { return entry.get() == &subscription; });
}

void ReactiveObject::OnPropertyChanged(const Member& member) {
    _propertyChanged.OnNext(&member);
    struct Walk {
        ReactiveObject& Object;
        explicit Walk(ReactiveObject& object) : Object(object) { ++Object._walks; }
        ~Walk() {
            if (--Object._walks == 0)
                std::erase_if(Object._subscriptions, [](const auto& entry) { return !entry->Model; });
        }
    } walk(*this);
    for (size_t i = 0; i < _subscriptions.size(); ++i) { // also those that come during the walk
        const auto subscription = _subscriptions[i];
        if (subscription->Property == &member && subscription->Model) subscription->Notify();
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
