/*
 * Keeps the holes in the shade, the hint and the finger on the menu element that the model names
 * by its path. A change of path looks the element up and stores its transform, and an endless
 * coroutine reads that transform again at every step, so the parts follow an element that moves.
 * Holes and pointers do this separately, as each mask has a target of its own. Skipping goes
 * through the manager and, on success, ends with the model disposed and the manager reset.
 */
#include "Game/Client/Engine/UI/ViewModels/MetaTutorial/MetaTutorialViewModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"

namespace Game::Client::Engine::UI::ViewModels::MetaTutorial {

MEMBERS(MetaTutorialMaskViewModel);
MEMBERS(MetaTutorialViewModel);

using Core::Rx::Follow;

namespace {

/// So far from the element's middle, in its own units.
Kit::Vector3 Beside(const Kit::UiRect& element, Vector2 offset) {
    return element.ToWorld(element.Own().Center() + Kit::Vector2(offset.x, offset.y));
}

} // namespace

// ---- Holes

void MetaTutorialMaskViewModel::OnInitialize() {
    Follow([this] { return Model->TargetUIPath(); },
           [this](const std::string& path) { SetTargetTransform(_elements->GetUIElementTransform(path)); })
        .AddTo(CompositeDisposable());
    Run(StayWithTarget());
}

Core::Coroutines::Coroutine MetaTutorialMaskViewModel::StayWithTarget() {
    // Places first and yields afterwards, so the mask is set as soon as the coroutine runs. The
    // yield hands control back between rounds; without it the loop would never return.
    for (;; co_yield 0) Place();
}

void MetaTutorialMaskViewModel::Place() {
    const auto& target = TargetTransform();
    const auto margin = Model->MaskMargin();
    // Without a target both offset and size fall back to zero, so no hole stays open over the
    // place of an earlier element.
    SetMaskOffset(target ? Beside(*target, Model->MaskOffset()) : Kit::Vector3());
    // The margin is added once to the full size and the hole is centred, so each side gets half: a
    // width of 100 with a margin of 20 gives 120, which is 10 on either side.
    SetMaskSize(target ? target->Size() + Kit::Vector2(margin.x, margin.y) : Kit::Vector2());
}

std::string MetaTutorialMaskViewModel::MaskTypeGroup() const {
    switch (Model->MaskType()) {
    case MetaTutorialMaskType::Circle: return "FakeCircleMask";
    case MetaTutorialMaskType::Rectangle: return "FakeRectMask";
    case MetaTutorialMaskType::Button: return "FakeButtonMask";
    case MetaTutorialMaskType::ArsenalBoard: return "FakeArsenalBoardMask";
    default: return "";
    }
}

// ---- The whole

void MetaTutorialViewModel::OnInitialize() {
    const auto& group = CompositeDisposable();
    Follow([this] { return Model->TargetUIPath(); },
           [this](const std::string& path) { SetTargetTransform(_elements->GetUIElementTransform(path)); })
        .AddTo(group);
    Run(StayWithTarget());
    // Text and direction are watched as a pair, because a change of either one has to bring up the
    // bubble again.
    Follow([this] { return std::pair(Model->HintText(), Model->HintDirectionType()); },
           [this](const auto&) { ShowHint(); })
        .AddTo(group);
}

Core::Coroutines::Coroutine MetaTutorialViewModel::StayWithTarget() {
    for (;; co_yield 0) {
        PlaceHint();
        PlaceFinger();
    }
}

void MetaTutorialViewModel::PlaceHint() {
    constexpr float HintHorizontalOffset = 500;
    // While there is no target the hint keeps its last place, unlike a mask, which shrinks to
    // nothing.
    if (!TargetTransform()) return;
    auto offset = Model->HintOffset();
    // Adds to the model's own offset: 20 becomes -480 for Left and 520 for Right. Any other anchor
    // leaves it as it is.
    if (Model->HintAnchor() == MetaTutorialHintAnchor::Left) offset.x -= HintHorizontalOffset;
    if (Model->HintAnchor() == MetaTutorialHintAnchor::Right) offset.x += HintHorizontalOffset;
    SetHintOffset(Beside(*TargetTransform(), offset));
}

void MetaTutorialViewModel::PlaceFinger() {
    constexpr Vector2 FingerOffset = {100, -100}; // of one that points left
    if (!TargetTransform()) return;
    const auto direction = Model->FingerDirectionType();
    auto offset = Model->FingerOffset();
    if (direction != MetaTutorialFingerDirectionType::None) {
        // The finger stands on the side away from which it points: with no offset from the model,
        // Left gives (100, -100) and Right gives (-100, -100).
        offset.x += direction == MetaTutorialFingerDirectionType::Left ? FingerOffset.x : -FingerOffset.x;
        offset.y += FingerOffset.y;
    }
    SetFingerOffset(Beside(*TargetTransform(), offset));
}

void MetaTutorialViewModel::ShowHint() {
    if (!IsHintVisible() || Model->HintText().empty()) return;
    SetHintTextGroup(""); // so that the same bubble appears again
    SetHintTextGroup(Model->HintDirectionType() == MetaTutorialHintDirectionType::Right ? "RightBubble"
                                                                                        : "LeftBubble");
    // The exchange returns the old value, so the event goes out with the first hint this view
    // model shows and not with later ones.
    if (!std::exchange(_isHintHeard, true))
        Publish<GameViewEvents::GameViewEventInteractiveTutorialHintAppear>();
}

Kit::Vector3 MetaTutorialViewModel::FingerScale() const {
    switch (Model->FingerDirectionType()) {
    // A negative x mirrors the picture. The signs are the reverse of those in HintScale, so the
    // two can't share one table.
    case MetaTutorialFingerDirectionType::Left: return {-1, 1, 1};
    case MetaTutorialFingerDirectionType::Right: return {1, 1, 1};
    default: return {};
    }
}

Kit::Vector3 MetaTutorialViewModel::HintScale() const {
    switch (Model->HintDirectionType()) {
    case MetaTutorialHintDirectionType::Left: return {1, 1, 1};
    case MetaTutorialHintDirectionType::Right: return {-1, 1, 1};
    default: return {};
    }
}

Kit::Handle<Kit::UiRect> MetaTutorialViewModel::MaskForRaycastHole() const {
    // Touches go by the first mask alone, so the order of the mask models matters when there are
    // several. Without masks the handle is empty.
    return MaskViewModels().empty() ? Kit::Handle<Kit::UiRect>()
                                    : MaskViewModels().front()->TargetTransform();
}

void MetaTutorialViewModel::SkipMetaTutorialClickHandler() {
    Publish(Analytics::GameViewEventSkipTutorialButtonClick{.ActionName = "SkipMetaTutorial"});
    // A click while a request is under way stops here, though its analytics event has already been
    // published above.
    if (!_manager || IsBlock()) return;
    SetIsBlock(true);
    const auto end = [this](bool) {
        const auto manager = _manager; // this goes with its model
        Model->SafeDispose();
        manager->Reset();
    };
    // A failure lifts the block, so the player can try again. After success it stays set, since
    // the model is disposed and nothing more should be clicked.
    _manager->SkipMetaTutorial()
        .Subscribe(end, [this](const std::exception_ptr&) { SetIsBlock(false); })
        .AddTo(CompositeDisposable());
}

} // namespace Game::Client::Engine::UI::ViewModels::MetaTutorial
