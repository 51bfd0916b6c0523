/*
 * Looks up texts by key and writes durations with localized units. The static texts have to be
 * loaded first: they replace the whole map and supply the unit names, and downloaded ones are then
 * laid over them.
 */
#include "Game/Client/App/Localizer.h"

#include "Game/Client/App/ClientIdentity.h"

namespace Game::Client::App {

// A device locale that LanguageOf doesn't know gives "Unknown", not DefaultLanguage.
std::string Localizer::CurrentLanguage() const {
    const auto choice = _prefs->GetString(ChoiceKey);
    return choice.empty() ? Core::NameOf(LanguageOf(_device->Facts().Locale)) : choice;
}

void Localizer::LoadStaticLocale(Texts texts) {
    _texts = std::move(texts);
    _isInitialized = true;
    // Read only after _texts is filled, since Localize looks there.
    _day = Localize("TIME_DAY");
    _hour = Localize("TIME_HOUR");
    _minute = Localize("TIME_MINUTE");
    _second = Localize("TIME_SECOND");
}

void Localizer::LoadDynamicLocale(const Texts& texts) {
    for (const auto& [key, text] : texts) _texts[key] = text;
}

std::string Localizer::Localize(std::string_view key) const {
    const auto known = _texts.Get(std::string(key));
    // Only a text that is no key has its tags filled; a text found by its key is returned as
    // stored.
    auto text = known ? *known : FillTags(std::string(key));
    _log->Debug("Localize [{0}] => \"{1}\"", key, text);
    return text;
}

// For "{{ITEM}} x2" the name ends at index 6; if ITEM stands for "Sword", the first 8 characters
// are replaced, giving "Sword x2".
std::string Localizer::FillTags(std::string text) const {
    constexpr auto InNames = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_";
    for (auto tag = text.find("{{"); tag != text.npos; tag = text.find("{{", tag)) {
        const auto end = text.find_first_not_of(InNames, tag + 2);
        if (end == text.npos) break;
        const auto word = _texts.Get(text.substr(tag + 2, end - tag - 2));
        if (word && text.compare(end, 2, "}}") == 0) {
            text.replace(tag, end + 2 - tag, *word);
            // Going on behind the inserted word keeps tags inside it from being filled, which
            // could otherwise loop forever.
            tag += word->size();
        } else {
            // One step only, so that in "{{{ITEM}}" the tag starting at the second brace is still
            // found.
            ++tag;
        }
    }
    return text;
}

std::string Localizer::SecondsToLocalizedDayTime(int seconds) const {
    const auto write = [](int first, const std::string& firstUnit, int second,
                          const std::string& secondUnit) {
        return fmt::format("{:02}{} {:02}{}", first, firstUnit, second, secondUnit);
    };
    // Smaller units are dropped, not rounded: 3725 seconds are 62 minutes or 1 hour, written as 01
    // hour and 02 minutes.
    const int minutes = seconds / 60, hours = minutes / 60, days = hours / 24;
    if (days > 0) return write(days, _day, hours % 24, _hour);
    if (hours > 0) return write(hours, _hour, minutes % 60, _minute);
    return write(minutes, _minute, seconds % 60, _second);
}

} // namespace Game::Client::App
