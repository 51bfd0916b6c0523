#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/AsyncOperationBlocker/IAsyncOperationBlocker.h"
#include "Game/Client/Engine/MetaTutorial/Lessons.h"
#include "Game/Client/Engine/MetaTutorial/MetaTutorialElements.h"
#include "Game/Client/MetaTutorial/IMetaTutorialManager.h"
#include "Game/Client/Social/ISocialTeamService.h"
#include "Kit/Ui/ScrollView.h"

namespace Game::Client::Engine::MetaTutorial {

/// Can't be moved by the player as long as this is there.
class HeldList {
public:
    HeldList() = default;
    explicit HeldList(Kit::Handle<Kit::ScrollView> list)
        : _list(list)
        , _horizontal(std::exchange(list->Horizontal, false))
        , _vertical(std::exchange(list->Vertical, false)) {}
    HeldList(HeldList&& other) noexcept { *this = std::move(other); }
    HeldList& operator=(HeldList&& other) noexcept {
        std::swap(_list, other._list);
        std::swap(_horizontal, other._horizontal);
        std::swap(_vertical, other._vertical);
        return *this;
    }
    ~HeldList() {
        if (!_list) return;
        _list->Horizontal = _horizontal;
        _list->Vertical = _vertical;
    }
    bool Is(const Kit::Handle<Kit::ScrollView>& list) const { return _list && _list == list; }

private:
    Kit::Handle<Kit::ScrollView> _list;
    bool _horizontal = false, _vertical = false;
};

/// Gives the lessons, one at a time. Between the steps of one the player can press nothing, so one that leads
/// nowhere is given up soon.
class MetaTutorialManager final : public Client::MetaTutorial::IMetaTutorialManager {
public:
    MetaTutorialManager(Core::Dep<UserProfile::UserProfileController> profile,
                        Core::Dep<Rooms::IRoomController> rooms,
                        Core::Dep<Core::Coroutines::ICoroutineManager> coroutines);
    ~MetaTutorialManager() override { Reset(); }

    void Initialize() override;
    Core::Rx::Observable<bool> SkipMetaTutorial() override;
    int DisposeOrder() const override { return 0; }
    void Reset() override;
    void Dispose() override { Reset(); }

private:
    using Coroutine = Core::Coroutines::Coroutine;
    using LessonRef = Core::Ptr<const Lesson>;
    struct Due {
        std::vector<LessonRef> ToGive, Known; // what he has done by himself needs no lesson
    };

    /// What the profile says; whoever follows it hears of changes.
    Due FindDue() const;
    /// Friends wait for him, or are with him: he learns another time.
    bool HasCompany() const;
    Coroutine Teach();
    Coroutine Give(LessonRef lesson);
    /// Where the step's target is, once all that it waits for is so at the same time.
    std::string FindTarget(const Step& step);
    std::string FindOnScreen(const Step& step);
    bool CanBeClicked(const Step& step, const std::string& target) const;
    /// Nobody wants that of the hub any more.
    void TakeTurnBack();
    void Show(const Step& step, const std::string& target, std::function<void()> onClicked);
    /// The shade stays until the next step comes, or for a moment.
    void Hide();
    void RemoveShade();
    /// Brings the target into sight, and keeps it there.
    void HoldList(const Kit::UiRect& target);
    void Complete(const Lesson& lesson, size_t step);
    void Forget(const Lesson& lesson);
    /// Nothing is blocked any more.
    void LetGo();
    void SetIsBackEnabled(bool isEnabled);
    void SetIsInputEnabled(bool isEnabled);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<UserProfile::MetaTutorialStateModel> _state = Core::Service;
    Core::Dep<MetaTutorialUIElementProvider> _elements = Core::Service;
    Core::Dep<UIPathNodeSystem> _nodes = Core::Service;
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
    Core::Dep<AsyncOperationBlocker::IAsyncOperationBlocker> _blocker = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    Core::Dep<LessonPlan> _plan = Core::Service;
    Core::Dep<Social::ISocialTeamService> _teams = Core::Service;
    const Progress _progress;

    std::vector<LessonRef> _left;
    Due _due;
    Core::Ref<MetaTutorialModel> _shown;
    Core::Ref<Core::IDisposable> _click; // for which the step waits
    HeldList _heldList;
    bool _isBackEnabled = true;
    bool _isInputEnabled = true;
    bool _mayProceed = false;
    bool _isClicked = false;
    Core::Rx::CompositeDisposable _following;
    Core::Coroutines::CoroutineOwner _flows; // ends first
};

} // namespace Game::Client::Engine::MetaTutorial
