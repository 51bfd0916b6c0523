#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Reflection/Event.h"
#include "Game/Client/Analytics/AnalyticsPlaces.h"
#include "Game/Client/Contexts/MetaContexts.h"
#include "Game/Client/Contexts/Player/ArsenalContext.h"

namespace Game::Client::UI::Models::Rewards {

class UniversalCardRewardHandlerModel;

/// A character who can use more cards.
class UniversalCardCharacterModel : public Core::Client::UI::ModelBase {
    CLASS(UniversalCardCharacterModel, Core::Client::UI::ModelBase)
    PROPERTY(RxArsenalCharacter, Core::Ref<Contexts::RxArsenalCharacter>);

public:
    Core::Ptr<UniversalCardRewardHandlerModel> Window;
};

/// Asks for which character the cards shall be that can be anybody's.
class UniversalCardRewardHandlerModel : public Core::Client::UI::ModelBase {
    CLASS(UniversalCardRewardHandlerModel, Core::Client::UI::ModelBase)
public:
    MEMBER_ENUM(State, int, None, Converting, AllConverted, NothingToConvert);

    COMPUTED(ModelState, State);
    COMPUTED(UniversalCardsAmount, int) { return _profile->UniversalCards(); }

public:
    Core::Client::UI::ModelCollection<UniversalCardCharacterModel> Characters{*this};
    Core::Event<> OnFailed; // a conversion; all stays as it was

    /// Tells analytics from where the player has come, and whether the window has opened by itself.
    void CatchModelOpened(Analytics::ScreenType source, bool isAuto) const;
    /// As many as he can use, says the server.
    void SpendUniversalCards(int characterId);
    /// What comes of it.
    Core::Rx::Observable<Contexts::RewardList> CardConvertionReward() const { return _cards->Rewards(); }

protected:
    void OnInitialize() override;
    void OnDispose() override { Characters.Clear(); }

private:
    Core::Coroutines::Coroutine TellOfConversion(int characterId);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Contexts::IArsenalContext> _arsenal = Core::Service;
    Core::Dep<Contexts::IUniversalCardsContext> _cards = Core::Service;
    int _amountBefore = 0; // a conversion; 0 while there is none
};

} // namespace Game::Client::UI::Models::Rewards
