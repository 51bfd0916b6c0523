/*
 * Declares the numbers' colours, the view of a single number with its stages, and the singleton
 * that listens, fills the pool and shows them. The fields are read from assets, and the values
 * given here are defaults.
 */
#pragma once

#include "Game/Client/Engine/Fight/MatchView/FightView.h"
#include "Game/Client/Fight/StatsTracker/GameEntityStatsTracker.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Base/KeyedPool.h"
#include "Kit/Ui/Label.h"

/// Short numbers over whoever loses or gains health, as far as it concerns the player of this phone.
namespace Game::Client::Engine::Fight::MatchView::StatsTracker {

class GameEntityStatViewProcessorDefaultSettings final : public Kit::DataAsset {
    CLASS(GameEntityStatViewProcessorDefaultSettings, Kit::DataAsset)
    FIELD(PlayerHealthPositive, Kit::Color) = Kit::Color::White;
    FIELD(PlayerHealthNegative, Kit::Color) = Kit::Color::White;
    FIELD(EnemyHealthPositive, Kit::Color) = Kit::Color::White;
    FIELD(EnemyHealthNegative, Kit::Color) = Kit::Color::White;

public:
    static constexpr const char* ResourceId =
        "core_system_battle_settings_gameentitystatviewprocessordefaultsettings";
};

// Stages run one after another, each with its own length and speed.
struct StatViewStage {
    RECORD(StatViewStage);
    float Time = 0;  // seconds
    float Speed = 0; // upwards
};

/// One number: it appears, rises and goes.
class GameEntityStatView final : public Kit::Component {
    CLASS(GameEntityStatView, Kit::Component)
    FIELD(Text, Kit::Handle<Kit::Label>);
    FIELD(Offset, Kit::Vector2) = {0, 2};
    // By default a number rises about 0.2 in the first 0.2 seconds and 0.08 in the next 0.4, then
    // goes.
    FIELD(Stages, Core::List<StatViewStage>) = {{0.2f, 1}, {0.4f, 0.2f}};
    // Each number is shifted to the right by a random part of this, so that several at one place
    // don't quite cover each other.
    FIELD(RandomX, float) = 0.5f;
    FIELD(AlphaTime, float) = 0.2f;

public:
    void Activate(Kit::Vector2 place, std::string text, Kit::Color color);
    std::function<void()> GiveBack; // set by the pool

protected:
    void OnUpdate() override;

private:
    Kit::Color _color;
    size_t _stage = 0;
    // Starts again with each stage, while _time runs on from Activate for the fading.
    float _stageTime = 0;
    float _time = 0;
};

class GameEntityStatsTrackerView final : public FightView, public ISingleton {
    CLASS(GameEntityStatsTrackerView, FightView, ISingleton)
public:
    static constexpr const char* ResourceId = "prefabs_informers_gameentitystat";

    void Rules(ListenerContext& context) override;

private:
    using Stat = Common::Fight::StatsTracker::GameEntityStat;
    using View = Kit::Handle<GameEntityStatView>;

    void Show(const Stat& stat);
    Entity* Find(int entityId) const;
    View Make();

    Core::Ref<GameEntityStatViewProcessorDefaultSettings> _colors;
    // All views are alike and lie under the one key 0.
    Kit::KeyedPool<int, View> _pool{{}};
};

} // namespace Game::Client::Engine::Fight::MatchView::StatsTracker
