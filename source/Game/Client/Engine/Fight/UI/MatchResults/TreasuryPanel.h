#pragma once

#include "Core/Client/ILocalizer.h"
#include "Game/Client/Engine/Tween/TweenManager.h"
#include "Game/Client/Fight/UI/MatchResults/MatchResultPlayerInfoModelRevised.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

using namespace Client::Fight::UI::MatchResults;

/// One resource: what the user got, and what his treasury still has.
class ResourceProgressBar : public Core::Rx::ReactiveObject {
    CLASS(ResourceProgressBar, Core::Rx::ReactiveObject)
    PROPERTY(TotalValue, int) = 0;
    PROPERTY(BaseValue, int) = 0; // collected in the match
    PROPERTY(Fill, float) = 0;
    PROPERTY(Treasury, int) = 0;
    COMPUTED(TreasuryLabel, std::string) { // newcomers begin with more than it holds
        return Treasury() > Capacity ? std::to_string(Treasury())
                                     : fmt::format("{} / {}", Treasury(), Capacity);
    }
    PROPERTY(IsInsuranceBoosterActive, bool) = false;
    PROPERTY(VudovazWithoutInsuranceLabel, int) = 0;
    FIELD(IsNewbieTooltipActive, bool) = false; // in place of the treasury, of which he hasn't heard yet

public:
    int Capacity = 0; // of the treasury

    void ShowTreasury(float value);
};

/// A bonus of this match. It grows while its share is counted.
class BonusTemplate : public Core::Rx::ReactiveObject {
    CLASS(BonusTemplate, Core::Rx::ReactiveObject)
    PROPERTY(Source, MatchResults::Source){};
    PROPERTY(Icon, std::string); // the sprite's whole name
    PROPERTY(Label, std::string);
    PROPERTY(IsBonusAvailable, bool) = true;
    PROPERTY(Scale, Kit::Vector3) = {1, 1, 1};

public:
    std::vector<Resource> Resources;
    std::optional<int> AmountLeft; // of a stock, which the label shows

    bool IsFor(const ResourceChangeDto& change) const;
};

/// How the reward adds up. A plan is made when it is about to be played, in the order of playing.
class TreasuryPanel : public Core::Rx::ReactiveObject {
    CLASS(TreasuryPanel, Core::Rx::ReactiveObject)
    PROPERTY(BattlePointsProgressBar, Core::Ref<ResourceProgressBar>) = Core::Make<ResourceProgressBar>();
    PROPERTY(VudovazProgressBar, Core::Ref<ResourceProgressBar>) = Core::Make<ResourceProgressBar>();
    PROPERTY(IsMurblePassAvailable, bool) = false;
    PROPERTY(Bonuses, Core::List<Core::Ref<BonusTemplate>>) = Core::New;
    COMPUTED(HasBonuses, bool) { return !Bonuses().empty(); }
    FIELD(NoBonusesLabel, std::string); // what stands in their place

public:
    TreasuryPanel(const MatchResultPlayerInfoModelRevised& model, Core::Ref<Tween::TweenManager> tweens);

    std::function<void()> OnTreasuryEmptied; // each time that one runs empty

    /// Until the treasury runs empty for the first time, otherwise to the end.
    Core::Ref<Tween::Tween> BuildTweens() { return BuildTweensFor(_untilEmpty); }
    Core::Ref<Tween::Tween> BuildAfterFirstEmptyTween() {
        return BuildTweensFor(std::exchange(_afterEmpty, {}));
    }
    /// For a video that was seen on the page.
    Core::Ref<Tween::Tween> BuildAdTween(const ResourceChanges& changes) { return BuildStepsTween(changes); }
    Core::Ref<Tween::Tween> BuildTreasuryRefillTween();

private:
    ResourceProgressBar& Bar(Resource resource) const;
    void AddBonuses(const MatchResultPlayerInfoModelRevised& model);
    Core::Ref<Tween::Tween> BuildTweensFor(const ResourceChanges& changes);
    Core::Ref<Tween::Tween> BuildBonusTween(const Core::Ref<BonusTemplate>& bonus,
                                            const ResourceChanges& changes);
    Core::Ref<Tween::Tween> BuildStepsTween(const ResourceChanges& changes);
    Core::Ref<Tween::Tween> BuildTreasuryTween(Resource resource, int from, int to);

    Core::Ref<Tween::TweenManager> _tweens;
    PerResource<Counted> _counted;
    ResourceChanges _untilEmpty, _afterEmpty;
};

} // namespace Game::Client::Engine::Fight::UI::MatchResults
