/*
 * Checks which icons stand for a death, given its reason and, for perks, its killer. The reasons
 * are real entities in a client's container, made by small lambdas that set the id or effect while
 * the entity is created. A table pairs reasons with the death icon and the perk icon, and then a
 * killer with a perk of his own is added.
 */
#include "Game/Client/Fight/Extensions/IconExtensions.h"

#include "Game/Client/Fight/Actors/Enemies/Enemies.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Traps.h"
#include "Game/Client/Fight/KillAssistTrack/StatusEffectKillAssistance.h"
#include "Game/Common/Definitions/Models/Level/TrapDef.h"
#include "tests/World/Content.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace Game::Client::Fight::Extensions {

using namespace Common::Fight;
using Actors::InteractiveObjects::EnemyTrap, Actors::InteractiveObjects::Trap;
using Common::Definitions::Models::Level::TrapDef;

TEST(IconExtensions, TellWhatKilledAndWhatHelped) {
    const Core::RecordedLog log;
    // Traps are told apart by the name in their definition, so the definitions have to exist
    // before an icon is asked for. The two names differ in case as well as in kind.
    const World::Content content([](auto& definitions) {
        definitions.BattleObject = Core::New;
        definitions.BattleObject->TrapDefs = {{1, TrapDef{.Id = 1, .Name = "firepuddle"}},
                                              {2, TrapDef{.Id = 2, .Name = "FrostPuddle"}}};
    });
    World::Client guest;
    auto& entities = guest.Core.Container;
    const auto trap = [&](int id) -> Entity& {
        return entities.Create<Trap>([&](Trap& made) { made.SetTrapDefId(id); });
    };
    const auto enemyTrap = [&](int id) -> Entity& {
        return entities.Create<EnemyTrap>([&](EnemyTrap& made) {
            made.SetDescriptor(InteractiveObjects::Descriptors::EnemyTrapDescriptor{.TrapId = id});
        });
    };
    const auto assistance = [&](int effect) -> Entity& {
        return entities.Create<KillAssistTrack::StatusEffectKillAssistance>(
            [&](auto& made) { made.SetStatusEffectTypeInt(effect); });
    };
    // No reason at all and an enemy trap with the undefined id 0 both fall back to the zombie
    // icon. The fire puddle has its own icon, whether it is a Trap or an EnemyTrap, while the
    // frost puddle gets the general trap icon. Assistance also shows the trap icon, and adds a
    // perk picture only if a perk belongs to the effect: 3 leads to perk 1003, 7 to none.
    const struct {
        Link<Entity> Reason;
        std::string_view Icon;
        Core::Text PerkIcon;
    } cases[] = {
        {nullptr, "Icons-dead_by_zombie", {}},
        {entities.Create<Actors::Enemies::Enemy>(), "Icons-dead_by_zombie", {}},
        {entities.Create<Actors::Enemies::FatEnemy>(), "Icons-dead_by_electric", {}},
        {trap(1), "Icons-dead_by_fire", {}},
        {trap(2), "Icons-dead_by_trap", {}},
        {enemyTrap(1), "Icons-dead_by_fire", {}},
        {enemyTrap(0), "Icons-dead_by_zombie", {}},
        {assistance(3), "Icons-dead_by_trap", "Perks-icon_perk_1003_assist"},
        {assistance(7), "Icons-dead_by_trap", {}},
    };
    for (const auto& [reason, icon, perkIcon] : cases) {
        IconExtensions::PlayerDeadParameters death;
        death.Reason = reason;
        EXPECT_EQ(IconExtensions::GetDeathReasonIconName(death), icon);
        EXPECT_EQ(IconExtensions::GetDeathReasonPerkIconName(death), perkIcon);
    }
    // Several perks have the same effect: the picture is that of the killer's own.
    auto& killer = entities.Create<BattleProfile>([&](BattleProfile& made) {
        made.SetInfo(entities.Create<ProfileData>([](ProfileData& info) {
            info.SetSkinId(World::Content::Skin);
            info.SetMainWeaponDefId(World::Content::MainWeapon);
            info.SetRageWeaponDefId(World::Content::RageWeapon);
            info.SetPerkDefId(World::Content::Perk);
        }));
    });
    // With a killer given, effect 15 shows the perk from his profile and not just some perk with
    // that effect.
    IconExtensions::PlayerDeadParameters death{.Killer = killer, .Reason = assistance(15)};
    EXPECT_EQ(IconExtensions::GetDeathReasonPerkIconName(death),
              Core::Text(fmt::format("Perks-icon_perk_{}_assist", World::Content::Perk)));
    // The killer is still set here, so his perk isn't used for an effect that it doesn't have.
    death.Reason = assistance(7);
    EXPECT_EQ(IconExtensions::GetDeathReasonPerkIconName(death), Core::Text());
}

} // namespace Game::Client::Fight::Extensions
