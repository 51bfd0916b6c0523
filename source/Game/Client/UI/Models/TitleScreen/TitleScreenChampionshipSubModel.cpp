/*
 * Keeps the championship's data fresh for the title screen and decides what is news about it. Data
 * is asked for when the championship becomes available, when it expires and shortly after the
 * first focus. All three go through TryForceUpdateChampionshipData, which lets one request run at
 * a time.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenChampionshipSubModel.h"

#include "Core/Rx/Follow.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenChampionshipSubModel);

using Core::Rx::Follow;
using SeenEntities::SeenCategory;

void TitleScreenChampionshipSubModel::OnInitialize() {
    // exchange stores the new value and hands back the old one, so only a step from false to true
    // asks.
    Follow([this] { return IsChampionshipAvailable(); },
           [this, wasAvailable = false](bool isAvailable) mutable {
               if (std::exchange(wasAvailable, isAvailable) != isAvailable && isAvailable)
                   TryForceUpdateChampionshipData();
           })
        .AddTo(CompositeDisposable());
    // While there is no championship, the watch gets a default DateTime instead of an expiry.
    Follow([this] { return IsChampionshipAvailable() ? ExpireTime() : Core::DateTime(); },
           [this](Core::DateTime expireTime) {
               _expiry->Set(expireTime, [this] { TryForceUpdateChampionshipData(); });
           })
        .AddTo(CompositeDisposable());
}

void TitleScreenChampionshipSubModel::TryForceUpdateChampionshipData() {
    // Sets the flag and returns if it was set already. Finally clears it after success and failure
    // alike, or no later request would go out.
    if (std::exchange(_isAsking, true)) return;
    _championships->GetChampionshipInfo(false, false)
        .Finally([this] { _isAsking = false; })
        .Subscribe([](const auto&) {}, [](std::exception_ptr) {}) // the context takes and logs what comes
        .AddTo(CompositeDisposable());
}

void TitleScreenChampionshipSubModel::OnFocusedChanged(bool isFocused) {
    // Losing focus ends the test before exchange runs, so it doesn't use up the first focus.
    if (!isFocused || std::exchange(_hadFocus, true)) return;
    // The model is passed as a parameter because the lambda is gone by the time the coroutine
    // resumes; a capture would dangle, while parameters live on in the coroutine's frame.
    Run([](TitleScreenChampionshipSubModel* self) -> Core::Coroutines::Coroutine {
        co_yield 0.3f;
        self->TryForceUpdateChampionshipData();
    }(this));
}

bool TitleScreenChampionshipSubModel::IsUnseen() const {
    const auto id = _championships->ChampionshipId();
    return id != 0 && !_seen->WasSeen(SeenCategory::Championship, SeenEntities::SeenId(id));
}

bool TitleScreenChampionshipSubModel::IsNewChampionship() const {
    if (_championships->ChampionshipId() == 0) return false;
    // One already seen still counts as new if high scores are open and the streak is inactive or a
    // contest is completed.
    return IsUnseen() || (_profile->HasFeatures(FeatureCodes::HighScores) &&
                          (!_highScores->IsStreakActive() || _highScores->HasContestCompleted()));
}

Core::Ref<const Contexts::ChampionshipPlaceChangedData>
TitleScreenChampionshipSubModel::PlaceChangedData() const {
    const auto& change = _championships->ChampionshipPlaceChangedData();
    // A lower number is better: going from 7 to 4 is news, from 4 to 7 is not. It also takes more
    // than one user and the league the player is in now.
    const bool isNews = change && change->PlaceNew < change->PlaceOld && change->Users.size() > 1 &&
                        change->LeagueId == CurrentLeague();
    return isNews ? change : nullptr;
}

void TitleScreenChampionshipSubModel::MarkChampionshipSeen() {
    // Earlier ids are dropped first, so the category holds just the current one.
    _seen->Delete(SeenCategory::Championship);
    _seen->MarkAsSeen(SeenCategory::Championship, SeenEntities::SeenId(_championships->ChampionshipId()));
}

} // namespace Game::Client::UI::Models::TitleScreen
