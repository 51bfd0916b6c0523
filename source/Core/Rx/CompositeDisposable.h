#pragma once

#include "Core/Base/IDisposable.h"
#include "Core/Base/Reference.h"

#include <atomic>
#include <functional>
#include <mutex>
#include <vector>

namespace Core::Rx {

/// Disposes all of them, whatever one raises; the first error is raised afterwards.
void DisposeAll(const std::vector<Ref<IDisposable>>& items);

/// Runs an action once, when it is disposed.
class AnonymousDisposable : public IDisposable {
public:
    explicit AnonymousDisposable(std::function<void()> dispose) : _dispose(std::move(dispose)) {}

    bool IsDisposed() const;
    void Dispose() override;

private:
    mutable std::mutex _mutex;
    std::function<void()> _dispose;
};

/// What a model or view has subscribed, disposed together and in order of addition, at the latest when the
/// group itself goes.
class ICompositeDisposable : public IDisposable {
public:
    virtual bool IsDisposed() const = 0;
    virtual int Count() const = 0;
    /// Disposes the item at once when the group is disposed already.
    virtual void Add(Ref<IDisposable> item) = 0;
    void Add(std::function<void()> action);
    /// Takes out and disposes a member; false when it is none.
    virtual bool Remove(const Ref<IDisposable>& item) = 0;
    virtual bool Contains(const Ref<IDisposable>& item) const = 0;
    virtual std::vector<Ref<IDisposable>> Items() const = 0;
    /// Disposes the members; the group goes on.
    virtual void Clear() = 0;
};

class CompositeDisposable : public ICompositeDisposable {
public:
    using ICompositeDisposable::Add;

    CompositeDisposable() = default;
    ~CompositeDisposable() override;
    bool IsDisposed() const override { return _isDisposed; }
    int Count() const override;
    void Add(Ref<IDisposable> item) override;
    bool Remove(const Ref<IDisposable>& item) override;
    bool Contains(const Ref<IDisposable>& item) const override;
    std::vector<Ref<IDisposable>> Items() const override;
    void Clear() override;
    void Dispose() override;

private:
    mutable std::mutex _mutex; // never held while a member is disposed
    std::vector<Ref<IDisposable>> _items;
    std::atomic<bool> _isDisposed = false;
};

} // namespace Core::Rx
