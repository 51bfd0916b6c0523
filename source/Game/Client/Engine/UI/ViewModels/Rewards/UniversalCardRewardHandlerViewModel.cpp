/*
 * Prepares the cards of characters to choose from, and shows what a conversion of universal cards
 * brings. Rewards from the model open a reward window, and failures show a notice. The sorting
 * comes from the stored preference, with one exception.
 */
#include "Game/Client/Engine/UI/ViewModels/Rewards/UniversalCardRewardHandlerViewModel.h"

#include "Core/Base/Ascii.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Rewards {

MEMBERS(UniversalCardCharacterViewModel);
MEMBERS(UniversalCardRewardHandlerViewModel);

using Arsenal::ArsenalSortingType;

void UniversalCardCharacterViewModel::OnInitialize() {
    SetCard(_services->Create<Arsenal::CharacterCard>());
    // Hands over the reactive character, so the card has to exist by then.
    Card()->SetCharacter(Model->RxArsenalCharacter());
}

void UniversalCardRewardHandlerViewModel::OnInitialize() {
    const auto stored = Arsenal::StoredSortingType(*_prefs);
    // Sorting by rareness is replaced by level here. The stored preference itself is left as it
    // is.
    SetSortingType(stored == ArsenalSortingType::ByRareness ? ArsenalSortingType::ByLevel : stored);
    // Captures the screens and not this, so the handler doesn't depend on the view model's
    // lifetime.
    Model->OnFailed.Add([screens = _services->Resolve<Core::Client::UI::IUIManager>()] {
        Core::Client::Engine::UI::Extensions::NonCriticalErrorNotification(*screens);
    });
    Model->CardConvertionReward()
        .Subscribe([this](const Contexts::RewardList& rewards) {
            // An empty list is no conversion, and would open a window with nothing in it.
            if (rewards.empty()) return;
            // Handling of universal cards is switched off for this window, since at its end it
            // could otherwise open this screen again.
            if (const auto window = Open<RewardSeriesViewModel>())
                window->SetRewards(rewards, {.HideAllRewardsWindow = true, .HandleUniversalCards = false});
        })
        .AddTo(CompositeDisposable());
}

std::string UniversalCardRewardHandlerViewModel::HeaderLabel() const {
    // Each model state needs a text under its upper-case name.
    return Localize("UNIVERSAL_CARDS_" + Core::ToUpper(Core::NameOf(Model->ModelState())));
}

} // namespace Game::Client::Engine::UI::ViewModels::Rewards
