/*
 * Sets up and animates what hovers over a player and his mark on the map. The outer widget hands
 * names, colours and counts to its parts and moves to its target late in the frame. The parts take
 * new values in their setters and play blinks, shakes and bounces in their own OnUpdate. The count
 * and the perk picture exclude each other, which ShowCount decides, so it has to run after a
 * change to either.
 */
#include "Game/Client/Engine/Fight/GUI/Widgets/PlayerInformer/PlayerInformerWidget.h"

#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::GUI::Widgets::PlayerInformer {

using namespace Kit;

MEMBERS(PlayerInformerHealthWidget);
MEMBERS(PlayerInformerClipsWidget);
MEMBERS(PlayerInformerVudovazWidget);
MEMBERS(PlayerInformerMinimapWidget);
MEMBERS(PlayerInformerWidget);

void PlayerInformerHealthWidget::SetFillAmount(float amount) {
    _fillAmount = Clamp01(amount);
    FillPivot->SetLocalScale({_fillAmount, 1, 1});
    // Above the critical amount the plain colour returns and the blink clock goes back to 0, so
    // the next blink begins from the plain colour. Below it the clock runs on, and further hits do
    // not make the colour jump.
    if (_fillAmount <= CriticalAmount) return;
    _blinkTime = 0;
    Fill->Color = _color;
}

void PlayerInformerHealthWidget::OnUpdate() {
    if (_fillAmount > CriticalAmount) return;
    _blinkTime += Time::ScaledDelta();
    // The duration is one way: with 0.5 the colour takes half a second to the critical one and
    // half a second back.
    Fill->Color = Lerp(_color, CriticalColor, SmoothStep(PingPong(_blinkTime / CriticalBlinkDuration, 1)));
}

void PlayerInformerClipsWidget::SetClips(int count, float filled) {
    static const PropertyId clips("_ClipsCount"), full("_FilledClipsCount");
    count = std::clamp(count, 1, 64);
    filled = std::clamp(filled, 0.0f, 64.0f);
    // Skips writing the same values again. The first call gets through, because the initial 0 and
    // -1 lie outside the clamped ranges.
    if (count == _count && filled == _filled) return;
    _count = count;
    _filled = filled;
    if (filled > 1) StopShaking();
    // For a count of 3 this is 12; the filled amount goes in as it is.
    const auto quarters = static_cast<float>(count * 4);
    Fill->SetProperty(clips, quarters);
    Fill->SetProperty(full, filled);
    Background->SetProperty(clips, quarters);
    Background->SetProperty(full, static_cast<float>(count));
    Background->Color = filled < 1 ? BackgroundEmptyColor : BackgroundNormalColor;
}

void PlayerInformerClipsWidget::StopShaking() {
    _shakeTime = 0;
    Fill->Transform()->SetLocalRotation({});
    Fill->Transform()->SetLocalPosition({});
}

void PlayerInformerClipsWidget::OnUpdate() {
    if (_shakeTime <= 0 || _filled > 1) return;
    _shakeTime -= Time::ScaledDelta();
    // The end goes through StopShaking, which sets angle and position back to zero; otherwise the
    // clip would stay as the last swing left it.
    if (_shakeTime <= 0) return StopShaking();
    // The swing runs from -0.5 to 0.5, so a ShakeAngle of 15 tilts the clip by 7.5 degrees to
    // either side.
    const float swing = SmoothStep(PingPong(_shakeTime / ShakePeriod, 1)) - 0.5f;
    Fill->Transform()->SetLocalAngles({0, 0, swing * ShakeAngle});
    Fill->Transform()->SetLocalPosition(ShakeOffset * swing);
}

void PlayerInformerVudovazWidget::SetKind(Kind kind) {
    const bool isFlag = kind == Kind::Flag;
    if (MurbleIconRoot) MurbleIconRoot->SetActive(!isFlag);
    if (FlagMedalIconRoot) FlagMedalIconRoot->SetActive(isFlag);
    // Both marks go off, so that the one of the former kind does not stay; SetIsLeader turns the
    // chosen one on.
    for (const auto& root : {CrownRoot, LamaRoot})
        if (root) root->SetActive(false);
    _leader = isFlag ? Handle<SceneObject>() : kind == Kind::Lama ? LamaRoot : CrownRoot;
}

void PlayerInformerVudovazWidget::SetCurrentVudovazCount(int count, int most) {
    // A bounce starts just when the number differs, so the same count may be set again and again.
    if (std::exchange(_count, count) != count) _bounce = 1;
    Count->SetText(count < most ? fmt::format("{}", count)
                                : fmt::format("{}<size=60%>/{}</size>", count, most));
}

void PlayerInformerVudovazWidget::SetIsLeader(bool isLeader) {
    _isLeader = isLeader;
    // Losing the lead does not hide the mark here: OnUpdate needs it active to shrink it and then
    // switches it off.
    if (isLeader && _leader) _leader->SetActive(true);
}

void PlayerInformerVudovazWidget::OnUpdate() {
    const float seconds = Time::ScaledDelta();
    if (_bounce > 0) {
        _bounce = std::max(0.0f, _bounce - seconds / BounceDuration);
        // The square lets the size fall fast and settle gently: with a scale of 1.5 it is 1.5 at
        // the start and 1.125 halfway.
        const float size = 1 + (BounceScale - 1) * _bounce * _bounce;
        Count->Transform()->SetLocalScale({size, size, 1});
    }
    if (!_leader || !_leader->Active()) return;
    // It grows, stays with a soft beat, and shrinks when somebody else leads.
    _shown = std::clamp(_shown + (_isLeader ? seconds : -seconds) / FadeInDuration, 0.0f, 1.0f);
    // The beat changes the size by up to 6 percent either way, and at a share of 0 the product is
    // 0, so the mark vanishes without a jump.
    const float size = SmoothStep(_shown) * (1 + 0.06f * std::sin(static_cast<float>(Time::Scaled()) * 4));
    _leader->Transform().SetLocalScale({size, size, 1});
    if (_shown <= 0) _leader->SetActive(false);
}

void PlayerInformerMinimapWidget::Initialize(const Core::Ref<const Sprite>& icon, Color color,
                                             bool isCurrent) {
    constexpr int FirstOrder = 130;
    Icon->SetSprite(icon);
    Border->Color = color;
    const float scale = isCurrent ? CurrentPlayerScale : EnemyPlayerScale;
    Transform()->SetLocalScale({scale, scale, scale});
    // Starts with the face and no mark, until SetMark is called with something to show.
    SetMark(false, false);
    int order = FirstOrder;
    // Inactive ones are included, since the crown and the flag have just been hidden and need
    // their order and layer, too. Numbers rise from 130 in the order found, so no two parts share
    // one.
    for (const auto& renderer : Object()->GetAllBelow<SpriteRenderer>(Inactive::Include)) {
        renderer->SortingOrder = order++;
        renderer->Object()->SetLayer("Minimap");
    }
}

void PlayerInformerMinimapWidget::SetMark(bool isLeader, bool isFlagOwner) {
    if (CrownRoot) CrownRoot->SetActive(isLeader);
    if (FlagRoot) FlagRoot->SetActive(isFlagOwner);
    // The face gives way to either mark.
    Icon->Object()->SetActive(!isLeader && !isFlagOwner);
}

void PlayerInformerWidget::Initialize(Color color, bool isCurrent) {
    Name->SetColor(color);
    Name->SetHasMarkup(false); // players choose their names
    const float size = isCurrent ? 0.13f : 0.1f;
    Name->Transform()->SetLocalScale({size, size, 1});
    Health->SetColor(color);
    Health->Transform()->SetLocalScale({0.6f, isCurrent ? 1.2f : 1.0f, 1});
    if (TeamCircle) TeamCircle->Color = color;
    // The clip is shown for the own player alone.
    Clips->Object()->SetActive(isCurrent);
    PerkIcon->Object()->SetActive(false);
}

void PlayerInformerWidget::SetCurrentVudovazCount(int count, int most) {
    Vudovaz->SetCurrentVudovazCount(count, most);
    ShowCount();
}

void PlayerInformerWidget::HideVudovaz(bool isHidden) {
    _isVudovazHidden = isHidden;
    ShowCount();
}

void PlayerInformerWidget::ShowCount() {
    // A negative count hides the display as well, so a caller can use one for a player without a
    // count.
    Vudovaz->Object()->SetActive(!PerkIcon->Object()->Active() && !_isVudovazHidden &&
                                 Vudovaz->CurrentVudovazCount() >= 0);
}

void PlayerInformerWidget::ShowPerkIcon(const Core::Ref<const Sprite>& icon) {
    if (PerkIcon->Object()->Active()) return;
    PerkIcon->SetSprite(icon);
    PerkIcon->Object()->SetActive(true);
    ShowCount();
}

void PlayerInformerWidget::HidePerkIcon() {
    // OnDisable comes here too; with the picture missing or already hidden there is nothing to do,
    // and the count is left alone.
    if (!PerkIcon || !PerkIcon->Object()->Active()) return;
    PerkIcon->Object()->SetActive(false);
    ShowCount();
}

void PlayerInformerWidget::OnLateUpdate() {
    if (Target) Transform()->SetPosition(Target->Position());
}

} // namespace Game::Client::Engine::Fight::GUI::Widgets::PlayerInformer
