#include "Kit/Platform/SdlDevice.h"

#include "Core/Base/Guard.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Kit/Base/Hash128.h"
#include "Kit/Base/Say.h"

#include <SDL.h>
#include <fstream>
#include <malloc.h>
#include <sys/utsname.h>
#include <unistd.h>

namespace Kit {

namespace {

std::string ReadId(const Core::Files& files) {
    const char* name = "device-id";
    if (auto id = files.ReadText(name); id && Hash128::Parse(*id)) return std::move(*id);
    auto id = Hash128::Random().ToString();
    Core::Guarded("device id", [&] { files.WritePrivate(name, std::as_bytes(std::span(id))); });
    return id;
}

std::string ReadSystem() {
    utsname names = {};
    uname(&names);
    return fmt::format("{} {}", names.sysname, names.release);
}

/// The value of the first processor: "model name : …".
std::string ReadProcessor(std::string_view key) {
    std::ifstream file("/proc/cpuinfo");
    for (std::string line; std::getline(file, line);)
        if (const auto colon = line.find(": "); line.starts_with(key) && colon != std::string::npos)
            return line.substr(colon + 2);
    return "";
}

std::string ReadLocale() {
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), &SDL_free);
    if (!locales || !locales->language) return "";
    return locales->country ? fmt::format("{}_{}", locales->language, locales->country) : locales->language;
}

/// The smaller one of now and half a year later.
Core::TimeSpan ReadUtcOffset() {
    const auto ahead = [](Core::DateTime utc) { return utc.ToLocalTime() - utc; };
    const auto now = Core::PreciseDateTime::Now().ToUniversalTime();
    return std::min(ahead(now), ahead(now + Core::TimeSpan::FromDays(182)));
}

} // namespace

SdlDevice::SdlDevice(const Core::Files& files)
    : _facts{.UniqueId = ReadId(files),
             .System = ReadSystem(),
             .Platform = SDL_GetPlatform(),
             .Locale = ReadLocale(),
             .UtcOffset = ReadUtcOffset(),
             .ProcessorType = ReadProcessor("model name"),
             .ProcessorFrequency = std::atoi(ReadProcessor("cpu MHz").c_str()),
             .SystemMemory = SDL_GetSystemRAM()} {
    SDL_RendererInfo graphics = {};
    if (SDL_GetRenderDriverInfo(0, &graphics) == 0) _facts.GraphicsName = graphics.name;
}

ProcessMemory SdlDevice::Memory() const {
    int64_t total = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> total >> resident;
    const int64_t page = sysconf(_SC_PAGESIZE);
    const auto heap = mallinfo2();
    return {.Allocated = resident * page,
            .Reserved = total * page,
            .HeapUsed = static_cast<int64_t>(heap.uordblks + heap.hblkhd),
            .HeapSize = static_cast<int64_t>(heap.arena + heap.hblkhd)};
}

std::vector<InputDevice> SdlDevice::InputDevices() const {
    // As the Android platform numbers them.
    constexpr int Keyboard = 257, AlphabeticKeyboard = 2, Mouse = 8194, Touchscreen = 4098,
                  Pad = 16777232 | 1025;
    std::vector<InputDevice> devices = {
        {.Id = 0, .Name = "Keyboard", .Sources = Keyboard, .KeyboardType = AlphabeticKeyboard},
        {.Id = 1, .Name = "Mouse", .Sources = Mouse}};
    const auto add = [&](const char* name, int sources) {
        devices.push_back(
            {.Id = static_cast<int>(devices.size()), .Name = name ? name : "", .Sources = sources});
    };
    for (int i = 0; i < SDL_GetNumTouchDevices(); ++i)
        if (SDL_GetTouchDeviceType(SDL_GetTouchDevice(i)) == SDL_TOUCH_DEVICE_DIRECT) // and no touchpad
            add(SDL_GetTouchName(i), Touchscreen);
    if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) != 0) return devices;
    for (int i = 0; i < SDL_NumJoysticks(); ++i)
        if (SDL_IsGameController(i)) add(SDL_GameControllerNameForIndex(i), Pad);
    SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
    return devices;
}

void SdlDevice::KeepAwake(bool isAwake) {
    isAwake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

void SdlDevice::Quit() {
    SDL_Event quit = {.type = SDL_QUIT};
    SDL_PushEvent(&quit);
}

bool SdlDevice::OpenAddress(const std::string& address) {
    if (SDL_OpenURL(address.c_str()) == 0) return true;
    Say(Core::LogLevel::Warn, fmt::format("An address can't be opened: {}", SDL_GetError()));
    return false;
}

int SdlDevice::Share(const std::string& text, std::span<const std::byte>) {
    SetClipboardText(text);
    return 1; // done
}

std::string SdlDevice::ClipboardText() const {
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
    return text ? text.get() : "";
}

void SdlDevice::SetClipboardText(const std::string& text) {
    if (SDL_SetClipboardText(text.c_str()) != 0)
        Say(Core::LogLevel::Error, fmt::format("The clipboard takes nothing: {}", SDL_GetError()));
}

} // namespace Kit
