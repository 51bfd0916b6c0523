#pragma once

#include "Core/Records/Record.h"

namespace Core::Client::GameEventSystem {

/// Something that happened, of which others may want to know: sounds, analytics, screens.
class IGameEvent {
public:
    virtual ~IGameEvent() = default;
    /// Which event it is, and what it carries.
    virtual const RecordInfo& Record() const = 0;
};

} // namespace Core::Client::GameEventSystem

/// Inside an event with data: GAME_EVENT(GameEventTreasuryUpgrade, AnalyticsEvent)
#define GAME_EVENT(Self, ...)                                                                                \
    RECORD_TABLE(Self, __VA_ARGS__);                                                                         \
    const ::Core::RecordInfo& Record() const override {                                                      \
        return RecordOf_();                                                                                  \
    }                                                                                                        \
    static_assert(true)
