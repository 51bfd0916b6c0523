/*
 * Turns the state of each reward day into texts and view states, and carries out claims. Clicking
 * a ready day, or closing while something must be claimed first, only sends a request to the
 * model. The answer comes back as an event: a bundle starts ShowRewards, which opens the reward
 * window and may close this screen afterwards, while a failure gives a notification.
 */
#include "Game/Client/Engine/UI/ViewModels/DailyReward/DailyRewardViewModel.h"

#include "Core/Base/Ascii.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::DailyReward {

MEMBERS(DailyRewardItemViewModel);
MEMBERS(DailyRewardTabViewModel);
MEMBERS(DailyRewardGroupViewModel);
MEMBERS(DailyRewardViewModel);

using Client::Stuff::ClientStuffType;
using enum Client::UI::Models::DailyReward::DailyRewardStates;

std::string DailyRewardItemViewModel::Day() const {
    return Core::Format(Localize("DAILY_LOGIN_REWARD_DAY_LABEL"), Model->Day());
}

// Only things that have a type worth naming get a text. The key is built from the enumerator's
// name in capitals, so renaming an enumerator changes the key that is looked up.
std::string DailyRewardItemViewModel::RewardType() const {
    if (!Reward()) return "";
    switch (Reward()->Type) {
    case ClientStuffType::InventoryPedestal:
    case ClientStuffType::InventoryGrave:
    case ClientStuffType::InventorySkin:
    case ClientStuffType::Character:
        return Localize("ITEM_TYPE_LABEL_" + Core::ToUpper(Core::NameOf(Reward()->Type)));
    default: return "";
    }
}

std::string DailyRewardItemViewModel::Label() const {
    if (!Reward()) return "";
    // Asked before the amount, so a received day shows the claimed text whatever it brought.
    if (Model->State() == Received) return Localize("DAILY_LOGIN_REWARD_CLAIMED_LABEL");
    // A single thing is called by its name; 50 of something gives "50".
    return Reward()->Amount == 1 ? Localize(Reward()->LabelLocalizationKey)
                                 : std::to_string(Reward()->Amount);
}

std::string DailyRewardItemViewModel::RewardStates() const {
    switch (Model->State()) {
    case ReadyToReceive: return "Available-State";
    case Received: return "Received-State";
    default: return "Standart-State";
    }
}

// Only the ids are compared: the same thing in another amount isn't another prize, and gives null
// just as no prize does. AgainLabel has its text in exactly those cases.
Core::Ref<Client::Stuff::StuffData> DailyRewardItemViewModel::OtherPrize() const {
    if (!Reward()) return nullptr;
    const Client::Stuff::StuffRewardDescription own{Reward()->StuffId, Reward()->Amount};
    const auto prize = _stuff->GetPrize(&own);
    return prize && prize->StuffId != own.StuffId ? prize : nullptr;
}

void DailyRewardItemViewModel::Select() {
    // In the other states, such as Received, a click does nothing.
    if (Model->State() == ReadyToReceive)
        Model->Receive();
    else if (Model->State() == AvailableForFutureReceive)
        Core::Client::Engine::UI::Extensions::InfoMessage(*_screens,
                                                          "MESSAGE_DAILY_LOGIN_REWARD_NOT_AVAILABLE");
}

int DailyRewardGroupViewModel::ScrollPosition() const {
    constexpr size_t DaysInSight = 6;
    const auto& days = Model->CommonGroupRewards.Items();
    const auto received =
        std::ranges::count_if(days, [](const auto& day) { return day->State() == Received; });
    // The bool becomes 1 or 0. Of 7 days with 2 received it is 1, with 3 received it is 0; a group
    // of 6 fits in sight and always gives 0.
    return days.size() > DaysInSight && received < 3;
}

void DailyRewardViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
    Model->RewardBundleReceived.Add([this](const auto& bundle) { Run(ShowRewards(bundle)); });
    Model->ClaimFailed.Add([this] {
        Core::Client::Engine::UI::Extensions::NonCriticalErrorNotification(
            *_services->Resolve<Core::Client::UI::IUIManager>());
    });
}

// Takes the bundle by value, because the coroutine goes on after the event that brought it has
// returned.
Core::Coroutines::Coroutine
DailyRewardViewModel::ShowRewards(Client::UI::Models::DailyReward::RewardBundle bundle) {
    if (const auto window = Open<Rewards::RewardSeriesViewModel>()) {
        // Handed over before the first wait. The loop then holds the coroutine until this screen
        // has the focus again, so that it doesn't close under the reward window. If no window
        // opened, there is no wait.
        window->SetRewards(bundle.Rewards);
        while (!IsFocused()) co_yield 0;
    }
    if (Model->AutoClose()) Model->SafeDispose();
}

void DailyRewardViewModel::CloseClickHandler() {
    // With something to claim first, the cross doesn't close the screen itself; that is left to
    // ShowRewards and AutoClose.
    if (Model->IsToClaimFirst())
        Model->RequestForGetRewards();
    else
        Model->SafeDispose();
}

} // namespace Game::Client::Engine::UI::ViewModels::DailyReward
