/*
 * Offers the player's universal cards to the characters who can still use some, and reports to
 * analytics what comes of it. The list of characters is computed from the arsenal, and the state
 * of the window follows from that list and the number of cards left. A conversion goes from the
 * guarded request through the server's answer to a coroutine that waits until the profile has
 * changed. _amountBefore ties these together and bars a second request meanwhile.
 */
#include "Game/Client/UI/Models/Rewards/UniversalCardRewardHandlerModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"

namespace Game::Client::UI::Models::Rewards {

MEMBERS(UniversalCardCharacterModel);
MEMBERS(UniversalCardRewardHandlerModel);

namespace {

/// Whether all his levels to come ask for more than he has.
bool CanUseCards(const Contexts::RxArsenalCharacter& character) {
    if (character.IsLocked() || character.IsLevelMaximum()) return false;
    const auto& levels = character.CharacterDef().UpgradeRequirementsDefs();
    int wanted = 0;
    // The sum begins one behind his present level, whose cards no longer count. If the levels
    // ahead ask for 10 and 20, he is suitable with 29 cards and no longer with 30.
    for (size_t level = static_cast<size_t>(character.Level()) + 1; level < levels.size(); ++level)
        wanted += levels[level]->CardsAmount;
    return character.Cards() < wanted;
}

} // namespace

void UniversalCardRewardHandlerModel::OnInitialize() {
    Core::Rx::Follow(
        [this] {
            std::vector<Core::Ref<Contexts::RxArsenalCharacter>> suitable;
            for (const auto& [id, character] : _arsenal->Characters())
                if (CanUseCards(*character)) suitable.push_back(character);
            return suitable;
        },
        [this](const auto& suitable) {
            Characters.Match(
                suitable,
                [](const auto& card, const auto& character) {
                    return card.RxArsenalCharacter() == character;
                },
                [this](UniversalCardCharacterModel& card, const auto& character) {
                    // Window and character are set before Initialize, so that the card finds both
                    // when it starts.
                    card.Window = this;
                    card.SetRxArsenalCharacter(character);
                    card.Initialize();
                });
        })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow([this] { return std::pair(ModelState(), UniversalCardsAmount()); },
                     [](const auto& now) {
                         if (now.first == State::AllConverted)
                             Publish(
                                 Analytics::GameViewEventUniversalCardNoCharacterLeft{.Amount = now.second});
                     })
        .AddTo(CompositeDisposable());
}

UniversalCardRewardHandlerModel::State UniversalCardRewardHandlerModel::ModelState() const {
    // The number of cards is asked first: without any it is NothingToConvert, whether or not a
    // character could use them. So AllConverted means that cards are left over, and the event sent
    // for it carries an amount above 0.
    if (UniversalCardsAmount() == 0) return State::NothingToConvert;
    return Characters.Count() > 0 ? State::Converting : State::AllConverted;
}

void UniversalCardRewardHandlerModel::CatchModelOpened(Analytics::ScreenType source, bool isAuto) const {
    Publish(Analytics::GameViewEventUniversalCardHandlerScreenAppear{
        .IsAutoOpen = isAuto, .ScreenId = static_cast<int>(source), .Amount = UniversalCardsAmount()});
}

void UniversalCardRewardHandlerModel::SpendUniversalCards(int characterId) {
    // A number other than 0 in _amountBefore marks a conversion under way, so a second tap does
    // nothing. The mark only works because an amount of 0 or less is turned away here too.
    if (_amountBefore != 0 || UniversalCardsAmount() <= 0) return;
    _amountBefore = UniversalCardsAmount();
    const auto fail = [this] {
        // The mark is cleared before the event goes out, so that a listener can start a new
        // attempt at once.
        _amountBefore = 0;
        OnFailed.Invoke();
    };
    _cards->ConvertUniversalCards(characterId)
        .Subscribe(
            [this, characterId, fail](bool isDone) {
                // The mark stays set on success; the coroutine clears it when the new amount has
                // come.
                if (isDone) return void(Run(TellOfConversion(characterId)));
                Log().Error("Convertation universal cards to cards of character Id: {0} wasn't success",
                            characterId);
                fail();
            },
            [this, characterId, fail](const auto& error) {
                Log().Error(
                    Core::Format(
                        "Convertation universal cards to cards of character Id: {0} was finished with error",
                        characterId),
                    error);
                fail();
            })
        .AddTo(CompositeDisposable());
}

/// The changed profile may come after the answer.
Core::Coroutines::Coroutine UniversalCardRewardHandlerModel::TellOfConversion(int characterId) {
    while (UniversalCardsAmount() == _amountBefore) co_yield 0;
    // Takes the old amount and clears the mark in one step, so the next conversion is possible
    // whatever the difference is. With 50 before and 20 now, 30 were spent; cards gained in the
    // meantime can make it negative.
    const int spent = std::exchange(_amountBefore, 0) - UniversalCardsAmount();
    if (spent < 0)
        Log().Error("Can't convert universal card event cause cards become more than before convert");
    else
        Publish(Analytics::GameViewEventUniversalCardConverted{.Amount = spent, .CharacterId = characterId});
}

} // namespace Game::Client::UI::Models::Rewards
