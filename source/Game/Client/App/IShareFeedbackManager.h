#pragma once

#include "Core/Base/Enum.h"

namespace Game::Client::App {

ENUM(FeedbackLincCode, int, Undefined, EmailBug, Email, Faq, Discord, Facebook, Youtube, Vkontakte, Instagram,
     Twitter, Reddit, PrivacyPolicy, TermsOfUse, Tiktok);

/// Leads the player out of the game: to a letter for our support, or to one of our pages.
class IShareFeedbackManager {
public:
    virtual ~IShareFeedbackManager() = default;
    virtual void ShareFeedback(FeedbackLincCode code) = 0;
};

} // namespace Game::Client::App
