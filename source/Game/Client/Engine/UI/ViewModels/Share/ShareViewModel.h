/*
 * Describes the share window and the invitation card inside it. The card supplies its picture
 * size, background, player, figure and code, while the window turns the styles, shows the texts
 * and starts the sharing. The card's data may be absent, so the window checks IsReadyToShare
 * before it reads ShareData. ShareInvite is the way in: it opens the window and supplies the data.
 */
#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/UserBadgesSubViewModel.h"
#include "Game/Client/Social/FriendInfoRx.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Share/ShareModel.h"

namespace Game::Client::Engine::UI::ViewModels::Share {

using namespace Client::UI::Models::Share;
using Client::Social::ShortUserInfoRx;
using Core::Client::UI::Screen;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;

/// A card, of a size that suits all to whom it is sent.
class InviteShareSubViewModel : public ViewModelBase<IShareDataModel> {
    CLASS(InviteShareSubViewModel, ViewModelBase<IShareDataModel>)
    COMPUTED(ResolutionWidth, int) { return 763; }
    // Together with the width this is the size passed to TakePhoto, 763 by 1003, whatever the size
    // of the player's screen.
    COMPUTED(ResolutionHeight, int) { return 1003; }
    COMPUTED(TotalStyles, int) { return 2; }
    PROPERTY(CurrentStyle, int) = 0; // of the background
    // Every style but 1 falls back to background 0, so raising TotalStyles is not enough: a style
    // 2 would still show Share-background_sharing_style_0.
    COMPUTED(BackgroundSprite, std::string) {
        return fmt::format("Share-background_sharing_style_{}", CurrentStyle() == 1 ? 1 : 0);
    }
    PROPERTY(Player, Core::Ref<ShortUserInfoRx>);
    COMPUTED(ProfileIdLabel, std::string) { return std::to_string(Model->Player.UserId); }
    COMPUTED(LevelLabel, int) { return Model->Level; }
    // The code that ShareInvite put into ExtraData; the same value also goes into the text of the
    // message.
    COMPUTED(ShareCode, std::string) { return Model->ExtraData; }
    COMPUTED(InvitationLabel, std::string) {
        return Localize("SHARE_" + Model->LocalizationLabelType() + "_CARD");
    }
    PROPERTY(UserBadges, SubViewModel<Profile::UserBadgesSubViewModel, &IShareDataModel::UserBadges>);
    PROPERTY(Figure, Core::Ref<PlayerFigure>);

protected:
    void OnInitialize() override;
};

/// Shows the card, and sends a picture of it.
class ShareViewModel : public ViewModelBase<ShareModel> {
    CLASS(ShareViewModel, ViewModelBase<ShareModel>, Screen<"prefabs_screens_referralsharescreen">)
    PROPERTY(ShareData, SubViewModel<InviteShareSubViewModel, &ShareModel::ShareDataModel>);
    COMPUTED(IsReadyToShare, bool) { return static_cast<bool>(ShareData()); }
    // Readiness is tested first, so TotalStyles is not asked of a missing card.
    COMPUTED(IsMultiStyle, bool) { return IsReadyToShare() && ShareData()->TotalStyles() > 1; }
    // Styles count from 0 and the label from 1, so style 0 of 2 reads 1/2.
    COMPUTED(StyleCounterLabel, std::string) {
        return IsReadyToShare()
                   ? fmt::format("{}/{}", ShareData()->CurrentStyle() + 1, ShareData()->TotalStyles())
                   : "";
    }
    COMPUTED(HeaderLabel, std::string) { return Text("_HEADER"); }
    COMPUTED(DescriptionLabel, std::string) { return Text("_DESCRIPTION"); }
    METHOD(PreviousStyleClickHandler) { Turn(-1); }
    METHOD(NextStyleClickHandler) { Turn(1); }
    METHOD(ShareClickHandler);
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;

private:
    std::string Text(std::string_view ending) const;
    // Wraps round at both ends. Steps may be negative, but not below minus the number of styles,
    // or the remainder could be negative.
    void Turn(int steps);

    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

/// Opens the window with the player's card and that code on it.
void ShareInvite(Core::Client::UI::IUIManager& manager, SharePlacement placement, const std::string& code);

} // namespace Game::Client::Engine::UI::ViewModels::Share
