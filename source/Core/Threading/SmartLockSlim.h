#pragma once

#include <array>
#include <condition_variable>
#include <cstdint>
#include <mutex>
#include <thread>
#include <vector>

namespace Core {

/// A lock for many readers or one writer. Beside the readers one thread may hold it for an upgradeable read,
/// from which it may go on to write or read. What else a thread asks of a lock it holds would hang, or is a
/// mistake: it raises a lock-recursion error. A recursive lock may be entered again in a mode that the thread
/// holds.
class SmartLockSlim {
public:
    enum class LockType : uint8_t { Read, UpgradeableRead, Write };

    /// Holds the lock until the end of its block.
    class [[nodiscard]] Locker {
    public:
        Locker(SmartLockSlim& lock, LockType type) : _lock(lock), _type(type) { _lock.Enter(type); }
        ~Locker() { _lock.Exit(_type); }
        Locker(const Locker&) = delete;
        Locker& operator=(const Locker&) = delete;

    private:
        SmartLockSlim& _lock;
        LockType _type;
    };

    explicit SmartLockSlim(bool isRecursive = false) : _isRecursive(isRecursive) {}

    Locker Read() { return Locker(*this, LockType::Read); }
    Locker UpgradeableRead() { return Locker(*this, LockType::UpgradeableRead); }
    Locker Write() { return Locker(*this, LockType::Write); }

private:
    /// How often one thread holds the lock in each mode.
    struct Holder {
        std::thread::id Thread;
        std::array<int, 3> Counts{};

        int& operator[](LockType type) { return Counts[static_cast<size_t>(type)]; }
        bool Has(LockType type) const { return Counts[static_cast<size_t>(type)] > 0; }
        bool IsEmpty() const { return Counts == std::array<int, 3>(); }
    };

    void Enter(LockType type);
    void Exit(LockType type);
    Holder& OwnHolder();
    bool IsRefused(const Holder& own, LockType type) const;
    bool IsFree(const Holder& own, LockType type) const;

    const bool _isRecursive;
    std::mutex _mutex;
    std::condition_variable _released;
    std::vector<Holder> _holders;
    int _waitingWriters = 0;
};

} // namespace Core
