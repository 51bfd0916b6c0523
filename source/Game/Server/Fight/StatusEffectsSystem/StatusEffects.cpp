/*
 * Registers the templated effect classes at program start, has an effect ended by its holder once
 * its timer is finished, and deals the damage of burning. Apply starts the timer and, for burning,
 * the countdown that Step lowers until the next hit is due.
 */
#include "Game/Server/Fight/StatusEffectsSystem/StatusEffects.h"

#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Server/Fight/StatusEffectsSystem/StatusEffectHolder.h"

namespace Game::Server::Fight::StatusEffectsSystem {

MEMBERS(BaseStatusEffect);
MEMBERS(FlamethrowerBurningStatusEffect);
template <StatusEffectType Type>
TEMPLATE_MEMBERS(StatusEffect<Type>)

namespace {

    // KindOf uses the type as an index, so row 3 must hold the type whose value is 3. A row out of
    // place fails the build.
    constexpr bool AreInOrder() {
        for (size_t i = 0; i < std::size(StatusEffectKinds); ++i)
            if (StatusEffectKinds[i].Type != static_cast<StatusEffectType>(i)) return false;
        return true;
    }
    static_assert(AreInOrder());

    template <size_t Type> void Register() {
        constexpr auto type = static_cast<StatusEffectType>(Type);
        // Burning has a class of its own under the same code, which the template must not claim a
        // second time.
        if constexpr (type != StatusEffectType::FlamethrowerBurning)
            Core::Detail::RegisteredClass{&StatusEffect<type>::ClassOf_};
    }
    [[maybe_unused]] const bool registered = []<size_t... Types>(std::index_sequence<Types...>) {
        (Register<Types>(), ...);
        return true;
    }(std::make_index_sequence<std::size(StatusEffectKinds)>());

} // namespace

void BaseStatusEffect::Rules(ListenerContext& context) {
    context.For(*this)
        .On([](const BaseStatusEffect& effect) {
            return effect.DestroyTimer().Then(&FightTickTimer::IsFinished);
        })
        .BindToValue([this](bool isFinished) {
            // The effect doesn't remove itself, so OwnerEffectHolder must be set before the timer
            // can finish.
            if (isFinished) OwnerEffectHolder->Deactivate(*this);
        });
}

void FlamethrowerBurningStatusEffect::Apply() {
    BaseStatusEffect::Apply();
    // Applied anew, the next hit is a whole delay away again. DamageDelayMs must be filled in by
    // then.
    _timeBeforeDamageMs = DamageDelayMs;
}

void FlamethrowerBurningStatusEffect::Step() {
    if (DamageDelayMs <= 0) return;
    // With a delay of 100 and ticks of 30 the hit comes on the fourth tick, after 120, and the
    // count starts from 100 again.
    _timeBeforeDamageMs -= Node.RavuVeva->LoopProvider.TickDuration.Milliseconds();
    if (_timeBeforeDamageMs > 0 || DestroyTimer()->IsFinished()) return;
    _timeBeforeDamageMs = DamageDelayMs;
    if (auto* burning = As<IBurnable>(Target())) burning->OnAttackReceived(InitiatorId(), Damage, 0, false);
}

} // namespace Game::Server::Fight::StatusEffectsSystem
