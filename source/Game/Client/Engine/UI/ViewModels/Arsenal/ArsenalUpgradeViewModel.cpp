/*
 * Carries an upgrade from the click to its celebration or refusal. UpgradeClickHandler first
 * checks what is known without the server, then raises IsUpgrading and sends the request. Success
 * runs Celebrate, another status goes to Refuse, and an error is logged and notified. IsUpgrading
 * has to be lowered on each of these ways, since the click handler does nothing while it is up.
 */
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeRewardViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/LeagueLevelUpdate/LeagueLevelUpdateViewModel.h"
#include "Game/Common/Helpers/CharLeagueLevelCalculator.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

MEMBERS(ArsenalUpgradeViewModel);

using namespace Core::Client::Engine::UI::Extensions;

void ArsenalUpgradeViewModel::UpgradeClickHandler() {
    if (IsUpgrading() || !IsOffered()) return;
    if (!Model->HasCards()) return Refuse(UpdateInventoryStatus::NoCard);
    if (!Model->HasVudovaz()) return Refuse(UpdateInventoryStatus::NoResource);
    SetIsUpgrading(true);
    // The level is captured on subscribing, not when the answer comes. The new profile may arrive
    // first, and a level read after it would leave Celebrate waiting for yet another change.
    Model->Upgrade()
        .Subscribe(
            [this, character = Character(), before = Character()->Level()](UpdateInventoryStatus status) {
                if (status == UpdateInventoryStatus::Success)
                    Run(Celebrate(character, before));
                else
                    Refuse(status);
            },
            [this](const auto& error) {
                SetIsUpgrading(false);
                Log().Error("Upgrade", error);
                NonCriticalErrorNotification(*_services->Resolve<Core::Client::UI::IUIManager>());
            })
        .AddTo(CompositeDisposable());
}

/// The changed profile may come after the answer. Then he has a moment to jump. Enough levels bring him into
/// a higher league.
Core::Coroutines::Coroutine ArsenalUpgradeViewModel::Celebrate(Core::Ref<RxArsenalCharacter> character,
                                                               int before) {
    constexpr float Jump = 0.5f;
    // Captures by reference hold across each co_yield, because the parameters are copied into the
    // coroutine's own frame. Both levels are judged with the present rank, so only the level can
    // make a difference.
    const auto leagueAt = [&](int level) {
        return Common::Helpers::CharLeagueLevelCalculator::GetCharLeagueLevel(level, character->Rank());
    };
    while (character->Level() == before) co_yield 0;
    Publish<GameViewEvents::GameViewEventCharacterGetUpgrade>();
    co_yield Jump;
    SetIsUpgrading(false);
    const auto reward = Open<ArsenalUpgradeRewardViewModel>();
    // Open may give no screen; the wait below is then skipped too.
    if (reward) reward->InitializeFromRxArsenalCharacter(*character);
    // Without a new league the celebration ends here. Otherwise the news waits until the reward
    // screen is done, so the two don't open over each other.
    if (leagueAt(before) == leagueAt(character->Level())) co_return;
    while (reward && reward->IsInitialized()) co_yield 0;
    if (const auto news = Open<LeagueLevelUpdate::LeagueLevelUpdateViewModel>())
        news->SetCharacter(character);
}

void ArsenalUpgradeViewModel::Refuse(UpdateInventoryStatus status) {
    // Refusals come both before a request and after its answer, so the flag is lowered in either
    // case.
    SetIsUpgrading(false);
    Publish<GameViewEventRefused>();
    const auto screens = _services->Resolve<Core::Client::UI::IUIManager>();
    // The two shortages have messages of their own; any other status gets the general
    // notification.
    if (status == UpdateInventoryStatus::NoCard)
        InfoMessage(*screens, "ARSENAL_NOT_ENOUGH_CARDS");
    else if (status == UpdateInventoryStatus::NoResource)
        InfoMessage(*screens, "ARSENAL_NOT_ENOUGH_MURBLES");
    else
        NonCriticalErrorNotification(*screens);
}

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
