/*
 * Names the fields of the messages that carry service messages between client and server. Apart
 * from the two config messages, each has just one field, Msg, because the content is described
 * with its own family.
 */
#include "Game/Common/Protocol/ServiceMessages.h"

namespace Game::Common::Protocol {

FIELDS(ApiServiceConfigC2S, ServiceType, ServiceMode);
FIELDS(ApiServiceConfigS2C, IsSuccess);
FIELDS(ApiSocialFriendC2S, Msg);
FIELDS(ApiSocialFriendS2C, Msg);
FIELDS(ApiSocialFriendEvent, Msg);
FIELDS(ApiSocialTeamC2S, Msg);
FIELDS(ApiSocialTeamS2C, Msg);
FIELDS(ApiSocialTeamEvent, Msg);
FIELDS(ApiAdsC2S, Msg);
FIELDS(ApiAdsS2C, Msg);
FIELDS(ApiPlayAgainC2S, Msg);
FIELDS(ApiPlayAgainS2C, Msg);
FIELDS(ApiPlayAgainEvent, Msg);
FIELDS(ApiPurchaseC2S, Msg);
FIELDS(ApiPurchaseS2C, Msg);
FIELDS(ApiPurchaseEvent, Msg);
FIELDS(ApiHighScoresC2S, Msg);
FIELDS(ApiHighScoresS2C, Msg);
FIELDS(ApiHighScoresEvent, Msg);

} // namespace Game::Common::Protocol
