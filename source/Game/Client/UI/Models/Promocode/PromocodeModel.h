/*
 * Passes a typed code to the bonus gift service and hands its answer stream to the caller. The
 * model keeps no state of the exchange, so success and failure are the subscriber's to handle.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Extensions/StringExtensions.h"
#include "Game/Client/Contexts/Rewards/IBonusGiftContext.h"

namespace Game::Client::UI::Models::Promocode {

/// Exchanges a code for gifts.
class PromocodeModel : public Core::Client::UI::ModelBase {
    CLASS(PromocodeModel, Core::Client::UI::ModelBase)
public:
    using Answer = Core::Ref<const Contexts::ActivateBonusCodeS2C>;

    /// Blanks around the code don't count.
    Core::Rx::Observable<Answer> ActivatePromocode(std::string_view promocode) {
        // The service gets a string of its own, apart from the caller's view.
        return _bonusGifts->ActivatePromoCode(std::string(Core::Trim(promocode)));
    }

private:
    Core::Dep<Contexts::IBonusGiftContext> _bonusGifts = Core::Service;
};

} // namespace Game::Client::UI::Models::Promocode
