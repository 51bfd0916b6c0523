/*
 * Wraps a std::vector together with a flag, so that an absent list and a present empty one stay
 * apart while both read as empty. Constructors from items or from New set the flag, and calls that
 * can add items go through Change(), which sets it too; erasing and popping leave it alone. Access
 * by index goes through Checked(), which raises instead of reading out of bounds.
 */
#pragma once

#include "Core/Records/Nil.h"

#include <cstddef>
#include <initializer_list>
#include <vector>

namespace Core {

/// A list of a record: reads as empty while it is absent, and remembers the difference.
/// Access by index is checked, since indexes come from data.
template <class T> class List {
public:
    using value_type = T;
    using iterator = typename std::vector<T>::iterator;
    using const_iterator = typename std::vector<T>::const_iterator;

    List() = default;
    List(NewTag) : _present(true) {}
    List(std::initializer_list<T> items) : _items(items), _present(true) {}
    List(std::vector<T> items) : _items(std::move(items)), _present(true) {}
    template <class Iterator> List(Iterator first, Iterator last) : _items(first, last), _present(true) {}

    bool IsNil() const { return !_present; }
    const List& Required() const {
        if (!_present) FailAbsent("list");
        return *this;
    }

    bool empty() const { return _items.empty(); }
    size_t size() const { return _items.size(); }
    const T* data() const { return _items.data(); }
    T* data() { return _items.data(); }
    const_iterator begin() const { return _items.begin(); }
    const_iterator end() const { return _items.end(); }
    iterator begin() { return _items.begin(); }
    iterator end() { return _items.end(); }
    const T& operator[](size_t index) const { return _items[Checked(index)]; }
    T& operator[](size_t index) { return _items[Checked(index)]; }
    const T& front() const { return (*this)[0]; }
    // On an empty list size() - 1 wraps to the largest size_t, which Checked() rejects, so this
    // raises as well.
    const T& back() const { return (*this)[size() - 1]; }
    T& back() { return (*this)[size() - 1]; }

    void push_back(T item) { Change().push_back(std::move(item)); }
    template <class... Args> T& emplace_back(Args&&... args) {
        return Change().emplace_back(std::forward<Args>(args)...);
    }
    void pop_back() {
        // Popping an empty std::vector is undefined, so index 0 is checked first.
        Checked(0);
        _items.pop_back();
    }
    iterator insert(const_iterator at, T item) { return Change().insert(at, std::move(item)); }
    iterator erase(const_iterator at) { return _items.erase(at); }
    iterator erase(const_iterator first, const_iterator last) { return _items.erase(first, last); }
    void resize(size_t count) { Change().resize(count); }
    void reserve(size_t count) { Change().reserve(count); }
    // Clearing an absent list makes it present and empty; assign a default List to make it absent
    // again.
    void clear() { Change().clear(); }

    // Compares the flag as well: an absent list differs from a present empty one.
    friend bool operator==(const List&, const List&) = default;

private:
    size_t Checked(size_t index) const {
        if (index >= _items.size())
            Fail(ErrorKind::Index, "Index {0} of a list of {1}", index, _items.size());
        return index;
    }
    std::vector<T>& Change() {
        _present = true;
        return _items;
    }

    std::vector<T> _items;
    bool _present = false;
};

/// Raw bytes; a List<uint8_t> is a list of small numbers.
using Bytes = List<std::byte>;

} // namespace Core
