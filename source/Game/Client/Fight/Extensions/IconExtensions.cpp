/*
 * Chooses the pictures for a player's death from the entity that caused it. One function gives the
 * general icon: zombie, fire, electricity or trap. The other gives the icon of the perk or effect
 * behind the death, if there was one. Both tell status effects apart through EffectOf and treat a
 * wall separately.
 */
#include "Game/Client/Fight/Extensions/IconExtensions.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Fight/Actors/Enemies/Enemies.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Wall.h"
#include "Game/Client/Fight/KillAssistTrack/StatusEffectKillAssistance.h"
#include "Game/Client/Fight/StatusEffectsSystem/StatusEffects.h"
#include "Game/Common/Definitions/DefExtensions.h"
#include "Game/Common/Definitions/Models/Level/TrapDef.h"
#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/BattleProfileCommon.h"

namespace Game::Client::Fight::Extensions::IconExtensions {

using namespace Common::Fight;
using Actors::InteractiveObjects::Wall;
using StatusEffectsSystem::Type;

namespace {

constexpr std::string_view ByZombie = "Icons-dead_by_zombie", ByFire = "Icons-dead_by_fire",
                           ByElectric = "Icons-dead_by_electric";

/// Of the effect itself, or of the record that names one.
std::optional<Type> EffectOf(Link<Entity> reason) {
    // The reason may be the live effect or only a kill-assistance record of it; both name the
    // type. Any other entity gives nullopt.
    if (const auto* effect = As<StatusEffectsSystem::BaseStatusEffect>(reason))
        return effect->StatusEffectType();
    if (const auto* assistance = As<KillAssistTrack::StatusEffectKillAssistance>(reason))
        return assistance->StatusEffectType();
    return std::nullopt;
}

/// Of the perk that mostly does this. Several can have the same effect.
Core::Text UsualIconOf(Link<Entity> reason) {
    // A wall is an object and not an effect, so it is tested by its class; it shares its icon with
    // Type::Wall.
    if (As<Wall>(reason)) return "Perks-icon_perk_1004_assist";
    const auto effect = EffectOf(reason);
    if (!effect) return {};
    switch (*effect) {
    case Type::Bait: return "Perks-Bait_assist";
    case Type::Freeze: return "Perks-icon_perk_1003_assist";
    case Type::Ink: return "Perks-icon_perk_1002_assist";
    case Type::Wall: return "Perks-icon_perk_1004_assist";
    case Type::Sleep: return "Perks-icon_perk_1001_assist";
    case Type::NetTrap: return "Perks-icon_perk_1006_assist";
    case Type::Weaknesses: return "Perks-icon_perk_1007_assist";
    case Type::Blur: return "Perks-icon_perk_1015_assist";
    // Effects without an icon here count as no perk at all, so the killer's perk is not shown for
    // them either.
    default: return {};
    }
}

} // namespace

std::string_view GetDeathReasonIconName(const PlayerDeadParameters& death) {
    const auto reason = death.Reason;
    // These two enemies have icons of their own; an enemy that matches no test below ends as
    // ByZombie.
    if (As<Actors::Enemies::FatEnemy>(reason)) return ByElectric;
    if (As<Actors::Enemies::BlackEnemy>(reason)) return ByFire;
    // A trap is judged by the name of its definition alone, ignoring case, and never reaches the
    // last line. One with another name, or without a definition, gives ByZombie.
    if (const auto* trap = As<Common::Fight::Actors::ITrap>(reason)) {
        const auto def = trap->TrapDef();
        const auto name = def ? std::string_view(def->Name) : "";
        return Core::SameIgnoringCase(name, "FirePuddle")    ? ByFire
               : Core::SameIgnoringCase(name, "FrostPuddle") ? ByTrap
                                                             : ByZombie;
    }
    // Here any effect counts, even one for which UsualIconOf has no picture.
    return As<Wall>(reason) || EffectOf(reason) ? ByTrap : ByZombie;
}

Core::Text GetDeathReasonPerkIconName(const PlayerDeadParameters& death) {
    const auto usual = UsualIconOf(death.Reason);
    // The usual icon first decides whether a perk was involved. Only then does the killer's main
    // perk replace it: a death by Freeze shows the icon of that perk plus "_assist", or the usual
    // Freeze icon when killer or perk is unknown.
    if (usual.IsNil() || !death.Killer || !death.Killer->MainPerkDef) return usual;
    return Common::Definitions::DefExtensions::GetIconName(*death.Killer->MainPerkDef) + "_assist";
}

} // namespace Game::Client::Fight::Extensions::IconExtensions
