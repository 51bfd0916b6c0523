#pragma once

#include "Core/Records/Type.h"
#include "Core/Rx/ReactiveObject.h"
#include "Kit/Scene/Component.h"

namespace Kit {

/// What content ties to an object that only code knows: "bind": { "Text": "Title", "Click": "Close" }.
/// A member of a part follows a property there, and an event calls a method.
struct Binding {
    Handle<Living> Part;
    const Core::BoundMember* Member;
    Core::Ref<const Core::Json> From; // the name behind the colon, or its options

    /// Until the result is disposed; empty when it can't be connected. What fails is logged with its place,
    /// and stops neither whoever changed the source nor others that follow it.
    Core::Ref<Core::IDisposable> Connect(const Core::Ref<Core::Rx::ReactiveObject>& source) const;

private:
    Core::Ref<Core::IDisposable> ConnectUnguarded(const Core::Ref<Core::Rx::ReactiveObject>& source) const;
};

} // namespace Kit
