/*
 * Runs the moving parts of the lobby: players' figures, stickers that hide themselves, the level
 * animation and the click on a booster. Changes in the player model reach the figure and the
 * sticker through Follow. The sticker's timer writes back to the model, so the model stays the one
 * place that says whether a sticker is shown.
 */
#include "Game/Client/Engine/UI/ViewModels/Matchmaking/LobbyItemViewModels.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"

namespace Game::Client::Engine::UI::ViewModels::Matchmaking {

MEMBERS(MatchmakingPlayerViewModel);
MEMBERS(MatchmakingStickerViewModel);
MEMBERS(MatchmakingBattleBoosterViewModel);

using Core::Rx::Follow;
using Tween::Ease;

void MatchmakingPlayerViewModel::OnInitialize() {
    SetFigure(_services->Create<PlayerFigure>());
    // Watched as a pair, so a change of either the look or the pedestal shows the figure anew. The
    // animation name is only read at that moment; a change of it alone does nothing here.
    Follow([this] { return std::pair(Model->PlayerDescriptor(), Model->PedestalId()); },
           [this](const auto& player) {
               Figure()->Show(player.first, player.second, Model->PlayerAnimationName());
           })
        .AddTo(CompositeDisposable());
    Follow([this] { return Model->StickerShown(); },
           [this](bool isShown) {
               // Hiding comes through here too, as HideSticker sets the flag to false; it must not
               // start another timer.
               if (!isShown) return;
               Publish(GameViewEvents::GameViewEventStickerShown({.Postfix = StickerSkinName()}));
               // Stops the timer of an earlier sticker. If one was shown, hidden by other means
               // and shown again, the old timer would otherwise cut the new one short.
               if (_hiding) _hiding->Kill();
               _hiding = Run(HideSticker());
           })
        .AddTo(CompositeDisposable());
}

void MatchmakingPlayerViewModel::OnDispose() {
    // The animation's callbacks hold this, so it must not outlive the view model.
    if (_levelAnimation) _levelAnimation->Dispose();
    SetFigure(nullptr);
}

Core::Coroutines::Coroutine MatchmakingPlayerViewModel::HideSticker() {
    co_yield 3.0f;
    Model->SetStickerShown(false);
}

void MatchmakingPlayerViewModel::PlayLevelAnimation() {
    constexpr float LevelAnimationDuration = 0.25f;
    Publish<GameViewEvents::GameViewEventMatchmakingCharacterLevel>();
    // The real level replaces the "?" before the animation starts, so the number is there as it
    // fades in.
    SetLevelValue(std::to_string(Model->Level()));
    // A second call drops the running animation; two at once would both write the alpha and the
    // scale.
    if (_levelAnimation) _levelAnimation->Dispose();
    // Both run together for 0.25: the number fades in from 0 to 1 while it shrinks from five times
    // its size to its own.
    _levelAnimation = _tweens->BuildTweenChain()
                          .Value(
                              0.0f, 1.0f, LevelAnimationDuration,
                              [this](float alpha) { SetLevelAlpha(alpha); }, Ease::EaseOutQuint)
                          .Value(
                              Kit::Vector3(5, 5, 5), Kit::Vector3(1, 1, 1), LevelAnimationDuration,
                              [this](Kit::Vector3 scale) { SetLevelScale(scale); }, Ease::EaseOutBack)
                          .Parallel();
    _levelAnimation->Play();
}

// A player can have both boosters, and then both states are returned; with none the list is empty.
Core::List<std::string> MatchmakingPlayerViewModel::BoosterStates() const {
    Core::List<std::string> states = Core::New;
    if (Model->HasInsuranceBooster()) states.push_back("Insurance-State");
    if (Model->HasPercentBooster()) states.push_back("Percent-State");
    return states;
}

std::string MatchmakingBattleBoosterViewModel::BonusLabel() const {
    // A multiplier of 2 is shown as a small x and a 2; below 1 there is no label.
    return Model->Multiplier() >= 1 ? fmt::format("<size=70%>x</size>{}", Model->Multiplier()) : "";
}

std::string MatchmakingBattleBoosterViewModel::BoosterStates() const {
    // Activation goes first, whatever the stock. After that only an empty stock has a state of its
    // own; with some left the string is empty.
    if (Model->IsActivated()) return "Received-State";
    return Model->AvailableCount() < 1 ? "Available-State" : "";
}

std::string MatchmakingBattleBoosterViewModel::TooltipHeaderLabel() const {
    return Localize(IsInsuranceBooster() ? "TOOLTIP_MULTIPLY_MURBLE_INSURANCE_HEADER"
                                         : "TOOLTIP_MULTIPLY_MURBLE_PLUS_PERCENTAGE_HEADER");
}

std::string MatchmakingBattleBoosterViewModel::TooltipMessageLabel() const {
    if (IsInsuranceBooster()) return Localize("TOOLTIP_MULTIPLY_MURBLE_INSURANCE_MESSAGE");
    // Only this text takes the multiplier; the insurance message is used as it is.
    return Core::Format(Localize("TOOLTIP_MULTIPLY_MURBLE_PLUS_PERCENTAGE_MESSAGE"), Model->Multiplier());
}

void MatchmakingBattleBoosterViewModel::ClickHandler() {
    // While an answer is awaited further clicks are dropped, so a booster isn't used twice.
    if (Model->Pending()) return;
    // Resources matter only when the booster would have to be bought: with 1 in stock the click
    // goes through, however little he has.
    if (!Model->IsActivated() && Model->AvailableCount() < 1 && Model->NotEnoughResources()) {
        Core::Client::Engine::UI::Extensions::InfoMessage(*_services->Resolve<Core::Client::UI::IUIManager>(),
                                                          "MESSAGE_NOT_ENOUGH_HARD_CURRENCY");
        return;
    }
    Model->UseBattleBooster();
}

} // namespace Game::Client::Engine::UI::ViewModels::Matchmaking
