#pragma once

#include "Core/Base/Enum.h"
#include "Kit/Base/KeyedPool.h"
#include "Kit/Draw/SpriteRenderer.h"
#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::Fight::GUI::Widgets::PlayerInformer {

ENUM(PlayerInformerMessageType, int, None, KillAssist, AddedBattlePoints, NoBullets);

/// A picture that rises and turns while it fades.
class PlayerInformerMessagesView final : public Kit::Component {
    CLASS(PlayerInformerMessagesView, Kit::Component)
    FIELD(Type, PlayerInformerMessageType) = PlayerInformerMessageType::None;
    FIELD(Icon, Kit::Handle<Kit::SpriteRenderer>);
    FIELD(MaxVerticalOffset, float) = 1;
    FIELD(MaxAngleRandomRange, float) = 90; // degrees

public:
    void Show();
    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha);

private:
    float _alpha = 1;
    float _beginRotation = 0, _endRotation = 0; // degrees
};

/// Tells by pictures what has just happened to a player. Several at once fade one after the other. The
/// inactive views below it are the patterns, one for each type.
class PlayerInformerMessagesWidget final : public Kit::Component {
    CLASS(PlayerInformerMessagesWidget, Kit::Component)
    FIELD(MessagesDuration, float) = 0.5f; // seconds that one takes to fade
    FIELD(MessagesCount, int) = 3;         // that fade at a time

public:
    void ShowMessage(PlayerInformerMessageType type);
    void Clear();

protected:
    void OnUpdate() override;

private:
    using View = Kit::Handle<PlayerInformerMessagesView>;

    View Make(PlayerInformerMessageType type) const;

    Kit::KeyedPool<PlayerInformerMessageType, View> _pool{
        {.Returned = [](const View& view) { view->Object()->SetActive(false); }}};
    std::vector<View> _visible; // the oldest first
};

} // namespace Game::Client::Engine::Fight::GUI::Widgets::PlayerInformer
