#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/CollectorViews.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Guard.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Kit/Base/Time.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects {

using namespace GameViewEvents;

template <class T>
TEMPLATE_MEMBERS(MurblePlaceView<T>)
MEMBERS(CollectorView);
MEMBERS(GraveView);

template <class T>
void MurblePlaceView<T>::Build(const std::string& upper, const std::string& lower, SortingLayer lowerLayer,
                               const char* widget, std::string sound) {
    _sound = std::move(sound);
    Upper = SkeletonPart(*_skeletons, this->Object(), upper);
    SetLayer(this->Object(), SortingLayer::Main, 0);
    _ground = Kit::SceneObject::Create("Ground", this->Object()->Parent());
    Lower = SkeletonPart(*_skeletons, _ground, lower);
    SetLayer(_ground, lowerLayer, -1);
    Core::Guarded(widget, [&] {
        const auto found = this->Resources().template Get<Kit::ObjectTemplate>(widget);
        Widget = found->Root().Copy({.Parent = this->Object()})->template Get<GUI::Widgets::InformerWidget>();
    });
}

template <class T> void MurblePlaceView<T>::OnReturningToGame() {
    const auto place = ToEngine(this->Model()->Position());
    this->Transform()->SetPosition(place);
    _ground->Transform().SetPosition(place);
    _ground->SetActive(true);
    _leavesIn.reset();
    ModelView<T>::OnReturningToGame();
    _appearSound.Start<GameViewEventInteractiveObjectLoop>({.Postfix = _sound + "/Appear", .Position = place});
    for (const auto* part : {&Upper, &Lower}) {
        (*part)->PlayOnce("appear", 0, {.ReturnToSetupPose = false});
        (*part)->QueueAnimation("passive", 0, {.Loops = true});
    }
}

template <class T> void MurblePlaceView<T>::OnReturningToPool() {
    _activeSound.Stop();
    _appearSound.Stop();
    if (_ground) _ground->SetActive(false);
    ModelView<T>::OnReturningToPool();
}

template <class T> void MurblePlaceView<T>::OnModelDestroyed(T& model) {
    _activeSound.Stop();
    _appearSound.Stop();
    Publish(GameViewEventInteractiveObjectSingle(
        {.Postfix = _sound + "/Disappear", .Position = this->Transform()->Position()}));
    if (model.ForceDestroy() || !this->Object()->Active()) return this->Return();
    const auto leaving = Upper->PlayOnce("disappear", 0, {.ReturnToSetupPose = false});
    Lower->PlayOnce("disappear", 0, {.ReturnToSetupPose = false});
    if (!leaving) return this->Return();
    _leavesIn = leaving->Duration();
}

template <class T> void MurblePlaceView<T>::OnUpdate() {
    if (!_leavesIn || (*_leavesIn -= Kit::Time::ScaledDelta()) > 0) return;
    _leavesIn.reset();
    this->Return();
}

template <class T> void MurblePlaceView<T>::OnDestroy() {
    _activeSound.Stop();
    _appearSound.Stop();
    if (_ground) _ground->Destroy();
    ModelView<T>::OnDestroy();
}

template class MurblePlaceView<Collector>;
template class MurblePlaceView<Grave>;

std::string CollectorView::KeyOf(const Collector& collector) {
    return collector.CollectorInfo()->GraphicsName.String();
}

void CollectorView::Rules(ListenerContext& context) {
    MurblePlaceView::Rules(context);
    const auto id = "spines_collectors_" + Core::ToLower(_graphicsName);
    Build(id + "_idle", id + "_blink", SortingLayer::Collectors, "prefabs_informers_collectorinformer", "Collector");
    context.For(*this)
        .On([](const CollectorView& view) { return view.Model()->IsCollecting(); })
        .RunOldNew([this](bool, bool isCollecting) { ShowActive<GameViewEventCollectorActive>(isCollecting); });
    context.For(*this)
        .On([](const CollectorView& view) { return view.Model()->CollectedCount(); })
        .RunOldNew([this](int before, int now) {
            if (now > before) Upper->PlayOnce("get", 1);
        });
    context.For(*this)
        .On([](const CollectorView& view) { return view.Model()->Progress(); })
        .BindToValue([this](float progress) {
            if (Widget) Widget->SetFillAmount(progress);
        });
}

void GraveView::Rules(ListenerContext& context) {
    constexpr int FirstDefinition = 5000;
    MurblePlaceView::Rules(context);
    Build("spines_graves_graveup", "spines_graves_gravedown", SortingLayer::Main, "prefabs_informers_graveinformer",
          "Grave");
    const int skin = IResourcesLocator::IsInitialPackLocation(Room().LocationId) ? 1 : _definition - FirstDefinition;
    if (Upper) Upper->Skeleton()->Body().SetSkin(fmt::format("grave_{}", skin));
    context.For(*this)
        .On([](const GraveView& view) { return view.Model()->IsTransferring(); })
        .RunOldNew([this](bool, bool isTransferring) { ShowActive<GameViewEventGraveActive>(isTransferring); });
    context.For(*this)
        .On([](const GraveView& view) { return view.Model()->ResourceAmount(); })
        .BindToValue([this](int amount) {
            if (Widget) Widget->SetCount(amount);
            Upper->PlayOnce("get", 1);
        });
}

} // namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects
