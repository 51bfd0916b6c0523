#pragma once

#include "Kit/Scene/Component.h"

namespace Kit {

/// An ear on the map. Those that are enabled are numbered by age: instances choose by that who hears them.
class SoundListener : public Component {
    CLASS(SoundListener, Component)
public:
    static std::span<SoundListener* const> AllEnabled() { return _enabled; }

protected:
    void OnAppear() override;
    void OnVanish() override;

private:
    static inline std::vector<SoundListener*> _enabled; // the oldest first
    static inline int _made = 0;

    const int _number = ++_made;
};

} // namespace Kit
