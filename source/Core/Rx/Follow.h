#pragma once

#include "Core/Rx/ReactiveObject.h"

namespace Core::Rx {

namespace Detail {

/// Runs again when a property that it has read changes. Those properties keep it alive.
class Follower : public IDisposable, public std::enable_shared_from_this<Follower> {
public:
    void Run();
    void Dispose() override;

protected:
    /// What it reads counts.
    virtual void Read() = 0;
    virtual void Take() = 0;

private:
    class Recording;
    struct Source;

    std::vector<std::weak_ptr<Source>> _sources;
    bool _isRunning = false;
    bool _isStale = false; // a change came while it was running
    bool _isDisposed = false;
};

template <class R, class T> class FollowerOf final : public Follower {
public:
    FollowerOf(R read, T take) : _read(std::move(read)), _take(std::move(take)) {}

private:
    void Read() override { _value.emplace(_read()); }
    void Take() override { _take(*_value); }

    R _read;
    T _take;
    std::optional<std::decay_t<std::invoke_result_t<R&>>> _value;
};

} // namespace Detail

/// Reads a value now, and again whenever a property that the reading used has changed. Each value is handed
/// on.
///
///     Follow([this] { return Model->Price() * Count(); }, [this](int sum) { … }).AddTo(_group);
template <class R, class T> Subscription Follow(R read, T take) {
    const auto follower = Make<Detail::FollowerOf<R, T>>(std::move(read), std::move(take));
    follower->Run();
    return Subscription(follower);
}

} // namespace Core::Rx
