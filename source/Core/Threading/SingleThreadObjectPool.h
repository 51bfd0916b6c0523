#pragma once

#include "Core/Base/Error.h"

#include <functional>
#include <vector>

namespace Core {

/// A pool for one thread: hands out what came back last, else makes a new object. `T` is how the objects are
/// held, for example `Ref<Label>`; their own `Dispose` gets them ready for the next use.
template <class T> class SingleThreadObjectPool {
public:
    explicit SingleThreadObjectPool(std::function<T()> objectGenerator)
        : _objectGenerator(std::move(objectGenerator)) {
        if (!_objectGenerator) FailArgumentNull("objectGenerator");
    }
    virtual ~SingleThreadObjectPool() = default;

    /// Empty once the pool is disposed.
    virtual T GetObject() {
        if (_isDisposed) return {};
        if (_objects.empty()) return _objectGenerator();
        T object = std::move(_objects.back());
        _objects.pop_back();
        return object;
    }
    void PutObject(T item) {
        item->Dispose();
        _objects.push_back(std::move(item));
    }
    void Increase(int size) {
        for (int i = 0; i < size; ++i) PutObject(_objectGenerator());
    }
    void Reset() {
        for (auto object = _objects.rbegin(); object != _objects.rend(); ++object) (*object)->Dispose();
        _objects.clear();
    }
    void Dispose() {
        _isDisposed = true;
        Reset();
    }
    bool IsDisposed() const { return _isDisposed; }

private:
    std::function<T()> _objectGenerator;
    std::vector<T> _objects;
    bool _isDisposed = false;
};

} // namespace Core
