#pragma once

#include "Game/Common/Protocol/ServiceMessages.h"
#include "tools/GameService/Service.h"

namespace Tools::GameService {

/// What the service says to a request about friends or teams: each kind of request has a function that fills
/// its reply. For one without, the reply says that nothing came of it.
template <class Message> class SocialAnswer {
public:
    explicit SocialAnswer(const Message& request) : _request(request) {}

    template <class Request, class F> void To(F fill) {
        const auto* known = dynamic_cast<const Request*>(&_request);
        if (!known) return;
        typename Request::Response reply;
        fill(*known, reply);
        _reply = std::move(reply);
    }
    Core::Poly<Message> Reply() {
        if (_reply) return std::move(_reply);
        const auto* record = ReplyTo(_request.Record());
        return Core::Poly<Message>(
            std::unique_ptr<Message>(record ? static_cast<Message*>(record->Create()) : nullptr));
    }

private:
    const Message& _request;
    Core::Poly<Message> _reply;
};

template <class Message, class F> void SendNews(Connection& client, F fill) {
    using namespace Game::Common::Protocol;
    constexpr bool IsOfTeams = std::is_base_of_v<Game::Common::Protocol::Service::ApiMsgSocialTeam, Message>;
    Message news;
    fill(news);
    client.Send(Wrap<std::conditional_t<IsOfTeams, ApiSocialTeamEvent, ApiSocialFriendEvent>>(news));
}

} // namespace Tools::GameService
