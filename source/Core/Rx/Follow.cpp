/*
 * Runs a reading, notes through ReactiveObject::Recorder_ which properties it used, and runs it
 * again when one of them notifies. Run puts a Recording in place while Read works; its Note
 * subscribes a Source for a property not yet known, and its destructor drops those that this
 * reading left out. A Source owns the Follower, which holds it weakly, so the subscriptions keep
 * the follower alive without a cycle between the two.
 */
#include "Core/Rx/Follow.h"

#include "Core/Base/Finally.h"

namespace Core::Rx::Detail {

/// A property that it has read.
struct Follower::Source : IPropertySubscription {
    void Notify() override { Owner->Run(); }
    bool HasObservers() const override { return !Owner->_isDisposed; }

    std::shared_ptr<Follower> Owner;
    bool IsUsed = true;
};

class Follower::Recording : public IReadRecorder {
public:
    explicit Recording(Follower& follower)
        : _follower(follower)
        , _outer(std::exchange(ReactiveObject::Recorder_, this)) {
        for (const auto& known : _follower._sources)
            if (const auto source = known.lock()) source->IsUsed = false;
    }
    ~Recording() {
        ReactiveObject::Recorder_ = _outer;
        std::erase_if(_follower._sources, [](const auto& known) {
            const auto source = known.lock();
            if (source && source->IsUsed) return false;
            if (source && source->Model) source->Model->Remove(*source);
            return true;
        });
    }

    void Note(ReactiveObject& object, const Member& property) override {
        for (const auto& known : _follower._sources) {
            const auto source = known.lock();
            if (!source || source->Model.Get() != &object || source->Property != &property) continue;
            source->IsUsed = true;
            return;
        }
        const auto source = std::make_shared<Source>();
        source->Model = &object;
        source->Property = &property;
        source->Owner = _follower.shared_from_this();
        _follower._sources.push_back(source);
        object.Add(source);
    }

private:
    Follower& _follower;
    IReadRecorder* _outer;
};

void Follower::Run() {
    _isStale = true;
    if (std::exchange(_isRunning, true)) return;
    // Dropping the last Source could otherwise release the follower in the middle of the run.
    const auto self = shared_from_this();
    // With the recorder cleared, what Take reads isn't charged to another follower whose reading
    // led here.
    const Finally ended([&, outer = std::exchange(ReactiveObject::Recorder_, nullptr)] {
        ReactiveObject::Recorder_ = outer;
        _isRunning = false;
    });
    // A change that comes meanwhile just sets the flag. If it came during Read, the value is
    // passed over and read again; if it came during Take, another pass follows.
    while (_isStale && !_isDisposed) {
        _isStale = false;
        {
            const Recording recording(*this);
            Read();
        }
        if (!_isStale) Take();
    }
}

void Follower::Dispose() {
    if (std::exchange(_isDisposed, true)) return;
    for (const auto& known : std::exchange(_sources, {}))
        if (const auto source = known.lock(); source && source->Model) source->Model->Remove(*source);
}

Ref<IDisposable> FollowReads(std::function<void()> read, std::function<void()> changed) {
    // Follow hands on the value of the first reading too. That call is swallowed, so `changed`
    // runs from the second reading on.
    const auto ignoreFirst = [changed = std::move(changed), isFirst = true](int) mutable {
        if (!std::exchange(isFirst, false)) changed();
    };
    return Follow([read = std::move(read)] { return read(), 0; }, ignoreFirst);
}

} // namespace Core::Rx::Detail
