/*
 * Picks the texts and icon names of a banner from whichever parts its message carries; absent
 * parts become empty text or the icon None.
 */
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDMessageViewModels.h"

#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDPlayerViewModel.h"
#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

using Icon = Client::Fight::GameEvents::MainHUD::MainHudMessageIconType;

MEMBERS(MainHUDMessageViewModel);
MEMBERS(MainHUDMessageContainerViewModel);

std::string MainHUDMessageViewModel::TextOf(const Content& content) const {
    return content ? Client::UI::Extensions::LocalizeAndFormat(*_localizer, content->Label) : "";
}

std::string MainHUDMessageViewModel::IconOf(const Content& content) {
    return Core::NameOf(content ? content->IconType : Icon::None);
}

// An avatar with Id 0 counts as none. Passing it on would give the "zombie" sprite of IconOf
// instead of an empty name.
std::string MainHUDMessageViewModel::Avatar() const {
    const auto& avatar = Model->Message.Avatar;
    return avatar && avatar->Id != 0 ? MainHUDPlayerViewModel::IconOf(avatar->Id) : "";
}

// The target score goes before the right content, and that before the left: right "+5" and left
// "+2" give "+5".
std::string MainHUDMessageViewModel::Points() const {
    const auto& message = Model->Message;
    if (message.ShowTargetScore) return fmt::format("{}", Model->TargetScore());
    if (message.Right) return message.Right->Label;
    return message.Left ? message.Left->Label : "";
}

// Must choose in the same order as Points, or number and icon would belong to different contents.
std::string MainHUDMessageViewModel::PointsIcon() const {
    const auto& message = Model->Message;
    if (message.ShowTargetScore) return Core::NameOf(Icon::Murble);
    return IconOf(message.Right ? message.Right : message.Left);
}

} // namespace Game::Client::Engine::Fight::UI::MainHUD
