#pragma once

#include "Game/Client/Fight/Tutorial/ScenarioSteps/BaseScenarioStep.h"
#include "Game/Common/Fight/Input/InputAxisState.h"

/// Steps that wait for something that the player does.
namespace Game::Client::Fight::Tutorial::ScenarioSteps {

using Common::Fight::Tutorial::TutorialHints;

/// Shows the rage control, and waits for a shot with it.
class ActivateRageStepGoal final : public EventGoal {
    CLASS(ActivateRageStepGoal, EventGoal, Code<Protocol::EntityTypeCode::ActivateRageStepGoal>)
public:
    void Rules(ListenerContext& context) override;
    void Start() override;
};

/// Any shot.
class AttackUseGoal final : public EventGoal {
    CLASS(AttackUseGoal, EventGoal, Code<Protocol::EntityTypeCode::AttackUseGoal>)
public:
    void Rules(ListenerContext& context) override;
};

class GraveCollectGoal final : public EventGoal {
    CLASS(GraveCollectGoal, EventGoal, Code<Protocol::EntityTypeCode::GraveCollectGoal>)
public:
    void Rules(ListenerContext& context) override;
};

/// Murbles that are delivered.
class VudovazCollectedScenarioGoal final : public BaseScenarioGoal {
    CLASS(VudovazCollectedScenarioGoal, BaseScenarioGoal,
          Code<Protocol::EntityTypeCode::VudovazCollectedScenarioGoal>)
public:
    /// Half of what the richest player carries. The first collector that he comes to takes no more.
    void SetHalfAsMaxVudovazToCount();
    void Rules(ListenerContext& context) override;
    void Reset() override;

private:
    bool Condition() override { return _collectedVudovaz >= _maxVudovazCount; }

    int _maxVudovazCount = 0;
    int _collectedVudovaz = 0;
    bool _isCollectorLimited = true;
};

class VudovazPickedUpScenarioGoal final : public BaseScenarioGoal {
    CLASS(VudovazPickedUpScenarioGoal, BaseScenarioGoal,
          Code<Protocol::EntityTypeCode::VudovazPickedUpScenarioGoal>)
public:
    void SetMaxVudovazToCount(int maxVudovazCount);
    void Rules(ListenerContext& context) override;
    void Reset() override;

private:
    bool Condition() override { return _pickedUpVudovaz >= _maxVudovazCount; }

    int _maxVudovazCount = 0;
    int _pickedUpVudovaz = 0;
    int _lastUserVudovazCount = 0; // stays from row to row
};

/// One row begins to count kills, and is over at once. A later one waits until there are enough.
class EnemyKilledScenarioGoal final : public BaseScenarioGoal {
    CLASS(EnemyKilledScenarioGoal, BaseScenarioGoal, Code<Protocol::EntityTypeCode::EnemyKilledScenarioGoal>)
public:
    void SetMaxKillsToCount(int killsToCount);
    /// The hint is shown when they are still missing once all that was fired has hit.
    void WaitGoalSucceeded(std::string_view hintKeyIfNotReachedYet = {});
    /// So many shots in vain are enough, too.
    void GiveUpAfter(int shots) { _shotsLeft = shots; }
    void Rules(ListenerContext& context) override;
    void Start() override;
    void Step() override;
    void Reset() override;

private:
    bool Condition() override { return _killedEnemies >= _maxKilledEnemies || _shotsLeft == 0; }

    int _maxKilledEnemies = 0;
    int _killedEnemies = 0;
    std::optional<int> _shotsLeft;
    bool _isCounting = false;
    bool _justTracking = false;
    std::string _hintKey; // none, or it was shown
    int _surplus = 0;     // kills beyond the target, for a count that begins in the same tick
    int _surplusTick = -1;
};

/// Waits until no enemy is left.
class ZombiesQuantityGoalStep final : public BaseScenarioGoal {
    CLASS(ZombiesQuantityGoalStep, BaseScenarioGoal, Code<Protocol::EntityTypeCode::ZombiesQuantityGoalStep>)
public:
    void Start() override;
    void Step() override;

private:
    bool Condition() override { return _allZombiesAreDead; }

    bool _allZombiesAreDead = false;
};

class UnlimitedRageStep final : public InstantStep {
    CLASS(UnlimitedRageStep, InstantStep, Code<Protocol::EntityTypeCode::UnlimitedRageStep>)
public:
    void SetRageUnlimited(bool isRageCanBeUnlimited) { _isRageCanBeUnlimited = isRageCanBeUnlimited; }

private:
    void Run() override { ScenarioManager()->HoldRageInternal(_isRageCanBeUnlimited); }

    bool _isRageCanBeUnlimited = false;
};

/// Waits until the perk has hit a place, and has had the time to play.
class PerkStickUsageGoal final : public BaseScenarioGoal {
    CLASS(PerkStickUsageGoal, BaseScenarioGoal, Code<Protocol::EntityTypeCode::PerkStickUsageGoal>)
public:
    void SetData(Vector2 targetPosition) { _targetPosition = targetPosition; }
    void SetShowHintOnMissed(std::string_view perkMissedMessage, TutorialHints hintPosition);
    void Rules(ListenerContext& context) override;
    void Start() override;
    void Step() override;
    void Reset() override;

protected:
    void Finish() override;

private:
    bool Condition() override { return _perkUsageIsFinished && _elapsedMs >= _perkAnimationDurationMs; }
    void PreparePerksCooldown(int perkCooldownMs, bool resetCooldown);
    void OnPerkUsed(Input::InputAxisState state);
    void OnPerkApplied(Vector2 position, float radius);

    Vector2 _targetPosition;
    std::string _perkMissedMessage; // none: nothing is said
    TutorialHints _hintPosition = TutorialHints::UpperHint;
    bool _perkFirstUsed = false;
    bool _perkUsageIsFinished = false;
    int _elapsedMs = 0; // since the hit
    int _perkAnimationDurationMs = 0;
};

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
