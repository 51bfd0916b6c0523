/*
 * Sends messages to one named logger, and keeps what a callback raises inside the call that ran
 * it: the caller only learns of it as false.
 */
#include "Kit/Base/Say.h"

#include "Core/Base/Guard.h"
#include "Core/Logging/LogManager.h"

namespace Kit {

void Say(Core::LogLevel level, std::string_view text) {
    Core::LogManager::GetLogger("Kit.Console")->Log(level, text);
}

void Say(Core::LogLevel level, std::string_view text, const Living& about) {
    Say(level, fmt::format("{} [{}]", text, about.Describe()));
}

bool Guarded(const Living& owner, Core::FunctionRef<void()> call) {
    try {
        call();
        return true;
    } catch (...) {
        Core::ReportError(owner.Describe(), std::current_exception());
        return false;
    }
}

} // namespace Kit
