#include "Game/Common/Definitions/Models/Stuff/Conditions/UserProfileCondition.h"

namespace Game::Common::Definitions::Models::Stuff::Conditions {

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

} // namespace Game::Common::Definitions::Models::Stuff::Conditions
