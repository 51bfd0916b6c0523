/*
 * Turns the state of the tutorial's models into what its screens show: localized hints, a speaking
 * character, finger animations and a mute button. Skeletons are created once, as a screen
 * initializes, and reach the view through properties. Texts and tooltips are then computed from
 * the model. The upper hint alone is also followed, because a new text there has to bring back the
 * bubble, its animation and its sound.
 */
#include "Game/Client/Engine/Fight/UI/Tutorial/TutorialViewModels.h"

#include "Core/Extensions/StringExtensions.h"
#include "Core/Rx/Follow.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"

namespace Game::Client::Engine::Fight::UI::Tutorial {

MEMBERS(TutorialHintViewModel);
MEMBERS(TutorialFingerViewModel);
MEMBERS(TutorialHudViewModel);

using Client::App::InputScheme;
using Skeleton::StaticSkeletonDescriptor;

namespace {

// Spaces alone count as blank, so a key made of them hides the bubble instead of showing an empty
// one.
bool IsBlank(std::string_view text) {
    return Core::Trim(text).empty();
}

Skeleton::SkeletonDescriptor DescriptorOf(const UiAnimation& animation) {
    return StaticSkeletonDescriptor::FromResourceId(animation.ResourceId(), animation.Scale);
}

} // namespace

// ---- Hints

void TutorialHintViewModel::OnInitialize() {
    LoadSpeaker();
    Core::Rx::Follow([this] { return UpperHintText(); }, [this](const std::string& text) { Say(text); })
        .AddTo(CompositeDisposable());
}

std::string TutorialHintViewModel::TextOf(const Core::Text& key) const {
    static constexpr std::string_view AboutControls[] = {
        "TUTORIAL_HINT_STICK_MOVE",   "TUTORIAL_HINT_STICK_TAP_ATTACK", "TUTORIAL_HINT_STICK_TAP_RAGE",
        "TUTORIAL_HINT_SHOOT_AGAIN",  "TUTORIAL_HINT_TRY_RAGE_AGAIN",   "TUTORIAL_HINT_MOVE_PERK_STICK",
        "TUTORIAL_HINT_SWITCH_WEAPON"};
    // Comes before any lookup, so that Say still gets a blank text and can tell that there is
    // nothing to show.
    if (IsBlank(key)) return key.String();
    if (key == "TUTORIAL_HINT_VUDOVAZ" &&
        _room->GameMode == Common::Definitions::Enums::GameModeCode::TutorialBattle)
        return Localize("TUTORIAL_HINT_VUDOVAZ_AGAIN");
    // Just the listed keys go through KeyFor with the current input scheme. A new hint that is
    // worded differently for each device has to be added to the list, or it is localized under its
    // plain key.
    const bool isOfControl = std::ranges::find(AboutControls, key.String()) != std::end(AboutControls);
    return Localize(isOfControl ? Client::App::KeyFor(InputScheme(), key.String()) : key.String());
}

std::string TutorialHintViewModel::TutorialGoalHint() const {
    const auto& hints = Model->Hints();
    // With 3 missing, the text is formatted with 3. At 0 the count drops out, and the flag picks
    // one of two fixed texts.
    if (hints.TutorialGoalCount >= 1)
        return Core::Format(Localize("TUTOR_COLLECT_VUDOVAZ"), hints.TutorialGoalCount);
    return Localize(hints.IsTutorialGoalReadyForComplete ? "TUTOR_COLLECT_VUDOVAZ_DONE"
                                                         : "TUTOR_COLLECT_VUDOVAZ_GRAVE");
}

void TutorialHintViewModel::LoadSpeaker() {
    constexpr std::string_view Speaker = "tutorialhint";
    const auto animation = Model->UiLevelAnimation(Speaker);
    // Hints work without the speaker: the error is logged, the skeleton property stays unset and
    // the texts are still followed.
    if (!animation) return Log().Error("Def of skeleton animation wasn't found ({0})", Speaker);
    _skeletonManager->Create<Kit::SkeletonGraphic>(DescriptorOf(*animation), Model->CompositeDisposable())
        ->OnSuccess([this](const auto& skeleton) { SetHintSkeletonBuilderResult(skeleton); })
        .OnFail([this] { Log().Error("Unable to create tutorial hint skeleton"); });
}

// Remembers two texts: the current one, and the last that wasn't blank. For "A", blank, "A" the
// bubble shows, hides and shows again, but the animation and the event come just the first time,
// since the last real text is still "A".
void TutorialHintViewModel::Say(const std::string& text) {
    if (std::exchange(_upperHint, text) == text) return; // the other hints have changed
    // Goes off even if the next line turns it on again; otherwise a bubble that is already visible
    // would keep the value true and show no change.
    SetIsUpperHintVisible(false);
    SetIsUpperHintVisible(!IsBlank(text));
    // A blank text returns before the exchange, which keeps the last real text for the next
    // comparison.
    if (!IsUpperHintVisible() || std::exchange(_lastUpperHint, text) == text) return;
    // Emptied first because the same two names follow each time, and setting them over themselves
    // would be no change.
    SetHintAnimationSequence({});
    SetHintAnimationSequence({"appear", "idle"});
    Publish<GameViewEvents::GameViewEventInteractiveTutorialHintAppear>();
}

// ---- Fingers

void TutorialFingerViewModel::OnInitialize() {
    struct Picture {
        std::string_view Animation;
        void (*Show)(TutorialFingerViewModel& screen, SkeletonResult skeleton);
    };
    // The aim animation stands here twice on purpose: automatic and manual attack have separate
    // tooltips, and each gets a skeleton of its own.
    static constexpr Picture Pictures[] = {
        {"fingertooltipmove",
         [](auto& s, auto skeleton) { s.SetMoveTooltipSkeletonBuilderResult(skeleton); }},
        {"fingertooltipaim",
         [](auto& s, auto skeleton) { s.SetAutoAttackTooltipSkeletonBuilderResult(skeleton); }},
        {"fingertooltipaim",
         [](auto& s, auto skeleton) { s.SetManualAttackTooltipSkeletonBuilderResult(skeleton); }},
        {"fingertooltipperk",
         [](auto& s, auto skeleton) { s.SetPerkTooltipSkeletonBuilderResult(skeleton); }},
        {"fingertooltipult", [](auto& s, auto skeleton) { s.SetRageTooltipSkeletonBuilderResult(skeleton); }},
        {"tutorialjoystick", [](auto& s, auto skeleton) { s.SetJoystickSkeletonBuilderResult(skeleton); }}};
    const auto isMissing = [this](const Picture& picture) {
        return !Model->UiLevelAnimation(picture.Animation);
    };
    // All or nothing: one missing definition leaves every tooltip without a skeleton. The loop
    // below relies on this check when it dereferences each animation.
    if (std::ranges::any_of(Pictures, isMissing))
        return Log().Error("Def of finger tooltip skeleton animation wasn't found");
    for (const auto& [animation, show] : Pictures)
        show(*this, _skeletonManager->TryCreateNow<Kit::SkeletonGraphic>(
                        DescriptorOf(*Model->UiLevelAnimation(animation))));
}

bool TutorialFingerViewModel::IsDeviceVisible() const {
    using enum FingersTooltips;
    // Any scheme other than these two counts as having sticks on the screen.
    const bool hasSticks =
        InputScheme() != InputScheme::MouseAndKeyboard && InputScheme() != InputScheme::Controller;
    return !hasSticks && (Shows(MoveTooltip) || Shows(AutoAttackTooltip) || Shows(ManualAttackTooltip));
}

// A controller is "Pad" whatever the tooltip. Other schemes get "Keys" or "Mouse", even those with
// sticks, where IsDeviceVisible is false.
std::string TutorialFingerViewModel::Device() const {
    if (InputScheme() == InputScheme::Controller) return "Pad";
    return Shows(FingersTooltips::MoveTooltip) ? "Keys" : "Mouse";
}

Core::List<std::string> TutorialFingerViewModel::JoystickTooltipTrackNames() const {
    switch (Model->ActiveTooltip()) {
    case FingersTooltips::None: return {""};
    case FingersTooltips::Hold: return {"Appear", "Idle"};
    case FingersTooltips::MoveTooltip: return {"Appear", "DragAnimationLeft"};
    case FingersTooltips::ManualAttackTooltip: return {"Appear", "DragAnimationRight"};
    // The tooltips for automatic attack, perk and rage end up here, as all three are shown by a
    // tap.
    default: return {"Appear", "TapAnimation"};
    }
}

// ---- Sound

void TutorialHudViewModel::SoundEnableClickHandler() {
    _sounds->Mute(!IsSoundMute());
    // Reads the state back from the sound service, so the button shows what really applies and not
    // what was asked for.
    SetIsSoundMute(_sounds->IsSoundMute());
}

} // namespace Game::Client::Engine::Fight::UI::Tutorial
