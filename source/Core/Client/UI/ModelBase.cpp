#include "Core/Client/UI/ModelBase.h"

#include "Core/Base/Guard.h"
#include "Core/Logging/LogManager.h"

namespace Core::Client::UI {

MEMBERS(ModelBase);

void ModelBase::Initialize() {
    if (IsInitialized()) return;
    Begin();
    Guarded(Class().Name(), [&] { OnInitialize(); });
    SetIsInitialized(true);
}

void ModelBase::Dispose() {
    if (!IsInitialized())
        Fail(ErrorKind::InvalidOperation, "Model: \"{0}\" is already disposed.", Class().Name());
    FirstError error;
    error.Try([&] { OnDispose(); });
    End(error);
    SetIsInitialized(false);
    error.Raise();
}

} // namespace Core::Client::UI
