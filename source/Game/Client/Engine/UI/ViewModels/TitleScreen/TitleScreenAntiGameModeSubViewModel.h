/*
 * Derives the state of the title screen's mode button from its model, and its blink from a flag in
 * the quest manager. The flag is cleared when the blink finishes, when focus is lost and on
 * disposal.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Quests/IQuestManager.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenAntiGameModeSubModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using namespace Client::UI::Models::TitleScreen;
using Core::Client::UI::ViewModelBase;

class TitleScreenAntiGameModeSubViewModel : public ViewModelBase<TitleScreenAntiGameModeSubModel> {
    CLASS(TitleScreenAntiGameModeSubViewModel, ViewModelBase<TitleScreenAntiGameModeSubModel>)
    COMPUTED(ModeNameLabel, std::string);
    COMPUTED(GameModeSprite, std::string);
    COMPUTED(LaunchBlink, bool) { return _quests->WasModeSmartSelected(); }
    COMPUTED(IsNotificationActive, bool) { return Model->IsNewGameModeAvailable(); }
    COMPUTED(IsModeSelectionAvailable, bool) { return Model->IsSelectGameModeAvailable(); }
    // One of the two below 1 is enough: 0 and 50 show it, 1 and 1 don't.
    COMPUTED(IsEmptyTreasuryShowed, bool) { return Model->Vudovaz() < 1 || Model->Bp() < 1; }
    METHOD(AntiGameModeClickHandler);
    METHOD(OnBlinkFinished) { _quests->SetWasModeSmartSelected(false); }

protected:
    void OnFocusedChanged(bool isFocused) override {
        // The flag is held by the quest manager, not here, so without this a blink cut short would
        // start again later.
        if (!isFocused) OnBlinkFinished();
    }
    void OnDispose() override { OnBlinkFinished(); }

private:
    Core::Dep<Client::Quests::IQuestManager> _quests = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
