/*
 * Works out what a table's row shows of a participant: pictures, state, board and colours, and
 * which profile a click opens. The player's own row is handled first in each of these choices of
 * state, board and colour; after that status, qualification and odd or even place decide. Derived
 * rows can change who counts as qualified through CountsAsQualified.
 */
#include "Game/Client/Engine/UI/ViewModels/Competitions/ParticipantViewModel.h"

#include "Game/Client/Engine/UI/ProfileIcons.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ProfileViewModels.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

MEMBERS(RewardViewModel);
MEMBERS(ParticipantViewModel);
MEMBERS(RankedParticipantViewModel);
MEMBERS(ParticipantPlaceViewModel);
MEMBERS(ParticipantResultsViewModel);

using enum Common::Entities::Champ::UserChampResultStatus;

// Each call makes new view models, in the order of the rewards, so nobody should hold on to one to
// recognise a reward later.
RewardViewModel::List RewardViewModel::Of(const RewardItems& rewards) {
    List list = Core::New;
    for (const auto& reward : rewards) {
        list.push_back(Core::Make<RewardViewModel>());
        list.back()->StuffData = reward;
    }
    return list;
}

Core::Ref<const Kit::Sprite> ParticipantViewModel::PlayerAvatarSprite() const {
    return GetPlayerAvatarSprite(Model->AvatarId(), *_resources);
}

Core::Ref<const Kit::Sprite> ParticipantViewModel::CountryFlagSprite() const {
    return GetCountryFlagSprite(Model->CountryCode(), *_resources);
}

// A Loser who has qualified looks the same as a Participant. Statuses without a case of their own
// end up red.
std::string ParticipantViewModel::ColorState() const {
    if (Model->IsSelf()) return "Lime-State";
    switch (Model->CurrentStatus()) {
    case Winner: return "Yellow-State";
    case Awardee: return "Green-State";
    case Participant: return "Blue-State";
    case Loser: return Model->IsQualified() ? "Blue-State" : "Red-State";
    default: return "Red-State";
    }
}

// The other player's profile learns whose it is only after it has been shown, and only if the
// manager returned a view.
void ParticipantViewModel::OpenProfileClickHandler() {
    if (Model->IsSelf())
        _screens->ShowView<Profile::ProfileViewModel>();
    else if (const auto profile = _screens->ShowView<Profile::OtherProfileViewModel>())
        profile->SetUser(Model->User().UserId);
}

// ---- Who has qualified

namespace {

// The channels become floats before the division; as integers, each value below 255 would turn
// into 0.
constexpr Kit::Color Rgb(int red, int green, int blue) {
    return {static_cast<float>(red) / 255, static_cast<float>(green) / 255, static_cast<float>(blue) / 255};
}

bool IsOdd(const ParticipantModel& row) {
    return row.Place() % 2 == 1;
}

} // namespace

// A qualified row at place 3 gets the board ending in participants_1, the one at place 4
// participants_2. This asks the model directly, not CountsAsQualified.
std::string RankedParticipantViewModel::BackgroundSprite() const {
    if (Model->IsSelf()) return "board_championship_leaderboard_player_small";
    return fmt::format("board_championship_leaderboard_{}_{}",
                       Model->IsQualified() ? "participants" : "qualification", IsOdd(*Model) ? 1 : 2);
}

// Unlike the board, this colour goes through CountsAsQualified, so a row of the final table can
// differ here.
Kit::Color RankedParticipantViewModel::ResourcesBackgroundColor() const {
    constexpr auto OwnGreen = Rgb(8, 94, 37), OddBlue = Rgb(16, 57, 105), EvenBlue = Rgb(25, 69, 109),
                   Purple = Rgb(99, 16, 66);
    if (Model->IsSelf()) return OwnGreen;
    if (!CountsAsQualified()) return Purple;
    return IsOdd(*Model) ? OddBlue : EvenBlue;
}

// From Participant upwards the status alone is enough; a Loser also needs the model's
// qualification.
bool ParticipantResultsViewModel::CountsAsQualified() const {
    return Model->CurrentStatus() >= Participant || (Model->CurrentStatus() == Loser && Model->IsQualified());
}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
