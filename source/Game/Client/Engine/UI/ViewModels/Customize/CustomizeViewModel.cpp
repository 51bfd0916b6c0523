#include "Game/Client/Engine/UI/ViewModels/Customize/CustomizeViewModel.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/UserProfile/WornItems.h"

namespace Game::Client::Engine::UI::ViewModels::Customize {

MEMBERS(CustomizeItemViewModel);
MEMBERS(CustomizeSegmentModel);
MEMBERS(CustomizeSegmentViewModel);
MEMBERS(CustomizeViewModel);

std::string CustomizeSegmentViewModel::Title() const {
    return Model->Data.Collection
               ? Localize(fmt::format("CUSTOMIZE_COLLECTION_{}_NAME", Model->Data.Collection->Id))
               : Localize("CUSTOMIZE_SEGMENT_TYPE_" + Core::ToUpper(Core::NameOf(Model->Data.Type)));
}

std::string CustomizeSegmentViewModel::CounterValueLabel() const {
    const auto owned =
        std::ranges::count_if(Model->Data.Items, [](const auto& item) { return !item->IsLocked(); });
    return fmt::format("{}/{}", owned, Model->Data.Items.size());
}

void CustomizeViewModel::OnInitialize() {
    SetFigure(_services->Create<PlayerFigure>());
    Core::Rx::Follow([this] { return Model->Presented(); },
                     [this](const Looks& looks) {
                         if (Model->CurrentCharacterId() == 0) return;
                         Figure()->Show(UserProfile::WornItems{.Skin = looks.Skin}.Look(), looks.Pedestal,
                                        "start_menu_idle");
                     })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow([this] { return std::pair(Model->CurrentCharacterId(), Model->ActiveSectionType()); },
                     [this](const auto& shown) {
                         Core::List<Core::Ref<CustomizeSegmentModel>> rows = Core::New;
                         if (shown.first != 0 && shown.second != CustomizationSection::None)
                             for (auto& segment : Model->SegmentsOf(shown.second)) {
                                 rows.push_back(Model->CreateSubModel<CustomizeSegmentModel>());
                                 rows.back()->Data = std::move(segment);
                             }
                         SetRows(std::move(rows));
                     })
        .AddTo(CompositeDisposable());
}

std::string CustomizeViewModel::ItemNameLabel() const {
    const auto& item = Model->SelectedItem();
    return item ? Localize(fmt::format("CUSTOMIZE_ITEM_{}_NAME", item->Def->Id)) : HeaderLabel();
}

std::string CustomizeViewModel::ItemHintLabel() const {
    const auto& item = Model->SelectedItem();
    if (!item) return CounterLabel();
    return item->IsLocked() ? Localize("CUSTOMIZE_WAY_OF_RECEIVING_" +
                                       Core::ToUpper(Core::NameOf(item->Def->WayOfReceiving)))
                            : Localize(fmt::format("CUSTOMIZE_ITEM_{}_DESCRIPTION", item->Def->Id));
}

} // namespace Game::Client::Engine::UI::ViewModels::Customize
