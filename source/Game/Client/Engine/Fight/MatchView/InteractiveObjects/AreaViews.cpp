/*
 * Draws areas of the ground by hanging a loaded effect under each view, scaling it to the area and
 * playing its sounds. A view's Rules calls Build first, since that sets the sound name and makes
 * the effect that SetWidth scales; then come SetWidth and Appear, directly or through a binding.
 * Disappear is the counterpart of Appear and depends on the appear sound still being on. Enemy
 * traps share FollowTrap, which repeats this for each life of the trap, while the steal views add
 * a second sound that follows IsStealing.
 */
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/AreaViews.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Guard.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/MatchView/PlayerView.h"
#include "Game/Client/Engine/Fight/Services/GraphicManager.h"
#include "Game/Common/Definitions/Derived/ResourceConst.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects {

using namespace GameViewEvents;
using Common::Definitions::Derived::ResourceConst;

template <class T> TEMPLATE_MEMBERS(AreaView<T>) MEMBERS(MagnetView);
MEMBERS(StealCloudView);
MEMBERS(StealZoneActorView);
MEMBERS(WallView);
MEMBERS(TrapView);
MEMBERS(EnemyTrapView);
MEMBERS(EnemyBaitTrapView);

namespace {

std::string EffectOf(const Common::Fight::Actors::ITrap& trap) {
    return Core::ToLower(std::string(ResourceConst::FxsPrefabPrefixName) + trap.TrapDef()->Name.String());
}

} // namespace

template <class T> void AreaView<T>::Build(const std::string& effect, std::string sound) {
    _sound = std::move(sound);
    this->Transform()->SetLocalPosition(ToEngine(this->Model()->Position()));
    // The effect is loaded under a guard, so a view whose effect is missing still lives and plays
    // its sounds. Effect then stays null, which SetWidth allows for.
    Core::Guarded(effect, [&] {
        Effect = Services::GraphicManager::CreateFxById(this->Resources(), effect);
        Effect->Object()->SetParent(this->Object(), Kit::Keeping::LocalPlace);
        Effect->SetLocalPosition({});
    });
}

template <class T> void AreaView<T>::SetWidth(float width) {
    // As effects are one unit wide, the scale is the width itself: a radius of 1.5 is passed as 3
    // and gives a scale of 3.
    if (Effect) Effect->SetLocalScale({width, width, width});
}

template <class T> void AreaView<T>::Appear() {
    const auto postfix = _sound + "/Appear";
    // A carried area hands over its transform, so the sound can move with it; the others give the
    // position of this moment. IsCarried must therefore be set before Appear is called.
    if (IsCarried)
        _appearSound.Start<GameViewEventDynamicInteractiveObjectLoop>(
            {.Postfix = postfix, .Transform = this->Transform(), .IsKeyOff = true});
    else
        _appearSound.Start<GameViewEventInteractiveObjectLoop>(
            {.Postfix = postfix, .Position = this->Transform()->Position(), .IsKeyOff = true});
}

template <class T> void AreaView<T>::Disappear() {
    // The running sound marks an area that has appeared. A trap that dies and is then destroyed
    // comes here twice, but only the first call plays the closing sound.
    if (!_appearSound.IsOn()) return;
    _appearSound.Stop();
    const auto postfix = _sound + "/Disappear";
    if (IsCarried)
        Publish(GameViewEventDynamicInteractiveObjectSingle(
            {.Postfix = postfix, .Transform = this->Transform()}));
    else
        Publish(GameViewEventInteractiveObjectSingle(
            {.Postfix = postfix, .Position = this->Transform()->Position()}));
}

template <class T> void AreaView<T>::FollowTrap(ListenerContext& context, std::function<void()> begin) {
    this->OnModel(context, [](const T& trap) { return std::optional(trap.Position()); })
        .BindToValue([this](std::optional<Common::Base::Vector2> at) {
            if (at) this->Transform()->SetLocalPosition(ToEngine(*at));
        });
    this->OnModel(context, [](const auto& model) { return !model.IsDead(); })
        .BindToValue([this, begin = std::move(begin)](bool isThere) {
            this->Object()->SetActive(isThere);
            if (!isThere) return Disappear();
            // Called at each return to life and not just once, so size and countdown are taken
            // afresh from the descriptor.
            begin();
            Appear();
        });
}

template <class T> void AreaView<T>::OnModelDestroyed(T& model) {
    // Comes before the base class handles the loss, while the view still has the transform that
    // the closing sound needs.
    Disappear();
    ModelView<T>::OnModelDestroyed(model);
}

template <class T> void AreaView<T>::OnDestroy() {
    // Only silences the loop. Whoever wants the closing sound must call Disappear before
    // destroying the object.
    _appearSound.Stop();
    ModelView<T>::OnDestroy();
}

// The bodies of the template are in a .cpp, so a new kind of area needs its line here or it won't
// link.
template class AreaView<Magnet>;
template class AreaView<StealCloud>;
template class AreaView<StealZone>;
template class AreaView<Wall>;
template class AreaView<Trap>;
template class AreaView<EnemyTrap>;
template class AreaView<EnemyBaitTrap>;

void MagnetView::Rules(ListenerContext& context) {
    AreaView::Rules(context);
    Build(std::string(ResourceConst::MagnetEffectResourceId), "Magnet");
    // The radius is read once, so a later change wouldn't show; WallView binds to its radius
    // instead.
    SetWidth(Model()->Radius() * 2);
    Appear();
}

void StealCloudView::Rules(ListenerContext& context) {
    AreaView::Rules(context);
    Build(std::string(ResourceConst::StealCloudZoneEffectResourceId), "StealCloud");
    SetWidth(Model()->Radius() * 2);
    Appear();
    OnModel(context, [](const auto& model) {
        return model.IsStealing();
    }).BindToValue([this](bool isStealing) {
        isStealing ? _stealSound.Start<GameViewEventStealCloudActive>({.Transform = Transform()})
                   : _stealSound.Stop();
    });
}

void StealCloudView::OnDestroy() {
    _stealSound.Stop();
    AreaView::OnDestroy();
}

void StealZoneActorView::Rules(ListenerContext& context) {
    AreaView::Rules(context);
    IsCarried = true;
    Build(std::string(ResourceConst::StealZoneEffectResourceId), "StealZone");
    SetWidth(Model()->Radius() * 2);
    Appear();
    OnModel(context, [](const auto& model) {
        return model.IsStealing();
    }).BindToValue([this](bool isStealing) {
        isStealing ? _stealSound.Start<GameViewEventStealZoneActive>({.Transform = Transform()})
                   : _stealSound.Stop();
    });
}

void StealZoneActorView::OnUpdate() {
    const auto owner = Model().Then(&StealZone::OwnerPlayer);
    if (!owner) return; // it stays where he has left it
    // The zone takes the place of the player's view and not of his model, so it stays under the
    // figure as drawn.
    for (const auto player : Domain().All<PlayerView>())
        if (player->Model() == owner) return Transform()->SetPosition(player->Transform()->Position());
}

void StealZoneActorView::OnDestroy() {
    _stealSound.Stop();
    AreaView::OnDestroy();
}

void WallView::Rules(ListenerContext& context) {
    AreaView::Rules(context);
    Build(std::string(ResourceConst::WallEffectResourceId), "Wall");
    OnModel(context, [](const Wall& wall) {
        // Radius and position are watched as a pair, so a change of either one updates both.
        return std::optional(std::pair(wall.Radius(), wall.Position()));
    }).BindToValue([this](const std::optional<std::pair<float, Common::Base::Vector2>>& area) {
        if (!area) return;
        Transform()->SetPosition(ToEngine(area->second));
        SetWidth(area->first * 2);
        Appear();
    });
}

void WallView::OnUpdate() {
    const auto timer = Model().Then(&Wall::TickTimer);
    // With 300 ms left the wall still stands, with 299 it goes. Without a timer it stays.
    if (!timer || timer->RemainedMs() >= ShutdownMs) return;
    Disappear();
    Object()->Destroy();
}

void TrapView::Rules(ListenerContext& context) {
    AreaView::Rules(context);
    const auto& name = Model()->TrapDef()->Name;
    // The sounds of FreezePuddle go by another name, while its effect still follows the
    // definition.
    Build(EffectOf(*Model()), name == "FreezePuddle" ? "FrostPuddle" : name.String());
    for (const auto player : Domain().All<Client::Fight::Actors::Player>())
        if (player->PlayerNetId() == Model()->TriggeredByNetId() && player->IsAnyPerk()) {
            SetWidth(player->Item(0)->Radius() * 2);
            return Appear();
        }
    Object()->Destroy(); // who has left it is gone
}

void EnemyTrapView::Rules(ListenerContext& context) {
    AreaView::Rules(context);
    Build(EffectOf(*Model()), Model()->TrapDef()->Name.String());
    // AoeSize is used as the full width, unlike the AoeRadius of the bait trap, which is doubled.
    FollowTrap(context, [this] { SetWidth(Model()->Descriptor()->AoeSize); });
}

void EnemyBaitTrapView::Rules(ListenerContext& context) {
    AreaView::Rules(context);
    Build(EffectOf(*Model()), Model()->TrapDef()->Name.String());
    // Searched after Build, so that a label inside the effect is found as well. It may be missing,
    // and then nothing is counted down.
    _timer = Object()->GetBelow<Kit::Label>(Kit::Inactive::Include);
    FollowTrap(context, [this] {
        SetWidth(Model()->Descriptor()->AoeRadius * 2);
        // The cast comes before the division: 2500 ms gives 2.5 seconds, where whole numbers would
        // give 2.
        _timeLeft = static_cast<float>(Model()->Descriptor()->LifetimeMs) / 1000;
    });
}

void EnemyBaitTrapView::OnUpdate() {
    if (!_timer || _timeLeft <= 0) return;
    // Scaled time makes the countdown rest while the match is paused. The last step is held at 0,
    // so the label ends on 0.0 and never goes below.
    _timeLeft = std::max(0.0f, _timeLeft - Kit::Time::ScaledDelta());
    _timer->SetText(fmt::format("{:.1f}", _timeLeft));
}

} // namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects
