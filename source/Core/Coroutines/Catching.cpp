/*
 * Wraps a flow, and each coroutine it joins, in a Step; one shared flag stops the whole chain
 * after an error.
 */
#include "Core/Coroutines/Catching.h"

namespace Core::Coroutines {

/// Ends the flow and, by `hasFailed`, those that it is part of.
static Coroutine Step(Coroutine flow, std::function<void(std::exception_ptr)> failed,
                      std::shared_ptr<bool> hasFailed) {
    while (!*hasFailed) {
        try {
            if (!flow.MoveNext()) co_return;
        } catch (...) {
            *hasFailed = true;
            failed(std::current_exception());
            co_return;
        }
        const auto next = flow.Current();
        const bool isJoined = next.Type == YieldInstructionType::JoinedCoroutine;
        // A failed child ends normally, so the outer Step is resumed as usual, finds the flag set
        // and leaves before its flow takes another step.
        co_yield isJoined ? YieldData::Join(Step(next.JoinedCoroutine, failed, hasFailed)) : next;
    }
}

Coroutine Catching(Coroutine flow, std::function<void(std::exception_ptr)> failed) {
    return Step(std::move(flow), std::move(failed), std::make_shared<bool>(false));
}

} // namespace Core::Coroutines
