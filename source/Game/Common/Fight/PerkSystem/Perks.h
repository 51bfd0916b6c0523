/*
 * Declares the perk entities as final classes directly under BasePerk. Their bodies hold nothing
 * but a CLASS line, which names the class, its base and its entity type code, so the behaviour
 * they show here is that of BasePerk and the code is what tells one from another.
 */
#pragma once

#include "Game/Common/Fight/PerkSystem/BasePerk.h"

/// All perks, the same on both sides. What each of them does only the server knows.
namespace Game::Common::Fight::PerkSystem {

// clang-format off
class BaitPerk final : public BasePerk { CLASS(BaitPerk, BasePerk, Code<Protocol::EntityTypeCode::BaitPerk>) };
// The perk's name stands here as the class, as the first argument of CLASS and as the type code,
// and the three have to agree. A line copied with the code left as it was would give two perks one
// code.
class BaristaPerk final : public BasePerk { CLASS(BaristaPerk, BasePerk, Code<Protocol::EntityTypeCode::BaristaPerk>) };
class BedwetterPerk final : public BasePerk { CLASS(BedwetterPerk, BasePerk, Code<Protocol::EntityTypeCode::BedwetterPerk>) };
class CrafterPerk final : public BasePerk { CLASS(CrafterPerk, BasePerk, Code<Protocol::EntityTypeCode::CrafterPerk>) };
// Separate from DelvoPerk: neither derives from the other, so a cast to one never finds the other.
class DelvoAltPerk final : public BasePerk { CLASS(DelvoAltPerk, BasePerk, Code<Protocol::EntityTypeCode::DelvoAltPerk>) };
class DelvoPerk final : public BasePerk { CLASS(DelvoPerk, BasePerk, Code<Protocol::EntityTypeCode::DelvoPerk>) };
class FreezePerk final : public BasePerk { CLASS(FreezePerk, BasePerk, Code<Protocol::EntityTypeCode::FreezePerk>) };
class InkPerk final : public BasePerk { CLASS(InkPerk, BasePerk, Code<Protocol::EntityTypeCode::InkPerk>) };
class LollipopPerk final : public BasePerk { CLASS(LollipopPerk, BasePerk, Code<Protocol::EntityTypeCode::LollipopPerk>) };
class MagnetPerk final : public BasePerk { CLASS(MagnetPerk, BasePerk, Code<Protocol::EntityTypeCode::MagnetPerk>) };
class NemoPerk final : public BasePerk { CLASS(NemoPerk, BasePerk, Code<Protocol::EntityTypeCode::NemoPerk>) };
class PonyPerk final : public BasePerk { CLASS(PonyPerk, BasePerk, Code<Protocol::EntityTypeCode::PonyPerk>) };
class SodapopPerk final : public BasePerk { CLASS(SodapopPerk, BasePerk, Code<Protocol::EntityTypeCode::SodapopPerk>) };
class StealZonePerk final : public BasePerk { CLASS(StealZonePerk, BasePerk, Code<Protocol::EntityTypeCode::StealZonePerk>) };
class TeacherPerk final : public BasePerk { CLASS(TeacherPerk, BasePerk, Code<Protocol::EntityTypeCode::TeacherPerk>) };
class TeleportPerk final : public BasePerk { CLASS(TeleportPerk, BasePerk, Code<Protocol::EntityTypeCode::TeleportPerk>) };
class WallPerk final : public BasePerk { CLASS(WallPerk, BasePerk, Code<Protocol::EntityTypeCode::WallPerk>) };
// clang-format on

} // namespace Game::Common::Fight::PerkSystem
