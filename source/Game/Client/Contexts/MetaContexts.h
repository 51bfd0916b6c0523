/*
 * Declares three independent contexts of the hub, each as an interface for the screens and a final
 * class that implements it. Two of them hold no state of their own; the one for universal cards
 * also keeps a subject, through which the rewards of a conversion reach listeners apart from the
 * caller. All take their constructor from ContextBase.
 */
#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Common/Definitions/Models/StoreShop/GoodDef.h"
#include "Game/Common/Definitions/Models/StoreShop/VipPassDef.h"
#include "Game/Common/Protocol/ProfileMessages.h"
#include "Game/Common/Protocol/ProgressionMessages.h"

/// The smallest features of the hub.

namespace Game::Client::Contexts {

using Common::Definitions::Models::Stuff::RewardList;

// Tells what the VIP pass is and which goods sell it.
class IVipPassContext {
public:
    using Goods = std::map<int, Core::Ptr<const Common::Definitions::Models::StoreShop::GoodDef>>;
    virtual ~IVipPassContext() = default;

    // May be null, in which case VipPassGoodDefs gives an empty map.
    virtual Core::Ptr<const Common::Definitions::Models::StoreShop::VipPassDef> VipPassDef() const = 0;
    /// Those that sell its plans, by id.
    virtual Goods VipPassGoodDefs() const = 0;
};

// Reads both answers from the definitions on each call and caches nothing, so the map is the
// caller's own copy.
class VipPassContext final : public ContextBase, public IVipPassContext {
    CLASS(VipPassContext, ContextBase, IVipPassContext)
public:
    using ContextBase::ContextBase;
    Core::Ptr<const Common::Definitions::Models::StoreShop::VipPassDef> VipPassDef() const override;
    Goods VipPassGoodDefs() const override;
};

// Conversion has two outputs: the stream of the call says whether it worked, and Rewards() says
// what came of it. Whoever shows the rewards needn't be the one who asked.
class IUniversalCardsContext {
public:
    virtual ~IUniversalCardsContext() = default;

    /// Makes them that character's cards. One item, whether it worked; before it the rewards are told.
    virtual Core::Rx::Observable<bool> ConvertUniversalCards(int characterId) = 0;
    // Subscribe before converting, as the list is sent while the reply is being handled.
    virtual Core::Rx::Observable<RewardList> Rewards() const = 0;
};

class UniversalCardsContext final : public ContextBase, public IUniversalCardsContext {
    CLASS(UniversalCardsContext, ContextBase, IUniversalCardsContext)
public:
    using ContextBase::ContextBase;
    Core::Rx::Observable<bool> ConvertUniversalCards(int characterId) override;
    Core::Rx::Observable<RewardList> Rewards() const override {
        return Core::Rx::Observable<RewardList>(_rewards);
    }

private:
    // Shared by all conversions of this context, so a listener can't tell from an item which
    // character it was for.
    Core::Ref<Core::Rx::ISubject<RewardList>> _rewards = Core::Rx::RxExtensions::CreateSubject<RewardList>();
};

// Fetches the profile of a player by his user id.
class IProfileContext {
public:
    virtual ~IProfileContext() = default;
    /// Another player's profile card.
    virtual Core::Rx::Observable<Core::Ref<const Common::Protocol::GetAnotherUserProfileS2C>>
    GetPlayerProfileInfo(int64_t userId) = 0;
};

// Passes the server's reply on unchanged, including whatever status it carries, so judging it is
// left to the caller.
class ProfileContext final : public ContextBase, public IProfileContext {
    CLASS(ProfileContext, ContextBase, IProfileContext)
public:
    using ContextBase::ContextBase;
    Core::Rx::Observable<Core::Ref<const Common::Protocol::GetAnotherUserProfileS2C>>
    GetPlayerProfileInfo(int64_t userId) override;
};

} // namespace Game::Client::Contexts
