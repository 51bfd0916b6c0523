#pragma once

#include "Game/Common/Protocol/ServiceMessages.h"

namespace Game::Client::Contexts {

using Common::Protocol::Service::ApiMsgAds;

/// The service's reply to such a request out of the message that brought it. Raises when it is another one.
template <class TRequest>
Core::Ref<const typename TRequest::Response>
UnwrapAds(const Core::Ref<const Common::Protocol::ApiAdsS2C>& reply) {
    const auto response = reply->Msg.As<typename TRequest::Response>();
    if (!response) Core::Fail(Core::ErrorKind::InvalidOperation, "Unknown response type");
    return {reply, response.Get()};
}

} // namespace Game::Client::Contexts
