#pragma once

#include "Game/Client/Contexts/Shop/OfferContext.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/UI/Models/Shop/BaseOfferDataModel.h"

namespace Game::Client::UI::Models::TitleScreen {

/// The offer that is put forward.
class TitleScreenOfferSubModel : public Shop::BaseOfferDataModel {
    CLASS(TitleScreenOfferSubModel, Shop::BaseOfferDataModel)
    COMPUTED(IsOnSale, bool) { return CurrentGood() && CurrentGood()->GoodDef->IsOnSale; }
    COMPUTED(IsReadyToShowPopup, bool) { return _offers->IsReadyToShowPopup(); }
    /// The first thing of a set; empty for what can't be shown.
    COMPUTED(Reward, Core::Ref<Stuff::StuffData>);

protected:
    void OnInitialize() override;

private:
    Core::Dep<Contexts::IOfferContext> _offers = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
