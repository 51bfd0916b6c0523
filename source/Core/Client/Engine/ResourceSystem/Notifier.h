#pragma once

#include "Core/Base/Guard.h"
#include "Core/Base/IDisposable.h"
#include "Core/Base/Reference.h"

#include <functional>
#include <optional>
#include <vector>

namespace Core::Client::Engine::ResourceSystem {

/// Something that is on its way. Whoever asked for it owns it: when his group ends, nobody is told any more.
/// It ends once; a callback that comes later than that runs at once.
class NotifierBase : public IDisposable {
public:
    bool IsDone() const { return _state != State::Pending; }
    bool HasFailed() const { return _state == State::Failed; }
    bool IsDisposed() const { return _isDisposed; }
    /// From 0 to 1.
    float Progress() const { return _progress; }

    void ProgressChanged(float progress);
    void Fail();
    /// Its callbacks go, and with them what they hold.
    void Dispose() override;

protected:
    enum class State { Pending, Succeeded, Failed };
    using Callback = std::function<void()>;

    void End(State state);
    void When(State state, Callback call);
    void OnProgress(std::function<void(float)> call) { _onProgress.push_back(std::move(call)); }

private:
    State _state = State::Pending;
    bool _isDisposed = false;
    float _progress = 0;
    std::vector<std::pair<State, Callback>> _callbacks;
    std::vector<std::function<void(float)>> _onProgress;
};

template <class T> class Notifier final : public NotifierBase {
public:
    /// Of one that has succeeded.
    const T& Result() const { return _result.value(); }

    Notifier& OnProgressChange(std::function<void(float)> call) {
        OnProgress(std::move(call));
        return *this;
    }
    Notifier& OnSuccess(std::function<void(const T&)> call) {
        When(State::Succeeded, [this, call = std::move(call)] { call(*_result); });
        return *this;
    }
    Notifier& OnFail(std::function<void()> call) {
        When(State::Failed, std::move(call));
        return *this;
    }

    void Success(T result) {
        if (IsDone() || IsDisposed()) return;
        _result = std::move(result);
        End(State::Succeeded);
    }

private:
    std::optional<T> _result;
};

} // namespace Core::Client::Engine::ResourceSystem
