/*
 * Keeps the guests of one lobby and a count of the bots shown beside them, and decides when their
 * match can begin. Join adds a guest silently; Enter makes him visible and tells the queue, as do
 * Leave and a bot's arrival in Poll. The plan is made anew from the guests each time it is needed,
 * so a bot is a mere number here until it is matched against the plan's players.
 */
#include "tools/GameService/Matches/Lobby.h"

#include "Game/Common/Protocol/RoomMessages.h"
#include "tools/GameService/Players/Player.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;

bool Lobby::Has(const Connection& client) const {
    // A connection that is gone locks to null, which equals no client's address.
    return std::ranges::any_of(_guests,
                               [&](const Guest& guest) { return guest.Client.lock().get() == &client; });
}

bool Lobby::HasEntered(const Connection& client) const {
    return std::ranges::any_of(_guests, [&](const Guest& guest) {
        return guest.HasEntered && guest.Client.lock().get() == &client;
    });
}

bool Lobby::Has(int64_t user) const {
    return std::ranges::any_of(_guests, [&](const Guest& guest) { return guest.User->Profile.Id == user; });
}

BattlePlan Lobby::Plan() const {
    Users users;
    for (const auto& guest : _guests) users.push_back(SeenInMatch(guest.User->Profile));
    return _makePlan(users);
}

void Lobby::Join(Connection& client) {
    // Patience and courtesy run from the first guest's arrival; later ones don't restart them,
    // even after all have left.
    if (!std::exchange(_hadGuests, true)) _since = Clock::now();
    _guests.push_back({client.weak_from_this(), client.Player});
    // He takes the place of a bot already shown, so the queue doesn't outgrow the room.
    if (_bots > 0) --_bots;
}

void Lobby::Enter(const Connection& client) {
    for (auto& guest : _guests)
        if (guest.Client.lock().get() == &client) guest.HasEntered = true;
    TellQueue();
}

void Lobby::Leave(const Connection& client) {
    std::erase_if(_guests, [&](const auto& guest) { return guest.Client.lock().get() == &client; });
    TellQueue();
}

void Lobby::ShowSticker(Connection& client, MatchmakingStickerCode sticker) {
    ShowStickerS2C message;
    message.UserId = client.Player->Profile.Id;
    message.StickerId = sticker;
    for (const auto& guest : _guests)
        if (const auto other = guest.Client.lock(); other && other.get() != &client) other->Send(message);
    if (_bots == 0) return;
    const auto room = Plan().Room;
    // The first bot of the plan is also the first one shown by TellQueue, so the guests know who
    // answers.
    message.UserId =
        (*std::ranges::find_if(room.Players, [](const auto& player) { return IsBot(*player); }))->Id;
    for (const auto& guest : _guests)
        if (const auto other = guest.Client.lock())
            other->After(std::chrono::milliseconds(500),
                         [client = other.get(), message] { client->Send(message); });
}

void Lobby::TellQueue() {
    if (_guests.empty()) return;
    const auto plan = Plan();
    MatchMakingQueueChangedS2C message;
    message.League = plan.League;
    message.Players = Core::New;
    size_t bots = 0;
    for (const auto& player : plan.Room.Players) {
        const auto isThere = [&](const Guest& guest) {
            return guest.HasEntered && guest.User->Profile.Id == player->Id;
        };
        // Bots appear in the plan's order up to the count: with _bots at 2, the first two of
        // three.
        if (IsBot(*player) ? bots++ < _bots : std::ranges::any_of(_guests, isThere))
            message.Players.push_back(player);
    }
    for (const auto& guest : _guests)
        if (const auto client = guest.Client.lock(); client && guest.HasEntered) client->Send(message);
}

bool Lobby::AreAllThere() const {
    const auto hasEntered = [](const Guest& guest) { return guest.HasEntered; };
    // Without patience it is enough that they have joined; otherwise all must have entered too, or
    // the time must have run out, and bots then fill the places of those still missing.
    if (_pace.Patience.count() == 0) return std::ssize(_guests) >= _users;
    return (std::ssize(_guests) >= _users && std::ranges::all_of(_guests, hasEntered)) ||
           Clock::now() - _since >= _pace.Patience;
}

bool Lobby::Poll() {
    if (std::erase_if(_guests, [](const auto& guest) { return guest.Client.expired(); }) > 0) TellQueue();
    if (_guests.empty() || !AreAllThere()) return false;
    const size_t places = Plan().Room.Players.size();
    const auto now = Clock::now();
    if (_pace.BotInterval.count() == 0) {
        _bots = places - _guests.size();
        TellQueue();
        return true;
    }
    if (now < _nextBot) return false;
    _nextBot = now + _pace.BotInterval;
    // One guest in a room of four: three turns bring a bot each, and the fourth finds 1 + 3 >= 4
    // and lets the match begin.
    if (_guests.size() + _bots >= places) return true; // everybody has been seen for a moment
    ++_bots;
    TellQueue();
    return false;
}

} // namespace Tools::GameService
