#pragma once

#include "Core/Ioc/Dep.h"
#include "Game/Client/Engine/Fight/MatchView/Effects/EffectView.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

/// Stands where a player died, and is gone when he comes back.
class GraveEffectView final : public EffectView {
    CLASS(GraveEffectView, EffectView)
protected:
    void OnWake() override { SetLayer(Object(), SortingLayer::Main, 0); }
    void OnAppearComplete() override;
    void OnDisappearComplete() override { Object()->Destroy(); }
};

/// A death that is seen apart from the player's body. It leaves a grave.
class PlayerDeathEffectView final : public EffectView {
    CLASS(PlayerDeathEffectView, EffectView)
public:
    void Inject(Core::Dep<Skeleton::ISkeletonManager> skeletons) { _skeletons = skeletons; }

protected:
    void OnWake() override { SetLayer(Object(), SortingLayer::Main, 0); }
    void OnAppearComplete() override;

private:
    void CreateGrave() const;

    Core::Ref<Skeleton::ISkeletonManager> _skeletons;
};

} // namespace Game::Client::Engine::Fight::MatchView::Effects
