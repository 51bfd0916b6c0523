/*
 * Runs the style page. The page model makes six rows and lets a tapped one climb, and the view
 * model looks after the gift, the loading cover, the walker and the question before leaving. Its
 * walker moves in a coroutine that starts with the page and has no end of its own.
 */
#include "tests/Code/StylePage.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Kit/Base/Time.h"

namespace Code {

MEMBERS(StyleRowModel);
MEMBERS(StylePageModel);
MEMBERS(StyleRowViewModel);
MEMBERS(StylePageViewModel);

void StylePageModel::OnInitialize() {
    constexpr const char* Players[][3] = {
        {"Mirabel", "Moonlit Pier", "1,240"}, {"Old Tom", "Glass Garden", "1,180"},
        {"Quill", "Old Foundry", "990"},      {"Zuzu", "Copper Bazaar", "940"},
        {"Bramble", "Windy Ledge", "870"},    {"Pim", "Moonlit Pier", "860"}};
    // The counter lives in the lambda and goes on from row to row, so the rows get the places 0 to
    // 5.
    Rows.AddRange(Players, [this, place = 0](StyleRowModel& row, const auto& player) mutable {
        row.SetPlace(place++);
        row.SetName(player[0]);
        row.SetLocation(player[1]);
        row.SetScore(player[2]);
        // The place is read at the tap, not here, so the click still hits the right row after
        // others have climbed.
        row.Click = [this, &row] { ClimbOnePlace(row.Place()); };
        row.Initialize();
    });
}

void StylePageModel::OnDispose() {
    Rows.Clear();
}

// Swaps the row with the one above it and numbers all rows anew; the first row stays. For place 2
// the rows 2 and 1 change over, and Climb ends as {2, 1}.
void StylePageModel::ClimbOnePlace(int place) {
    if (place == 0) return;
    auto rows = Rows.Items();
    std::swap(rows[static_cast<size_t>(place)], rows[static_cast<size_t>(place - 1)]);
    for (size_t i = 0; i < rows.size(); ++i) rows[i]->SetPlace(static_cast<int>(i));
    Rows.SetItems(rows);
    SetClimb({}); // the same way may be gone twice
    SetClimb({place, place - 1});
}

void StylePageViewModel::OnInitialize() {
    // 3909 seconds are 1 hour, 5 minutes and 9 seconds.
    SetGiftEndsAt(Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(3909));
    Run(Walk());
}

int StylePageViewModel::Murbles() const {
    return _counters->GetResourceValue(Game::Client::Scoring::ResourceType::Vudovaz);
}

void StylePageViewModel::TakeGift() {
    SetIsGiftShown(false);
    // The callback runs before the scoring starts, so the new amount can already be in the profile
    // by then. It has to be set, as an empty std::function throws.
    Model->TakeGift();
    _scoring->Play(Game::Client::Scoring::ScoringContext::TitleScreen, nullptr, true);
}

Core::Coroutines::Coroutine StylePageViewModel::Load() {
    _preloader->Enable();
    co_yield 1.0f;
    _preloader->Disable();
}

Core::Coroutines::Coroutine StylePageViewModel::Walk() {
    constexpr float Speed = 220; // units in a second
    constexpr Kit::Vector2 Room = {150, 22};
    for (;;) {
        const auto place = WalkerPlace() + Way() * Speed * Kit::Time::ScaledDelta();
        // Each axis is held by itself, so the walker slides along an edge instead of sticking to
        // it.
        SetWalkerPlace({std::clamp(place.X, -Room.X, Room.X), std::clamp(place.Y, -Room.Y, Room.Y)});
        // Walking straight up or down keeps the side he last faced.
        if (Way().X != 0) SetIsTurned(Way().X < 0);
        co_yield 0.0f;
    }
}

void StylePageViewModel::LeaveClickHandler() {
    const auto box = Core::Client::Engine::UI::Extensions::SystemMessage(
        *_uiManager, "Leaving already?", "Do you really want to leave the game?");
    if (!box) return;
    box->AddButton("YES", Guard([this] { Model->Leave(); }));
    box->AddButton("NO", nullptr, true);
}

} // namespace Code
