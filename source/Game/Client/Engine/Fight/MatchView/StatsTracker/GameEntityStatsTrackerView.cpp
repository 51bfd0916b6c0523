/*
 * Listens to the stats tracker and shows each change of health that concerns the current player as
 * a rising number. Show picks colour and place, takes a view from the pool and activates it; the
 * view then moves itself in OnUpdate and calls GiveBack after its last stage. That puts it back
 * inactive, ready for the next change.
 */
#include "Game/Client/Engine/Fight/MatchView/StatsTracker/GameEntityStatsTrackerView.h"

#include "Core/Base/Guard.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Fight/Actors/Enemies/Enemies.h"
#include "Game/Client/Fight/Actors/Player.h"
#include "Kit/Base/Random.h"
#include "Kit/Base/Time.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Game::Client::Engine::Fight::MatchView::StatsTracker {

using Client::Fight::Actors::Player;
using Client::Fight::Actors::Enemies::Enemy;
using Client::Fight::StatsTracker::GameEntityStatsTracker;

MEMBERS(GameEntityStatViewProcessorDefaultSettings);
FIELDS(StatViewStage, Time, Speed);
MEMBERS(GameEntityStatView);
MEMBERS(GameEntityStatsTrackerView);

void GameEntityStatView::Activate(Kit::Vector2 place, std::string text, Kit::Color color) {
    // OnUpdate reads Text and the current stage unchecked, so a view that lacks either goes
    // straight back and is never made active here.
    if (Stages.empty() || !Text) return GiveBack();
    Transform()->SetPosition(place + Offset + Kit::Vector2{RandomX * Kit::Random::Range(0.0f, 1.0f), 0});
    Text->SetText(std::move(text));
    _color = color;
    // It starts invisible, and OnUpdate fades it in.
    Text->SetColor(color.WithAlpha(0));
    _stage = 0;
    _stageTime = _time = 0;
    Object()->SetActive(true);
}

void GameEntityStatView::OnUpdate() {
    const float seconds = Kit::Time::ScaledDelta();
    _time += seconds;
    // With an AlphaTime of 0.2 the number is a quarter visible after 0.05 seconds. Zero shows it
    // at once and avoids the division.
    Text->SetColor(_color.WithAlpha(AlphaTime > 0 ? Kit::Clamp01(_time / AlphaTime) : 1));
    if ((_stageTime += seconds) > Stages[_stage].Time) {
        // Must return after giving back, as _stage is now past the end and Activate alone resets
        // it.
        if (++_stage == Stages.size()) return GiveBack();
        _stageTime = 0;
    }
    Transform()->SetPosition(Transform()->Position() + Kit::Vector3(0, seconds * Stages[_stage].Speed));
}

void GameEntityStatsTrackerView::Rules(ListenerContext& context) {
    constexpr int Ready = 20;
    _colors = Resources().Get<GameEntityStatViewProcessorDefaultSettings>(
        GameEntityStatViewProcessorDefaultSettings::ResourceId);
    // Twenty views are made ahead, so that a fight doesn't have to copy them while it runs. The
    // guard lets the listener below be registered even if the template fails.
    Core::Guarded(ResourceId, [&] { _pool.Warm(0, Ready, [this] { return Make(); }); });
    context.For<GameEntityStatsTracker>()
        .On([](const GameEntityStatsTracker& tracker) { return tracker.StatsSignal(); })
        .Called([this](const Core::List<Stat>& stats) {
            for (const auto& stat : stats) Show(stat);
        });
}

GameEntityStatsTrackerView::View GameEntityStatsTrackerView::Make() {
    const auto made = Resources()
                          .Get<Kit::ObjectTemplate>(ResourceId)
                          ->Root()
                          .Copy({.Parent = Object(), .IsInactive = true});
    const auto view = made->Get<GameEntityStatView>();
    // Set once for each copy, before the pool hands it out, since Activate may already call it.
    // The view is put to sleep before it returns to the pool.
    view->GiveBack = [this, view] {
        view->Object()->SetActive(false);
        _pool.Give(0, view);
    };
    return view;
}

/// Those that the server tells of have its numbers.
Entity* GameEntityStatsTrackerView::Find(int entityId) const {
    const auto& server =
        Domain().NetPlayerManager->GetNetPlayerByNetPlayerId(NetPlayerManager::ServerNetPlayerId);
    return Domain().TryGetById(entityId, server).Get();
}

void GameEntityStatsTrackerView::Show(const Stat& stat) {
    using Common::Fight::StatsTracker::GameEntityStatType;
    const auto* owner = dynamic_cast<Common::Fight::Actors::Actor*>(Find(stat.OwnerEntityId));
    const auto* reason = dynamic_cast<Common::Fight::Actors::Actor*>(Find(stat.ReasonEntityId));
    // Both ends must be found and be actors, and only changes of health are shown.
    if (!owner || !reason || stat.Type != GameEntityStatType::HealthChange) return;
    const bool isLoss = stat.Delta < 0;
    auto color = Kit::Color::White;
    Kit::Vector2 place;
    if (const auto* player = dynamic_cast<const Player*>(owner)) {
        // Numbers over other players are left out, whoever caused them.
        if (!player->Profile()->IsCurrent()) return;
        color = isLoss ? _colors->PlayerHealthNegative : _colors->PlayerHealthPositive;
        place = ToEngine(player->CurrentStateToView()->Position());
    } else if (dynamic_cast<const Enemy*>(owner)) {
        const auto* other = dynamic_cast<const Player*>(reason);
        // Only another player's hit on an enemy is hidden. If the cause is no player at all, the
        // number is shown.
        if (other && !other->Profile()->IsCurrent()) return;
        color = isLoss ? _colors->EnemyHealthNegative : _colors->EnemyHealthPositive;
        place = ToEngine(owner->Position());
    }
    const auto view = _pool.Take(0, [this] { return Make(); });
    // The sign is written apart from the amount, so that gains have one too: 25 becomes "+25" and
    // -25 becomes "-25".
    view->Activate(place, fmt::format("{}{}", stat.Delta > 0 ? '+' : '-', std::abs(stat.Delta)), color);
}

} // namespace Game::Client::Engine::Fight::MatchView::StatsTracker
