#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultPlayerInfoViewModelRevised.h"

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultsPlayerViewModels.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/TreasuryFirstEmptyViewModel.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

MEMBERS(MatchResultRevengePlayerViewModel);
MEMBERS(MatchResultPlayerInfoViewModelRevised);

using Common::Entities::PlayAgain::PlayAgainMemberStatus;

std::string MatchResultRevengePlayerViewModel::PlayerRevengeStates() const {
    const auto status = Model->Player() ? Model->Player()->Status() : PlayAgainMemberStatus::Refused;
    return Core::Format("{0}-State", status);
}

void MatchResultPlayerInfoViewModelRevised::OnInitialize() {
    SetFigure(_services->Create<PlayerFigure>());
    Figure()->Show(Own().PlayerDescriptor, Own().PedestalId, AnimationForPlace(Own().Place));
    SetRankPanel(Core::Make<MatchResults::RankPanel>(
        *Model, Core::Ref<Core::Client::ILocalizer>(_services->Resolve<Core::Client::ILocalizer>())));
    SetTreasuryPanel(Core::Make<MatchResults::TreasuryPanel>(*Model, Core::Ref<Tween::TweenManager>(_tweens)));
    TreasuryPanel()->OnTreasuryEmptied = [this] { OnTreasuryEmptied(); };
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

void MatchResultPlayerInfoViewModelRevised::OnVisibilityChanged(bool isShown) {
    if (!isShown || _tween) return;
    Play(_tweens->BuildTweenChain()
             .TweenAction([] { Publish<GameViewEvents::GameViewEventMatchResultEnter>(); })
             .Other(RankPanel()->BuildTween(*_tweens))
             .Other(TreasuryPanel()->BuildTweens())
             .Sequence());
}

void MatchResultPlayerInfoViewModelRevised::OnDispose() {
    if (_tween) _tween->Dispose();
    SetFigure(nullptr);
}

// ---- Counting

void MatchResultPlayerInfoViewModelRevised::Play(Core::Ref<Tween::Tween> tween) {
    Stop();
    _tween = std::move(tween);
    SetIsPlaying(true);
    _tween->Play([this] { SetIsPlaying(false); });
}

/// The flag goes first: what happens on the way to the end may stop it again.
void MatchResultPlayerInfoViewModelRevised::Stop() {
    if (IsPlaying_ && SetIsPlaying(false)) _tween->Skip();
}

void MatchResultPlayerInfoViewModelRevised::TapHandler() {
    if (!IsPlaying()) return;
    Stop();
    ShowEmptyTreasury();
}

void MatchResultPlayerInfoViewModelRevised::OnTreasuryEmptied() {
    Stop();
    ShowEmptyTreasury();
}

void MatchResultPlayerInfoViewModelRevised::ShowEmptyTreasury() {
    if (!Model->Treasury.WasEmptied || std::exchange(_wasEmptyTold, true) || !Model->Treasury.IsFirstEmptied)
        return;
    const auto playRest = [this] { Play(TreasuryPanel()->BuildAfterFirstEmptyTween()); };
    if (const auto window = Open<TreasuryFirstEmptyViewModel>()) {
        window->InitFromPlayerResult(Model->Match.Treasury);
        window->OnClosed.Add(Guard(playRest));
    } else {
        playRest();
    }
}

// ---- What comes next

std::string MatchResultPlayerInfoViewModelRevised::PlayAgainButtonStates() const {
    switch (Model->PlayAgainState()) {
    case PlayAgainMode::Single: return "Default-State";
    case PlayAgainMode::Revenge: return "Revenge-State";
    default: return "";
    }
}

bool MatchResultPlayerInfoViewModelRevised::IsPlayAgainBlocked() const {
    return Model->IsPlayAgainClicked() && Model->PlayAgainState() == PlayAgainMode::Revenge;
}

void MatchResultPlayerInfoViewModelRevised::CloseClickHandler() {
    if (!IsPlaying()) Model->ExitFromMatchResult();
}

} // namespace Game::Client::Engine::Fight::UI::MatchResults
