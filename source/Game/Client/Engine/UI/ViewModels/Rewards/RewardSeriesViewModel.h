#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/GameViewEvents/SoundLoop.h"
#include "Game/Client/Engine/Stuff/RewardDelayConfig.h"
#include "Game/Client/Engine/UI/ColorThemes.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Rewards/RewardSeriesModel.h"

namespace Game::Client::Engine::UI::ViewModels::Rewards {

using Client::Stuff::StuffData;
using Client::UI::Models::Rewards::RewardPage;
using Client::UI::Models::Rewards::RewardSeriesModel;
using Client::UI::Models::Rewards::RewardStep;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;

/// The window in which the player gets whatever there is to get. A tap shows the next thing.
class RewardSeriesViewModel : public ViewModelBase<RewardSeriesModel> {
    CLASS(RewardSeriesViewModel, ViewModelBase<RewardSeriesModel>,
          Screen<"prefabs_screens_rewardseriesscreen">)
    COMPUTED(ContentStates, RewardPage) { return Model->Current().Page; }
    COMPUTED(Reward, Core::Ref<StuffData>) { return Model->Current().Reward; }
    COMPUTED(SumAllRewards, Core::List<Core::Ref<StuffData>>) { return Model->SumAllRewards(); }
    COMPUTED(QuestRewards, Core::List<Core::Ref<StuffData>>) { return Model->QuestRewards(); }
    COMPUTED(HeaderLabel, std::string); // of a page about a pass
    COMPUTED(DescriptionLabel, std::string);
    COMPUTED(GlowSpriteColor, Kit::Color) { return Theme().RewardGlowSprite; }
    COMPUTED(LightSpriteColor, Kit::Color) { return Theme().RewardLightSprite; }
    COMPUTED(VignetteSpriteColor, Kit::Color) { return Theme().RewardVignetteSprite; }
    COMPUTED(IsLightSpriteActive, bool);
    COMPUTED(IsCounterActive, bool);
    COMPUTED(RewardsLeft, int) { return Model->Current().Left; }
    COMPUTED(IsGetAllButtonActive, bool) { return Model->IsCollectAllAvailable(); }
    COMPUTED(IsOneRow, bool) { return SumAllRewards().size() <= 7; } // of the list
    COMPUTED(ChestSkinName, std::string) {
        return Reward() && !Reward()->ChestSkinName.empty() ? Reward()->ChestSkinName : "default";
    }
    COMPUTED(ChestAnimationSequence, Core::List<std::string>);
    PROPERTY(IsChestOpen, bool) = false;
    PROPERTY(IsClickButtonBlocked, bool) = false; // until the player has seen what there is
    METHOD(NextReward);
    METHOD(GetAllRewards) { GoOn(Model->ShowAllRewards()); }

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    void Enter(const RewardStep& step);
    /// Taps do nothing for so many seconds. Then the next thing comes, if the player wants that.
    Core::Coroutines::Coroutine Pause(float seconds, bool isLeaving);
    void GoOn(bool isMore);
    const ColorTheme& Theme() const;
    void PlayChest(std::string_view animation) const;

    Core::Dep<Stuff::RewardDelayConfig> _delays = Core::Service;
    Core::Dep<ColorThemesConfig> _themes = Core::Service;
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
    GameViewEvents::SoundLoop _rattle; // of a chest that waits for its tap
};

} // namespace Game::Client::Engine::UI::ViewModels::Rewards
