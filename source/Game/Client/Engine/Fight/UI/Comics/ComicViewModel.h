#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/Skeleton/ISkeletonManager.h"
#include "Game/Client/Fight/UI/Comics/ComicModel.h"
#include "Game/Client/Rooms/RoomIdentity.h"

namespace Game::Client::Engine::Fight::UI::Comics {

using Client::Fight::UI::Comics::ComicModel;
using Skeleton::StaticSkeletonUIBuilderResult;

/// Page after page of a story, each an animation, with somebody beside it who tells it. A button leads on
/// once a page has played; two taps skip it.
class ComicViewModel final : public Core::Client::UI::ViewModelBase<ComicModel> {
    CLASS(ComicViewModel, Core::Client::UI::ViewModelBase<ComicModel>,
          Core::Client::UI::Screen<"prefabs_screens_comicscreen">)
    PROPERTY(ComicSkeletonBuilderResult, Core::Ref<StaticSkeletonUIBuilderResult>); // none while it loads
    PROPERTY(SpeakerSkeletonBuilderResult, Core::Ref<StaticSkeletonUIBuilderResult>);
    PROPERTY(SpeakerSkeletonAnimation, std::string);
    PROPERTY(SubtitlesText, std::string);
    PROPERTY(IsSubtitlesActive, bool) = false;
    PROPERTY(ButtonNameText, std::string);
    PROPERTY(IsFinishButtonActive, bool) = false; // the page has played
    PROPERTY(IsForceSkipEnabled, bool) = false;   // the next tap skips the page
    METHOD(NextPage);

public:
    static constexpr float SkipWindow = 3; // seconds

protected:
    void OnInitialize() override;

private:
    using SkeletonResult = Core::Ref<StaticSkeletonUIBuilderResult>;

    void Play(Common::Definitions::Enums::ComicType type);
    void Load(const std::string& resourceId, std::function<void(const SkeletonResult&)> onBuilt);
    void StartPage();
    void OnPageStarted();
    void OnPagePlays();
    void OnPageFinished();
    void Advance(float seconds);
    void ResetSkip();

    std::string Name() const; // of the story
    void PublishSound(bool isOn) const;
    template <class Event> void Report() const;

    const Core::Dep<Skeleton::ISkeletonManager> _skeletons = Core::Service;
    const Core::Dep<Client::Rooms::RoomIdentity> _room = Core::Service;
    Core::Ref<Core::Rx::ICompositeDisposable> _loading;
    int _page = 0;
    int _pageCount = 0;
    float _sinceTap = 0; // seconds
};

} // namespace Game::Client::Engine::Fight::UI::Comics
