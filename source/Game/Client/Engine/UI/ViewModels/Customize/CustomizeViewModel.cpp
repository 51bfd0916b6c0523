/*
 * Connects the screen for choosing a character's looks with its model. Clicks and section changes
 * go to the model, and what comes back through its events and Presented updates the figure, the
 * message and the scroll position. The labels that describe the selection look at a collection
 * first, then at an item, and only then fall back to the character or to nothing. The list is laid
 * out in segments, but scrolling and the search for new cards use one index that runs through all
 * of them.
 */
#include "Game/Client/Engine/UI/ViewModels/Customize/CustomizeViewModel.h"

#include "Core/Base/Ascii.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"
#include "Game/Client/UserProfile/WornItems.h"

namespace Game::Client::Engine::UI::ViewModels::Customize {

MEMBERS(CustomizeItemViewModel);
MEMBERS(CustomizeSegmentViewModel);
MEMBERS(CustomizeViewModel);

using namespace GameViewEvents;

// ---- A card

bool CustomizeItemViewModel::IsAttentionMarkerActive() const {
    // The marker's type alone isn't enough: a card that is worn, hidden or locked, or whose
    // character is locked, shows none.
    const auto marker = Model->AttentionMarkerType();
    return !Model->IsEquipped() && !Model->Def->IsHiddenInArsenal && !Model->IsLocked() &&
           !Model->Screen->IsCharacterLocked() &&
           (marker == UserProfile::AttentionMarkerType::NewCustomization ||
            marker == UserProfile::AttentionMarkerType::CustomizationWithEnoughCards);
}

// 5 cards of 20 fill a quarter, and 30 of 20 stay at 1. Where no cards are required the bar is
// full, which also keeps the division from meeting 0.
float CustomizeItemViewModel::ProgressBarFill() const {
    const int required = Model->RequiredCards();
    if (required < 1) return 1;
    return std::min(static_cast<float>(Model->CurrentCards()) / static_cast<float>(required), 1.0f);
}

// The good is looked up only once buying is known to be possible; otherwise the label is empty.
std::string CustomizeItemViewModel::PriceLabel() const {
    if (!IsBuyAvailable()) return "";
    return ShopPurchasing::PriceOf(_purchasing->GetGoodById(Model->Def->DirectBuyGoodId), *_store).Now;
}

// The model handles the click before its state is read, so the sound fits what the click has led
// to. Swapping the two would sound for the state before it.
void CustomizeItemViewModel::Select() {
    Model->Click();
    if (Model->IsEquipped())
        Publish<GameViewEventForwardButtonClick>();
    else
        Publish<GameViewEventStandardButtonClick>();
}

// A segment of collection 3 takes the key CUSTOMIZE_COLLECTION_3_NAME; one without a collection is
// named by its type in capitals.
std::string CustomizeSegmentViewModel::Title() const {
    return Model->Collection ? Localize(fmt::format("CUSTOMIZE_COLLECTION_{}_NAME", Model->Collection->Id))
                             : Localize("CUSTOMIZE_SEGMENT_TYPE_" + Core::ToUpper(Core::NameOf(Model->Type)));
}

// ---- The screen

void CustomizeViewModel::OnInitialize() {
    // The figure has to exist before the subscriptions below, as their handlers use it without a
    // check.
    SetFigure(_services->Create<PlayerFigure>());
    // The lambda holds the manager itself instead of this view model, because this handler isn't
    // taken back with the others on disposal.
    Model->OnRefused = [screens = _services->Resolve<Core::Client::UI::IUIManager>()] {
        Core::Client::Engine::UI::Extensions::NonCriticalErrorNotification(*screens);
    };
    // Character 0 stands for none, so the figure is left as it is. Otherwise each change of the
    // presented looks dresses it anew.
    Core::Rx::Follow([this] { return Model->Presented(); },
                     [this](const Looks& looks) {
                         if (Model->CurrentCharacterId() == 0) return;
                         Figure()->Show(UserProfile::WornItems{.Skin = looks.Skin}.Look(), looks.Pedestal,
                                        "start_menu_idle");
                     })
        .AddTo(CompositeDisposable());
    const auto clicks = Model->OnItemClick.Add([this](const LookChange& change) { ShowMessage(change); });
    const auto tabs = Model->SegmentChangedEnd.Add([this] {
        Figure()->Jump();
        ScrollToEquipped();
    });
    // Both handlers capture this, so they must leave the model when the view model is disposed.
    // The values returned by Add are kept to find them again.
    CompositeDisposable()->Add([this, clicks, tabs] {
        Model->OnItemClick.Remove(clicks);
        Model->SegmentChangedEnd.Remove(tabs);
    });
}

void CustomizeViewModel::OnVisibilityChanged(bool isShown) {
    if (isShown) Publish<GameViewEventCustomizeViewEnabled>();
}

// Choosing the section that is already open ends here, without a sound or a call to the model.
void CustomizeViewModel::OpenSection(CustomizationSection section) {
    if (section == ActiveSection()) return;
    Publish<GameViewEventStandardButtonClick>();
    Model->Open(section);
}

void CustomizeViewModel::GoShop() {
    Open<Shop::ShopViewModel>();
}

std::string CustomizeViewModel::HeaderLabel() const {
    const auto name = Localize(fmt::format("CHARACTER_{}_NAME", Model->CurrentCharacterId()));
    return Core::Format(Localize("CUSTOMIZE_HEADER"), name);
}

// There is text only when a section is open and has no segments. None as the section gives an
// empty label too, as nothing has been chosen yet to be empty.
std::string CustomizeViewModel::EmptyLabel() const {
    if (ActiveSection() == CustomizationSection::None || !Segments().empty()) return "";
    return Localize("CUSTOMIZE_EMPTY_" + Core::ToUpper(Core::NameOf(ActiveSection())));
}

// ---- What is described

std::string CustomizeViewModel::ItemNameLabel() const {
    if (Info().Collection)
        return Localize(fmt::format("CUSTOMIZE_COLLECTION_{}_NAME", Info().Collection->Id));
    if (Info().Item) return Localize(fmt::format("CUSTOMIZE_ITEM_{}_NAME", Info().Item->Def->Id));
    // With neither a collection nor an item, the character himself is described, unless the id is
    // 0.
    const int character = Model->CurrentCharacterId();
    return character != 0 ? Localize(fmt::format("CHARACTER_{}_NAME", character)) : "";
}

std::string CustomizeViewModel::ItemTypeLabel() const {
    if (Info().Collection) return Localize("CUSTOMIZE_ITEM_TYPE_COLLECTION");
    if (!Info().Item) return Localize("CUSTOMIZE_ITEM_TYPE_YOUR");
    return Localize("CUSTOMIZE_ITEM_TYPE_" + Core::ToUpper(Core::NameOf(Info().Item->Def->ItemType())));
}

// No value means that neither a collection nor an item is described; the rareness label is then
// empty and its colour grey.
std::optional<RarenessCode> CustomizeViewModel::Rareness() const {
    if (Info().Collection) return Info().Collection->Rareness;
    return Info().Item ? std::optional(Info().Item->Def->Rareness) : std::nullopt;
}

std::string CustomizeViewModel::ItemRarenessLabel() const {
    const auto rareness = Rareness();
    return rareness ? Localize(fmt::format("RARENESS_{}_NAME", Core::ToUpper(Core::NameOf(*rareness)))) : "";
}

Kit::Color CustomizeViewModel::ItemRarenessColor() const {
    const auto rareness = Rareness();
    return rareness ? _themes->GetThemeForRareness(*rareness).ShopPopupHeaderText
                    : Kit::Color{0.5f, 0.5f, 0.5f, 1};
}

std::string CustomizeViewModel::ItemWayOfReceivingLabel() const {
    // IsItemLocked also ensures that there is an item, so it has to be asked before anything is
    // read from Info().Item.
    if (!IsItemLocked() || Info().Item->Def->IsHiddenInArsenal) return ""; // everybody wears the hidden ones
    const auto way = Info().Item->Def->WayOfReceiving;
    return Localize("CUSTOMIZE_WAY_OF_RECEIVING_" + Core::ToUpper(Core::NameOf(way)));
}

bool CustomizeViewModel::IsItemLocked() const {
    return Info().Item && Info().Item->IsLocked();
}

/// The same line again also begins anew.
void CustomizeViewModel::ShowMessage(const LookChange& change) {
    // The name is used in two forms: in capitals within the message's key and unchanged as the
    // sound's postfix. Taking a look off has one message for all sections, but the sound still
    // depends on the section.
    const auto section = Core::NameOf(change.Section);
    SetMessageLabel(Localize(change.IsOn ? "CUSTOMIZE_MESSAGE_SELECT_" + Core::ToUpper(section)
                                         : "CUSTOMIZE_MESSAGE_UNSELECT"));
    // The event comes after the label, so handlers find the new text. It is raised even if the
    // text is the same as before.
    MessageShown.Invoke();
    Publish(GameViewEventSoundCustomizeSwap({.Postfix = section}));
}

// ---- The list

std::vector<Core::Ref<CustomizeItemViewModel>> CustomizeViewModel::Cards() const {
    // The order matters, since a card's position here is its index for scrolling. After a first
    // segment of 3 cards, the second one begins at index 3.
    std::vector<Core::Ref<CustomizeItemViewModel>> cards;
    for (const auto& segment : Segments())
        for (const auto& card : segment->Items()) cards.push_back(card);
    return cards;
}

// Keeps the order of Cards, so positions in the result's input match the scroll indices. Each
// entry pairs whether the card is in view with whether it has a marker.
NewCards CustomizeViewModel::FindNew() const {
    std::vector<NewCards::Card> cards;
    for (const auto& card : Cards()) cards.push_back({card->IsInViewport(), card->IsAttentionMarkerActive()});
    return NewCards::Of(cards);
}

void CustomizeViewModel::ScrollTo(int index) {
    // Going through -1 makes the value change even if the index is the same as last time, so a
    // list that the player has moved since can be sent there again.
    SetScrollToIndex(-1);
    SetScrollToIndex(index);
}

void CustomizeViewModel::ScrollToEquipped() {
    const auto cards = Cards();
    const auto worn = std::ranges::find_if(cards, [](const auto& card) { return card->IsEquipped(); });
    // The distance from the beginning is the index across all segments: a worn card that comes
    // second after a segment of 3 gives 4.
    ScrollTo(static_cast<int>(worn - cards.begin()));
}

} // namespace Game::Client::Engine::UI::ViewModels::Customize
