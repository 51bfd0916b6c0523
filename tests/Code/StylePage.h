/*
 * Describes the style page in two layers: models that hold the state and the callbacks, and view
 * models that compute from them what the templates bind. A tap on a row goes from its view model
 * to the row's Click and from there to the page model, which changes the places. The new places
 * come back through the computed members. Taking the gift and leaving are passed on to callbacks
 * that the owner of the page fills in.
 */
#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Scoring/IScoringManager.h"
#include "Game/Client/Scoring/IVisualUserProfile.h"
#include "Game/Client/UI/IGamePreloader.h"
#include "Game/Client/UI/PlaceChange.h"
#include "Kit/Base/Vector2.h"

namespace Code {

namespace UI = Core::Client::UI;
using Game::Client::UI::PlaceChange;

/// Somebody in the list.
class StyleRowModel : public UI::ModelBase {
    CLASS(StyleRowModel, UI::ModelBase)
    PROPERTY(Place, int) = 0; // the first is 0
    PROPERTY(Name, std::string);
    PROPERTY(Location, std::string);
    PROPERTY(Score, std::string);

public:
    // Set by the page model when it makes the row. It is called without a check, so a row made
    // elsewhere needs one too.
    std::function<void()> Click;
};

// Keeps the rows in the order of their places, which count from 0 without gaps; each climb
// restores this.
class StylePageModel : public UI::ModelBase {
    CLASS(StylePageModel, UI::ModelBase)
    PROPERTY(Climb, PlaceChange); // of the row that was tapped last
public:
    UI::ModelCollection<StyleRowModel> Rows{*this};
    // The view model calls them without a check, so they have to be set before their buttons are
    // used.
    std::function<void()> TakeGift, Leave;

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    void ClimbOnePlace(int place);
};

// Turns the places of the model, which begin at 0, into those for the eye: place 0 is shown as 1
// and is the only one with IsFirst.
class StyleRowViewModel : public UI::ViewModelBase<StyleRowModel> {
    CLASS(StyleRowViewModel, UI::ViewModelBase<StyleRowModel>)
    COMPUTED(Place, int) { return Model->Place() + 1; }
    COMPUTED(IsFirst, bool) { return Model->Place() == 0; }
    COMPUTED(Name, std::string) { return Model->Name(); }
    // The player is known by name alone, so this has to match a name in the list of
    // StylePageModel.
    COMPUTED(IsMe, bool) { return Model->Name() == "Old Tom"; }
    COMPUTED(Location, std::string) { return Model->Location(); }
    COMPUTED(Score, std::string) { return Model->Score(); }
    METHOD(Click) { Model->Click(); }
};

/// Shows the parts that screens are made of side by side, and each one does what it is there for.
class StylePageViewModel : public UI::ViewModelBase<StylePageModel> {
    CLASS(StylePageViewModel, UI::ViewModelBase<StylePageModel>, UI::Screen<"screens/stylepage">)
    PROPERTY(Rows, UI::ViewModelCollection<StyleRowViewModel, &StylePageModel::Rows>);
    COMPUTED(Climb, PlaceChange) { return Model->Climb(); }
    // Read from the visual counters and not from the profile, so it may lag behind while a gift is
    // still flying.
    COMPUTED(Murbles, int);
    PROPERTY(IsGiftShown, bool) = true;
    PROPERTY(GiftEndsAt, Core::DateTime);
    METHOD(ShowGift) { SetIsGiftShown(true); }
    METHOD(HideGift) { SetIsGiftShown(false); }
    METHOD(TakeGift);
    METHOD(ShowLoading) { Run(Load()); }
    METHOD(LeaveClickHandler); // asks first

    // The stick steers the walker, and so do keys and pads.
    PROPERTY(StickAxis, Kit::Vector2);
    // Counts only while the stick rests.
    PROPERTY(KeysAxis, Kit::Vector2);
    PROPERTY(WalkerPlace, Kit::Vector2);
    PROPERTY(IsTurned, bool) = false;
    // Asks for the same way that moves the walker, so he runs in place when an edge holds him.
    COMPUTED(WalkerAnimation, std::string) { return Way() == Kit::Vector2() ? "idle" : "run"; }

public:
    StylePageViewModel(Core::Dep<UI::IUIManager> uiManager,
                       Core::Dep<Game::Client::Scoring::IScoringManager> scoring,
                       Core::Dep<Game::Client::Scoring::IVisualUserProfile> counters,
                       Core::Dep<Game::Client::UI::IGamePreloader> preloader)
        : _uiManager(std::move(uiManager))
        , _scoring(std::move(scoring))
        , _counters(std::move(counters))
        , _preloader(std::move(preloader)) {}

protected:
    void OnInitialize() override;

private:
    // The stick wins over the keys and the two are never added. With the stick at (0.5, 0) and the
    // keys at (-1, 0) the way is (0.5, 0); only a stick at exactly zero lets the keys through.
    Kit::Vector2 Way() const { return StickAxis() == Kit::Vector2() ? KeysAxis() : StickAxis(); }
    Core::Coroutines::Coroutine Load();
    Core::Coroutines::Coroutine Walk();

    Core::Dep<UI::IUIManager> _uiManager;
    Core::Dep<Game::Client::Scoring::IScoringManager> _scoring;
    Core::Dep<Game::Client::Scoring::IVisualUserProfile> _counters;
    Core::Dep<Game::Client::UI::IGamePreloader> _preloader;
};

} // namespace Code
