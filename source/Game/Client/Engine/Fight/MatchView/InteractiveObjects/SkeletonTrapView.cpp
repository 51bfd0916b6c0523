/*
 * Shows a trap through its life: it appears with an animation and a sound, idles, and plays its
 * disappearance before it is hidden or given back. Rules builds the skeleton and listens for the
 * trap's position and death, which leads to Appear or Leave. The time left of the disappearance,
 * _leavesIn, ties these to OnUpdate and OnModelDestroyed: whichever of the animation's end and the
 * model's end comes later returns the view.
 */
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/SkeletonTrapView.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Level/TrapDef.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects {

using namespace GameViewEvents;

template <class T>
TEMPLATE_MEMBERS(SkeletonTrapView<T>)

namespace {

    Kit::Vector2 SizeOf(const Trap& trap) {
        return ToEngine(trap.Scale());
    }
    Kit::Vector2 SizeOf(const EnemyTrap& trap) {
        return {trap.AoeSize(), trap.AoeSize()};
    }
    Kit::Vector2 SizeOf(const EnemyBaitTrap& trap) {
        // The definition gives a radius and the scale needs a full width: 1.5 becomes 3.
        const float width = trap.Descriptor()->AoeRadius * 2;
        return {width, width};
    }

} // namespace

template <class T> void SkeletonTrapView<T>::Rules(ListenerContext& context) {
    ModelView<T>::Rules(context);
    const auto& definition = Common::Definitions::BaseDataFacade::Instance().TrapDefs().At(_definition);
    _name = definition.Name.String();
    _skeleton = SkeletonPart(*_skeletons, this->Object(), "spines_traps_" + Core::ToLower(_name));
    const auto& settings = *definition.SkeletonSettings;
    // Both an absent layer and a name that cannot be parsed end up as no value, and so on the
    // Traps layer below.
    const auto layer = settings.SortingLayer.IsNil()
                           ? std::nullopt
                           : Core::ParseEnum<SortingLayer>(settings.SortingLayer.String());
    SetLayer(this->Object(), layer.value_or(SortingLayer::Traps), settings.OrderInLayer);
    this->OnModel(context, [](const T& trap) { return std::optional(trap.Position()); })
        .BindToValue([this](std::optional<Common::Base::Vector2> at) {
            if (at) this->Transform()->SetLocalPosition(ToEngine(*at));
        });
    this->OnModel(context, [](const auto& model) { return model.IsDead(); })
        .RunOldNew([this](bool, bool isDead) {
            if (isDead)
                Leave();
            else if (this->Model())
                Appear(); // it has come to life again
        });
}

template <class T> void SkeletonTrapView<T>::OnReturningToGame() {
    ModelView<T>::OnReturningToGame();
    // A trap that is already dead is hidden at once, without the animation and sound of Leave.
    if (this->Model()->IsDead()) return this->Object()->SetActive(false);
    Appear();
}

template <class T> void SkeletonTrapView<T>::Appear() {
    const auto size = SizeOf(*this->Model());
    this->Transform()->SetLocalScale({size.X, size.Y, 1});
    // Drops a disappearance that is still running; otherwise OnUpdate would hide the trap that has
    // just come back.
    _leavesIn.reset();
    this->Object()->SetActive(true);
    _skeleton->ClearAllAnimations();
    _skeleton->PlayOnce("appear", 0, {.ReturnToSetupPose = false});
    _skeleton->QueueAnimation("idle", 0, {.Loops = true});
    _appearSound.Start<GameViewEventInteractiveObjectLoop>(
        {.Postfix = _name + "/Appear", .Position = ToEngine(this->Model()->Position()), .IsKeyOff = true});
}

template <class T> void SkeletonTrapView<T>::Leave() {
    _appearSound.Stop();
    Publish(GameViewEventInteractiveObjectSingle(
        {.Postfix = _name + "/Disappear", .Position = this->Transform()->Position()}));
    const auto leaving = _skeleton->PlayOnce("disappear", 1, {.ReturnToSetupPose = false});
    // Without an animation _leavesIn stays empty, so there is nothing to wait for when the model
    // goes.
    if (leaving) _leavesIn = leaving->Duration();
}

template <class T> void SkeletonTrapView<T>::OnModelDestroyed(T&) {
    // While the disappearance still plays, returning the view is left to OnUpdate.
    if (!_leavesIn) this->Return();
}

template <class T> void SkeletonTrapView<T>::OnUpdate() {
    _skeleton->SetAlpha(_alpha);
    // Counted in updates and not in seconds: from 0 the first update draws nothing, and after ten
    // steps of 0.1 the trap is opaque.
    _alpha = std::min(1.0f, _alpha + 0.1f);
    // The time is taken off inside the condition, and only if there is any. A disappearance of 0.5
    // seconds with steps of 0.125 gets past this line at the fourth update.
    if (!_leavesIn || (*_leavesIn -= Kit::Time::ScaledDelta()) > 0) return;
    _leavesIn.reset();
    if (this->Model()) return this->Object()->SetActive(false); // until the trap itself goes
    this->Return();
}

template <class T> void SkeletonTrapView<T>::OnReturningToPool() {
    _appearSound.Stop();
    _leavesIn.reset();
    // A view that is used again is opaque from the start; only a new one begins at 0.
    _alpha = 1;
    _skeleton->ClearAllAnimations();
    ModelView<T>::OnReturningToPool();
}

template <class T> void SkeletonTrapView<T>::OnDestroy() {
    _appearSound.Stop();
    ModelView<T>::OnDestroy();
}

template class SkeletonTrapView<Trap>;
template class SkeletonTrapView<EnemyTrap>;
template class SkeletonTrapView<EnemyBaitTrap>;

} // namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects
