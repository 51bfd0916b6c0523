/*
 * Fills the invitation card, turns its styles and sends a picture of it. ShareInvite opens the
 * window first and hands it the card's data afterwards, so the window must cope with having no
 * card. Sharing takes the photo, reports the click to analytics, sends the message and closes the
 * window only after a complete result.
 */
#include "Game/Client/Engine/UI/ViewModels/Share/ShareViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/App/IEngineAppAdapter.h"
#include "Game/Client/App/IPhotoBoxController.h"
#include "Game/Client/App/IShareSender.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"

namespace Game::Client::Engine::UI::ViewModels::Share {

MEMBERS(InviteShareSubViewModel);
MEMBERS(ShareViewModel);

using Core::Client::UI::IUIManager;

void InviteShareSubViewModel::OnInitialize() {
    SetPlayer(Core::Make<ShortUserInfoRx>(Model->Player));
    SetFigure(_services->Create<PlayerFigure>());
    Figure()->Show(Model->PlayerDescriptor, Model->PedestalId, "start_menu_idle");
}

void ShareViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

std::string ShareViewModel::Text(std::string_view ending) const {
    const auto& card = Model->ShareDataModel();
    // With a label type of INVITE, the ending _HEADER would look up SHARE_INVITE_HEADER. Without a
    // card the text is empty.
    return card ? Localize(fmt::format("SHARE_{}{}", card->LocalizationLabelType(), ending)) : "";
}

void ShareViewModel::Turn(int steps) {
    if (!IsReadyToShare()) return;
    const int total = ShareData()->TotalStyles();
    // Adding the total keeps a step back from going below zero: with 2 styles, -1 from style 0
    // gives (0 - 1 + 2) % 2 = 1.
    ShareData()->SetCurrentStyle((ShareData()->CurrentStyle() + steps + total) % total);
}

void ShareViewModel::ShareClickHandler() {
    if (!IsReadyToShare()) return;
    const auto ui = _services->Resolve<IUIManager>();
    const auto photo = _services->Resolve<Client::App::IPhotoBoxController>()->TakePhoto(
        ShareData()->ResolutionWidth(), ShareData()->ResolutionHeight());
    // Without a photo the player gets a notice and the window stays open; no click is reported,
    // since that comes later.
    if (!photo) return Core::Client::Engine::UI::Extensions::NonCriticalErrorNotification(*ui);
    const auto& card = *Model->ShareDataModel();
    Publish(Analytics::GameEventShareButtonClick{.Placement = Core::NameOf(card.SharePlacement)});
    const auto sender = _services->Resolve<Client::App::IShareSender>();
    const auto text = fmt::format("{} {}\n{}\n{}", Text("_SOCIAL_TEXT"), card.ExtraData,
                                  Text("_SOCIAL_SUBTEXT"), sender->ShareLink());
    // Any other result leaves the window open, so the player can share again.
    if (sender->SendShareMessage(text, photo) != Client::App::ShareResult::Complete) return;
    // A clipboard equal to the message is taken as the sign that sending meant copying, and only
    // then is the player told so.
    if (_services->Resolve<Client::App::IEngineAppAdapter>()->SystemCopyBuffer() ==
        text) // there is nobody to choose on a desktop
        Core::Client::Engine::UI::Extensions::InfoMessage(*ui, "SHARE_COPIED_MESSAGE");
    Model->SafeDispose();
}

void ShareInvite(IUIManager& manager, SharePlacement placement, const std::string& code) {
    const auto window = manager.ShowView<ShareViewModel>();
    if (!window) return;
    const auto card = window->CreateSubModel<InviteShareSubModel>();
    // Placement and code are filled in before the window receives the card, so whatever reacts to
    // its arrival finds them in place.
    card->SharePlacement = placement;
    card->ExtraData = code;
    window->SetShareDataModel(card);
}

} // namespace Game::Client::Engine::UI::ViewModels::Share
