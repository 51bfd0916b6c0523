/*
 * Pairs every perk class declared in the header with its MEMBERS line, so a perk added there needs
 * a line of its own here.
 */
#include "Game/Common/Fight/PerkSystem/Perks.h"

namespace Game::Common::Fight::PerkSystem {

MEMBERS(BaitPerk);
MEMBERS(BaristaPerk);
MEMBERS(BedwetterPerk);
MEMBERS(CrafterPerk);
MEMBERS(DelvoAltPerk);
MEMBERS(DelvoPerk);
MEMBERS(FreezePerk);
MEMBERS(InkPerk);
MEMBERS(LollipopPerk);
MEMBERS(MagnetPerk);
MEMBERS(NemoPerk);
MEMBERS(PonyPerk);
MEMBERS(SodapopPerk);
MEMBERS(StealZonePerk);
MEMBERS(TeacherPerk);
MEMBERS(TeleportPerk);
MEMBERS(WallPerk);

} // namespace Game::Common::Fight::PerkSystem
