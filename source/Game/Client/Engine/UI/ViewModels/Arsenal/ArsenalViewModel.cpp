/*
 * Answers the clicks in the list of characters and keeps its order. A character's entry opens his
 * page or selects him through the model. Sort stores the chosen order in the local prefs, and
 * OnInitialize of ArsenalViewModel reads it back.
 */
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalCharacterInfoViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

MEMBERS(ArsenalCharacterViewModel);
MEMBERS(ArsenalViewModel);

void ArsenalCharacterViewModel::ClickHandler() {
    // An announced character's page can't be opened from here.
    if (Card()->IsSoonLabelShowed()) return;
    if (const auto page = Open<ArsenalCharacterInfoViewModel>())
        page->InitializeFromArsenalCharacterModel(Character());
}

/// The list stays, and his frame comes with the profile.
void ArsenalCharacterViewModel::SelectClickHandler() {
    Model->Select()
        .Subscribe([](auto) {},
                   [this](const auto& error) {
                       Log().Error("Select", error);
                       Core::Client::Engine::UI::Extensions::NonCriticalErrorNotification(
                           *_services->Resolve<Core::Client::UI::IUIManager>());
                   })
        .AddTo(CompositeDisposable());
}

void ArsenalViewModel::OnVisibilityChanged(bool isShown) {
    if (isShown) Publish<Analytics::GameViewEventArsenalViewEnabled>();
}

void ArsenalViewModel::Sort(ArsenalSortingType type) {
    // SortedCharacters reads this property, so it holds the order for the present list.
    SetSortingType(type);
    // The enum's number is what is saved, so reordering its names would change what stored choices
    // mean.
    _prefs->SetInt(SortingTypePrefsKey, static_cast<int>(type));
}

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
