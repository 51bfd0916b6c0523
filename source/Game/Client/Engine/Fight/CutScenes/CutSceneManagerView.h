#pragma once

#include "Core/Client/ILocalizer.h"
#include "Game/Client/App/IPlatformInfo.h"
#include "Game/Client/Engine/Fight/MatchView/GameView.h"
#include "Game/Client/Engine/Fight/MatchView/SkeletonPart.h"
#include "Game/Client/Fight/Contexts/MatchContext.h"
#include "Game/Client/Fight/CutScene/CutSceneManager.h"
#include "Game/Client/Fight/UI/Comics/ComicModel.h"

/// Short scenes for which the server holds the match: the camera goes to something, a line tells what it is.
namespace Game::Client::Engine::Fight::CutScenes {

using namespace MatchView;

enum class Target { None, CurrentPlayer, NearestCollector, NearestEnemyPlayer };
enum class Action { Hint, HintOfControl, Camera, Skeleton, HudParts, PerkBlink, Comic };

/// Seconds of real time, since the match stands still.
struct Step {
    int Track; // those of one track follow each other
    Action Does;
    Target At = Target::None;
    float Delay = 0;
    float Duration = 0;
    const char* Text = ""; // a locale key, or a skeleton
    const char* Animation = "";
    Kit::Vector2 Offset = {};
    int Value = 0; // the parts of the HUD, or the comic
};

class CutSceneManagerView final : public ModelView<Client::Fight::CutScene::CutSceneManager> {
    CLASS(CutSceneManagerView, ModelView<Client::Fight::CutScene::CutSceneManager>)
public:
    void Inject(Core::Dep<Skeleton::ISkeletonManager> skeletons,
                Core::Dep<Core::Client::ILocalizer> localizer,
                Core::Dep<Core::Client::UI::IUIManager> screens,
                Core::Dep<Client::App::IPlatformInfo> platform,
                Core::Maybe<Client::Fight::Contexts::MatchContext> match) {
        _skeletons = skeletons;
        _localizer = localizer;
        _screens = screens;
        _platform = platform;
        _match = match;
    }
    void Rules(ListenerContext& context) override;

protected:
    void OnUpdate() override;
    void OnFocus(bool hasFocus) override { _hasFocus = hasFocus; }
    void OnPause(bool isPaused) override { _isPaused = isPaused; }
    void OnDestroy() override;

private:
    /// One step that runs.
    struct Running {
        const Step* What;
        float Elapsed = 0; // from -Delay on
        Kit::Handle<Kit::SceneObject> Shown = {};
        SkeletonPart Body = {};
        Kit::Vector2 From = {}, To = {};
        Core::Ref<Client::Fight::UI::Comics::ComicModel> Comic = {};
    };
    struct Track {
        std::vector<const Step*> Steps; // still to come
        std::optional<Running> Now;
    };

    void Change(int cutSceneId);
    void Report(int cutSceneId);
    void End();
    bool IsWaiting() const;
    Kit::Handle<Kit::Transform> Find(Target target) const;

    bool Begin(Running& step);
    /// False when it is over.
    bool Advance(Running& step, float seconds);
    bool AdvanceComic(Running& step, float seconds);
    /// The server, once a second for as long as it refuses.
    void AskToGoOn(float seconds);
    void Stop(Running& step);
    static void Hide(Running& step);

    Core::Ref<Skeleton::ISkeletonManager> _skeletons;
    Core::Ref<Core::Client::ILocalizer> _localizer;
    Core::Ref<Core::Client::UI::IUIManager> _screens;
    Core::Ref<Client::App::IPlatformInfo> _platform;
    Core::Ref<Client::Fight::Contexts::MatchContext> _match;
    std::vector<Track> _tracks;
    Core::Rx::CompositeDisposable _answers;
    bool _isAsking = false;
    float _untilNextRequest = 0; // seconds
    int _count = 0;              // of this match
    bool _hasFocus = true;
    bool _isPaused = false;
};

} // namespace Game::Client::Engine::Fight::CutScenes
