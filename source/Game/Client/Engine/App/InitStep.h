#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Dep.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Game/Client/App/AppException.h"
#include "Game/Client/Messaging/IGameServerApi.h"

#include <map>
#include <optional>
#include <typeindex>

namespace Game::Client::Engine::App {

using Client::App::AppException;
using Client::App::AppExceptionCode;

/// What the steps of a start hand on to later ones, by its type.
using InitStepResults = std::map<std::type_index, std::shared_ptr<const void>>;

/// A step of the start while it is at work. The step itself is a function, which names its services behind
/// it:
///
///     void InitStepVipPass(InitStep& step, Dep<IVipPassInfo> vipPass)
///
/// It ends with `Done` or `Fail`, at once or later, and all that it has begun ends with it. An error that it
/// raises is its failure, too, also from what was made by `Callback`, `Ask` and `Run`.
class InitStep : public std::enable_shared_from_this<InitStep> {
public:
    InitStep(std::string name, const InitStepResults& results,
             Core::Ref<Core::Coroutines::ICoroutineManager> coroutines);

    /// Only the first end counts.
    void Done() { End(nullptr); }
    template <class T> void Done(T result) { Done(Core::Make<const T>(std::move(result))); }
    template <class T> void Done(Core::Ref<T> result) {
        if (IsAtWork()) _result.emplace(typeid(std::remove_const_t<T>), std::move(result).Shared());
        End(nullptr);
    }
    void Fail(AppExceptionCode code, std::exception_ptr error = nullptr) {
        Fail(AppException(code, 0, std::move(error)));
    }
    void Fail(AppExceptionCode code, std::string message, std::exception_ptr error = nullptr) {
        Fail(AppException(code, std::move(message), ElapsedMs(), std::move(error)));
    }
    void Fail(AppException error) { End(Core::Make<const AppException>(std::move(error))); }
    void Fail(std::exception_ptr error);

    /// Of an earlier step.
    template <class T> Core::Ref<const T> Result() const {
        return Core::Ref<const T>(
            std::static_pointer_cast<const T>(FindResult(typeid(T), Core::ShortTypeName<T>())));
    }

    /// What the step has begun.
    const Core::Ref<Core::Rx::ICompositeDisposable>& Group() const { return _group; }
    /// Of a call that others make later. It does nothing once the step has ended.
    template <class F> auto Callback(F call) {
        return [self = weak_from_this(), call = std::move(call)](const auto&... arguments) {
            const auto step = self.lock();
            if (!step || !step->IsAtWork()) return;
            const auto copy = call; // the end of the step may destroy this one
            step->Try([&] { copy(arguments...); });
        };
    }
    /// The step ends with the flow.
    void Run(Core::Coroutines::Coroutine flow);
    /// Sends a request. The step ends when `take` has handled the reply; one error is that of the request,
    /// the other that of handling it.
    template <class TRequest, class F>
    void Ask(Messaging::Operation<TRequest> request, AppExceptionCode requestError,
             AppExceptionCode replyError, F take) {
        _group->Add(request.Send(
            Callback([this, replyError, take = std::move(take)](const auto& reply) {
                Guard(replyError, [&] { take(reply); });
                Done();
            }),
            Callback([this, requestError](const std::exception_ptr& error) { Fail(requestError, error); })));
    }
    /// Whatever the action raises gets that code, unless it has one.
    void Guard(AppExceptionCode code, Core::FunctionRef<void()> action) const;
    /// An error in the action is the failure of the step.
    void Try(Core::FunctionRef<void()> action);

    const std::string& Name() const { return _name; }
    bool IsAtWork() const { return !_hasEnded; }
    const Core::Ref<const AppException>& Error() const { return _error; }
    const InitStepResults& OwnResult() const { return _result; }
    int ElapsedMs() const;
    /// Ends it without a word: neither done nor failed.
    void Stop() { End(nullptr); }

private:
    void End(Core::Ref<const AppException> error);
    std::shared_ptr<const void> FindResult(std::type_index type, std::string_view name) const;
    Core::Coroutines::Coroutine Watch(Core::Coroutines::Coroutine flow, bool isWhole);

    const std::string _name;
    const InitStepResults& _results;
    const Core::DateTime _start;
    Core::Ref<const AppException> _error;
    InitStepResults _result;
    bool _hasEnded = false;
    Core::Ref<Core::Rx::ICompositeDisposable> _group = Core::Make<Core::Rx::CompositeDisposable>();
    std::optional<Core::Coroutines::CoroutineOwner> _coroutines;
};

} // namespace Game::Client::Engine::App
