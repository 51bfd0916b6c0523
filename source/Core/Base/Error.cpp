#include "Core/Base/Error.h"

namespace Core {

Error::Error(ErrorKind kind, std::string message) : _kind(kind), _message(std::move(message)) {}

Error::Error(ErrorKind kind, std::string message, std::string parameter)
    : _kind(kind)
    , _message(std::move(message))
    , _parameter(std::move(parameter)) {}

void Fail(ErrorKind kind, std::string message) {
    throw Error(kind, std::move(message));
}

void FailArgumentNull(std::string parameter) {
    throw Error(ErrorKind::ArgumentNull, "Value cannot be null: " + parameter, parameter);
}

void FailOutOfRange(std::string parameter, std::string message) {
    if (message.empty()) message = "Argument is out of range: " + parameter;
    throw Error(ErrorKind::ArgumentOutOfRange, std::move(message), std::move(parameter));
}

void FailNullReference(std::string_view typeName) {
    throw Error(ErrorKind::NullReference, Format("An empty reference to {0} was used", typeName));
}

} // namespace Core
