/*
 * Sends a typed code to the model and shows how it went. An answer or an error passes through
 * Tell, which publishes the analytics event and hands a message key to Answer, which sets the
 * status text and fires Answered. After a success a coroutine blocks the input for a moment,
 * empties it and opens the reward window.
 */
#include "Game/Client/Engine/UI/ViewModels/Promocode/PromocodeViewModel.h"

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Promocode {

using Rewards::RewardSeriesViewModel;
MEMBERS(PromocodeViewModel);

namespace {

constexpr float SuccessActivationDelay = 1;

// Gives a locale key, not a text; Answer localizes it. A status without a case of its own, such as
// UnknownError, ends in the default.
const char* MessageOf(ActivateBonusCodeStatus status) {
    switch (status) {
    case ActivateBonusCodeStatus::Success: return "PROMOCODE_SUCCESS";
    case ActivateBonusCodeStatus::NotExists: return "PROMOCODE_NOT_EXIST";
    case ActivateBonusCodeStatus::NotYetActive: return "PROMOCODE_NOT_YET_ACTIVE";
    case ActivateBonusCodeStatus::Expired: return "PROMOCODE_EXPIRED";
    case ActivateBonusCodeStatus::AlreadyActivated: return "PROMOCODE_ALREADY_ACTIVATED";
    case ActivateBonusCodeStatus::CountExceeded: return "PROMOCODE_COUNT_EXCEEDED";
    case ActivateBonusCodeStatus::FeatureUnavailable: return "PROMOCODE_FEATURE_UNAVAILABLE";
    default: return "PROMOCODE_UNKNOWN_ERROR";
    }
}

} // namespace

void PromocodeViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

void PromocodeViewModel::ActivatePromoCodeClickHandler() {
    // An empty input is answered on the spot: nothing is sent, and no analytics event is
    // published, since Tell is bypassed.
    if (PromocodeInput().empty()) return Answer(true, "PROMOCODE_IS_EMPTY");
    // Both callbacks keep a copy of the code as it was sent, because the input may have been
    // edited or cleared before the answer comes.
    Model->ActivatePromocode(PromocodeInput())
        .Subscribe(
            [this, code = PromocodeInput()](const PromocodeModel::Answer& answer) {
                Publish(GameViewEvents::PromocodeSound(answer->Status));
                Tell(answer->Status, code, answer->Rewards);
                if (answer->Status == ActivateBonusCodeStatus::Success) Run(ShowRewards(answer->Rewards));
            },
            [this, code = PromocodeInput()](std::exception_ptr error) {
                Log().Error("Error while activating promocode", error);
                Tell(ActivateBonusCodeStatus::UnknownError, code, {});
            })
        .AddTo(Model->CompositeDisposable());
}

void PromocodeViewModel::Tell(ActivateBonusCodeStatus status, const std::string& code,
                              const Rewards& rewards) {
    Core::List<int> stuffIds = Core::New;
    // The list may hold empty entries, which are skipped so that the analytics get the ids of real
    // rewards.
    for (const auto& reward : rewards)
        if (reward) stuffIds.push_back(reward->StuffId);
    Publish(Analytics::GameEventPromoCode{
        .PromocodeId = code, .Status = Core::NameOf(status), .StuffIds = std::move(stuffIds)});
    Answer(status != ActivateBonusCodeStatus::Success, MessageOf(status));
}

void PromocodeViewModel::Answer(bool isError, std::string_view text) {
    SetIsErrorStatusText(isError);
    SetStatusText(Localize(text));
    // Fired last, when the flag and the text are already set, so a listener reads the new answer.
    Answered.Invoke();
}

// Takes the rewards by value, since the coroutine goes on after the callback that started it has
// returned.
Core::Coroutines::Coroutine PromocodeViewModel::ShowRewards(Rewards rewards) {
    SetIsInputBlocked(true);
    co_yield SuccessActivationDelay;
    SetIsInputBlocked(false);
    SetPromocodeInput("");
    if (const auto shown = Open<RewardSeriesViewModel>()) shown->SetRewards(std::move(rewards));
}

} // namespace Game::Client::Engine::UI::ViewModels::Promocode
