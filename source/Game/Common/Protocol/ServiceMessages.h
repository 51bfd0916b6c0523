/*
 * Connects the service families to the player protocol. Each service gets a request and an answer
 * type, and mostly an event type, each holding one message of its family in Msg. A receiver thus
 * decides twice: the outer type gives the service and the kind of exchange, the type inside Msg
 * gives the operation.
 */
#pragma once

#include "Game/Common/Protocol/PlayerMessage.h"
#include "Game/Common/Protocol/Service/ApiMsgAds.h"
#include "Game/Common/Protocol/Service/ApiMsgHighScores.h"
#include "Game/Common/Protocol/Service/ApiMsgPlayAgain.h"
#include "Game/Common/Protocol/Service/ApiMsgPurchase.h"
#include "Game/Common/Protocol/Service/ApiMsgSocialFriend.h"
#include "Game/Common/Protocol/Service/ApiMsgSocialTeam.h"
#include "Game/Common/Protocol/Service/ApiService.h"

namespace Game::Common::Protocol {

/// Turns a service on or off for this client.
struct ApiServiceConfigC2S : RpcRequestPlayerMessage<struct ApiServiceConfigS2C> {
    VARIANT(ApiServiceConfigC2S, RpcPlayerMessage, Type::ApiServiceConfigC2S);

    // Undefined names no service, so the sender has to set this; ServiceMode alone is not enough.
    Service::ApiService::Type ServiceType = Service::ApiService::Type::Undefined;
    Service::ApiService::Mode ServiceMode = Service::ApiService::Mode::Disabled;
};

struct ApiServiceConfigS2C : RpcPlayerMessage {
    VARIANT(ApiServiceConfigS2C, RpcPlayerMessage, Type::ApiServiceConfigS2C);

    bool IsSuccess = false;
};

/// A service message in the message with which it travels: Wrap<ApiPurchaseC2S>(request)
template <class Wrapper, class Message> Wrapper Wrap(Message message) {
    Wrapper wrapper;
    // The parameter is this function's own object, so moving from it leaves a caller's variable
    // alone.
    wrapper.Msg = std::move(message);
    return wrapper;
}

// Leaves out the last semicolon, which the place of use supplies. Base and Family are separate
// because a request derives from RpcRequestPlayerMessage but is registered under RpcPlayerMessage.
#define SERVICE_MESSAGE_(Name, Base, Family, Content)                                                        \
    struct Name : Base {                                                                                     \
        VARIANT(Name, Family, Type::Name);                                                                   \
        Core::Poly<Service::Content> Msg;                                                                    \
    }
/// A request with its answer, and what the service tells unasked.
#define SERVICE_REQUEST(Request, Answer, Content)                                                            \
    SERVICE_MESSAGE_(Request, RpcRequestPlayerMessage<struct Answer>, RpcPlayerMessage, Content);            \
    SERVICE_MESSAGE_(Answer, RpcPlayerMessage, RpcPlayerMessage, Content)
// Based on plain PlayerMessage, since an event answers no request.
#define SERVICE_EVENT(Name, Content) SERVICE_MESSAGE_(Name, PlayerMessage, PlayerMessage, Content)

// The request comes first and names an answer not yet defined; "struct Answer" in the macro
// declares it on the spot.
SERVICE_REQUEST(ApiSocialFriendC2S, ApiSocialFriendS2C, ApiMsgSocialFriend);
SERVICE_EVENT(ApiSocialFriendEvent, ApiMsgSocialFriend);

SERVICE_REQUEST(ApiSocialTeamC2S, ApiSocialTeamS2C, ApiMsgSocialTeam);
SERVICE_EVENT(ApiSocialTeamEvent, ApiMsgSocialTeam);

// Ads has no event type, so its messages travel only as request and answer.
SERVICE_REQUEST(ApiAdsC2S, ApiAdsS2C, ApiMsgAds);

SERVICE_REQUEST(ApiPlayAgainC2S, ApiPlayAgainS2C, ApiMsgPlayAgain);
SERVICE_EVENT(ApiPlayAgainEvent, ApiMsgPlayAgain);

SERVICE_REQUEST(ApiPurchaseC2S, ApiPurchaseS2C, ApiMsgPurchase);
SERVICE_EVENT(ApiPurchaseEvent, ApiMsgPurchase);

SERVICE_REQUEST(ApiHighScoresC2S, ApiHighScoresS2C, ApiMsgHighScores);
SERVICE_EVENT(ApiHighScoresEvent, ApiMsgHighScores);

#undef SERVICE_EVENT
#undef SERVICE_REQUEST
#undef SERVICE_MESSAGE_

} // namespace Game::Common::Protocol
