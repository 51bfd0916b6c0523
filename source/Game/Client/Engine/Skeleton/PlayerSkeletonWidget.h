/*
 * Holds what the front and back view of a character are to show, and passes it on whenever a
 * property changes. Pin position, scale and visibility are shared, while skin and animations are
 * set for either side.
 */
#pragma once

#include "Game/Client/Engine/Skeleton/SkeletonWidget.h"

namespace Game::Client::Engine::Skeleton {

/// Shows a character from the front or from behind: each view is a widget below it.
class PlayerSkeletonWidget : public Kit::Component {
    CLASS(PlayerSkeletonWidget, Kit::Component)
    PROPERTY(FrontSkeletonWidget, Kit::Handle<SkeletonWidget>);
    PROPERTY(BackSkeletonWidget, Kit::Handle<SkeletonWidget>);
    PROPERTY(PinPosition, Kit::Vector2) = {0.5f, 0.5f};
    PROPERTY(Scale, float) = 1;
    PROPERTY(FrontSkinName, std::string);
    PROPERTY(BackSkinName, std::string);
    PROPERTY(FrontAnimationSequence, Core::List<std::string>);
    PROPERTY(BackAnimationSequence, Core::List<std::string>);
    PROPERTY(ShowBack, bool) = false;
    PROPERTY(IsVisible, bool) = true;
    // The result destroys its bodies when it goes, so this reference keeps them alive while the
    // views show them.
    PROPERTY(SkeletonBuilderResult, Core::Ref<PlayerSkeletonUIBuilderResult>);

public:
    // Replaces the whole sequence by this one animation.
    void SetFrontAnimationName(std::string name) { SetFrontAnimationSequence({std::move(name)}); }
    void SetBackAnimationName(std::string name) { SetBackAnimationSequence({std::move(name)}); }

protected:
    void OnWake() override { Apply(); }
    void OnChanged(const Core::Member& member) override { Apply(); }

private:
    void Apply() const;
};

} // namespace Game::Client::Engine::Skeleton
