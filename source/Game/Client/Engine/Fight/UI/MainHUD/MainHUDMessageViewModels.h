/*
 * Presents the match's banners: the container holds a collection of them, and each one computes
 * its texts and pictures from its message. The Has flags are derived from the same values they
 * guard, so an empty value hides its part.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/UserBadgesSubViewModel.h"
#include "Game/Client/Fight/UI/MainHUD/MainHUDMessageModels.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

using namespace Client::Fight::UI::MainHUD;
using Core::Client::UI::ViewModelBase;

/// A banner. Its template moves it in and out.
class MainHUDMessageViewModel final : public ViewModelBase<MainHUDMessageModel> {
    CLASS(MainHUDMessageViewModel, ViewModelBase<MainHUDMessageModel>)
    COMPUTED(MessageType, std::string) { return Core::NameOf(Model->Message.MessageType); }
    /// Names of players are shown as they have written them.
    COMPUTED(Title, std::string) {
        // A Title content is localized and wins over Name, which is taken as it stands.
        return Model->Message.Title ? TextOf(Model->Message.Title) : Model->Message.Name;
    }
    COMPUTED(HasTitle, bool) { return !Title().empty(); }
    COMPUTED(Body, std::string) { return TextOf(Model->Message.Body); }
    COMPUTED(Avatar, std::string); // in the atlas of avatars; empty where a picture tells what it is about
    COMPUTED(HasAvatar, bool) { return !Avatar().empty(); }
    PROPERTY(UserBadges,
             Core::Client::UI::SubViewModel<Engine::UI::ViewModels::Profile::UserBadgesSubViewModel,
                                            &MainHUDMessageModel::UserBadges>);
    COMPUTED(LeftIcon, std::string) { return IconOf(Model->Message.Left); }
    // The avatar takes precedence over the left icon, so the two are never shown together.
    // LeftIcon itself still has a name then.
    COMPUTED(HasLeftIcon, bool) { return !HasAvatar() && Model->Message.Left; }
    COMPUTED(HasPicture, bool) { return HasAvatar() || HasLeftIcon(); }
    /// What it brings, or the score that wins.
    COMPUTED(Points, std::string);
    // With left content alone this is the same icon as LeftIcon, since Points falls back to the
    // left too.
    COMPUTED(PointsIcon, std::string);
    // Right content with an empty label hides the points, even if the left has a label.
    COMPUTED(HasPoints, bool) { return !Points().empty(); }

private:
    using Content = GameEventMainHUDMessage::Content;
    // Content is tested like a pointer; both helpers accept an empty one.
    std::string TextOf(const Content& content) const;
    static std::string IconOf(const Content& content);

    const Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
};

// Visibility belongs to the container's model and is independent of how many messages the
// collection holds.
class MainHUDMessageContainerViewModel final : public ViewModelBase<MainHUDMessageContainerModel> {
    CLASS(MainHUDMessageContainerViewModel, ViewModelBase<MainHUDMessageContainerModel>,
          Core::Client::UI::Screen<"prefabs_screens_mainhudmessagecontainer">)
    COMPUTED(IsVisible, bool) { return Model->IsVisible(); }
    PROPERTY(Messages, Core::Client::UI::ViewModelCollection<MainHUDMessageViewModel,
                                                             &MainHUDMessageContainerModel::Messages>);
};

} // namespace Game::Client::Engine::Fight::UI::MainHUD
