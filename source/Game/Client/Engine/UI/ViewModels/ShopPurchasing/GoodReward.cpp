/*
 * Turns one piece of stuff into the texts and flags of a reward card. GoodReward::Of first fills
 * in what suits a common thing, with ColorOf deciding between a headline and a tag, and then
 * overwrites the headlines of avatars and treasury multipliers. The small cards of a set get a tag
 * of their own, which can name a type where the large one gives a number.
 */
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/GoodReward.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Stuff/ClientStuffTypeExtensions.h"

namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing {

MEMBERS(GoodReward);

using Client::Stuff::ClientStuffType;

namespace {

/// What has a colour of its own has its number as a headline.
NameColor ColorOf(ClientStuffType type) {
    // A colour other than Default also switches the card to WithSubHeader in Of, so a new case
    // here changes the layout along with the colour.
    switch (type) {
    case ClientStuffType::Resources_Vudovaz:
    case ClientStuffType::TreasuryMultipliers: return NameColor::Purple;
    case ClientStuffType::Resources_ZidaDurudud: return NameColor::Green;
    case ClientStuffType::Resources_BattlePoints:
    case ClientStuffType::Avatar: return NameColor::Yellow;
    default: return NameColor::Default;
    }
}

} // namespace

Core::Ref<GoodReward> GoodReward::Of(const Core::Ref<Client::Stuff::StuffData>& stuff,
                                     Core::Client::ILocalizer& localizer) {
    if (!stuff) return nullptr;
    const auto amount = std::to_string(stuff->Amount);
    const auto name = localizer.Localize(stuff->LabelLocalizationKey);
    const bool isCustomization = IsItCustomization(stuff->Type);

    auto reward = Core::Make<GoodReward>();
    reward->RewardData = stuff;
    reward->NameLabel = isCustomization ? "" : name;
    reward->NameLabelColorStates = ColorOf(stuff->Type);
    if (reward->NameLabelColorStates != NameColor::Default)
        reward->DisplayStates = DisplayType::WithSubHeader;

    // General texts first: the branches for Avatar and TreasuryMultipliers replace them and have
    // to come later.
    reward->HeaderLabel = amount;
    // A single thing with a Default colour gets no subheader. Five of them read "5" with the name
    // below.
    if (stuff->Amount > 1 || reward->DisplayStates == DisplayType::WithSubHeader)
        reward->SubHeaderLabel = name;
    if (stuff->Type == ClientStuffType::Avatar) {
        reward->HeaderLabel = localizer.Localize("SHOP_AVATARS_HEADER");
        reward->SubHeaderLabel = localizer.Localize("SHOP_AVATARS_SUBHEADER");
    } else if (stuff->Type == ClientStuffType::TreasuryMultipliers) {
        reward->HeaderLabel = name;
        reward->SubHeaderLabel = Core::Format(localizer.Localize("SHOP_MULTIPLIERS_TREASURY_SUBHEADER"),
                                              stuff->MultiplicationValue);
    }

    reward->IsTagActive = stuff->Amount > 1;
    reward->TagLabel = amount;
    // Currencies and battle points are left out here, even when the player has some.
    reward->IsCurrentAmountGroupActive = stuff->CurrentAmount > 0 && !IsItCurrencyOrBattlePoint(stuff->Type);
    reward->CurrentAmountLabel = std::to_string(stuff->CurrentAmount);

    // A customization has its small tag even at amount 1, since the tag then names its type and
    // not a number.
    reward->IsSmallTagActive = isCustomization || stuff->Amount > 1;
    reward->SmallTagLabel = isCustomization
                                ? localizer.Localize(Core::Format("ITEM_TYPE_LABEL_{0}",
                                                                  Core::ToUpper(Core::NameOf(stuff->Type))))
                                : amount;
    return reward;
}

} // namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing
