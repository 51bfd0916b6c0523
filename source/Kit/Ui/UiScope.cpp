#include "Kit/Ui/UiScope.h"

namespace Kit {

const UiContext& UiScope::ContextAt(const SceneObject& object) {
    static const UiContext nothing;
    object.Transform().World(); // only who knows its place hears of the next move
    auto* scope = Nearest(&object);
    return scope ? scope->Context() : nothing;
}

UiScope* UiScope::Nearest(const SceneObject* object) {
    for (; object; object = object->Parent().Get()) {
        const size_t slot = object->Life().Slot();
        if (slot < _scopes.size() && _scopes[slot]) return _scopes[slot];
    }
    return nullptr;
}

const UiContext& UiScope::Context() {
    if (_contextVersion == _version) return _context;
    _contextVersion = _version;
    auto* outer = _next ? _next : Nearest(_object->Parent().Get());
    _context = outer ? outer->Context() : UiContext();
    Decide(_context);
    return _context;
}

void UiScope::EnterScope(const SceneObject& object) {
    const size_t slot = object.Life().Slot();
    if (slot >= _scopes.size()) _scopes.resize(slot + slot / 2 + 1);
    _object = &object;
    _next = std::exchange(_scopes[slot], this);
    ChangeScope();
}

void UiScope::LeaveScope() {
    auto** place = &_scopes[_object->Life().Slot()];
    while (*place != this) place = &(*place)->_next;
    *place = std::exchange(_next, nullptr);
    ChangeScope();
}

} // namespace Kit
