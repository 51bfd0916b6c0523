/*
 * Plays the start of a match in the lobby and prepares the figures shown there. When the model
 * reports that the match is starting, one coroutine moves the header, launches a second one that
 * plays the level animations card by card, and then turns on the power header effect. The waits
 * come from the animation parameters, which the view hands over through InitAnimation, so that has
 * to happen before the start. The concrete lobbies supply the cards, and their order decides whose
 * level plays first.
 */
#include "Game/Client/Engine/UI/ViewModels/Matchmaking/MatchmakingViewModel.h"

#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"

namespace Game::Client::Engine::UI::ViewModels::Matchmaking {

MEMBERS(LobbyViewModel);
MEMBERS(MatchmakingViewModel);
MEMBERS(CoopMatchmakingViewModel);
MEMBERS(MatchmakingView);

using Common::Definitions::Enums::FeatureCodes;
using Core::Coroutines::Coroutine;

void LobbyViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
    Core::Rx::When<&LobbyModel::IsMatchStarting>(*Model)
        .Subscribe([this](bool isStarting) {
            if (isStarting) Run(ShowStart());
        })
        .AddTo(CompositeDisposable());
}

void LobbyViewModel::OnDispose() {
    if (_headerAnimation) _headerAnimation->Dispose();
}

Coroutine LobbyViewModel::ShowStart() {
    // Unpacked by position, so the names must keep the order of the fields in AnimationParameters.
    // With the view's defaults 1, 1, 150 and 0.3 the header moves for 0.5 s, the levels then run
    // alongside a wait of 1 + 3 * 0.3 = 1.9 s, and the effect comes on after about 2.4 s.
    const auto [levels, header, delta, pause] = _animationParameters;
    if (_headerAnimation) _headerAnimation->Dispose();
    _headerAnimation = _tweens->BuildTween().Value(
        Kit::Vector2(), Kit::Vector2(0, delta), header / 2,
        [this](Kit::Vector2 position) { SetHeaderPosition(position); }, Tween::Ease::EaseInBack);
    _headerAnimation->Play();
    co_yield header / 2;
    Publish<GameViewEvents::GameViewEventMatchmakingHeader>();
    Run(ShowLevels());
    co_yield levels + 3 * pause;
    SetPlayZombiePowerHeaderEffect(true);
    Publish<GameViewEvents::GameViewEventMatchmakingEnemyLevelShine>();
}

Coroutine LobbyViewModel::ShowLevels() {
    // A copy of the references, which keeps the cards alive while the coroutine waits between
    // them.
    const auto cards = Cards();
    for (const auto& card : cards) {
        card->PlayLevelAnimation();
        // The whole length is shared out: 1 s and 4 cards give 0.25 s each. Without cards the loop
        // body never runs, so nothing is divided by zero.
        co_yield _animationParameters.LevelAnimationLength / static_cast<float>(cards.size());
    }
}

bool LobbyViewModel::IsBattleBoostersAvailable() const {
    return Core::HasFlags(Model->AvailableFeatures(), FeatureCodes::Boosters);
}

std::string LobbyViewModel::ZombiePowerBonus() const {
    return fmt::format("<size=70%>x</size>{}", 1 + static_cast<float>(Model->LeagueBonusPercent()) / 100);
}

LeagueBonusType LobbyViewModel::LeagueBonus() const {
    if (IsPlayerCharacterTired()) return LeagueBonusType::Unavailable;
    // League number 0 gives Default, 1 gives Medium, and 2 or more stay at Max.
    return static_cast<LeagueBonusType>(
        std::clamp(Model->LeagueNumber() + 1, 0, static_cast<int>(LeagueBonusType::Max)));
}

std::vector<Core::Ref<MatchmakingPlayerModel>> MatchmakingViewModel::SortedPlayers() const {
    const auto& places = static_cast<const MatchmakingModel&>(*GetModel()).Players.Items();
    std::vector<Core::Ref<MatchmakingPlayerModel>> sorted(places.begin(), places.end());
    // Sorts the copy, so the model keeps its own order. Players with equal indices may come out in
    // either order.
    std::ranges::sort(sorted, {}, [](const auto& place) { return place->SortIndex(); });
    return sorted;
}

std::vector<Core::Ref<MatchmakingPlayerViewModel>> CoopMatchmakingViewModel::Cards() const {
    std::vector<Core::Ref<MatchmakingPlayerViewModel>> cards(Team().begin(), Team().end());
    cards.insert(cards.end(), EnemyTeam().begin(), EnemyTeam().end());
    return cards;
}

} // namespace Game::Client::Engine::UI::ViewModels::Matchmaking
