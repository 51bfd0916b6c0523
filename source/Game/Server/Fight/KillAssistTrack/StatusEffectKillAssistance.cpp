/*
 * Maps the type of a status effect to the tags under which an assist with it is counted. The types
 * listed here yield the general StatusEffect tag and one of their own, except Wall, which has only
 * its own tag.
 */
#include "Game/Server/Fight/KillAssistTrack/StatusEffectKillAssistance.h"

namespace Game::Server::Fight::KillAssistTrack {

MEMBERS(StatusEffectKillAssistance);

std::span<const Impacts::KillAssistTag> KillAssistTagsOf(StatusEffectType type) {
    using enum Impacts::KillAssistTag;
    // These must be static: the returned span owns nothing and would dangle if the arrays ended
    // with the call.
    static constexpr Impacts::KillAssistTag bait[] = {StatusEffect, BaitStatusEffect},
                                            freeze[] = {StatusEffect, FreezeStatusEffect},
                                            ink[] = {StatusEffect, InkStatusEffect},
                                            sleep[] = {StatusEffect, SleepStatusEffect},
                                            netTrap[] = {StatusEffect, NetTrapStatusEffect},
                                            weaknesses[] = {StatusEffect, WeaknessesStatusEffect},
                                            blur[] = {StatusEffect, BlurStatusEffect}, wall[] = {Wall},
                                            unknown[] = {Unknown};
    switch (type) {
    case StatusEffectType::Bait: return bait;
    case StatusEffectType::Freeze: return freeze;
    case StatusEffectType::Ink: return ink;
    case StatusEffectType::Sleep: return sleep;
    case StatusEffectType::NetTrap: return netTrap;
    case StatusEffectType::Weaknesses: return weaknesses;
    case StatusEffectType::Blur: return blur;
    case StatusEffectType::Wall: return wall;
    // The type is cast from an int property, so a value without a case can arrive; it still gets
    // one tag, not an empty span.
    default: return unknown;
    }
}

} // namespace Game::Server::Fight::KillAssistTrack
