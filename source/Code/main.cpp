#include "Code/DataDirectory.h"
#include "Core/Base/Guard.h"
#include "Core/Logging/LoggerProvider.h"

namespace {

constexpr std::string_view Version = "0.1";

} // namespace

int main() {
    Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Info));
    const auto log = Core::LogManager::GetLogger("Code.Main");
    Core::SetErrorHandler(
        [log](std::string_view context, std::exception_ptr error) { log->Error(std::string(context), error); });

    log->Info("murble-arena {0}", Version);
    log->Info("data directory {0}", Code::DataDirectory().string());
    log->Info("no game service configured");
    return 0;
}
