#pragma once

#include "Core/Base/Reference.h"
#include "Core/Coroutines/Enumerator.h"

namespace Core::Coroutines {

class CoroutineProcess;
struct YieldData;

/// A flow that the scheduler steps once a frame at most. It waits by co_yield:
///
///     Coroutine Door::Open(float seconds) {
///         co_yield seconds;              // of scheduler time; 0 is the next tick
///         co_yield _manager->RunCoroutine(Creak());   // until that flow has ended
///         co_yield YieldData::Join(Swing());          // as part of this one
///     }
///
/// Write it as a member function that takes its arguments by value: they live in the flow, and so must `this`
/// (see CoroutineOwner). What has to happen when it is killed belongs into `onKill`, not into destructors.
using Coroutine = Enumerator<YieldData>;

/// Durations in seconds.
using TimeEnumerator = Enumerator<float>;

enum class YieldInstructionType { Time, TimeEnumerator, JoinedCoroutine };

/// What a coroutine waits for.
struct YieldData {
    YieldData() = default;
    YieldData(float time) : Time(time) {}
    YieldData(Coroutines::TimeEnumerator timeEnumerator)
        : Type(YieldInstructionType::TimeEnumerator)
        , TimeEnumerator(std::move(timeEnumerator)) {}
    explicit YieldData(Coroutine joinedCoroutine)
        : Type(YieldInstructionType::JoinedCoroutine)
        , JoinedCoroutine(std::move(joinedCoroutine)) {}
    /// An absent or ended process is a wait of 0 seconds.
    YieldData(const Ref<CoroutineProcess>& process);

    static YieldData Join(Coroutine coroutine) { return YieldData(std::move(coroutine)); }

    YieldInstructionType Type = YieldInstructionType::Time;
    float Time = 0;
    Coroutines::TimeEnumerator TimeEnumerator;
    Coroutine JoinedCoroutine;
};

} // namespace Core::Coroutines
