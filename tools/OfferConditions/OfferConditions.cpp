#include "tools/OfferConditions/OfferConditions.h"

#include "Core/Base/Flags.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BattlePassDataModel.h"
#include "Game/Common/Definitions/Derived/CharacterModelCollection.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"
#include "Game/Common/Definitions/Models/Stuff/StuffSetDef.h"
#include "Game/Common/Definitions/ShopSharedModel.h"

#include <ranges>

namespace Tools::OfferConditions {

FIELDS(Event, Kind, At, Id, Value);
FIELDS(History, Events, ActiveDays, LastDay, VipEnded, Offers);

using namespace Game::Common::Definitions::Enums;
using namespace Game::Common::Definitions::Models::Stuff::Conditions;
using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Derived::StuffDef;
using enum EventKind;

namespace {

struct Situation {
    const Game::Common::Entities::Profile::UserProfileEntry& User;
    const OfferConditions::History& History;
    Core::DateTime Now;

    /// The latest comes first.
    auto EventsOf(float days) const {
        return History.Events | std::views::reverse |
               std::views::take_while([begin = Now - Core::TimeSpan::FromDays(days)](const Event& event) {
                   return event.At >= begin;
               });
    }
    template <class F> int Count(float days, F isMeant) const {
        return static_cast<int>(std::ranges::count_if(EventsOf(days), isMeant));
    }
};

const auto& Definitions() {
    return BaseDataFacade::Instance();
}

UserProfileConditionType TypeOf(const Condition& condition) {
    return static_cast<UserProfileConditionType>(condition.Record().Code());
}

bool IsMatch(const Event& event) {
    return event.Kind == Won || event.Kind == Lost;
}

bool HasItem(const Situation& player, int id) {
    const auto item = player.User.CustomizationItems.Get(id);
    const auto isIn = [id](const Core::List<int>& ids) { return std::ranges::find(ids, id) != ids.end(); };
    return (item && item->Level > 0) || player.User.Characters.Contains(id) || isIn(player.User.AvatarIds) ||
           isIn(player.User.NameStyleIds);
}

/// Who may wear the item.
bool IsWornBy(int itemId, int heroId) {
    using Game::Common::Definitions::Models::Inventory::ISlotInventory;
    const auto item = Definitions().InventoryModel().InventoryItems().Get(itemId);
    const auto* worn = dynamic_cast<const ISlotInventory*>(item.Get());
    if (!worn) return false;
    const auto heroes = worn->ValidCharacters();
    return heroes.empty() || std::ranges::find(heroes, heroId) != heroes.end();
}

bool CanUpgrade(const Situation& player, int heroId) {
    const auto hero = player.User.Characters.Get(heroId);
    const auto def = Definitions().CharacterDefs().Get(heroId);
    if (!hero || !def) return false;
    const auto& levels = def->UpgradeRequirementsDefs();
    const auto next = hero->Level + 1u;
    const auto murbles = player.User.Resources.find(ResourceType::Vudovaz);
    return next < levels.size() && hero->Cards >= levels[next]->CardsAmount &&
           murbles != player.User.Resources.end() && murbles->second >= levels[next]->VudovazAmount;
}

/// Of a good that is gone from the shop there are none.
template <class F> bool Brings(int goodId, F isMeant) {
    const auto good = Definitions().Shop().Goods().Get(goodId);
    return good && std::ranges::any_of(ThingsOf(goodId), [&](const auto& thing) { return isMeant(*thing); });
}

bool IsPaid(int goodId) {
    const auto good = Definitions().Shop().Goods().Get(goodId);
    return good && good->IsStoreProduct();
}

/// With a hero of that id, or with any when it is 0.
bool HasLost(const Situation& player, const LostNTimesInARowCondition& wanted) {
    int lost = 0;
    for (const auto& event : player.EventsOf(wanted.Days)) {
        if (!IsMatch(event) || (wanted.CharacterId != 0 && event.Id != wanted.CharacterId)) continue;
        if (event.Kind == Won) break;
        ++lost;
    }
    return lost >= wanted.N;
}

int MostUsed(const Situation& player, float days) {
    std::map<int, int> matches;
    for (const auto& event : player.EventsOf(days))
        if (IsMatch(event)) ++matches[event.Id];
    const auto most = std::ranges::max_element(matches, {}, [](const auto& hero) { return hero.second; });
    return most != matches.end() ? most->first : 0;
}

bool HasFoughtSince(const Situation& player, const BattlesAfterPowerUpCondition& wanted) {
    int battles = 0;
    for (const auto& event : player.EventsOf(wanted.Days)) {
        if (event.Id != wanted.CharacterId) continue;
        if (event.Kind == Upgraded && event.Value == wanted.Power)
            return (wanted.BattlesMin < 0 || battles >= wanted.BattlesMin) &&
                   (wanted.BattlesMax < 0 || battles <= wanted.BattlesMax);
        battles += IsMatch(event);
    }
    return false;
}

bool IsInSeason(const Situation& player, const BpSeasonPeriodCondition& wanted) {
    const auto& seasons = Definitions().BattlePassDataModel();
    const auto season = seasons.GetCurrentSeason();
    if (!season || season->Id != wanted.SeasonId) return false;
    const auto left = seasons.EndOf(*season) - player.Now;
    const auto most = Core::TimeSpan::Parse(wanted.TillEndMax.String()),
               least = Core::TimeSpan::Parse(wanted.TillEndMin.String());
    return (!most || left <= *most) && (!least || left >= *least);
}

bool IsVipNoMore(const Situation& player, const VipExpiredCondition& wanted) {
    auto end = player.History.VipEnded;
    for (const auto& [flag, until] : player.User.Licences)
        if (Core::HasFlags(flag, LicenceFlags::RoleVipPass)) end = std::max(end, until);
    return end <= player.Now && end >= player.Now - Core::TimeSpan::FromDays(wanted.DaysAgo);
}

struct Answer {
    UserProfileConditionType Type{};
    std::function<bool(const Situation& player, const Condition& condition)> Holds;

    template <class T>
    Answer(bool (*holds)(const Situation&, const T&))
        : Type(T::Code_)
        , Holds([holds](const Situation& player, const Condition& condition) {
            return holds(player, static_cast<const T&>(condition));
        }) {}
};

/// Nobody's profile tells of parent items.
const std::vector<Answer>& Answers() {
    using Player = const Situation&;
    static const std::vector<Answer> answers = {
        +[](Player player, const HasCharacterWithLevelGteCondition& wanted) {
            const auto hero = player.User.Characters.Get(wanted.ItemId);
            return hero && hero->Level >= wanted.Level;
        },
        +[](Player player, const HasCharacterWithRankGteCondition& wanted) {
            const auto hero = player.User.Characters.Get(wanted.ItemId);
            return hero && hero->Rank >= wanted.Rank;
        },
        +[](Player player, const ResourceAmountGteCondition& wanted) {
            const auto stock = player.User.Resources.find(wanted.ResourceType);
            return (stock != player.User.Resources.end() ? stock->second : 0) >= wanted.Value;
        },
        +[](Player player, const HasItemCondition& wanted) { return HasItem(player, wanted.ItemId); },
        +[](Player player, const DoesNotHaveItemCondition& wanted) {
            return !HasItem(player, wanted.ItemId);
        },
        +[](Player player, const HasCharacterCondition& wanted) {
            return player.User.Characters.Contains(wanted.CharacterId);
        },
        +[](Player player, const DoesNotHaveCharacterCondition& wanted) {
            return !player.User.Characters.Contains(wanted.CharacterId);
        },
        +[](Player player, const CanBeUpgradedCondition& wanted) {
            return CanUpgrade(player, wanted.ItemId);
        },
        +[](Player player, const IsGoodShownCondition& wanted) {
            const auto& shown = player.User.DynamicShop->ShownGoodIds;
            return player.History.Offers.Contains(wanted.GoodId) ||
                   std::ranges::find(shown, wanted.GoodId) != shown.end();
        },
        +[](Player player, const ReceivedCharacterAfterCondition& wanted) {
            const auto hero = player.User.Characters.Get(wanted.CharacterId);
            const auto ago = Core::TimeSpan::Parse(wanted.TimeAgo.String());
            return hero && ago && hero->ReceivingTime > player.Now - *ago;
        },
        +[](Player player, const IsSlotUnlockedCondition& wanted) {
            const auto item = Definitions().InventoryModel().InventoryItems().Get(wanted.ItemId);
            return item && std::ranges::any_of(player.User.Characters, [&](const auto& owned) {
                       const auto& [id, hero] = owned;
                       return IsWornBy(wanted.ItemId, id) &&
                              Definitions().CharacterModels()[id].IsSlotUnlocked(item->ItemType(),
                                                                                 hero->Level);
                   });
        },
        +[](Player player, const NoCurrentSeasonBpCondition&) {
            const auto& passes = player.User.BpPremiums;
            return std::ranges::find(passes, player.User.LastBpSeasonId) == passes.end();
        },
        &IsInSeason,
        +[](Player player, const OfferNotShownCondition& wanted) {
            return !player.History.Offers.Contains(wanted.Id);
        },
        +[](Player player, const BoughtCharacterCondition& wanted) {
            return player.Count(wanted.Days, [&](const Event& event) {
                return event.Kind == Bought && Brings(event.Id, [&](const StuffDef& thing) {
                           return thing.TypeId == StuffTypeCode::Character &&
                                  thing.SlotId == SlotCode::InventorySelf &&
                                  thing.EntityId == wanted.CharacterId;
                       });
            }) > 0;
        },
        +[](Player player, const MostUsedCharacterCondition& wanted) {
            return MostUsed(player, wanted.Days) == wanted.CharacterId;
        },
        +[](Player player, const CustomizationChangedCondition& wanted) {
            return player.Count(wanted.Days, [&](const Event& event) {
                return event.Kind == Dressed && event.Id == wanted.CharacterId;
            }) >= wanted.Count;
        },
        +[](Player player, const PurchaseInCategoryCondition& wanted) {
            const auto isBought = [](const Event& event) { return event.Kind == Bought; };
            return player.Count(wanted.Days, isBought) >= wanted.TotalCount &&
                   player.Count(wanted.Days, [&](const Event& event) {
                       const auto good = Definitions().Shop().Goods().Get(event.Id);
                       return isBought(event) && good && good->Category == wanted.Category;
                   }) >= wanted.CategoryCount;
        },
        +[](Player player, const UpgradedCharacterCondition& wanted) {
            return player.Count(wanted.Days, [&](const Event& event) {
                return event.Kind == Upgraded && event.Id == wanted.CharacterId &&
                       event.Value == wanted.Level;
            }) > 0;
        },
        &IsVipNoMore,
        &HasLost,
        +[](Player player, const DeathCountGteCondition& wanted) {
            int deaths = 0;
            for (const auto& event : player.EventsOf(wanted.Days))
                if (IsMatch(event)) deaths += event.Value;
            return deaths >= wanted.Count;
        },
        +[](Player player, const CustomizationBoughtCondition& wanted) {
            return player.Count(wanted.Days, [&](const Event& event) {
                return event.Kind == Bought && Brings(event.Id, [&](const StuffDef& thing) {
                           return thing.TypeId == StuffTypeCode::Inventory &&
                                  IsWornBy(thing.EntityId, wanted.CharacterId);
                       });
            }) > 0;
        },
        +[](Player player, const NoPaymentsCondition& wanted) {
            return player.Count(wanted.Days, [](const Event& event) {
                return event.Kind == Bought && IsPaid(event.Id);
            }) == 0;
        },
        +[](Player player, const ActiveDaysCondition& wanted) {
            const int days = player.History.ActiveDays;
            return days >= wanted.From && days <= wanted.To;
        },
        +[](Player player, const MetaTutorialScenariosCondition& wanted) {
            const auto& done = player.User.CompletedScenarios;
            return std::ranges::all_of(wanted.Scenarios, [&](auto scenario) {
                return std::ranges::find(done, static_cast<uint8_t>(scenario)) != done.end();
            });
        },
        +[](Player player, const IsOnboardFinishedCondition&) { return player.User.IsMetaRoomAllowed(); },
        &HasFoughtSince};
    return answers;
}

} // namespace

std::vector<Core::Ptr<const StuffDef>> ThingsOf(int goodId) {
    const auto& stuffs = Definitions().StuffModel();
    const auto& sold = stuffs.GetStuffDef(Definitions().Shop().GetGoodById(goodId).StuffId);
    std::vector<Core::Ptr<const StuffDef>> things;
    if (sold.TypeId != StuffTypeCode::StuffSet)
        things.emplace_back(&sold);
    else
        for (const auto& part : Definitions().StuffSetDefs().At(sold.EntityId).Stuffs)
            things.emplace_back(&stuffs.GetStuffDef(part->StuffId));
    return things;
}

void Remember(History& history, const Event& event) {
    constexpr size_t Most = 500;
    auto& events = history.Events;
    const auto begin = event.At - Core::TimeSpan::FromDays(MemoryInDays);
    const auto tooMany = events.size() >= Most ? events.size() + 1 - Most : 0;
    auto kept = events.begin() + static_cast<ptrdiff_t>(tooMany);
    kept = std::find_if(kept, events.end(), [&](const Event& known) { return known.At >= begin; });
    events.erase(events.begin(), kept);
    events.push_back(event);
}

void CountDay(History& history, Core::DateTime now) {
    if (std::exchange(history.LastDay, now.Date()) != now.Date()) ++history.ActiveDays;
}

std::string WhyUnknown(const Condition& condition) {
    const auto type = TypeOf(condition);
    if (std::ranges::find(Answers(), type, &Answer::Type) == Answers().end())
        return fmt::format("nobody can answer {}", type);
    const auto* recent = dynamic_cast<const EventUserProfileCondition*>(&condition);
    if (recent && recent->Days > MemoryInDays)
        return fmt::format("nobody remembers more than {} days", MemoryInDays);
    return "";
}

bool Holds(const Condition& condition, const Game::Common::Entities::Profile::UserProfileEntry& user,
           const History& history, Core::DateTime now) {
    const auto answer = std::ranges::find(Answers(), TypeOf(condition), &Answer::Type);
    return answer != Answers().end() && answer->Holds({user, history, now}, condition);
}

} // namespace Tools::OfferConditions
