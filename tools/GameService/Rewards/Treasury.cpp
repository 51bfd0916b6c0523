/*
 * Refills a player's treasury of two stocks, Vudovaz and Bp, as time passes. Capacities and
 * amounts come from VolumeOf, which takes his VIP licence into account, and Add puts them in and
 * tells whether both are full. StartRefillingTime and IsRefillingStarted form the clock:
 * RefillTreasury moves it on, KeepRefilling starts or stops it, NextRefill reads it.
 */
#include "tools/GameService/Rewards/Treasury.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Helpers/LicenceData.h"
#include "Game/Common/Helpers/TreasuryVolume.h"

namespace Tools::GameService {

using Game::Common::Helpers::TreasuryVolume;

namespace {

const auto& Definition() {
    return *Game::Common::Definitions::BaseDataFacade::Instance().TreasuryDef();
}

TreasuryVolume VolumeOf(const UserProfileEntry& user) {
    using Game::Common::Helpers::LicenceData, Game::Common::Definitions::Enums::LicenceFlags;
    return TreasuryVolume::Of(*user.Treasury, Definition(),
                              LicenceData{user.Licences}.HasLicence(LicenceFlags::RoleVipPass));
}

/// True when both stocks are full then. What lies above the capacity stays.
bool Add(UserProfileEntry& user, const TreasuryVolume& volume, int murbles, int points) {
    // With 90 of 100, adding 20 gives 100; with 120 of 100 it stays at 120.
    auto& treasury = *user.Treasury;
    treasury.Vudovaz =
        std::max(treasury.Vudovaz, std::min(treasury.Vudovaz + murbles, volume.VudovazCapacity));
    treasury.Bp = std::max(treasury.Bp, std::min(treasury.Bp + points, volume.BpCapacity));
    return treasury.Vudovaz >= volume.VudovazCapacity && treasury.Bp >= volume.BpCapacity;
}

} // namespace

void FillHalf(UserProfileEntry& user) {
    const auto volume = VolumeOf(user);
    Add(user, volume, volume.VudovazCapacity / 2, volume.BpCapacity / 2);
}

bool RefillTreasury(UserProfileEntry& user, Core::DateTime now) {
    const auto volume = VolumeOf(user);
    auto& treasury = *user.Treasury;
    bool hasRefilled = false;
    while (NextRefill(user) <= now) {
        hasRefilled = true;
        // Moves on by one timeout, not to now, so no time is lost. With 4 hours from 08:00, a call
        // at 17:00 refills for 12:00 and 16:00, and the next is due at 20:00. Once full,
        // NextRefill gives MaxValue and the loop ends.
        treasury.StartRefillingTime = NextRefill(user);
        treasury.IsRefillingStarted = !Add(user, volume, volume.VudovazRefillAmount, volume.BpRefillAmount);
    }
    return hasRefilled;
}

void KeepRefilling(UserProfileEntry& user, Core::DateTime now) {
    if (!user.Treasury) return;
    auto& treasury = *user.Treasury;
    // Adding nothing changes no stock and only asks whether both are full.
    const bool isFull = Add(user, VolumeOf(user), 0, 0);
    // Only a clock that stood still starts now; one that runs keeps its time, or frequent calls
    // would put the refill off again and again.
    if (!isFull && !treasury.IsRefillingStarted) treasury.StartRefillingTime = now;
    treasury.IsRefillingStarted = !isFull;
}

Core::DateTime NextRefill(const UserProfileEntry& user) {
    const auto& treasury = *user.Treasury;
    return treasury.IsRefillingStarted ? treasury.StartRefillingTime + Definition().RefillTimeout
                                       : Core::DateTime::MaxValue;
}

} // namespace Tools::GameService
