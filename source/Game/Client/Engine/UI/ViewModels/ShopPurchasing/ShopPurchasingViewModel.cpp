#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/ShopPurchasingViewModel.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Extensions/ShopExtensions.h"
#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"

namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing {

MEMBERS(ShopPurchasingViewModel);

using Client::Stuff::ClientStuffType;
using Common::Definitions::Enums::RarenessCode;
using enum Client::Stuff::ClientStuffType;

void ShopPurchasingViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
    _purchasing->Rewards()
        .Subscribe([this](const auto& result) { _isPurchased |= result.Bundle.has_value(); })
        .AddTo(CompositeDisposable());
}

void ShopPurchasingViewModel::OnFocusedChanged(bool isFocused) {
    if (isFocused && _isPurchased) Model->SafeDispose(); // the player has seen what he has got
}

bool ShopPurchasingViewModel::ForceHideAllWindow() const {
    return Good() && (Good()->IsDailyReward() || Good()->IsVipDailyReward());
}

std::vector<Core::Ref<StuffData>> ShopPurchasingViewModel::Items() const {
    if (!Model->CurrentGood()) return {};
    const auto& stuff = Model->CurrentGood()->StuffData;
    return PurchasingDataStates() == PurchasingData::Offer ? Client::Stuff::ItemsOf(stuff) : std::vector{stuff};
}

Core::List<Core::Ref<StuffData>> ShopPurchasingViewModel::SmallItems() const {
    const auto items = Items();
    Core::List<Core::Ref<StuffData>> small = Core::New;
    for (size_t i = 1; i < items.size(); ++i) small.push_back(items[i]);
    return small;
}

std::string ShopPurchasingViewModel::RarenessLabel() const {
    const auto item = Item();
    return item ? Localize(Core::Format("RARENESS_{0}_NAME", Core::ToUpper(Core::NameOf(item->Rareness)))) : "";
}

bool ShopPurchasingViewModel::IsRarenessGroupActive() const {
    static constexpr ClientStuffType With[] = {Chest,         ChestCustomize, Avatar,   NameStyle, InventoryPedestal,
                                               InventoryGrave, InventorySkin,  Character};
    return Item() && std::ranges::find(With, Item()->Type) != std::end(With);
}

bool ShopPurchasingViewModel::IsCurrentAmountGroupActive() const {
    return Item() && Item()->Type >= Resources_MurbleMultipliers && Item()->Type <= Resources_HighScoresRestorer;
}

std::string ShopPurchasingViewModel::AmountLabel() const {
    if (!Item()) return "";
    if (Item()->Type == TreasuryMultipliers) return Localize("SHOP_MULTIPLIERS_TREASURY_SUBHEADER");
    return Item()->Amount < 2 ? "" : std::to_string(Item()->Amount);
}

Kit::Color ShopPurchasingViewModel::NameColor() const {
    return Theme().ShopPopupHeaderText;
}

const ColorTheme& ShopPurchasingViewModel::Theme() const {
    if (!Item()) return _themes->GetThemeForRareness(RarenessCode::None);
    if (PurchasingDataStates() != PurchasingData::Common) return _themes->GetThemeForRareness(Model->OfferRareness());
    return _themes->GetTheme(Item()->Type, Item()->Type == TreasuryMultipliers ? RarenessCode::VeryRare : Item()->Rareness);
}

std::string ShopPurchasingViewModel::SaleLabel() const {
    const auto key = Good() ? Extensions::GetSaleLocalizationKey(*Good()) : "";
    return key.empty() ? "" : Client::UI::Extensions::LocalizeAndFormat(*_localizer, key);
}

int ShopPurchasingViewModel::ChampionshipScoreAmountLabel() const {
    return Good() ? Good()->ChampScore : 0;
}

std::string ShopPurchasingViewModel::ContentText(std::string_view keyPrefix) const {
    const auto key = std::string(keyPrefix) + Core::ToUpper(Core::NameOf(Model->ContentType()));
    const auto text = Localize(key);
    return text == key ? Localize(std::string(keyPrefix) + "BASE") : text;
}

} // namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing
