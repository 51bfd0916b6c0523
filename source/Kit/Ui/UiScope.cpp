/*
 * Finds the innermost scope at or above an object and gives its cached context. A stale context is
 * rebuilt from the next scope outwards, recursively, before Decide adds its own part. One version
 * is shared by all scopes, so any change makes each cache stale.
 */
#include "Kit/Ui/UiScope.h"

namespace Kit {

const UiContext& UiScope::ContextAt(const SceneObject& object) {
    static const UiContext nothing;
    object.Transform().World(); // only who knows its place hears of the next move
    auto* scope = Nearest(&object);
    return scope ? scope->Context() : nothing;
}

UiScope* UiScope::Nearest(const SceneObject* object) {
    for (; object; object = object->Parent().Get())
        if (auto* scope = _scopes[object->Life()]) return scope;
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
    _object = &object;
    // The newest scope heads the object's chain and is asked first; older ones count as outer.
    _next = std::exchange(_scopes[object.Life()], this);
    ChangeScope();
}

void UiScope::LeaveScope() {
    auto** place = &_scopes[_object->Life()];
    while (*place != this) place = &(*place)->_next;
    *place = std::exchange(_next, nullptr);
    ChangeScope();
}

} // namespace Kit
