/*
 * Shows an activatable object as skeletons, with small widgets that tell how far its activator is.
 * `Rules` places the object, builds its skeletons and binds to the current activator;
 * `UpdateState` then ends the old sub views, picks the configured state by the activator's index,
 * plays its animations and makes new sub views. A sub view copies its widget from a template and
 * follows one activator in a way that depends on its type. Damage goes the other way: the sub view
 * notices it and has its owner play the animation.
 */
#include "Game/Client/Engine/Fight/Activatables/ActivatableObjectView.h"

#include "Core/Base/Guard.h"
#include "Core/Logging/LogManager.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/GUI/Widgets/PlayerInformer/AimWidget.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Game::Client::Engine::Fight::Activatables {

using namespace Activator;
using namespace Common::Definitions::Models::Level::Activatable;

MEMBERS(ActivatableObjectView);
MEMBERS(ActivatableObjectSubView);

void ActivatableObjectView::Rules(ListenerContext& context) {
    ModelView::Rules(context);
    Transform()->SetLocalPosition(ToEngine(Model()->Position()));
    // Must come before the binding, since `UpdateState` plays animations on the parts made here.
    CreateSkeletons();
    OnModel<&ActivatableObject::CurrentActivator>(context).BindToValue(
        [this](Link<ActivatorBase> activator) { UpdateState(activator); });
}

void ActivatableObjectView::CreateSkeletons() {
    for (const auto& config : Config().Skeletons) {
        const auto& id = config->ResourceId;
        // When an id comes twice, the first entry wins, and the skin, layer and flip of the second
        // are ignored.
        if (id.IsNil() || id.empty() || _parts.contains(id.String())) continue;
        const auto layer = Core::ParseEnum<SortingLayer>(
            config->SortingLayer.IsNil() ? "Main" : config->SortingLayer.String());
        // Mustn't return, because the layer is dereferenced further down.
        if (!layer)
            Core::Fail(Core::ErrorKind::InvalidData, "Unknown sorting layer: \"{0}\"", config->SortingLayer);
        SkeletonPart part(*_skeletons, Object(), id.String());
        if (!part) continue;
        auto& body = part->Skeleton()->Body();
        // "%0" selects the first skin in the skeleton's data; a nil skin leaves the body as it was
        // made.
        if (config->Skin == "%0")
            body.SetSkin(body.Data()->Skins().front().Name);
        else if (!config->Skin.IsNil())
            body.SetSkin(config->Skin.String());
        SetLayer(part.Object(), *layer, config->InLayerOrder);
        if (Core::HasFlags(config->SettingsFlags, ActivatableSkeletonSpecialViewSettingFlags::FlipX)) {
            // Negating keeps the size that the part already has: 2 becomes -2, not -1.
            auto scale = part.Object()->Transform().LocalScale();
            scale.X = -scale.X;
            part.Object()->Transform().SetLocalScale(scale);
        }
        _parts.emplace(id.String(), std::move(part));
    }
}

void ActivatableObjectView::PlaySkeletonAnimations(std::span<const Core::Text> animations,
                                                   bool playOnce) const {
    for (const auto& [id, part] : _parts) {
        // A sequence is queued, so the track is emptied first; otherwise it would wait behind what
        // is playing. A single animation replaces the present one without that, and an empty list
        // leaves the skeletons as they are.
        if (animations.size() > 1) part->StopAnimationOnTrack(0);
        for (size_t i = 0; i < animations.size(); ++i) {
            // With "damage", "idle" and `playOnce` false, "damage" runs once and "idle" loops;
            // with `playOnce` true nothing loops.
            const bool isLast = i + 1 == animations.size();
            const auto name = animations[i].String();
            if (animations.size() == 1)
                playOnce ? void(part->PlayOnce(name, 0, {.ReturnToSetupPose = false})) : part->SwitchTo(name);
            else
                part->QueueAnimation(name, 0, {.Loops = isLast && !playOnce});
        }
    }
}

void ActivatableObjectView::UpdateState(Link<ActivatorBase> activator) {
    // Comes before every early return, so that no widget of the state just left stays behind.
    EndSubViews();
    if (!activator || !Model() || !Model()->Config()) return Object()->SetActive(false);
    const auto& states = Config().States;
    const int index = activator->Index();
    // With three states, indices 0 to 2 are valid. Any other is logged and hides the object
    // instead of stopping the match.
    if (index < 0 || index >= std::ssize(states)) {
        Core::LogManager::GetLogger<ActivatableObjectView>()->Error(
            "View states are configured incorrectly. Activatable Id: {0}, Required State Index: {1}, View "
            "states Count: {2}",
            Model()->ConfigId(), index, states.size());
        return Object()->SetActive(false);
    }
    const auto& state = *states[static_cast<size_t>(index)];
    Object()->SetActive(!state.IsHidden);
    if (state.IsHidden) return;
    PlaySkeletonAnimations({state.Animations.data(), state.Animations.size()}, state.PlayAnimationOnce);
    if (!state.GameViewEvent.IsNil() && !state.GameViewEvent.empty())
        Publish(GameViewEvents::GameViewEventActivatables(
            {.Postfix = state.GameViewEvent.String(), .Position = ToEngine(Model()->Position())}));
    if (!state.SubViews.empty()) ShowSubViews(*activator, {state.SubViews.data(), state.SubViews.size()});
}

void ActivatableObjectView::ShowSubViews(ActivatorBase& activator,
                                         std::span<const Core::Box<ActivatableObjectSubViewConfig>> views) {
    // A compound shows one view for each child whose configured key matches a view's key; any
    // other activator has no keys to match, so exactly one view must be given.
    const auto* compound = dynamic_cast<const ActivatorCompound*>(&activator);
    if (!compound) {
        if (views.size() == 1) return ShowSubView(activator, *views.front());
        return Core::LogManager::GetLogger<ActivatableObjectView>()->Error(
            "Non Compound Activators should contain 1 sub view");
    }
    for (const auto& child : compound->Activators()) {
        if (!child) continue;
        const auto& key = compound->ConfigOf(child->ChildIndex()).ActivatorKey;
        // Children without a key are passed over, so they can't pair up with a view whose key is
        // empty too.
        if (key.IsNil() || key.empty()) continue;
        const auto found =
            std::ranges::find_if(views, [&](const auto& view) { return view->ActivatorKey == key; });
        if (found != views.end()) ShowSubView(*child, **found);
    }
}

void ActivatableObjectView::ShowSubView(ActivatorBase& activator,
                                        const ActivatableObjectSubViewConfig& config) {
    if (config.ResourceId.IsNil() || config.ResourceId.empty()) return;
    // These types get no widget. A compound inside a compound ends here as well; its own children
    // aren't searched.
    if (activator.Type() == ActivatorType::PlayerTouch || activator.Type() == ActivatorType::Compound) return;
    // `Rules` of the new view needs all three: the owner as its parent, the id to load the
    // template, and the model to choose what to follow.
    const auto& view = Create<ActivatableObjectSubView>(*this, [&](ActivatableObjectSubView& made) {
        made.Owner = Kit::Handle<ActivatableObjectView>(*this);
        made.ResourceId = config.ResourceId.String();
        made.SetModel(activator);
    });
    _subViews.push_back(view.Object());
}

void ActivatableObjectView::EndSubViews() {
    // The list is emptied before anything is destroyed, so a call that comes back here meanwhile
    // finds nothing to destroy twice.
    for (const auto& view : std::exchange(_subViews, {}))
        if (view) view->Destroy();
}

void ActivatableObjectSubView::Rules(ListenerContext& context) {
    ModelView::Rules(context);
    Object()->SetParent(Owner->Object(), Kit::Keeping::LocalPlace);
    Core::Guarded(ResourceId, [&] {
        _widget = Resources()
                      .Get<Kit::ObjectTemplate>(ResourceId)
                      ->Root()
                      .Copy({.Parent = Object()})
                      ->Get<GUI::Widgets::InformerWidget>();
    });
    // Nothing is bound without a widget, which is why the handlers below use it unchecked.
    if (!_widget) return;
    switch (Model()->Type()) {
    case ActivatorType::Health: return FollowHealth(context);
    case ActivatorType::Time:
        context.For(*this)
            .On([](const ActivatableObjectSubView& view) {
                return As<ActivatorTime>(view.Model())->Timer()->Progress();
            })
            .BindToValue([this](float progress) {
                if (const auto* time = As<ActivatorTime>(Model()); time && time->Config)
                    ShowTimeLeft(time->Config->DurationMs, progress);
            });
        return;
    case ActivatorType::PlayerInZone:
        context.For(*this)
            .On([](const ActivatableObjectSubView& view) {
                const auto* zone = As<ActivatorPlayerInZone>(view.Model());
                // -1 means that no countdown runs. The handler hides the widget for it, and also
                // for a progress of exactly 0.
                return zone && zone->Timer() && zone->Timer()->IsStarted() ? zone->Timer()->Progress() : -1;
            })
            .BindToValue([this](float progress) {
                _widget->Object()->SetActive(progress > 0);
                if (const auto* zone = As<ActivatorPlayerInZone>(Model()); zone && zone->Config)
                    ShowTimeLeft(zone->Config->ActivateDelayMs, progress);
            });
        return;
    case ActivatorType::PlayerInRotatedSector: return FollowSector(context);
    default: return;
    }
}

void ActivatableObjectSubView::FollowHealth(ListenerContext& context) {
    context.For(*this)
        .On([](const ActivatableObjectSubView& view) {
            const auto* activator = As<ActivatorHealth>(view.Model());
            return activator ? activator->Health() : 0;
        })
        .BindToValue([this](int health) {
            if (Model()) OnHealth(health);
        });
}

void ActivatableObjectSubView::OnHealth(int health) {
    static const Core::Text damaged[] = {"damage", "idle"};
    // The first health above zero counts as full. If 80 comes first, a later 60 fills the bar to
    // 0.75.
    if (_maxHealth == 0) _maxHealth = health;
    // The exchange stands first so that the new health is stored whatever the other conditions
    // say. On the first call the old value is 0, so nothing counts as damage; healing and the drop
    // to zero play nothing either.
    if (health < std::exchange(_health, health) && health > 0 && Owner) {
        Owner->PlaySkeletonAnimations(damaged, false);
        if (!_widget->DamageEvent.empty())
            Publish(GameViewEvents::GameViewEventActivatables(
                {.Postfix = _widget->DamageEvent, .Position = Transform()->Position()}));
    }
    _widget->SetFillAmount(_maxHealth > 0 ? static_cast<float>(health) / static_cast<float>(_maxHealth) : 0);
    _widget->SetText(fmt::format("Health: {}", health));
}

void ActivatableObjectSubView::FollowSector(ListenerContext& context) {
    // The cone is part of the widget's template; without one, the sector is simply not shown.
    const auto beam = _widget->Object()->GetBelow<GUI::Widgets::PlayerInformer::AimCone>();
    const auto* sector = As<ActivatorPlayerInRotatedSector>(Model());
    if (!beam || !sector || !sector->Config) return;
    beam->SetRadius(sector->Config->SectorRadius);
    beam->SetAngle(sector->Config->SectorSize);
    context.For(*this)
        .On([](const ActivatableObjectSubView& view) {
            const auto* turning = As<ActivatorPlayerInRotatedSector>(view.Model());
            return turning ? turning->ClientSectorStartAngle() : 0;
        })
        .BindToValue([beam](float start) {
            // The model gives the edge where the sector starts, while the cone is turned by its
            // middle: a start of 30 and a size of 60 give 60.
            if (beam) beam->Transform()->SetLocalAngles({0, 0, start + beam->Angle() / 2});
        });
}

void ActivatableObjectSubView::ShowTimeLeft(int durationMs, float progress) {
    // What is left, not what has passed: at a progress of 0.25 out of 4000 ms the bar is at 0.75
    // and the text says "Time: 3.00".
    const float share = 1 - Kit::Clamp01(progress);
    _widget->SetFillAmount(share);
    _widget->SetText(fmt::format("Time: {:.2f}", static_cast<float>(durationMs) / 1000 * share));
}

} // namespace Game::Client::Engine::Fight::Activatables
