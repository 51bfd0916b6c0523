/*
 * Describes, as plain data, what has to be true of a player before a special offer applies. Each
 * concrete condition is a small struct tied by its VARIANT line to one value of
 * UserProfileConditionType, so the type tells which fields a condition carries. Conditions derive
 * either straight from UserProfileConditionBase or from EventUserProfileCondition, which adds a
 * span of days. SubstituteParameters overwrites the fields from a list of loosely typed values
 * matched by place, so the order of fields matters to whoever supplies that list.
 */
#pragma once

#include "Core/Records/Family.h"
#include "Game/Common/Definitions/Enums/ResourceType.h"
#include "Game/Common/Definitions/Models/StoreShop/GoodDef.h"

#include <variant>

namespace Game::Common::Definitions::Models::Stuff::Conditions {

// Each value is named by exactly one struct below, and the structs stand in the same order as the
// values. A new kind of condition needs both a value here and a struct with a matching VARIANT
// line.
ENUM(UserProfileConditionType, int, CharacterWithLevelGte, CharacterWithRankGte, ResourceAmountGte, HasItem,
     DoesNotHaveItem, HasCharacter, DoesNotHaveCharacter, HasParentItem, CanBeUpgraded, IsGoodShown,
     ReceivedCharacterAfter, IsSlotUnlocked, NoCurrentSeasonBp, BpSeasonPeriod, OfferNotShown,
     BoughtCharacter, MostUsedCharacter, CustomizationChanged, PurchaseInCategory, UpgradedCharacter,
     VipExpired, LostNTimesInARow, DeathCountGte, CustomizationBought, NoPayments, ActiveDays,
     MetaTutorialScenarios, IsOnboardFinished, BattlesAfterPowerUp);

/// A value for a field of a condition, whose type it needn't have; the first alternative is no value.
using ConditionParameter = std::variant<std::monostate, double, std::string, Enums::ResourceType>;

/// What must hold of a player for a special offer. The server tests it; here it is only data.
struct UserProfileConditionBase {
    // Makes this struct the root of the family and names the enum that tells its members apart.
    FAMILY(UserProfileConditionBase, UserProfileConditionType, 50);

    /// Puts the values into the fields, Days being the last. Fields for which there is no value keep theirs.
    void SubstituteParameters(std::span<const ConditionParameter> parameters);
};

/// Something that happened within the last days.
struct EventUserProfileCondition : UserProfileConditionBase {
    // RECORD and not VARIANT, because this struct has no value in the enum: it is only a parent
    // for conditions that look back over a number of days.
    RECORD(EventUserProfileCondition, UserProfileConditionBase);
    // A float, so a part of a day can be given: 0.5 is twelve hours. In a parameter list it comes
    // after the derived struct's own fields, so 1001 and 7 for a BoughtCharacterCondition mean
    // CharacterId 1001 and Days 7.
    float Days = 0;
};

struct HasCharacterWithLevelGteCondition : UserProfileConditionBase {
    VARIANT(HasCharacterWithLevelGteCondition, UserProfileConditionBase,
            UserProfileConditionType::CharacterWithLevelGte);
    int ItemId = 0;
    int Level = 0;
};

struct HasCharacterWithRankGteCondition : UserProfileConditionBase {
    VARIANT(HasCharacterWithRankGteCondition, UserProfileConditionBase,
            UserProfileConditionType::CharacterWithRankGte);
    int ItemId = 0;
    int Rank = 0;
};

struct ResourceAmountGteCondition : UserProfileConditionBase {
    VARIANT(ResourceAmountGteCondition, UserProfileConditionBase,
            UserProfileConditionType::ResourceAmountGte);
    // Undefined until set, so a resource that was left out isn't taken for a real one.
    // ConditionParameter has an alternative of this very type, while the whole numbers in these
    // structs have to be converted from a double.
    Enums::ResourceType ResourceType = Enums::ResourceType::Undefined;
    int Value = 0;
};

struct HasItemCondition : UserProfileConditionBase {
    VARIANT(HasItemCondition, UserProfileConditionBase, UserProfileConditionType::HasItem);
    int ItemId = 0;
};

struct DoesNotHaveItemCondition : UserProfileConditionBase {
    VARIANT(DoesNotHaveItemCondition, UserProfileConditionBase, UserProfileConditionType::DoesNotHaveItem);
    int ItemId = 0;
};

struct HasCharacterCondition : UserProfileConditionBase {
    VARIANT(HasCharacterCondition, UserProfileConditionBase, UserProfileConditionType::HasCharacter);
    int CharacterId = 0;
};

struct DoesNotHaveCharacterCondition : UserProfileConditionBase {
    VARIANT(DoesNotHaveCharacterCondition, UserProfileConditionBase,
            UserProfileConditionType::DoesNotHaveCharacter);
    int CharacterId = 0;
};

struct HasParentItemCondition : UserProfileConditionBase {
    VARIANT(HasParentItemCondition, UserProfileConditionBase, UserProfileConditionType::HasParentItem);
    int ItemId = 0;
};

struct CanBeUpgradedCondition : UserProfileConditionBase {
    VARIANT(CanBeUpgradedCondition, UserProfileConditionBase, UserProfileConditionType::CanBeUpgraded);
    int ItemId = 0;
};

struct IsGoodShownCondition : UserProfileConditionBase {
    VARIANT(IsGoodShownCondition, UserProfileConditionBase, UserProfileConditionType::IsGoodShown);
    int GoodId = 0;
};

struct ReceivedCharacterAfterCondition : UserProfileConditionBase {
    VARIANT(ReceivedCharacterAfterCondition, UserProfileConditionBase,
            UserProfileConditionType::ReceivedCharacterAfter);
    int CharacterId = 0;
    // Text, unlike the numeric Days of the event conditions, and kept here without being parsed.
    Core::Text TimeAgo;
};

struct IsSlotUnlockedCondition : UserProfileConditionBase {
    VARIANT(IsSlotUnlockedCondition, UserProfileConditionBase, UserProfileConditionType::IsSlotUnlocked);
    int ItemId = 0;
};

// Has no fields: the type alone states the whole condition, and a parameter list has nothing to
// fill.
struct NoCurrentSeasonBpCondition : UserProfileConditionBase {
    VARIANT(NoCurrentSeasonBpCondition, UserProfileConditionBase,
            UserProfileConditionType::NoCurrentSeasonBp);
};

struct BpSeasonPeriodCondition : UserProfileConditionBase {
    VARIANT(BpSeasonPeriodCondition, UserProfileConditionBase, UserProfileConditionType::BpSeasonPeriod);
    int SeasonId = 0;
    // The maximum is declared before the minimum, the reverse of the usual order; mind this when
    // values are given by place.
    Core::Text TillEndMax;
    Core::Text TillEndMin;
};

struct OfferNotShownCondition : UserProfileConditionBase {
    VARIANT(OfferNotShownCondition, UserProfileConditionBase, UserProfileConditionType::OfferNotShown);
    int Id = 0;
};

struct BoughtCharacterCondition : EventUserProfileCondition {
    VARIANT(BoughtCharacterCondition, EventUserProfileCondition, UserProfileConditionType::BoughtCharacter);
    int CharacterId = 0;
};

struct MostUsedCharacterCondition : EventUserProfileCondition {
    VARIANT(MostUsedCharacterCondition, EventUserProfileCondition,
            UserProfileConditionType::MostUsedCharacter);
    int CharacterId = 0;
};

struct CustomizationChangedCondition : EventUserProfileCondition {
    VARIANT(CustomizationChangedCondition, EventUserProfileCondition,
            UserProfileConditionType::CustomizationChanged);
    int CharacterId = 0;
    int Count = 0;
};

struct PurchaseInCategoryCondition : EventUserProfileCondition {
    VARIANT(PurchaseInCategoryCondition, EventUserProfileCondition,
            UserProfileConditionType::PurchaseInCategory);
    // Undefined until set, so that a category left out can be told from a real one.
    StoreShop::GoodCategory Category = StoreShop::GoodCategory::Undefined;
    int TotalCount = 0;
    int CategoryCount = 0;
};

struct UpgradedCharacterCondition : EventUserProfileCondition {
    VARIANT(UpgradedCharacterCondition, EventUserProfileCondition,
            UserProfileConditionType::UpgradedCharacter);
    int CharacterId = 0;
    int Level = 0;
};

// Carries its own DaysAgo and doesn't derive from EventUserProfileCondition, so code that handles
// Days for the event conditions doesn't reach this one.
struct VipExpiredCondition : UserProfileConditionBase {
    VARIANT(VipExpiredCondition, UserProfileConditionBase, UserProfileConditionType::VipExpired);
    float DaysAgo = 0;
};

struct LostNTimesInARowCondition : EventUserProfileCondition {
    VARIANT(LostNTimesInARowCondition, EventUserProfileCondition, UserProfileConditionType::LostNTimesInARow);
    // Declared before CharacterId, whereas in the other conditions with a CharacterId that field
    // comes first.
    int N = 0;
    int CharacterId = 0;
};

struct DeathCountGteCondition : EventUserProfileCondition {
    VARIANT(DeathCountGteCondition, EventUserProfileCondition, UserProfileConditionType::DeathCountGte);
    int Count = 0;
};

struct CustomizationBoughtCondition : EventUserProfileCondition {
    VARIANT(CustomizationBoughtCondition, EventUserProfileCondition,
            UserProfileConditionType::CustomizationBought);
    int CharacterId = 0;
};

// Adds no field of its own, so the inherited Days is all it holds and a parameter list needs just
// one value.
struct NoPaymentsCondition : EventUserProfileCondition {
    VARIANT(NoPaymentsCondition, EventUserProfileCondition, UserProfileConditionType::NoPayments);
};

struct ActiveDaysCondition : UserProfileConditionBase {
    VARIANT(ActiveDaysCondition, UserProfileConditionBase, UserProfileConditionType::ActiveDays);
    int From = 0;
    // The largest int leaves the range open upwards, so a condition that gives only From = 3 has
    // no practical upper limit. With 0 as the default, a positive From alone would describe an
    // empty range.
    int To = std::numeric_limits<int>::max();
};

struct MetaTutorialScenariosCondition : UserProfileConditionBase {
    VARIANT(MetaTutorialScenariosCondition, UserProfileConditionBase,
            UserProfileConditionType::MetaTutorialScenarios);
    Core::Bytes Scenarios;
};

struct IsOnboardFinishedCondition : UserProfileConditionBase {
    VARIANT(IsOnboardFinishedCondition, UserProfileConditionBase,
            UserProfileConditionType::IsOnboardFinished);
};

struct BattlesAfterPowerUpCondition : EventUserProfileCondition {
    VARIANT(BattlesAfterPowerUpCondition, EventUserProfileCondition,
            UserProfileConditionType::BattlesAfterPowerUp);
    int CharacterId = 0;
    int Power = 0;
    // A count of battles can't be -1, so a bound that was left out stays distinct from a bound of
    // 0. The same holds for BattlesMax.
    int BattlesMin = -1;
    int BattlesMax = -1;
};

} // namespace Game::Common::Definitions::Models::Stuff::Conditions
