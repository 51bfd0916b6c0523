/*
 * Finds the binding for a contract, makes its object through the binding's source and keeps it
 * when it is single. Making one object may ask for others, which come back through ResolveFor into
 * Get; the requests link outwards, so that errors can tell who asked. Components handed to Inject
 * queue up in _waiting until Run has made what is bound at start, and afterwards they are filled
 * at once.
 */
#include "Core/Ioc/Container.h"

#include "Core/Base/Finally.h"
#include "Core/Base/Guard.h"

#include <ranges>

namespace Core {

namespace {

/// ", which A → B needs"; nothing when no class asks.
std::string AskedBy(const Request* request) {
    const auto chain = request ? request->Chain() : "";
    return chain.empty() ? "" : ", which " + chain + " needs";
}

} // namespace

// Outermost first. The root request has no receiver and adds nothing, so a root, A and B give "A →
// B".
std::string Request::Chain() const {
    std::string chain = Outer ? Outer->Chain() : "";
    if (Receiver.empty()) return chain;
    return chain.empty() ? Receiver : chain + " → " + Receiver;
}

std::string BindingId::Describe() const {
    if (!_text.empty()) return " \"" + _text + "\"";
    if (!_type) return "";
    return " " + (_type->Enum ? NameOf(_type->Enum(), _value) : std::to_string(_value));
}

// _waitsFor is set just while the container lists this component, so neither side keeps a pointer
// to the other after it is gone.
Injectable::~Injectable() {
    if (_waitsFor) std::erase(_waitsFor->_waiting, this);
}

Container::Container(Ptr<Container> parent) : _parent(parent) {}

Container::~Container() {
    for (auto* component : _waiting) component->_waitsFor = nullptr;
    while (!_created.empty()) {
        // Held until the end of the round, so that the object's destructor meets a list that no
        // longer names it.
        const auto last = std::exchange(_created.back()->Kept, nullptr);
        _created.pop_back();
    }
}

Request Container::Root() {
    static const std::string nobody;
    return {*this, nobody};
}

size_t Container::AddBinding(Detail::Binding binding) {
    _bindings.push_back(std::move(binding));
    return _bindings.size() - 1;
}

void Container::Run() {
    if (_hasRun) Fail(ErrorKind::InvalidOperation, "The container has run already");
    for (size_t i = 0; i < _installers.size(); ++i) { // an installer may add others
        // Copied, since adding an installer may move the vector's storage while this one runs.
        const auto install = _installers[i];
        install(*this);
    }
    const auto request = Root();
    // The binding is copied for the same reason: making an object may add bindings, and the loop
    // by index reaches those too.
    for (size_t i = 0; i < _bindings.size(); ++i)
        if (_bindings[i].Source->IsAtStart) Get(request, Detail::Binding(_bindings[i]));
    // Set before the queue is emptied, so what an injection itself hands to Inject is filled at
    // once.
    _hasRun = true;
    while (!_waiting.empty()) {
        // Taken one by one from the front, because an injection may destroy a component that still
        // waits, which then removes itself from the list. One that fails doesn't stop the rest.
        auto* component = _waiting.front();
        _waiting.erase(_waiting.begin());
        component->_waitsFor = nullptr;
        Guarded(component->Class().Name(), [&] { InjectNow(*component); });
    }
}

const Detail::Binding* Container::Find(const ClassInfo& contract, const BindingId& id,
                                       const Request* request) const {
    // The search goes on after a hit to catch a second one. A binding here hides the parent's, so
    // only those of one container can clash.
    const Detail::Binding* found = nullptr;
    for (const auto& binding : _bindings) {
        if (binding.Contract != &contract || binding.Id != id) continue;
        if (found)
            Fail(ErrorKind::InvalidOperation, "Several bindings for {0}{1}{2}: {3} and {4}", contract.Name(),
                 id.Describe(), AskedBy(request), found->Source->Class->Name(),
                 binding.Source->Class->Name());
        found = &binding;
    }
    return found || !_parent ? found : _parent->Find(contract, id, request);
}

std::shared_ptr<void> Detail::ResolveFor(const Request& request, const ClassInfo& contract, bool isRequired) {
    return request.Container.Get(request, contract, {}, isRequired);
}

std::shared_ptr<void> Container::Get(const Request& request, const ClassInfo& contract, const BindingId& id,
                                     bool required) {
    if (const auto* binding = Find(contract, id, &request)) return Get(request, Detail::Binding(*binding));
    if (!required) return nullptr;
    Fail(ErrorKind::KeyNotFound, "Nothing is bound for {0}{1}{2}", contract.Name(), id.Describe(),
         AskedBy(&request));
}

std::shared_ptr<void> Container::Get(const Request& request, const Detail::Binding& binding) {
    auto& source = *binding.Source;
    const auto cast = [&](const std::shared_ptr<void>& object) {
        // Shares ownership of the whole object but points at its contract part, whose address may
        // differ under multiple inheritance.
        return std::shared_ptr<void>(object, binding.Cast(object.get()));
    };
    if (source.Kept) return cast(source.Kept);
    if (source.IsBeingMade)
        Fail(ErrorKind::InvalidOperation, "A cycle: {0} → {1}", request.Chain(), source.Class->Name());

    // If A needs B and B needs A, the second request for A finds this set and reports A → B → A.
    // It is cleared on failure too, so a later request may try again.
    source.IsBeingMade = true;
    const Finally made([&] { source.IsBeingMade = false; });
    const auto object = source.Make(request, {});
    if (!object) Fail(ErrorKind::NullReference, "The binding of {0} gave nothing", binding.Contract->Name());
    for (const auto& call : source.OnCreated) call(object.get());
    if (source.IsSingle) {
        // Singles made for this object's constructor were recorded before it, so going through the
        // list in reverse releases it ahead of them.
        source.Kept = object;
        _created.push_back(&source);
    }
    return cast(object);
}

std::shared_ptr<void> Container::CreateAs(const ClassInfo& info, const ClassInfo& as,
                                          std::span<const Value> extra) {
    const auto seenAs = [&](const std::shared_ptr<void>& object) -> std::shared_ptr<void> {
        void* part = info.Cast(object.get(), as);
        if (!part) Fail(ErrorKind::InvalidCast, "{0} is no {1}", info.Name(), as.Name());
        return {object, part};
    };
    if (const auto* maker = info.Mark<Detail::Maker>()) return seenAs(maker->Make(Root(), extra));
    const auto found =
        std::ranges::find(_bindings, &info, [](const auto& binding) { return binding.Source->Class; });
    if (found == _bindings.end()) {
        if (_parent) return _parent->CreateAs(info, as, extra);
        Fail(ErrorKind::KeyNotFound, "No binding names the class {0}", info.Name());
    }
    // Calls Make directly, so an object kept by the source isn't given out, the result isn't kept,
    // and OnCreated doesn't run.
    return seenAs(found->Source->Make(Root(), extra));
}

void Container::Forget(const ClassInfo& info) {
    std::erase_if(_created, [&](Detail::Source* source) {
        if (source->Class != &info) return false;
        source->Kept = nullptr;
        return true;
    });
    if (_parent) _parent->Forget(info);
}

void Container::Inject(Injectable& component) {
    if (component._isInjected || component._waitsFor) return;
    if (_hasRun) return InjectNow(component);
    component._waitsFor = this;
    _waiting.push_back(&component);
}

void Container::InjectNow(Injectable& component) {
    // Set first, so a repeated call during the injection does nothing; an injection that failed
    // isn't tried again either.
    component._isInjected = true;
    const auto& info = component.Class();
    // The cast gives the address of the most derived object, since the Injectable part may lie
    // elsewhere in it.
    info.Inject(dynamic_cast<void*>(&component), Request{*this, info.Name()});
}

} // namespace Core
