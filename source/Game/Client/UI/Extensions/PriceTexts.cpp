/*
 * Formats prices with or without decimals, and builds the sprite markup for icons that stand in a
 * text.
 */
#include "Game/Client/UI/Extensions/PriceTexts.h"

#include <cmath>
#include <fmt/format.h>

#include "Core/Base/Enum.h"

namespace Game::Client::UI::Extensions {

using Common::Definitions::Enums::ResourceType;

std::string PriceText(double price) {
    auto text = fmt::format("{:.2f}", price);
    // The point stops the trimming, so zeros before it are kept: "100.00" becomes "100." and then
    // "100", while "12.50" becomes "12.5".
    text.erase(text.find_last_not_of('0') + 1);
    if (text.ends_with('.')) text.pop_back();
    return text;
}

std::string WholePriceText(double price) {
    auto text = fmt::format("{:.0f}", std::round(price));
    // Goes from right to left, so the places still to come don't shift: "1234567" gets a comma at
    // 4, then at 1, and becomes "1,234,567". The place is signed because it runs below zero.
    for (auto place = static_cast<int>(text.size()) - 3; place > 0; place -= 3)
        text.insert(static_cast<size_t>(place), ",");
    return text;
}

std::string IconText(std::string_view name, std::string_view size) {
    return fmt::format(R"(<size={}><sprite="CommonFontIcons" name="Icons-{}"></size>)", size, name);
}

std::string CurrencyIconText(ResourceType currency, std::string_view size) {
    const bool hasIcon = currency == ResourceType::ZidaDurudud || currency == ResourceType::DiverOdodadu;
    return IconText(Core::NameOf(hasIcon ? currency : ResourceType::Vudovaz), size);
}

} // namespace Game::Client::UI::Extensions
