/*
 * Leads a model through its start and end, around the hooks that derived classes override.
 */
#include "Core/Client/UI/ModelBase.h"

namespace Core::Client::UI {

MEMBERS(ModelBase);

void ModelBase::Initialize() {
    if (IsInitialized()) return Log().Warn("Model: \"{0}\" is already initialized.", ClassName());
    Log().Trace("Model: \"{0}\" is initializing...", ClassName());
    Begin();
    try {
        OnInitialize();
    } catch (...) {
        Log().Error("Unable to initialize model!", std::current_exception());
    }
    // Set after a failure too, which is only logged: Dispose can then release what OnInitialize
    // had begun.
    SetIsInitialized(true);
    Log().Trace("Model: \"{0}\" is initialized.", ClassName());
}

void ModelBase::Dispose() {
    if (!IsInitialized())
        Fail(ErrorKind::InvalidOperation, "Model: \"{0}\" is already disposed.", ClassName());
    Log().Trace("Model: \"{0}\" is disposing...", ClassName());
    // Holds errors back, so that a failing OnDispose doesn't keep End from running.
    FirstError error;
    error.Try([&] { OnDispose(); });
    End(error);
    error.Try([&] { SetIsInitialized(false); });
    Log().Trace("Model: \"{0}\" is disposed.", ClassName());
    error.Raise();
}

} // namespace Core::Client::UI
