#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Engine/Skeleton/SkeletonDescriptor.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenViewModel);

void TitleScreenViewModel::OnInitialize() {
    SetPlayerAnimationNames({"start_menu_jump", "start_menu_idle", "start_menu_idle_2", "start_menu_idle",
                             "start_menu_look", "start_menu_idle_2", "start_menu_shop", "start_menu_idle"});
    Core::Rx::Follow([this] { return Model->PlayerDescriptor(); },
                     [this](const auto& character) { ShowCharacter(character); })
        .AddTo(CompositeDisposable());
}

void TitleScreenViewModel::OnFocusedChanged(bool isFocused) {
    if (isFocused) _topControls->SetState(Client::UI::TopControlsState::TitleState);
}

std::string TitleScreenViewModel::ModeNameLabel() const {
    using enum Common::Definitions::Enums::GameModeCode;
    const auto mode = Model->CurrentGameMode();
    switch (mode) {
    case BattleForVudovaz: return Localize("GAMEMODE_SOLO_NAME");
    case BattleForVudovazHardcore: return Localize("GAMEMODE_HARD_NAME");
    case FlagCapture: return Localize("GAMEMODE_FLAG_NAME");
    case CoopHotSpot: return Localize("GAMEMODE_COOP_NAME");
    case CoopLama: return Localize("GAMEMODE_LAMA_NAME");
    default: return Core::NameOf(mode);
    }
}

void TitleScreenViewModel::ShowCharacter(const PlayerDescriptor& character) {
    if (character == _character) return;
    _character = character;
    _characterLoading = Core::Make<Core::Rx::CompositeDisposable>();
    SetPlayerSkeletonBuilderResult(nullptr);
    if (!character.SkinDef) return;

    const auto descriptor = Skeleton::PlayerSkeletonDescriptor::FromDescriptionUI(character);
    _skeletonManager->Create<Kit::SkeletonGraphic>(descriptor, _characterLoading)
        ->OnSuccess([this](const auto& skeleton) {
            if (!_preloader->IsVisible()) SetPlayerSkeletonBuilderResult(skeleton);
            // It isn't exchanged behind the loading screen.
            _characterLoading->Add(_preloader->PreloaderState().Subscribe([this, skeleton](bool isVisible) {
                if (!isVisible) SetPlayerSkeletonBuilderResult(skeleton);
            }));
        })
        .OnFail([this] { Log().Error("Unable to create skeleton"); });
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
