#pragma once

#include "tools/GameService/Service.h"

namespace Tools::GameService {

/// What the service says to such a request. Each answer is a function that takes one kind of request, and
/// gives its reply or no more than the result of that. To a request without one, the reply says that nothing
/// came of it.
template <class Message, class... Answers>
Core::Poly<Message> AnswerBy(const Message& request, const Answers&... answers) {
    using Game::Common::Protocol::StatusCode;
    Core::Poly<Message> reply(RefusalOf(request));
    const auto ask = [&]<class F, class Request, class Result>(const F& answer,
                                                               Result (F::*)(const Request&) const) {
        const auto* known = dynamic_cast<const Request*>(&request);
        if (!known) return;
        typename Request::Response response;
        if constexpr (std::is_same_v<Result, typename Request::Response>)
            response = answer(*known);
        else if constexpr (std::is_same_v<Result, bool>)
            response.Result = answer(*known) ? StatusCode::Ok : StatusCode::Error;
        else
            response.Result = answer(*known);
        reply = std::move(response);
    };
    (ask(answers, &Answers::operator()), ...);
    return reply;
}

/// The message with these fields, which are all that it has.
template <class Message, class... Fields> Message Filled(const Fields&... fields) {
    Message message;
    const auto fill = [&](auto&... own) { ((own = fields), ...); };
    if constexpr (sizeof...(fields) == 1) {
        auto& [one] = message;
        fill(one);
    } else if constexpr (sizeof...(fields) == 2) {
        auto& [one, two] = message;
        fill(one, two);
    } else {
        auto& [one, two, three] = message;
        fill(one, two, three);
    }
    return message;
}

} // namespace Tools::GameService
