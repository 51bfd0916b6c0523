#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/ITitleScreenContext.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::TitleScreen {

using Core::Client::UI::ModelBase;
using UserProfile::UserProfileController;

/// The hub: the player's character, what he owns, and the way to the next match.
class TitleScreenModel : public ModelBase {
    CLASS(TitleScreenModel, ModelBase)
    COMPUTED(PlayerDescriptor, Client::PlayerDescriptor) { return _context->PlayerDescriptor(); }
    COMPUTED(CurrentGameMode, Common::Definitions::Enums::GameModeCode) {
        return _profile->CurrentGameMode();
    }

public:
    TitleScreenModel(Core::Dep<UserProfileController> profile,
                     Core::Dep<Contexts::ITitleScreenContext> context)
        : _profile(std::move(profile))
        , _context(std::move(context)) {}

    void GoToBattle() { _context->StartBattle(); }

private:
    Core::Dep<UserProfileController> _profile;
    Core::Dep<Contexts::ITitleScreenContext> _context;
};

} // namespace Game::Client::UI::Models::TitleScreen
