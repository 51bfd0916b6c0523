/*
 * Turns the reward of a match into tweens that count it up, resource by resource and bonus by
 * bonus. The constructor splits the model's changes at the first emptying, sets the bars to the
 * values before the match and makes the bonus cards. The Build methods then turn lists of changes
 * into tweens that start from the running counts in _counted. Those counts move on while a plan is
 * built, not while it plays, so plans must be built in the order in which they are played.
 */
#include "Game/Client/Engine/Fight/UI/MatchResults/TreasuryPanel.h"

#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/ResourcesSystem/IAtlasProvider.h"
#include "Game/Common/Definitions/Enums/BattleBoosterExtensions.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

MEMBERS(ResourceProgressBar);
MEMBERS(BonusTemplate);
MEMBERS(TreasuryPanel);

using Common::Definitions::Enums::BattleBoosterType;
using Common::Definitions::Enums::ResourceType;
using GameViewEvents::GameViewEventMatchResult;
using Kit::Vector3;
using Tween::Ease;

namespace {

// The total and the treasury of one change share this length, so they start and end together.
constexpr float CountingTime = 1;

Tween::Tween::Callback Sound(const char* postfix) {
    // Only the pointer is captured, so the text must outlive the tween. The callers here pass
    // string literals, which do.
    return [postfix] { Publish(GameViewEventMatchResult({.Postfix = postfix})); };
}

ResourceChanges OnlyThose(const ResourceChanges& changes, auto condition) {
    ResourceChanges chosen;
    // The order of the changes is kept, which matters because each step starts from the counts
    // that the one before it left.
    std::ranges::copy_if(changes, std::back_inserter(chosen), condition);
    return chosen;
}

} // namespace

void ResourceProgressBar::ShowTreasury(float value) {
    // A capacity of 0 gives an empty bar instead of a division by zero. With 150 in a treasury of
    // 100 the bar stops at 1 while the number stays 150; a value below 0 shows as 0.
    SetFill(Capacity > 0 ? std::clamp(value / static_cast<float>(Capacity), 0.0f, 1.0f) : 0);
    SetTreasury(std::max(static_cast<int>(value), 0));
}

bool BonusTemplate::IsFor(const ResourceChangeDto& change) const {
    // The source alone doesn't identify a card: there can be two with ResourceMultiplier, one for
    // Bp and one for Murble, and only the resource tells them apart.
    return change.Source == Source() && std::ranges::find(Resources, change.Resource) != Resources.end();
}

TreasuryPanel::TreasuryPanel(const MatchResultPlayerInfoModelRevised& model,
                             Core::Ref<Tween::TweenManager> tweens)
    : _tweens(std::move(tweens)) {
    // BuildTweens plays the first part, BuildAfterFirstEmptyTween the second.
    std::tie(_untilEmpty, _afterEmpty) = SplitAtFirstEmpty(model.Changes, model.Treasury);
    SetIsMurblePassAvailable(Core::HasFlags(model.AvailableFeatures(), FeatureCodes::MurblePass));
    // The model must come with the collected details for both resources, as they are dereferenced
    // right away.
    const auto& collected = *model.Match.Reward.DetailedCollected;
    VudovazProgressBar()->SetBaseValue(collected.Vudovaz->BaseValue);
    VudovazProgressBar()->SetIsInsuranceBoosterActive(model.Match.Reward.HasInsurance);
    VudovazProgressBar()->SetVudovazWithoutInsuranceLabel(model.Match.Reward.VudovazWithoutInsurance);
    BattlePointsProgressBar()->SetBaseValue(collected.Bp->BaseValue);
    for (const auto resource : {Resource::Murble, Resource::Bp}) {
        const auto i = static_cast<size_t>(resource);
        _counted[i].Treasury = model.Treasury.PreMatchValues[i];
        Bar(resource).IsNewbieTooltipActive =
            model.IsTutorialOrNewbieMode && !model.Match.Treasury.WasEmptied;
        // Must be set before ShowTreasury, which divides by it; with the initial 0 the bar would
        // start out empty.
        Bar(resource).Capacity = model.Treasury.Capacities[i];
        Bar(resource).ShowTreasury(static_cast<float>(_counted[i].Treasury));
    }
    AddBonuses(model);
}

ResourceProgressBar& TreasuryPanel::Bar(Resource resource) const {
    // Murble is shown by the Vudovaz bar, as is any resource other than Bp.
    return resource == Resource::Bp ? *BattlePointsProgressBar() : *VudovazProgressBar();
}

// ---- The cards, in their order

void TreasuryPanel::AddBonuses(const MatchResultPlayerInfoModelRevised& model) {
    const auto& reward = model.Match.Reward;
    const auto& actual = *reward.DetailedActual();
    const auto features = model.AvailableFeatures();
    auto bonuses = Bonuses();
    // Skips a card whose condition fails. The order of the calls below is the order of the cards,
    // and also the one in which BuildTweensFor counts them. An amount, when given, takes the place
    // of the label.
    const auto add = [&](bool isThere, Source source, std::vector<Resource> resources, std::string icon,
                         std::string label, std::optional<int> amountLeft = {}) {
        if (!isThere) return;
        const auto bonus = Core::Make<BonusTemplate>();
        bonus->SetSource(source);
        bonus->SetIcon(std::move(icon));
        bonus->SetLabel(amountLeft ? std::to_string(*amountLeft) : std::move(label));
        bonus->Resources = std::move(resources);
        bonus->AmountLeft = amountLeft;
        bonuses.push_back(bonus);
    };
    const std::vector both = {Resource::Murble, Resource::Bp};
    const bool hasBoosters = Core::HasFlags(features, FeatureCodes::Boosters);
    const int fromBp = actual.Bp->FromMultipliers, fromMurbles = actual.Vudovaz->FromMultipliers;
    const int booster = ConvertToMultiplierValue(reward.MurblePercentBooster);

    add(model.Match.LeagueBonusPercent > 0, Source::EnemyBonus, both,
        ResourcesSystem::CharacterDifficultySprite(reward.League),
        fmt::format("+{}%", model.Match.LeagueBonusPercent));
    // Only the league card can be in the list at this point, so index 0 means that card. Another
    // one added before this line would get the flag instead.
    if (!bonuses.empty()) bonuses[0]->SetIsBonusAvailable(!model.IsCharacterTired);
    add(reward.PlayAgainBonusPercent > 0, Source::RevengeBonus, {Resource::Murble}, "icons/people",
        fmt::format("+{}%", reward.PlayAgainBonusPercent));
    add(reward.IsAdBonusApplied && Core::HasFlags(features, FeatureCodes::AdBattleBonus), Source::Ad, both,
        model.IsVipPassActive() ? "icons/vip" : "icons/tv", "");
    // What the match used is added back to the stock, so the card starts from the amount before
    // it: 7 in stock and 3 used give 10, which BuildBonusTween then counts down.
    add(hasBoosters && fromBp > 0, Source::ResourceMultiplier, {Resource::Bp}, "icons/battlepoint", "",
        model.StockOf(ResourceType::BpMultipliers) + fromBp);
    add(hasBoosters && fromMurbles > 0, Source::ResourceMultiplier, {Resource::Murble}, "icons/murble", "",
        model.StockOf(ResourceType::MurbleMultipliers) + fromMurbles);
    add(reward.MurblePercentBooster != BattleBoosterType::Undefined &&
            Core::HasFlags(features, FeatureCodes::Champs),
        Source::MmBonus, both, "icons/potion", fmt::format("<size=70%>x</size>{}", booster));
    // The property is set once, when the cards are complete.
    SetBonuses(std::move(bonuses));
}

// ---- How it is counted

Core::Ref<Tween::Tween> TreasuryPanel::BuildTweensFor(const ResourceChanges& changes) {
    // Base changes come first, then those of each card in turn. A change that is neither from the
    // base nor matched by a card gets no tween here.
    auto chain = _tweens->BuildTweenChain();
    const auto base = OnlyThose(changes, [](const auto& change) { return change.Source == Source::Base; });
    if (!base.empty()) chain.TweenAction(Sound("Number")).Other(BuildStepsTween(base));
    for (const auto& bonus : Bonuses()) {
        const auto own = OnlyThose(changes, [&](const auto& change) { return bonus->IsFor(change); });
        // A card without changes in this part is passed over, so it neither grows nor sounds. It
        // may still get its turn in the part after the first emptying.
        if (!own.empty()) chain.Other(BuildBonusTween(bonus, own));
    }
    return chain.Sequence();
}

Core::Ref<Tween::Tween> TreasuryPanel::BuildBonusTween(const Core::Ref<BonusTemplate>& bonus,
                                                       const ResourceChanges& changes) {
    // The card grows to one and a half times its size, stays so while its changes are counted, and
    // then shrinks back.
    constexpr float GrowingTime = 0.3f;
    const Vector3 small(1, 1, 1), large(1.5f, 1.5f, 1.5f);
    // The card is captured by value, so the tween holds its own reference to it.
    const auto scale = [bonus](Vector3 value) { bonus->SetScale(value); };
    auto counts = _tweens->BuildTweenChain();
    counts.Other(BuildStepsTween(changes));
    // Taken by reference, so the rest carries over to a later plan: 10 with deltas of 2 and 1
    // leaves 7, and the next plan counts on from 7. The label follows only as the tween plays.
    if (auto& left = bonus->AmountLeft) {
        const int before = *left;
        for (const auto& change : changes) *left -= change.Delta;
        counts.Value(before, *left, CountingTime,
                     [bonus](int value) { bonus->SetLabel(std::to_string(value)); });
    }
    return _tweens->BuildTweenChain()
        .TweenAction(Sound("SpawnMultiplier"))
        .Value(small, large, GrowingTime, scale, Ease::EaseOutQuint)
        .Other(counts.Parallel())
        .Value(large, small, GrowingTime, scale, Ease::EaseOutQuint)
        .Sequence();
}

Core::Ref<Tween::Tween> TreasuryPanel::BuildStepsTween(const ResourceChanges& changes) {
    auto chain = _tweens->BuildTweenChain();
    for (const auto& change : changes) {
        // Yields the counts before and after this change, and the next change to the same resource
        // goes on from there.
        const auto step = Count(change, _counted[static_cast<size_t>(change.Resource)]);
        // The tweens keep plain references to the bar, and the callback below keeps this, so the
        // panel must outlive them.
        auto& bar = Bar(change.Resource);
        auto parts = _tweens->BuildTweenChain();
        parts.TweenAction(Sound(change.Resource == Resource::Bp ? "BattlePoints" : "Vudovaz"))
            .Value(step.From.Total, step.To.Total, CountingTime,
                   [&bar](int value) { bar.SetTotalValue(value); });
        // Other changes move the total alone and leave the treasury's bar as it is.
        if (change.AffectsTreasury)
            parts.Other(BuildTreasuryTween(change.Resource, step.From.Treasury, step.To.Treasury));
        chain.Other(parts.Parallel());
        // Placed behind the counting, so the callback runs once the bar has come down. The handler
        // is looked up on playing, which allows it to be set after the plan was built.
        if (step.Empties())
            chain.TweenAction([this] {
                if (OnTreasuryEmptied) OnTreasuryEmptied();
            });
    }
    return chain.Sequence();
}

Core::Ref<Tween::Tween> TreasuryPanel::BuildTreasuryTween(Resource resource, int from, int to) {
    // Counted in floats, so the bar moves smoothly between whole numbers; ShowTreasury cuts the
    // fraction off for the label.
    return _tweens->BuildTween().Value(static_cast<float>(from), static_cast<float>(to), CountingTime,
                                       [&bar = Bar(resource)](float value) { bar.ShowTreasury(value); });
}

Core::Ref<Tween::Tween> TreasuryPanel::BuildTreasuryRefillTween() {
    auto chain = _tweens->BuildTweenChain();
    for (const auto resource : {Resource::Bp, Resource::Murble}) {
        int& treasury = _counted[static_cast<size_t>(resource)].Treasury;
        const int before = treasury, capacity = Bar(resource).Capacity;
        // A refill stops at the capacity, and the outer max keeps a treasury that already holds
        // more from shrinking. With a capacity of 100 and a refill of 50, 30 becomes 80, 70
        // becomes 100 and 120 stays 120.
        treasury = std::max(before, std::min(before + RefillOf(capacity), capacity));
        chain.Other(BuildTreasuryTween(resource, before, treasury));
    }
    // The resources don't depend on each other here, so both bars fill at the same time, unlike
    // the steps of a reward.
    return chain.Parallel();
}

} // namespace Game::Client::Engine::Fight::UI::MatchResults
