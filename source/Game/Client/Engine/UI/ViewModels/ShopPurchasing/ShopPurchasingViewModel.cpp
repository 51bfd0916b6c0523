/*
 * Works out what the purchase window shows for the good or offer in its model. Items is the common
 * source: its first entry is the big item that most labels and colours describe, and SmallItems
 * turns the rest into the cards beside it. PurchasingDataStates decides whether texts and colours
 * come from the item itself or from the offer as a whole. The window also listens to purchase
 * results, remembers that something was received, and closes itself the next time it gains focus.
 */
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/ShopPurchasingViewModel.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Extensions/ShopExtensions.h"
#include "Game/Client/Stuff/ClientStuffTypeExtensions.h"
#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"

namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing {

MEMBERS(OfferItem);
MEMBERS(ShopPurchasingViewModel);

using Client::Stuff::ClientStuffType;
using Common::Definitions::Enums::RarenessCode;
using enum Client::Stuff::ClientStuffType;

namespace {

// For these types SmallItems looks up the theme by type and leaves out the rareness label, and
// NameColor keeps to the general theme.
bool HasColorOfItsOwn(ClientStuffType type) {
    return type == Resources_Vudovaz || type == Resources_ZidaDurudud || type == ChestCustomize;
}

/// In which light the name of a common good stands, whatever its own rareness is.
RarenessCode RarenessOfName(const StuffData& item) {
    // This concerns the name alone: a weapon of low rareness has its name in the Legendary colour,
    // while Theme still goes by the weapon's own rareness for the background.
    switch (item.Type) {
    case Resources_MurbleMultipliers:
    case TreasuryMultipliers: return RarenessCode::VeryRare;
    case Resources_BpMultipliers:
    case InventoryPerk:
    case InventoryWeapon:
    case InventoryRageWeapon: return RarenessCode::Legendary;
    default: return item.Rareness;
    }
}

/// Offers are green below that.
RarenessCode LookOf(RarenessCode offer) {
    // Relies on the enumerators being ordered by rareness: what compares lower than Uncommon
    // becomes Uncommon, and the rest stays as it is.
    return std::max(offer, RarenessCode::Uncommon);
}

} // namespace

void ShopPurchasingViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
    // The flag is only ever raised here: once a bundle has come, a later result without one does
    // not clear it.
    _purchasing->Rewards()
        .Subscribe([this](const auto& result) { _isPurchased |= result.Bundle.has_value(); })
        .AddTo(CompositeDisposable());
}

void ShopPurchasingViewModel::OnFocusedChanged(bool isFocused) {
    // The result itself does not close the window. That waits for the next gain of focus, so the
    // rewards can be shown in between.
    if (isFocused && _isPurchased) Model->SafeDispose(); // the player has seen what he has got
}

bool ShopPurchasingViewModel::ForceHideAllWindow() const {
    return Good() && (Good()->IsDailyReward() || Good()->IsVipDailyReward());
}

std::vector<Core::Ref<StuffData>> ShopPurchasingViewModel::Items() const {
    // The empty list is what makes Item null, and the labels in turn answer null with an empty
    // text.
    if (!Model->CurrentGood()) return {};
    const auto& stuff = Model->CurrentGood()->StuffData;
    // An offer is taken apart into its items, while in the other states the stuff is the single
    // item. The order counts, since the first one becomes the big item.
    return PurchasingDataStates() == PurchasingData::Offer ? Client::Stuff::ItemsOf(stuff)
                                                           : std::vector{stuff};
}

Core::List<Core::Ref<OfferItem>> ShopPurchasingViewModel::SmallItems() const {
    const auto items = Items();
    const auto rareness = Model->OfferRareness();
    Core::List<Core::Ref<OfferItem>> small = Core::New;
    // Starts at 1 because entry 0 is the big item: a set of 3 gives 2 small ones, and a single
    // item gives none.
    for (size_t i = 1; i < items.size(); ++i) {
        const auto& item = items[i];
        const auto newItem = Core::Format("OFFER_NEW_ITEM_{0}", Core::ToUpper(Core::NameOf(item->Type)));
        small.push_back(Core::Make<OfferItem>());
        small.back()->ItemData = item;
        // Five of a thing read "5". A single customization gets the text for a new item of its
        // type, and other single things get their own name.
        small.back()->ItemDescriptionLabel =
            item->Amount > 1 ? std::to_string(item->Amount)
                             : Localize(IsItCustomization(item->Type) ? newItem : item->LabelLocalizationKey);
        // The rareness here is that of the offer and not of the item, so the small cards of an
        // offer match.
        small.back()->ItemColor =
            (HasColorOfItsOwn(item->Type) ? _themes->GetTheme(item->Type, rareness)
                                          : _themes->GetThemeForRareness(LookOf(rareness)))
                .ShopPopupBackgroundSprite;
        // Unlike the colour, the label is not raised to Uncommon: an offer below that has the look
        // of Uncommon but no word for it.
        if (rareness >= RarenessCode::Uncommon && !HasColorOfItsOwn(item->Type) &&
            item->Type != Resources_DiverOdodadu)
            small.back()->ItemRarenessLabel = Core::ToUpper(NameOf(rareness));
    }
    return small;
}

std::string ShopPurchasingViewModel::RarenessLabel() const {
    return Item() ? NameOf(Item()->Rareness) : "";
}

std::string ShopPurchasingViewModel::NameOf(RarenessCode rareness) const {
    // Legendary, for example, asks for RARENESS_LEGENDARY_NAME.
    return Localize(Core::Format("RARENESS_{0}_NAME", Core::ToUpper(Core::NameOf(rareness))));
}

bool ShopPurchasingViewModel::IsRarenessGroupActive() const {
    if (!Item()) return false;
    const auto type = Item()->Type;
    return IsItCustomization(type) || type == Chest || type == ChestCustomize || type == Avatar ||
           type == NameStyle;
}

bool ShopPurchasingViewModel::IsCurrentAmountGroupActive() const {
    // A range over the order of the enumerators: a type inserted between these two is included,
    // and moving either end changes the answer.
    return Item() && Item()->Type >= Resources_MurbleMultipliers &&
           Item()->Type <= Resources_HighScoresRestorer;
}

std::string ShopPurchasingViewModel::AmountLabel() const {
    if (!Item()) return "";
    // Comes before the test of the amount, as the factor is told even for a single multiplier.
    if (Item()->Type == TreasuryMultipliers)
        return Core::Format(Localize("SHOP_MULTIPLIERS_TREASURY_SUBHEADER"), Item()->MultiplicationValue);
    return Item()->Amount < 2 ? "" : std::to_string(Item()->Amount);
}

std::string ShopPurchasingViewModel::DescriptionLabel() const {
    if (!Item()) return "";
    // Outside the Common state the text describes the offer and not its first item.
    if (PurchasingDataStates() != PurchasingData::Common) return ContentDescriptionLabel();
    const bool isChest = Item()->Type == Chest || Item()->Type == ChestCustomize;
    return Localize(isChest
                        ? Core::Format("CHEST_{0}_INFO_LABEL", Core::ToUpper(Core::NameOf(Item()->ChestType)))
                        : Item()->DescriptionLocalizationKey);
}

Kit::Color ShopPurchasingViewModel::NameColor() const {
    const bool isCommon = Item() && PurchasingDataStates() == PurchasingData::Common;
    return isCommon && !HasColorOfItsOwn(Item()->Type)
               ? _themes->GetThemeForRareness(RarenessOfName(*Item())).ShopPopupHeaderText
               : Theme().ShopPopupHeaderText;
}

const ColorTheme& ShopPurchasingViewModel::Theme() const {
    if (!Item()) return _themes->GetThemeForRareness(RarenessCode::None);
    if (PurchasingDataStates() != PurchasingData::Common)
        return _themes->GetThemeForRareness(LookOf(Model->OfferRareness()));
    // VeryRare for TreasuryMultipliers matches RarenessOfName, so that name and background agree.
    // Change the two together.
    return _themes->GetTheme(LooksLike(Item()->Type),
                             Item()->Type == TreasuryMultipliers ? RarenessCode::VeryRare : Item()->Rareness);
}

/// Heroes and what they wear say how much is saved, other goods what their marker says.
std::string ShopPurchasingViewModel::SaleLabel() const {
    using Common::Definitions::Models::StoreShop::GoodCategory;
    if (!Good()) return "";
    const bool isHot =
        Good()->Category == GoodCategory::Character || Good()->Category == GoodCategory::Customization;
    // In a SingleGoodOffer the percentage replaces the marker entirely: 25 gives "-25%", and 0
    // gives an empty text, which also turns IsSaleLabelActive off.
    if (isHot && PurchasingDataStates() == PurchasingData::SingleGoodOffer)
        return Good()->DiscountPercents > 0 ? fmt::format("-{}%", Good()->DiscountPercents) : "";
    const auto key = Extensions::GetSaleLocalizationKey(*Good());
    return key.empty() ? "" : Client::UI::Extensions::LocalizeAndFormat(*_localizer, key);
}

bool ShopPurchasingViewModel::IsCharacterOffer() const {
    return Item() && Item()->Type == Character && PurchasingDataStates() != PurchasingData::Common;
}

std::string ShopPurchasingViewModel::SubHeaderLabel() const {
    const auto items = Items();
    // Exactly three items, a hero first and then two that are not customizations. The size is
    // tested first, so that the indexes are valid.
    const bool isHeroWithMore = items.size() == 3 && items[0]->Type == Character &&
                                !IsItCustomization(items[1]->Type) && !IsItCustomization(items[2]->Type);
    return isHeroWithMore ? Localize("OFFER_SUBHEADER_DEFAULT") : "";
}

int ShopPurchasingViewModel::ChampionshipScoreAmountLabel() const {
    return Good() ? Good()->ChampScore : 0;
}

std::string ShopPurchasingViewModel::ContentText(std::string_view keyPrefix) const {
    if (!Item()) return "";
    const auto type = Model->ContentType();
    // An offer without one is told by what comes first in it.
    const auto name =
        type != Contexts::ContentTypeCode::None ? Core::NameOf(type) : Core::NameOf(Item()->Type);
    const auto key = std::string(keyPrefix) + Core::ToUpper(name);
    // A key that Localize returns unchanged counts as one without a text. The prefix followed by
    // BASE then steps in, so each prefix passed here needs a text under that key.
    return Client::UI::Extensions::FormatFromDictionary(
        *_localizer, Localize(key) == key ? std::string(keyPrefix) + "BASE" : key,
        {{"Name", Item()->LabelLocalizationKey},
         {"Amount", std::to_string(Item()->Amount)},
         {"MultiplicationValue", std::to_string(Item()->MultiplicationValue)}});
}

} // namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing
