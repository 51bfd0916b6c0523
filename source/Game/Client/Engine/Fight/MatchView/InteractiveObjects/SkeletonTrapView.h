/*
 * Declares the view that draws three kinds of trap by a skeleton, keyed by the id of the trap's
 * definition. The key and the skeleton manager have to be set before Rules, which looks up the
 * definition and builds the skeleton from them.
 */
#pragma once

#include "Game/Client/Engine/Fight/MatchView/FightView.h"
#include "Game/Client/Engine/Fight/MatchView/SkeletonPart.h"
#include "Game/Client/Engine/GameViewEvents/SoundLoop.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Traps.h"

namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects {

using namespace Client::Fight::Actors::InteractiveObjects;

/// A trap of any kind that is drawn by a skeleton.
template <class T> class SkeletonTrapView final : public ModelView<T> {
    CLASS(SkeletonTrapView, ModelView<T>)
public:
    void Inject(Core::Dep<Skeleton::ISkeletonManager> skeletons) { _skeletons = skeletons; }
    // Rules dereferences the skeleton settings without a check, so a trap without them must not
    // get this view.
    static bool CanShow(const T& trap) { return static_cast<bool>(trap.TrapDef()->SkeletonSettings); }
    static int KeyOf(const T& trap) { return trap.TrapDef()->Id; }
    void SetKey(int trapDefId) { _definition = trapDefId; }
    void Rules(ListenerContext& context) override;
    void OnReturningToGame() override;
    void OnReturningToPool() override;

protected:
    void OnModelDestroyed(T& model) override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void Appear();
    void Leave();

    Core::Ref<Skeleton::ISkeletonManager> _skeletons;
    int _definition = 0;
    // As the definition writes it: sounds use it unchanged, while the skeleton's resource id uses
    // it in lower case.
    std::string _name;
    SkeletonPart _skeleton;
    GameViewEvents::SoundLoop _appearSound;
    float _alpha = 0;               // it fades in when it is new
    // Has a value only while the disappearance plays. When it is empty, the end of the model
    // returns the view at once.
    std::optional<float> _leavesIn; // seconds
};

} // namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects
