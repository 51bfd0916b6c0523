/*
 * Feeds the screen of one character and leads from it to the screens about him. OnInitialize sets
 * up the figure and two subscriptions that keep it dressed and let it jump; labels and icons are
 * computed from the current character and are empty when there is none. The click handlers pass
 * that character on to the screen they open. SelectClickHandler and CustomizeClickHandler read his
 * id at once, so they need a character to be there.
 */
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalCharacterInfoViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalPerkInfoPopupViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalRoadOfUpgradeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeCharacterViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Customize/CustomizeViewModel.h"
#include "Game/Client/UI/Models/Arsenal/EquipmentInfo.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

MEMBERS(ArsenalCharacterInfoViewModel);

void ArsenalCharacterInfoViewModel::OnInitialize() {
    FollowCharacter();
    // The figure comes before the subscriptions, because both of their handlers call into it.
    SetFigure(_services->Create<PlayerFigure>());
    // Without a character, empty WornItems are shown, so the handler needs no case for null.
    Core::Rx::Follow([this] { return Character() ? Character()->Worn() : UserProfile::WornItems(); },
                     [this](const UserProfile::WornItems& worn) {
                         Figure()->Show(worn.Look(), worn.Pedestal, "start_menu_idle");
                     })
        .AddTo(CompositeDisposable());
    // He jumps for joy at each new level, but not when another one comes.
    Core::Rx::Follow([this] { return std::pair(Character(), Character() ? Character()->Level() : 0); },
                     [this, before = std::pair(Character(), 0)](const auto& now) mutable {
                         // The character is compared along with the level. Going from level 3 to 4
                         // on the same character makes him jump; leafing from one at level 3 to
                         // another at level 5 does not.
                         if (now.first && now.first == before.first && now.second > before.second)
                             Figure()->Jump();
                         // Stored at every change, even without a jump. Otherwise, after leafing
                         // away and back, the level would be compared with that of a character
                         // shown earlier.
                         before = now;
                     })
        .AddTo(CompositeDisposable());
}

std::string ArsenalCharacterInfoViewModel::DescriptionLabel() const {
    return Character() ? Localize(fmt::format("CHARACTER_{}_DESCRIPTION", Character()->Id())) : "";
}

std::string ArsenalCharacterInfoViewModel::DifficultyLabel() const {
    if (!Character()) return "";
    // The key is made from the enum value's name in capitals, so a new difficulty needs a text
    // under that name.
    const auto difficulty = Core::NameOf(Character()->CharacterDef().Difficulty);
    return Localize(fmt::format("ARSENAL_DIFFICULTY_{}", Core::ToUpper(difficulty)));
}

std::string ArsenalCharacterInfoViewModel::IconOf(InventoryItemType slot) const {
    if (!Character()) return "";
    // The slot's description holds a pointer to the member of WornItems that belongs to it, so one
    // line serves weapon, rage weapon and perk alike.
    return EquipmentInfo::Of(slot, Character()->Worn().*EquipmentSlot::Of(slot).Worn, 0).Icon;
}

/// Whoever has chosen wants to play.
void ArsenalCharacterInfoViewModel::SelectClickHandler() {
    // Published before the check below, so choosing the character who is already selected is
    // reported, too.
    Publish(Analytics::GameViewEventSelectCharacter{.CharacterId = Character()->Id()});
    const auto manager = _services->Resolve<Core::Client::UI::IUIManager>();
    if (Character()->IsSelected()) return manager->ToMainView();
    // The main view is opened only once the selection has succeeded. On an error the player stays
    // here and gets a notification. The subscription ends with this view model, which the error
    // handler needs for its log.
    Model->Select()
        .Subscribe([manager](auto) { manager->ToMainView(); },
                   [this, manager](const auto& error) {
                       Log().Error("Select", error);
                       Core::Client::Engine::UI::Extensions::NonCriticalErrorNotification(*manager);
                   })
        .AddTo(CompositeDisposable());
}

void ArsenalCharacterInfoViewModel::CustomizeClickHandler() {
    // Open may return null, and then nothing is filled in. The other handlers below do the same.
    if (const auto looks = Open<Customize::CustomizeViewModel>())
        looks->InitWithData(Character()->Id(), Customize::CustomizationSection::Collection);
}

void ArsenalCharacterInfoViewModel::NumbersClickHandler() {
    if (const auto numbers = Open<ArsenalUpgradeCharacterViewModel>())
        numbers->InitializeFromRxArsenalCharacter(Character());
}

void ArsenalCharacterInfoViewModel::SlotClickHandler(InventoryItemType slot) {
    if (const auto choices = Open<ArsenalPerkInfoPopupViewModel>())
        choices->InitializeFromRxArsenalCharacter(Character(), slot);
}

void ArsenalCharacterInfoViewModel::RoadClickHandler() {
    if (const auto road = Open<ArsenalRoadOfUpgradeViewModel>())
        road->InitializeFromArsenalCharacterModel(Character());
}

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
