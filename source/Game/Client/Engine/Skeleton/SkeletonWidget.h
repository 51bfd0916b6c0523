#pragma once

#include "Game/Client/Engine/Skeleton/SkeletonBuilderResult.h"

namespace Game::Client::Engine::Skeleton {

/// Shows a skeleton that somebody else has built, in a skin and with animations that follow each other. What
/// is set before the skeleton is there waits for it.
class SkeletonWidget : public Kit::Component {
    CLASS(SkeletonWidget, Kit::Component)
    FIELD(IsLoop, bool) = true; // the last animation
    FIELD(Material, Core::Ref<const Kit::Material>);
    PROPERTY(PinPosition, Kit::Vector2) = {0.5f, 0.5f}; // where it stands, as fractions of the rectangle
    PROPERTY(Scale, float) = 1;
    PROPERTY(SkinName, std::string);
    PROPERTY(AnimationSequence, Core::List<std::string>);
    PROPERTY(IsVisible, bool) = true;
    PROPERTY(SkeletonGraphic, Kit::Handle<Kit::SkeletonGraphic>);

public:
    /// The first of the sequence.
    COMPUTED(AnimationName, std::string);
    void SetAnimationName(std::string name) { SetAnimationSequence({std::move(name)}); }

protected:
    void OnChanged(const Core::Member& member) override;

private:
    void Take();
    void Pin() const;
    void ShowSkin() const;
    void Play() const;
};

/// One that isn't a player's character.
class StaticSkeletonWidget : public SkeletonWidget {
    CLASS(StaticSkeletonWidget, SkeletonWidget)
    COMPUTED(SkeletonFactoryResult, const Core::Ref<StaticSkeletonUIBuilderResult>&) { return _result; }
    void SetSkeletonFactoryResult(Core::Ref<StaticSkeletonUIBuilderResult> result);

private:
    Core::Ref<StaticSkeletonUIBuilderResult> _result;
};

} // namespace Game::Client::Engine::Skeleton
