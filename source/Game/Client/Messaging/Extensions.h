#pragma once

#include "Core/Rx/CompositeDisposable.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Messaging/IGameServerApi.h"

#include <optional>

namespace Game::Client::Messaging {

/// Sends the request at once. The stream has one item, what `cast` makes of the reply, or an error, which
/// `cast` may raise. Neither comes once `requests` have been cleared.
template <class TRequest, class F>
auto Send(Operation<TRequest> operation, F cast, Core::Rx::CompositeDisposable* requests = nullptr) {
    using Reply = Core::Ref<const typename TRequest::Response>;
    using Result = std::remove_cvref_t<std::invoke_result_t<F&, const Reply&>>;
    const auto subject = Core::Rx::RxExtensions::CreateSubject<Result>();
    const auto request = operation.Send(
        [subject, cast = std::move(cast)](const Reply& reply) {
            std::optional<Result> result;
            try {
                result.emplace(cast(reply));
            } catch (...) {
                return subject->OnError(std::current_exception());
            }
            subject->OnNext(*result);
            subject->OnCompleted();
        },
        [subject](const std::exception_ptr& error) { subject->OnError(error); });
    if (requests) requests->Add(request);
    return Core::Rx::Observable<Result>(subject);
}

template <class TRequest> auto Send(Operation<TRequest> operation) {
    return Send(std::move(operation), [](const auto& reply) { return reply; });
}

} // namespace Game::Client::Messaging
