#pragma once

#include "Game/Common/Definitions/Models/Stuff/Conditions/UserProfileCondition.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"

namespace Game::Common::Definitions::Derived {
struct StuffDef;
}

/// For whom a special offer is.
namespace Tools::OfferConditions {

/// A hero stands behind each of them but a purchase.
ENUM(EventKind, int, Won, Lost, Upgraded, Dressed, Bought);

struct Event {
    RECORD(Event);

    EventKind Kind{};
    Core::DateTime At;
    int Id = 0;    // of the hero, or of the good
    int Value = 0; // how often he fell in the match; the level that the hero has reached
};

/// What his profile doesn't tell: the past.
struct History {
    RECORD(History);

    Core::List<Event> Events = Core::New; // the latest comes last
    int ActiveDays = 0;
    Core::DateTime LastDay;
    Core::DateTime VipEnded;               // when he was one for the last time
    Core::Map<int, Core::DateTime> Offers; // by good: when it last began
};

/// So far back goes a history.
constexpr float MemoryInDays = 30;

void Remember(History& history, const Event& event);
void CountDay(History& history, Core::DateTime now);

/// What the good brings: of a set all that is in it.
std::vector<Core::Ptr<const Game::Common::Definitions::Derived::StuffDef>> ThingsOf(int goodId);

using Condition = Game::Common::Definitions::Models::Stuff::Conditions::UserProfileConditionBase;

/// Nothing when it can be answered.
std::string WhyUnknown(const Condition& condition);
/// What can't be answered doesn't hold.
bool Holds(const Condition& condition, const Game::Common::Entities::Profile::UserProfileEntry& user,
           const History& history, Core::DateTime now);

} // namespace Tools::OfferConditions
