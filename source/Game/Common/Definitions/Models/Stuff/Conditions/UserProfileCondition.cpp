/*
 * Lists the fields of the conditions on a player's profile and fills them from a list of loose
 * parameters. SubstituteParameters asks for the field names in parameter order, finds each field
 * in the record and converts the parameter to the field's type. For most conditions that order
 * comes from the FIELDS lists below, so the lists carry meaning beyond naming the fields.
 */
#include "Game/Common/Definitions/Models/Stuff/Conditions/UserProfileCondition.h"

#include <charconv>
#include <cmath>

namespace Game::Common::Definitions::Models::Stuff::Conditions {

namespace {

/// The fields in the order of their parameters.
std::vector<std::string_view> ParameterFields(const UserProfileConditionBase& condition) {
    // These conditions take their parameters in another order than their fields, or leave some
    // out. The names must match those in FIELDS, since the caller uses the found field without a
    // check.
    switch (condition.ClassType()) {
    case UserProfileConditionType::BpSeasonPeriod: return {"TillEndMax", "TillEndMin", "SeasonId"};
    case UserProfileConditionType::LostNTimesInARow: return {"CharacterId", "N", "Days"};
    case UserProfileConditionType::BattlesAfterPowerUp:
        return {"CharacterId", "Power", "BattlesMin", "BattlesMax"};
    case UserProfileConditionType::MetaTutorialScenarios: return {};
    default: break;
    }
    std::vector<std::string_view> fields;
    for (const auto& field : condition.Record().OwnFields()) fields.push_back(field.Name);
    // Days belongs to a base record, so it isn't among the own fields; it comes as the last
    // parameter.
    if (condition.Record().Find("Days")) fields.push_back("Days");
    return fields;
}

// Text counts only if all of it is a number: "12" gives 12, while "12a", an empty text and a
// resource type give nothing.
std::optional<double> ToNumber(const ConditionParameter& parameter) {
    if (const auto* number = std::get_if<double>(&parameter)) return *number;
    const auto* text = std::get_if<std::string>(&parameter);
    double number = 0;
    if (!text || text->empty()) return std::nullopt;
    const auto [end, error] = std::from_chars(text->data(), text->data() + text->size(), number);
    return error == std::errc() && end == text->data() + text->size() ? std::optional(number) : std::nullopt;
}

/// False when the parameter is none for a field of this type.
bool Substitute(const Core::TypeInfo& type, void* field, const ConditionParameter& parameter) {
    const auto* text = std::get_if<std::string>(&parameter);
    const auto number = ToNumber(parameter);
    // A text field accepts any parameter: text as it is, a number written out, and a resource type
    // as a default Text.
    if (type.Kind == Core::TypeKind::Text) {
        auto& target = *static_cast<Core::Text*>(field);
        target = text ? Core::Text(*text) : number ? Core::Text(fmt::format("{}", *number)) : Core::Text();
        return true;
    }
    // Only a parameter that already holds a resource type will do; numbers and names are refused.
    if (&type == &Core::TypeOf<Enums::ResourceType>) {
        const auto* resource = std::get_if<Enums::ResourceType>(&parameter);
        return resource && Core::WriteInteger(type, field, static_cast<int>(*resource));
    }
    // A category may come by name. Text that is no category name goes on to be tried as a number.
    if (&type == &Core::TypeOf<StoreShop::GoodCategory> && text)
        if (const auto category = Core::ParseEnum<StoreShop::GoodCategory>(*text))
            return Core::WriteInteger(type, field, static_cast<int>(*category));
    // An enum takes a number only when it was written as text, so a bare 3 is refused and "3" goes
    // on.
    if (!number || (type.Enum && !text)) return false;
    if (type.Kind == Core::TypeKind::Float) {
        *static_cast<float*>(field) = static_cast<float>(*number);
        return true;
    }
    // Halves go to the even neighbour in the default rounding mode: 2.5 becomes 2 and 3.5 becomes
    // 4.
    const double rounded = std::nearbyint(*number);
    // The limit comes before the cast because a double too large for int64_t has no defined
    // result; NaN fails it too.
    return std::abs(rounded) < 1e15 && Core::WriteInteger(type, field, static_cast<int64_t>(rounded));
}

} // namespace

// Reordering a list changes which parameter fills which field, unless the condition has its own
// case in ParameterFields.
FIELDS(UserProfileConditionBase);
FIELDS(EventUserProfileCondition, Days);
FIELDS(HasCharacterWithLevelGteCondition, ItemId, Level);
FIELDS(HasCharacterWithRankGteCondition, ItemId, Rank);
FIELDS(ResourceAmountGteCondition, ResourceType, Value);
FIELDS(HasItemCondition, ItemId);
FIELDS(DoesNotHaveItemCondition, ItemId);
FIELDS(HasCharacterCondition, CharacterId);
FIELDS(DoesNotHaveCharacterCondition, CharacterId);
FIELDS(HasParentItemCondition, ItemId);
FIELDS(CanBeUpgradedCondition, ItemId);
FIELDS(IsGoodShownCondition, GoodId);
FIELDS(ReceivedCharacterAfterCondition, CharacterId, TimeAgo);
FIELDS(IsSlotUnlockedCondition, ItemId);
FIELDS(NoCurrentSeasonBpCondition);
FIELDS(BpSeasonPeriodCondition, SeasonId, TillEndMax, TillEndMin);
FIELDS(OfferNotShownCondition, Id);
FIELDS(BoughtCharacterCondition, CharacterId);
FIELDS(MostUsedCharacterCondition, CharacterId);
FIELDS(CustomizationChangedCondition, CharacterId, Count);
FIELDS(PurchaseInCategoryCondition, Category, TotalCount, CategoryCount);
FIELDS(UpgradedCharacterCondition, CharacterId, Level);
FIELDS(VipExpiredCondition, DaysAgo);
FIELDS(LostNTimesInARowCondition, N, CharacterId);
FIELDS(DeathCountGteCondition, Count);
FIELDS(CustomizationBoughtCondition, CharacterId);
FIELDS(NoPaymentsCondition);
FIELDS(ActiveDaysCondition, From, To);
FIELDS(MetaTutorialScenariosCondition, Scenarios);
FIELDS(IsOnboardFinishedCondition);
FIELDS(BattlesAfterPowerUpCondition, CharacterId, Power, BattlesMin, BattlesMax);

void UserProfileConditionBase::SubstituteParameters(std::span<const ConditionParameter> parameters) {
    const auto fields = ParameterFields(*this);
    // Surplus parameters are ignored, and fields without one keep their value.
    for (size_t i = 0; i < std::min(fields.size(), parameters.size()); ++i) {
        const auto& field = *Record().Find(fields[i]);
        // The offset counts bytes from this base object. When a parameter doesn't fit, the fields
        // before it have already been written.
        if (!Substitute(*field.Type, reinterpret_cast<std::byte*>(this) + field.Offset, parameters[i]))
            Core::Fail(Core::ErrorKind::Argument, "Cannot convert parameter [{0}] to type {1}", i,
                       field.Type->Name());
    }
}

} // namespace Game::Common::Definitions::Models::Stuff::Conditions
