/*
 * Holds what the scenario steps change outside themselves: rage energy, perk cooldowns and unseen
 * walls. Steps call it directly, while one listener on the rage models keeps the bars full as long
 * as the flag is set. The walls are collected here, so that they can be removed together.
 */
#include "Game/Client/Fight/Tutorial/TutorialMatchScenarioManager.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Client::Fight::Tutorial {

using Attributes::AttributeModifierType;
using Attributes::AttributeType;
using Server::Fight::RageSystem::RageModel;

MEMBERS(TutorialMatchScenarioManager);

void TutorialMatchScenarioManager::Rules(ListenerContext& context) {
    context.For<RageModel>()
        .On([](const RageModel& rage) { return rage.CurrentEnergyCount(); })
        .BindToValueFrom([this](RageModel& rage, int) {
            if (_isRageInternal) rage.SetCurrentEnergyCount(rage.MaxEnergyCount());
        });
}

void TutorialMatchScenarioManager::HoldRageInternal(bool isRageCanBeUnlimited) {
    // Must be cleared before the bars are emptied, or the listener in Rules would answer the
    // change by filling them again.
    _isRageInternal = isRageCanBeUnlimited;
    if (isRageCanBeUnlimited) return;
    for (const auto rage : GetAll<RageModel>(*this)) rage->SetCurrentEnergyCount(0);
}

void TutorialMatchScenarioManager::SetPerksCooldown(int valueMs, bool resetCooldown) {
    const Attributes::AttributeModifierDef cooldown{.ModifierType = AttributeModifierType::OverrideBaseValue,
                                                    .AttributeType = AttributeType::PerkCooldownMs,
                                                    .LevelValues = {static_cast<float>(valueMs)}};
    const Attributes::AttributeModifier modifiers[] = {{0, cooldown}};
    for (const auto player : GetAll<Common::Fight::Actors::PlayerCommon>(*this)) {
        for (const auto perk : *player->ProfileCommon()->Perks()) {
            perk->AttributeSet().AddModifiers(modifiers);
            auto& timer = *perk->CooldownTimer();
            // Moves the start back by one whole duration, so the timer has run out: a start at
            // tick 500 with 300 ticks becomes 200, and the end falls on 500.
            if (resetCooldown)
                timer.SetStartedAtGameTick(timer.StartedAtGameTick() - timer.DurationInGameTicks());
            else
                perk->Reload();
        }
    }
}

void TutorialMatchScenarioManager::CreatePhysicsBodies(std::span<const Common::Base::Vector2> vertices) {
    _physicsBodies.push_back(PhysicWorldAdapter()->CreatePolygonPhysicBody(
        this, vertices, {}, PhysicSystem::LogicalBodyTypes::WallPart));
}

void TutorialMatchScenarioManager::DestroyPhysicsBodies() {
    // The list is emptied before the first body is disposed, so a second call finds nothing to
    // dispose twice.
    for (const auto& body : std::exchange(_physicsBodies, {})) body->Dispose();
}

} // namespace Game::Client::Fight::Tutorial
