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
    wrapper.Msg = std::move(message);
    return wrapper;
}

struct ApiSocialFriendC2S : RpcRequestPlayerMessage<struct ApiSocialFriendS2C> {
    VARIANT(ApiSocialFriendC2S, RpcPlayerMessage, Type::ApiSocialFriendC2S);

    Core::Poly<Service::ApiMsgSocialFriend> Msg;
};

struct ApiSocialFriendS2C : RpcPlayerMessage {
    VARIANT(ApiSocialFriendS2C, RpcPlayerMessage, Type::ApiSocialFriendS2C);

    Core::Poly<Service::ApiMsgSocialFriend> Msg;
};

struct ApiSocialFriendEvent : PlayerMessage {
    VARIANT(ApiSocialFriendEvent, PlayerMessage, Type::ApiSocialFriendEvent);

    Core::Poly<Service::ApiMsgSocialFriend> Msg;
};

struct ApiSocialTeamC2S : RpcRequestPlayerMessage<struct ApiSocialTeamS2C> {
    VARIANT(ApiSocialTeamC2S, RpcPlayerMessage, Type::ApiSocialTeamC2S);

    Core::Poly<Service::ApiMsgSocialTeam> Msg;
};

struct ApiSocialTeamS2C : RpcPlayerMessage {
    VARIANT(ApiSocialTeamS2C, RpcPlayerMessage, Type::ApiSocialTeamS2C);

    Core::Poly<Service::ApiMsgSocialTeam> Msg;
};

struct ApiSocialTeamEvent : PlayerMessage {
    VARIANT(ApiSocialTeamEvent, PlayerMessage, Type::ApiSocialTeamEvent);

    Core::Poly<Service::ApiMsgSocialTeam> Msg;
};

struct ApiAdsC2S : RpcRequestPlayerMessage<struct ApiAdsS2C> {
    VARIANT(ApiAdsC2S, RpcPlayerMessage, Type::ApiAdsC2S);

    Core::Poly<Service::ApiMsgAds> Msg;
};

struct ApiAdsS2C : RpcPlayerMessage {
    VARIANT(ApiAdsS2C, RpcPlayerMessage, Type::ApiAdsS2C);

    Core::Poly<Service::ApiMsgAds> Msg;
};

struct ApiPlayAgainC2S : RpcRequestPlayerMessage<struct ApiPlayAgainS2C> {
    VARIANT(ApiPlayAgainC2S, RpcPlayerMessage, Type::ApiPlayAgainC2S);

    Core::Poly<Service::ApiMsgPlayAgain> Msg;
};

struct ApiPlayAgainS2C : RpcPlayerMessage {
    VARIANT(ApiPlayAgainS2C, RpcPlayerMessage, Type::ApiPlayAgainS2C);

    Core::Poly<Service::ApiMsgPlayAgain> Msg;
};

struct ApiPlayAgainEvent : PlayerMessage {
    VARIANT(ApiPlayAgainEvent, PlayerMessage, Type::ApiPlayAgainEvent);

    Core::Poly<Service::ApiMsgPlayAgain> Msg;
};

struct ApiPurchaseC2S : RpcRequestPlayerMessage<struct ApiPurchaseS2C> {
    VARIANT(ApiPurchaseC2S, RpcPlayerMessage, Type::ApiPurchaseC2S);

    Core::Poly<Service::ApiMsgPurchase> Msg;
};

struct ApiPurchaseS2C : RpcPlayerMessage {
    VARIANT(ApiPurchaseS2C, RpcPlayerMessage, Type::ApiPurchaseS2C);

    Core::Poly<Service::ApiMsgPurchase> Msg;
};

struct ApiPurchaseEvent : PlayerMessage {
    VARIANT(ApiPurchaseEvent, PlayerMessage, Type::ApiPurchaseEvent);

    Core::Poly<Service::ApiMsgPurchase> Msg;
};

struct ApiHighScoresC2S : RpcRequestPlayerMessage<struct ApiHighScoresS2C> {
    VARIANT(ApiHighScoresC2S, RpcPlayerMessage, Type::ApiHighScoresC2S);

    Core::Poly<Service::ApiMsgHighScores> Msg;
};

struct ApiHighScoresS2C : RpcPlayerMessage {
    VARIANT(ApiHighScoresS2C, RpcPlayerMessage, Type::ApiHighScoresS2C);

    Core::Poly<Service::ApiMsgHighScores> Msg;
};

struct ApiHighScoresEvent : PlayerMessage {
    VARIANT(ApiHighScoresEvent, PlayerMessage, Type::ApiHighScoresEvent);

    Core::Poly<Service::ApiMsgHighScores> Msg;
};

} // namespace Game::Common::Protocol
