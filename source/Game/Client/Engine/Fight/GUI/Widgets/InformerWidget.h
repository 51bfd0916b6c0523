#pragma once

#include "Core/Client/ILocalizer.h"
#include "Core/Ioc/Dep.h"
#include "Kit/Draw/SpriteRenderer.h"
#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/Label.h"

namespace Game::Client::Engine::Fight::GUI::Widgets {

/// What hovers over an enemy, a collector or a grave: how much is left or in it, as a bar, as a number or
/// both.
class InformerWidget final : public Kit::Component {
    CLASS(InformerWidget, Kit::Component)
    FIELD(Fill, Kit::Handle<Kit::SpriteRenderer>);
    FIELD(FillPivot, Kit::Handle<Kit::Transform>); // at the bar's left end
    FIELD(Count, Kit::Handle<Kit::Label>);
    FIELD(Icon, Kit::Handle<Kit::Transform>); // with one, each new count bounces
    FIELD(Header, Kit::Handle<Kit::Label>);   // shows the text of the key that it has
    FIELD(DamageEvent, std::string);          // what is heard when a thing with health is hit
    FIELD(CriticalColor, Kit::Color) = Kit::Color::White;
    FIELD(CriticalAmount, float) = 0; // blinks from there on

public:
    void Inject(Core::Maybe<Core::Client::ILocalizer> localizer) { _localizer = localizer; }
    void SetFillAmount(float amount);
    void SetCount(int count);
    void SetText(std::string text);

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void Blink();
    void Bounce();

    Core::Ref<Core::Client::ILocalizer> _localizer;
    Kit::Color _color;
    float _fillAmount = 1;
    bool _isColorKnown = false;
    std::optional<float> _bouncingFor; // seconds
};

/// How far each team has filled a collector.
class HotSpotCollectorInformerWidget final : public Kit::Component {
    CLASS(HotSpotCollectorInformerWidget, Kit::Component)
    FIELD(MyTeam, Kit::Handle<InformerWidget>);
    FIELD(EnemyTeam, Kit::Handle<InformerWidget>);
    FIELD(MyTeamDoneSign, Kit::Handle<Kit::SceneObject>);
    FIELD(EnemyTeamDoneSign, Kit::Handle<Kit::SceneObject>);

public:
    void SetProgress(float progress, bool isMyTeam);
};

} // namespace Game::Client::Engine::Fight::GUI::Widgets
