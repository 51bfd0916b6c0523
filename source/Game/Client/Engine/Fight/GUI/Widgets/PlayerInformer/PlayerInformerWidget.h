#pragma once

#include "Kit/Draw/SpriteRenderer.h"
#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/Label.h"

/// What hovers over a player. His view keeps it up to date.
namespace Game::Client::Engine::Fight::GUI::Widgets::PlayerInformer {

/// A bar that blinks when little is left.
class PlayerInformerHealthWidget final : public Kit::Component {
    CLASS(PlayerInformerHealthWidget, Kit::Component)
    FIELD(Fill, Kit::Handle<Kit::SpriteRenderer>);
    FIELD(FillPivot, Kit::Handle<Kit::Transform>); // at its left end
    FIELD(CriticalColor, Kit::Color) = Kit::Color::White;
    FIELD(CriticalAmount, float) = 0.2f;
    FIELD(CriticalBlinkDuration, float) = 0.5f;

public:
    void SetColor(Kit::Color color) { Fill->Color = _color = color; }
    float FillAmount() const { return _fillAmount; }
    void SetFillAmount(float amount);

protected:
    void OnUpdate() override;

private:
    Kit::Color _color = Kit::Color::White;
    float _fillAmount = 1;
    float _blinkTime = 0;
};

/// The clip of the own weapon. It shakes when there is no shot left.
class PlayerInformerClipsWidget final : public Kit::Component {
    CLASS(PlayerInformerClipsWidget, Kit::Component)
    FIELD(Fill, Kit::Handle<Kit::SpriteRenderer>);
    FIELD(Background, Kit::Handle<Kit::SpriteRenderer>);
    FIELD(BackgroundNormalColor, Kit::Color) = Kit::Color::White;
    FIELD(BackgroundEmptyColor, Kit::Color) = Kit::Color::White;
    FIELD(ShakeDuration, float) = 0.3f;
    FIELD(ShakePeriod, float) = 0.1f;
    FIELD(ShakeAngle, float) = 15;
    FIELD(ShakeOffset, Kit::Vector2) = {0.5f, 0.5f};

public:
    void SetClips(int count, float filled);
    void Shake() {
        if (_shakeTime <= 0) _shakeTime = ShakeDuration;
    }
    void StopShaking();

protected:
    void OnUpdate() override;

private:
    int _count = 0;
    float _filled = -1;
    float _shakeTime = 0;
};

/// How many murbles he has, and what marks the leader.
class PlayerInformerVudovazWidget final : public Kit::Component {
    CLASS(PlayerInformerVudovazWidget, Kit::Component)
    FIELD(Count, Kit::Handle<Kit::Label>);
    FIELD(CrownRoot, Kit::Handle<Kit::SceneObject>);
    FIELD(LamaRoot, Kit::Handle<Kit::SceneObject>);
    FIELD(MurbleIconRoot, Kit::Handle<Kit::SceneObject>);
    FIELD(FlagMedalIconRoot, Kit::Handle<Kit::SceneObject>);
    FIELD(FadeInDuration, float) = 0.4f;
    FIELD(BounceDuration, float) = 0.4f;
    FIELD(BounceScale, float) = 1.5f;

public:
    enum class Kind { Murbles, Lama, Flag };

    void SetKind(Kind kind);
    int CurrentVudovazCount() const { return _count; }
    /// With all that he can carry it is 30/30.
    void SetCurrentVudovazCount(int count, int most);
    void SetIsLeader(bool isLeader);

protected:
    void OnUpdate() override;

private:
    Kit::Handle<Kit::SceneObject> _leader; // none where nobody leads
    int _count = 0;
    float _bounce = 0; // of the count, from 1 to 0
    float _shown = 0;  // of the leader's mark
    bool _isLeader = false;
};

/// On the map in the corner of the screen: his face, or what he carries.
class PlayerInformerMinimapWidget final : public Kit::Component {
    CLASS(PlayerInformerMinimapWidget, Kit::Component)
    FIELD(Icon, Kit::Handle<Kit::SpriteRenderer>);
    FIELD(Border, Kit::Handle<Kit::SpriteRenderer>);
    FIELD(CrownRoot, Kit::Handle<Kit::SceneObject>);
    FIELD(FlagRoot, Kit::Handle<Kit::SceneObject>);
    FIELD(CurrentPlayerScale, float) = 14;
    FIELD(EnemyPlayerScale, float) = 10;

public:
    void Initialize(const Core::Ref<const Kit::Sprite>& icon, Kit::Color color, bool isCurrent);
    void SetMark(bool isLeader, bool isFlagOwner);
};

class PlayerInformerWidget final : public Kit::Component {
    CLASS(PlayerInformerWidget, Kit::Component)
    FIELD(Name, Kit::Handle<Kit::Label>);
    FIELD(Health, Kit::Handle<PlayerInformerHealthWidget>);
    FIELD(Clips, Kit::Handle<PlayerInformerClipsWidget>);
    FIELD(Vudovaz, Kit::Handle<PlayerInformerVudovazWidget>);
    FIELD(PerkIcon, Kit::Handle<Kit::SpriteRenderer>);
    FIELD(Minimap, Kit::Handle<PlayerInformerMinimapWidget>);
    FIELD(TeamCircle, Kit::Handle<Kit::SpriteRenderer>);

public:
    static constexpr const char* ResourceId = "prefabs_informers_playerinformer";

    Kit::Handle<Kit::Transform> Target; // whom it follows

    void Initialize(Kit::Color color, bool isCurrent);
    void SetCurrentVudovazCount(int count, int most = std::numeric_limits<int>::max());
    void HideVudovaz(bool isHidden);
    /// The first one stays until it is hidden.
    void ShowPerkIcon(const Core::Ref<const Kit::Sprite>& icon);
    void HidePerkIcon();

protected:
    void OnLateUpdate() override;
    void OnDisable() override { HidePerkIcon(); }

private:
    void ShowCount();

    bool _isVudovazHidden = false;
};

} // namespace Game::Client::Engine::Fight::GUI::Widgets::PlayerInformer
