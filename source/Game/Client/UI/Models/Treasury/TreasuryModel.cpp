/*
 * Ties the treasury to its refill watch and its video button, and works out its volumes from the
 * profile's entry and the definition.
 */
#include "Game/Client/UI/Models/Treasury/TreasuryModel.h"

namespace Game::Client::UI::Models::Treasury {

MEMBERS(TreasuryModel);

void TreasuryModel::FollowTreasury(const AdButton::AdPlace& video) {
    SetAdButton(AdButton::AdButtonModel::Init(*this, video));
    CompositeDisposable()->Add([this] { _refill->Stop(); });
    Contexts::AskWhenRefilled(*_treasury, *_refill, CompositeDisposable(), [this](Core::DateTime next) {
        // A default time means that no refill is due; it becomes an empty RefillTime, which
        // IsRefillTimerExpired() reads as expired.
        SetRefillTime(next != Core::DateTime() ? std::optional(next) : std::nullopt);
    });
}

Common::Helpers::TreasuryVolume TreasuryModel::Volume() const {
    const auto& entry = _profile->Treasury();
    const auto def = _treasury->TreasuryDef();
    // Both the entry and the definition are needed; without either, a default volume is returned.
    return entry && def ? Common::Helpers::TreasuryVolume::Of(*entry, *def, IsVipPassActive())
                        : Common::Helpers::TreasuryVolume();
}

} // namespace Game::Client::UI::Models::Treasury
