/*
 * Shows a suggested friend in a sliding panel. OnInitialize follows the friend hint and fills in
 * and shows the panel for a new one; both click handlers start the wait that holds hints back,
 * then put the panel away.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenSocialRecommendationSubViewModel.h"

#include "Core/Rx/Follow.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamAndFriendViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenSocialRecommendationSubViewModel);

using Common::Definitions::Enums::FeatureCodes;
using Teams::TeamAndFriendViewModel;

TitleScreenSocialRecommendationSubViewModel::TitleScreenSocialRecommendationSubViewModel()
    : _panel({-350, 0.25f, Tween::Ease::EaseOutBack}, {-250, 0.35f, Tween::Ease::EaseOutCirc}) {}

void TitleScreenSocialRecommendationSubViewModel::OnInitialize() {
    using Client::Social::FriendInfoRx;
    Core::Rx::Follow(
        [this]() -> Core::Ref<FriendInfoRx> {
            const bool isTime = _profile->HasFeatures(FeatureCodes::Friends) && !_friends->FriendHintWait();
            return isTime ? _friends->FriendHint() : nullptr;
        },
        [this, before = Core::Ref<FriendInfoRx>()](const Core::Ref<FriendInfoRx>& hint) mutable {
            // The exchange stores the new hint and gives back the old one, so a repeat is dropped.
            // A null is remembered too: the hints A, A, null, A show the panel twice.
            if (std::exchange(before, hint) == hint || !hint) return;
            SetUsername(hint->ShortInfo()->UserName());
            SetAvatarId(hint->ShortInfo()->AvatarId());
            _panel.Show();
        })
        .AddTo(CompositeDisposable());
}

void TitleScreenSocialRecommendationSubViewModel::ShowButtonClickHandler() {
    Open<TeamAndFriendViewModel>();
    _friends->StartFriendHintWait();
    _panel.Reset();
}

void TitleScreenSocialRecommendationSubViewModel::CloseButtonClickHandler() {
    // The wait starts first, so the hint is already held back when the panel goes.
    _friends->StartFriendHintWait();
    _panel.Hide();
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
