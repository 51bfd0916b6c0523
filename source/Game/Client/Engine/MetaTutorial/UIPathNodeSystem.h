#pragma once

#include "Core/Ioc/Dep.h"
#include "Game/Client/UserProfile/MetaTutorialStateModel.h"
#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::MetaTutorial {

/// What the tutorial of the hub points at.
ENUM(UIPathNodeId, int, None, BackButton, TitleScreen_ChestsButton, TitleScreen_ArsenalButton,
     TitleScreen_BattleButton, TitleScreen_BattlePassButton, TitleScreen_TrophyRoadButton,
     TrophyRoadScreen_RewardButton, ArsenalScreen_CharacterButton, ArsenalCharacterInfoScreen_UpgradeButton,
     ArsenalCharacterInfoScreen_SelectButton, ArsenalUpgradeCharacterScreen_UpgradeButton,
     BattlePassScreen_TierFreeReward, RewardsScreen_NextReward, RewardsScreen_ListOfRewards,
     ArsenalCharacterInfoScreen_CharacterSkeleton, TitleScreen_CharacterSkeleton, TitleScreen_ShopButton,
     ShopScreen_FreeRewardButton, ArsenalUpgradeCharacterScreen_AbilityButton,
     ArsenalUpgradeCharacterScreen_SelectPerkButton, TrophyRoadScreen_BackButton);

class UIPathNodeWidget;

/// Knows where they are. A path leads there from the root of the screens: "Hub/List/Item[2]/Button". It is
/// written when somebody asks, so it is right also after a list was sorted.
class UIPathNodeSystem {
public:
    /// Of the marker that came as the index-th of those alive; empty without one.
    std::string GetPath(UIPathNodeId id, int index = 0) const;
    /// Of the one that is seen, and stands for that thing if it says for which; empty without one.
    std::string Find(UIPathNodeId id, int key = 0) const;

    void Add(Kit::Handle<UIPathNodeWidget> marker) {
        std::erase_if(_markers, [](const auto& known) { return !known; });
        _markers.push_back(marker);
    }

private:
    std::vector<Kit::Handle<UIPathNodeWidget>> _markers;
};

/// Marks an object for the tutorial. Once that is over nobody asks.
class UIPathNodeWidget : public Kit::Component {
    CLASS(UIPathNodeWidget, Kit::Component)
    FIELD(Id, UIPathNodeId) = UIPathNodeId::None;
    FIELD(WidgetRoot, Kit::Handle<Kit::SceneObject>) = {}; // the row of a list in which it lies
    PROPERTY(Key, int) = 0;                                // the id of what the row shows

public:
    void Inject(Core::Dep<UIPathNodeSystem> nodes, Core::Dep<UserProfile::MetaTutorialStateModel> state);
    std::string EvaluatePath() const;
};

/// Follows such a path; none when nothing is there.
Kit::Handle<Kit::SceneObject> FindByPath(Kit::Handle<Kit::SceneObject> root, std::string_view path);

} // namespace Game::Client::Engine::MetaTutorial
