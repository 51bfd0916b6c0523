#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalCharacterInfoViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeRewardViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Customize/CustomizeViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

MEMBERS(ArsenalCharacterInfoViewModel);

void ArsenalCharacterInfoViewModel::OnInitialize() {
    SetFigure(_services->Create<PlayerFigure>());
    Core::Rx::Follow([this] { return Character(); },
                     [this](const auto& character) {
                         if (!character) return;
                         const auto card = _services->Create<CharacterCard>();
                         card->SetCharacter(character);
                         SetCard(card);
                     })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow(
        [this] { return Character() ? Character()->PlayerDescriptor() : Client::PlayerDescriptor(); },
        [this](const Client::PlayerDescriptor& look) {
            if (Character()) Figure()->Show(look, Character()->Worn().Pedestal, "start_menu_idle");
        })
        .AddTo(CompositeDisposable());
}

std::string ArsenalCharacterInfoViewModel::DescriptionLabel() const {
    return Character() ? Localize(fmt::format("CHARACTER_{}_DESCRIPTION", Character()->Id())) : "";
}

int ArsenalCharacterInfoViewModel::Vitality() const {
    return Character() ? Character()->CharacterDef().Vitality : 0;
}
int ArsenalCharacterInfoViewModel::Attack() const {
    return Character() ? Character()->CharacterDef().Attack : 0;
}
int ArsenalCharacterInfoViewModel::Bully() const {
    return Character() ? Character()->CharacterDef().Bully : 0;
}

std::string ArsenalCharacterInfoViewModel::WeaponIcon() const {
    return Character() ? fmt::format("Perks-icon_weapon_{}", Character()->Worn().MainWeapon) : "";
}
std::string ArsenalCharacterInfoViewModel::RageWeaponIcon() const {
    return Character() ? fmt::format("Perks-icon_weapon_{}", Character()->Worn().RageWeapon) : "";
}
std::string ArsenalCharacterInfoViewModel::PerkIcon() const {
    return Character() ? fmt::format("Perks-icon_perk_{}", Character()->Worn().Perk) : "";
}

/// Whoever has chosen wants to play.
void ArsenalCharacterInfoViewModel::SelectClickHandler() {
    const auto toHub = [this] { _services->Resolve<Core::Client::UI::IUIManager>()->ToMainView(); };
    if (Character()->IsSelected()) return toHub();
    Model->Select().Subscribe([toHub](auto) { toHub(); },
                              [this](const auto& error) { Log().Error("Select", error); });
}

void ArsenalCharacterInfoViewModel::CustomizeClickHandler() {
    if (const auto looks = Open<Customize::CustomizeViewModel>())
        looks->InitWithData(Character()->Id(), Customize::CustomizationSection::Collection);
}

void ArsenalCharacterInfoViewModel::UpgradeClickHandler() {
    using Core::Client::Engine::UI::Extensions::InfoMessage;
    if (IsUpgrading()) return;
    if (!IsUpgradeAvailable()) {
        InfoMessage(*_services->Resolve<Core::Client::UI::IUIManager>(),
                    HasCards() ? "ARSENAL_NOT_ENOUGH_MURBLES" : "ARSENAL_NOT_ENOUGH_CARDS");
        return;
    }
    SetIsUpgrading(true);
    Model->Upgrade()
        .Subscribe(
            [this, character = Character(), before = Character()->Level()](UpdateInventoryStatus status) {
                if (status == UpdateInventoryStatus::Success)
                    Run(Celebrate(character, before));
                else
                    SetIsUpgrading(false);
            },
            [this](const auto& error) {
                SetIsUpgrading(false);
                Log().Error("Upgrade", error);
            })
        .AddTo(Model->CompositeDisposable());
}

/// The changed profile may come after the reply.
Core::Coroutines::Coroutine ArsenalCharacterInfoViewModel::Celebrate(Core::Ref<RxArsenalCharacter> character,
                                                                     int before) {
    while (character->Level() == before) co_yield 0;
    SetIsUpgrading(false);
    if (const auto reward = Open<ArsenalUpgradeRewardViewModel>())
        reward->InitializeFromRxArsenalCharacter(*character);
}

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
