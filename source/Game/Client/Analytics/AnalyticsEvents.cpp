/*
 * Supplies the field rows of the two events declared without ANALYTICS_EVENT; the define must
 * precede the include to affect it.
 */
#define KNOWS_GAME_EVENTS
#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::Analytics {

FIELDS(GameViewEventTrophyRoadChangeReputationMax, TotalReputationMax, PreviousTotalReputationMax);
FIELDS(GameEventRevenue, ProductId, OrderId, Quantity, Price, CurrencyCode, Receipt, ReceiptSignature,
       IsLocal);

} // namespace Game::Client::Analytics
