#pragma once

#include "Game/Common/Protocol/ServiceMessages.h"
#include "tools/GameService/Service.h"

namespace Tools::GameService {

using namespace Game::Common::Entities::Social;

/// What the service says to a request about friends or teams: each kind of request has a function that fills
/// its reply, or gives the result alone. For one without, the reply says that nothing came of it.
template <class Message> class SocialAnswer {
public:
    explicit SocialAnswer(const Message& request) : _request(request) {}

    template <class Request, class F> void To(F answer) {
        const auto* known = dynamic_cast<const Request*>(&_request);
        if (!known) return;
        typename Request::Response reply;
        if constexpr (std::is_invocable_v<F, const Request&>)
            reply.Result = ResultOf(answer(*known));
        else
            answer(*known, reply);
        _reply = std::move(reply);
    }
    Core::Poly<Message> Reply() {
        if (_reply) return std::move(_reply);
        const auto* record = ReplyTo(_request.Record());
        return Core::Poly<Message>(
            std::unique_ptr<Message>(record ? static_cast<Message*>(record->Create()) : nullptr));
    }

private:
    using StatusCode = Game::Common::Protocol::StatusCode;
    static StatusCode ResultOf(bool isDone) { return isDone ? StatusCode::Ok : StatusCode::Error; }
    template <class Code> static Code ResultOf(Code code) { return code; }

    const Message& _request;
    Core::Poly<Message> _reply;
};

inline int64_t IdOf(const ShortUserInfo& user) {
    return user.UserId;
}
template <class T> int64_t IdOf(const T& user) {
    return user.ShortInfo->UserId;
}

/// Calls with each user who has come, with the id of each who has gone, and with each who is different now.
template <class Users, class Come, class Go, class Change>
void Compare(const Users& before, const Users& after, Come come, Go go, Change change) {
    const auto find = [](const Users& users, int64_t id) {
        return std::ranges::find(users, id, [](const auto& user) { return IdOf(*user); });
    };
    for (const auto& user : before)
        if (find(after, IdOf(*user)) == after.end()) go(IdOf(*user));
    for (const auto& user : after) {
        const auto known = find(before, IdOf(*user));
        if (known == before.end())
            come(user);
        else if (*known != user)
            change(user);
    }
}

} // namespace Tools::GameService
