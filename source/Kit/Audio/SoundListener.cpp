/*
 * Keeps the enabled listeners sorted by number, whatever the order in which they appear.
 */
#include "Kit/Audio/SoundListener.h"

namespace Kit {

MEMBERS(SoundListener);

void SoundListener::OnAppear() {
    _enabled.insert(std::ranges::upper_bound(_enabled, _number, {}, &SoundListener::_number), this);
}

void SoundListener::OnVanish() {
    std::erase(_enabled, this);
}

} // namespace Kit
