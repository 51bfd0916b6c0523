/*
 * Finds the config of each activator and turns the rotated sector on the client. FindConfig and
 * ConfigOf call each other up the chain of parents to the owner's state, so compounds may be
 * nested.
 */
#include "Game/Client/Fight/Actors/Activatables/Activator/Activators.h"

#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

namespace Game::Client::Fight::Actors::Activatables::Activator {

MEMBERS(ActivatorBase);
MEMBERS(ActivatorHealth);
MEMBERS(ActivatorPlayerTouch);
MEMBERS(ActivatorTime);
MEMBERS(ActivatorCompound);
MEMBERS(ActivatorPlayerInZone);
MEMBERS(ActivatorPlayerInRotatedSector);

namespace {

// Turns a bad index into an error that names it, where list[index] alone has no such check.
template <class T> const T& At(const Core::List<T>& list, int index, std::string name) {
    if (index < 0 || index >= std::ssize(list))
        Core::FailOutOfRange(name, Core::Format("There is no {0} of {1}", index, list.size()));
    return list[index];
}

} // namespace

const ActivatorConfigBase& ActivatorBase::FindConfig() const {
    // Child 1 of a compound in state 2 gets States[2]->Activator from the parent, and of that
    // Configs[1].
    if (const auto parent = Parent()) return parent->ConfigOf(ChildIndex());
    return *At(Owner()->Config()->States, Index(), "Index")->Activator;
}

void ActivatorBase::FailForConfig(std::string_view wanted, const ActivatorConfigBase& found) {
    Core::Fail(Core::ErrorKind::InvalidOperation, "Config should be of type: {0}, but it's {1}", wanted,
               found.Record().ShortName());
}

const ActivatorConfigBase& ActivatorCompound::ConfigOf(int child) const {
    // Not the Config field, which is empty while the compound hasn't started and a child already
    // asks.
    const auto& found = FindConfig();
    const auto* own = dynamic_cast<const ActivatorConfigCompound*>(&found);
    if (!own) FailForConfig(Core::ShortTypeName<ActivatorConfigCompound>(), found);
    return *At(own->Configs, child, "ChildIndex");
}

void ActivatorHealth::Impact(const Impacts::ImpactData&) {
    Core::Fail(Core::ErrorKind::NotImplemented, "Should never be called.");
}

void ActivatorPlayerInRotatedSector::OnStart() {
    // Has to come first, as it fills the Config used below.
    ActivatorOf::OnStart();
    _clock = Node.RavuVeva->Domain.Get<TimersService>();
    SetClientSectorStartAngle(Config->StartAngleAfter({}));
}

void ActivatorPlayerInRotatedSector::ClientUpdate() {
    const auto now = _clock->GameTime();
    if (!IsStarted()) {
        // Without a known start the sector sets its own, a little ahead: at game time 10 it rests
        // until 10.2, and from then on its angle follows the time since.
        SetStartTime(now + Core::TimeSpan::FromSeconds(0.2));
        return;
    }
    if (now >= StartTime()) SetClientSectorStartAngle(Config->StartAngleAfter(now - StartTime()));
}

} // namespace Game::Client::Fight::Actors::Activatables::Activator
