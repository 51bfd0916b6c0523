#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/Skeleton/ISkeletonManager.h"
#include "Game/Client/UI/IGamePreloader.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using Client::UI::Models::TitleScreen::TitleScreenModel;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;
using Skeleton::PlayerSkeletonUIBuilderResult;

class TitleScreenViewModel : public ViewModelBase<TitleScreenModel> {
    CLASS(TitleScreenViewModel, ViewModelBase<TitleScreenModel>, Screen<"prefabs_screens_titlescreen">)
    COMPUTED(ModeNameLabel, std::string);
    PROPERTY(PlayerAnimationNames, Core::List<std::string>);
    PROPERTY(PlayerSkeletonBuilderResult, Core::Ref<PlayerSkeletonUIBuilderResult>);
    METHOD(BattleClickHandler) { Model->GoToBattle(); }

public:
    TitleScreenViewModel(Core::Dep<Skeleton::ISkeletonManager> skeletonManager,
                         Core::Dep<Client::UI::ITopControlsController> topControls,
                         Core::Dep<Client::UI::IGamePreloader> preloader)
        : _skeletonManager(std::move(skeletonManager))
        , _topControls(std::move(topControls))
        , _preloader(std::move(preloader)) {}

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override;
    void OnDispose() override { ShowCharacter({}); }

private:
    void ShowCharacter(const PlayerDescriptor& character);

    Core::Dep<Skeleton::ISkeletonManager> _skeletonManager;
    Core::Dep<Client::UI::ITopControlsController> _topControls;
    Core::Dep<Client::UI::IGamePreloader> _preloader;
    PlayerDescriptor _character;                                 // the one that is shown or on its way
    Core::Ref<Core::Rx::ICompositeDisposable> _characterLoading; // ends when another one comes
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
