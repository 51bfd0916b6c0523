#pragma once

#include "Core/Client/ILocalizer.h"
#include "Game/Client/Stuff/StuffData.h"

namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing {

ENUM(NameColor, int, Default, Purple, Green, Yellow);
/// Whether a card says how many there are as a headline, or on a tag beside the thing.
ENUM(DisplayType, int, WithSubHeader, WithTag);

/// What a good's card says of the thing that it sells. The template "common/goodreward" shows it.
class GoodReward : public Core::Rx::ReactiveObject {
    CLASS(GoodReward, Core::Rx::ReactiveObject)
    FIELD(RewardData, Core::Ref<Client::Stuff::StuffData>);
    FIELD(NameLabel, std::string); // empty for heroes and what they wear: they are seen
    FIELD(NameLabelColorStates, NameColor) = NameColor::Default;
    FIELD(DisplayStates, DisplayType) = DisplayType::WithTag;
    FIELD(HeaderLabel, std::string);
    FIELD(SubHeaderLabel, std::string);
    FIELD(IsTagActive, bool) = false;
    FIELD(TagLabel, std::string);
    FIELD(IsCurrentAmountGroupActive, bool) = false; // the player has some already
    FIELD(CurrentAmountLabel, std::string);

    // On the small cards of a set, where a new look is called one.
    FIELD(IsSmallTagActive, bool) = false;
    FIELD(SmallTagLabel, std::string);

public:
    /// Nothing of nothing.
    static Core::Ref<GoodReward> Of(const Core::Ref<Client::Stuff::StuffData>& stuff,
                                    Core::Client::ILocalizer& localizer);
};

} // namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing
