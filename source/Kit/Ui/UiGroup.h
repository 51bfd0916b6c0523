#pragma once

#include "Kit/Ui/UiScope.h"

namespace Kit {

/// Fades and switches everything on its object and below together. What the groups above say counts too.
class UiGroup : public Component, public UiScope {
    CLASS(UiGroup, Component)
    PROPERTY(Alpha, float) = 1;
    PROPERTY(Interactable, bool) = true;
    PROPERTY(TakesTouches, bool) = true; // otherwise they go to what lies behind
protected:
    void OnAppear() override;
    void OnVanish() override;
    void OnChanged(const Core::Member& member) override;
    void OnMoved() override { ChangeScope(); }
    void Decide(UiContext& context) const override;

private:
    void TellControls();
};

} // namespace Kit
