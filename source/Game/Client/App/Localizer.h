#pragma once

#include "Core/Client/ILocalizer.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Records/Associative.h"
#include "Kit/Services/Device.h"

namespace Game::Client::App {

/// The texts in the player's language. Those that came with the program serve until there are downloaded
/// ones, which take the place of theirs and add more.
class Localizer final : public Core::Client::ILocalizer {
public:
    using Texts = Core::Map<std::string, std::string>; // by their keys

    static constexpr const char* DefaultLanguage = "English";
    /// The preference that holds the player's choice.
    static constexpr const char* ChoiceKey = "OverriddenLocale";

    Localizer(Core::Dep<Core::ILocalPlayerPrefs> prefs, Core::Dep<Kit::Device> device,
              Core::Dep<Core::ILogger> log)
        : _prefs(std::move(prefs))
        , _device(std::move(device))
        , _log(std::move(log)) {}

    /// The player's choice, else that of his device. Called as servers and files call it: "Spanish".
    std::string CurrentLanguage() const;
    /// Of the downloaded texts, which may lack that one.
    std::string LoadedLanguage = DefaultLanguage;

    /// Each start begins with these.
    void LoadStaticLocale(Texts texts);
    void LoadDynamicLocale(const Texts& texts);
    /// There are texts.
    bool IsInitialized() const { return _isInitialized; }

    /// What is no key stays as it is, but for the keys in it: "{{ITEM}} x2".
    std::string Localize(std::string_view key) const override;
    /// The two largest units: "01h 02m".
    std::string SecondsToLocalizedDayTime(int seconds) const;

private:
    std::string FillTags(std::string text) const;

    Core::Dep<Core::ILocalPlayerPrefs> _prefs;
    Core::Dep<Kit::Device> _device;
    Core::Dep<Core::ILogger> _log;
    Texts _texts;
    bool _isInitialized = false;
    std::string _day, _hour, _minute, _second; // the units' short names
};

} // namespace Game::Client::App
