/*
 * Checks how the client turns values into text and back: localized patterns with their values,
 * timers, shop prices and labels, and dates and numbers in a form that does not depend on the
 * culture. A localized text first travels as one packed string of key and values and is looked up
 * and filled in later, by LocalizeAndFormat. The same packed form comes back from the shop's sale
 * labels.
 */
#include "Game/Client/Analytics/BuyEvent.h"
#include "Game/Client/Extensions/Invariant.h"
#include "Game/Client/Extensions/ShopExtensions.h"
#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"
#include "Game/Client/UI/Extensions/TimeTexts.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Game::Client::Extensions {

using Common::Definitions::Models::StoreShop::GoodDef;
using Common::Definitions::Models::StoreShop::GoodMarkerType;
using namespace UI::Extensions;

// Gives back the key itself when there is no text for it. The transparent comparison lets find
// take a string_view without building a string first.
struct TestLocalizer : Core::Client::ILocalizer {
    std::string Localize(std::string_view key) const override {
        const auto found = Texts.find(key);
        return found != Texts.end() ? found->second : std::string(key);
    }
    std::map<std::string, std::string, std::less<>> Texts{
        {"TIMER", "{0} days, {1} hours"},        {"PLAIN", "Hello"},
        {"FORMS", "{{0{0}}}: {0:00}, {1,5}"},    {"BROKEN", "{0} of {"},
        {"NAMED", "{count} of {count}, {none}"}, {"3", "three"}};
};

TEST(FormatLocaleString, ValuesMayBeAnyText) {
    const TestLocalizer localizer;
    // The key stands between dollar signs and each value between hashes, so key and values can be
    // passed on as one string until a localizer is at hand.
    EXPECT_EQ(ToLocalizedFormatString("TIMER", 2, 5), "$TIMER$ #2# #5#");
    // Surplus values are dropped and an empty one leaves a gap. Values are already text, so {0:00}
    // gives 7 and not 07, and {1,5} adds no padding; doubled braces come out as single ones. A
    // string that is neither packed nor a known key stays as it is.
    const std::pair<std::string, const char*> cases[] = {
        {ToLocalizedFormatString("TIMER", -3, 1.5), "-3 days, 1.5 hours"},
        {ToLocalizedFormatString("TIMER", "20%", "", "more"), "20% days,  hours"},
        {ToLocalizedFormatString("PLAIN"), "Hello"},
        {"PLAIN", "Hello"},
        {ToLocalizedFormatString("FORMS", 7, "x"), "{07}: 7, x"},
        {"a $ sign", "a $ sign"},
        {"", ""},
    };
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(LocalizeAndFormat(localizer, text), expected) << text;
    // The first has one value for two places, the second a brace that is not closed; both must
    // fail instead of giving half a text.
    for (const char* text : {"$TIMER$ #1#", "$BROKEN$ #1#"})
        EXPECT_EQ(Core::KindOf([&] { LocalizeAndFormat(localizer, text); }), Core::ErrorKind::Format) << text;
    // Named values are localized too: "3" is a key in this table, so it comes out as "three" in
    // both places. A Text made with no value leaves its placeholder standing.
    EXPECT_EQ(FormatFromDictionary(localizer, "NAMED", {{"count", "3"}, {"none", Core::Text()}}),
              "three of three, {none}");
}

TEST(TimeTexts, OnlyWhatRunsCountsTheHourThatHasBegun) {
    TestLocalizer localizer;
    localizer.Texts = {{"TIMER_DAYS", "{0} d"}, {"TIMER_DAYS_AND_HOURS", "{0} d {1} h"}};
    constexpr int Hour = 3600;
    // A running timer counts the hour that has begun, so 48 full hours read as one more; a fixed
    // duration does not, and leaves out the hours when there are none. 53 hours are 2 * 24 + 5,
    // and below a day the clock form is used.
    EXPECT_EQ(SecondsToUIFormat(48 * Hour, localizer), "2 d 1 h");
    EXPECT_EQ(DurationToUIFormat(48 * Hour, localizer), "2 d");
    EXPECT_EQ(DurationToUIFormat(53 * Hour, localizer), "2 d 5 h");
    EXPECT_EQ(DurationToUIFormat(12 * Hour, localizer), "12:00:00");
}

TEST(Shop, OldPricesAndMarkers) {
    // 70 is what remains after 30 percent off, so the old price is 70 / 0.7 = 100.
    GoodDef good{.CurrencyAmount = 70, .DiscountPercents = 30};
    EXPECT_EQ(CalculateOldPrice(good), 100);
    EXPECT_EQ(CalculateOldPrice({.CurrencyAmount = 70}), 70);
    // From 100 percent on, the divisor would be zero or negative, so there is no old price and the
    // event falls back to the current one.
    for (const int discount : {100, 120}) {
        good.DiscountPercents = discount;
        EXPECT_FALSE(CalculateOldPrice(good, 5));
        EXPECT_EQ(Analytics::BuyEventOf<Analytics::GameEventShopItemBuy>(good).PriceOld, 70);
    }
    EXPECT_EQ(GetSaleLocalizationKey(good), "");
    good.MarkerType = GoodMarkerType::Bestseller;
    EXPECT_EQ(GetSaleLocalizationKey(good), "GOOD_MARKER_BESTELLER");
    // This marker needs its parameter: with none there is nothing to put into the label, so the
    // key stays empty until "20" is given.
    good.MarkerType = GoodMarkerType::Discount;
    EXPECT_EQ(GetSaleLocalizationKey(good), "");
    good.MarkerParams = {"20"};
    EXPECT_EQ(GetSaleLocalizationKey(good), "$GOOD_MARKER_DISCOUNT$ #20#");
}

TEST(Invariant, ReadsWhatItWrites) {
    // The ticks are ten thousand to a millisecond, so this adds 123 ms, which the default format
    // leaves out.
    const auto date = Core::DateTime(2024, 3, 5, 7, 8, 9) + Core::TimeSpan(1'230'000);
    EXPECT_EQ(ToStringInvariant(date), "03/05/2024 07:08:09");
    EXPECT_EQ(Invariant::ParseDateTime(" 03/05/2024 07:08:09 "), Core::DateTime(2024, 3, 5, 7, 8, 9));
    EXPECT_EQ(ToStringInvariant(date, R"(d.M.yyyy \at H:mm:ss.fff)"), "5.3.2024 at 7:08:09.123");
    // The first format does not fit, so the second is tried, and it brings back the milliseconds
    // as well.
    EXPECT_EQ(Invariant::TryParseExact("5.3.2024 at 7:08:09.123", {"yyyy", R"(d.M.yyyy \at H:mm:ss.fff)"}),
              date);
    // In turn: a month 13, a 30th of February, a month without its leading zero, nothing at all,
    // and a word.
    for (const char* wrong :
         {"13/05/2024 07:08:09", "02/30/2024 07:08:09", "3/05/2024 07:08:09", "", "today"})
        EXPECT_EQ(Core::KindOf([&] { Invariant::ParseDateTime(wrong); }), Core::ErrorKind::Format) << wrong;

    // 93784.5 seconds are 86400 + 2 * 3600 + 3 * 60 + 4.5, that is 1 day, 2 hours, 3 minutes and
    // 4.5 seconds. In the format the escaped d is a plain letter.
    const auto span = Core::TimeSpan::FromSeconds(93'784.5);
    EXPECT_EQ(ToStringInvariant(span, R"(d\d hh:mm:ss.f)"), "1d 02:03:04.5");
    EXPECT_EQ(Invariant::TryParseExactTimeSpan("1d 02:03:04.5", {R"(d\d hh:mm:ss.f)"}), span);
    // So many days do not fit into the 64-bit tick count, and the parser must give nothing instead
    // of wrapping round.
    EXPECT_FALSE(Invariant::TryParseExactTimeSpan("99999999 1", {"dddddddd h"}));
    EXPECT_EQ(Invariant::ParseTimeSpan("1.02:03:04.5"), span);

    EXPECT_EQ(Invariant::TryParse<uint8_t>(" +200 "), 200);
    // One above the largest uint8_t; it must be refused, not cut down to 0.
    EXPECT_FALSE(Invariant::TryParse<uint8_t>("256"));
    EXPECT_EQ(Invariant::TryParse<double>(" -1.5e3"), -1500);
    EXPECT_FALSE(Invariant::TryParse<float>("1,5"));
    EXPECT_FALSE(Invariant::TryParse<float>("+-1"));
    // Decimals, unlike floats, take thousands separators and a sign at the end, but no comma after
    // the point, no second sign and no exponent.
    EXPECT_EQ(Invariant::TryParseDecimal(" 1,234.50- "), -1234.5);
    for (const char* wrong : {"1.2,3", "-5-", "1e3", ""})
        EXPECT_FALSE(Invariant::TryParseDecimal(wrong)) << wrong;
    EXPECT_EQ(ToStringInvariant(1.5f) + ToStringInvariant(-2), "1.5-2");
}

} // namespace Game::Client::Extensions
