/*
 * Holds the guests of one room until a match can begin. Join and Leave change the list, Enter
 * marks a guest as ready, and Poll drops lost connections, waits for the users, adds bots and
 * returns true when the match can start. Guests take the first places of the plan in order of
 * arrival and bots follow, so a guest's number is also his place.
 */
#include "tools/GameService/Lobby.h"

#include "Game/Common/Protocol/RoomMessages.h"
#include "tools/GameService/Pay.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;

bool Lobby::Has(const Connection& client) const {
    return NumberOf(client) > 0;
}

// Counts from 1, so that 0 can mean he isn't here.
size_t Lobby::NumberOf(const Connection& client) const {
    for (size_t i = 0; i < _guests.size(); ++i)
        if (_guests[i].Client.lock().get() == &client) return i + 1;
    return 0;
}

BattlePlan Lobby::Plan() const {
    auto plan = _makePlan(static_cast<int>(_guests.size()));
    for (size_t i = 0; i < _guests.size(); ++i)
        if (const auto client = _guests[i].Client.lock()) plan.Room.Players[i]->Id = client->UserId;
    return plan;
}

void Lobby::Join(Connection& client) {
    // Patience runs from the first guest on; later ones don't renew it.
    if (_guests.empty()) _since = Clock::now();
    _guests.push_back({client.weak_from_this()});
}

void Lobby::Enter(const Connection& client) {
    // He must have joined: for a stranger the number is 0, and there is no element before the
    // first.
    _guests[NumberOf(client) - 1].HasEntered = true;
    TellQueue();
}

void Lobby::Leave(const Connection& client) {
    std::erase_if(_guests, [&](const auto& guest) { return guest.Client.lock().get() == &client; });
    TellQueue();
}

void Lobby::ShowSticker(Connection& client, MatchmakingStickerCode sticker) {
    const auto room = Plan().Room;
    const auto sender = static_cast<uint8_t>(NumberOf(client));
    const auto show = [&](Connection& to, uint8_t seenBy, size_t place) {
        ShowStickerS2C message;
        // Taken from the room as the receiver sees it, not as the sender does.
        message.UserId = SeenBy(seenBy, room).Players[place - 1]->Id;
        message.StickerId = sticker;
        to.Send(message);
    };
    for (size_t i = 0; i < _guests.size(); ++i)
        if (const auto other = _guests[i].Client.lock(); other && i + 1 != sender)
            show(*other, static_cast<uint8_t>(i + 1), sender);
    if (_bots == 0) return;
    ShowStickerS2C answer;
    answer.UserId = room.Players[_guests.size()]->Id; // the first bot
    answer.StickerId = sticker;
    // After drops the action when the connection has ended, so the reference to the client holds.
    client.After(std::chrono::milliseconds(500), [&client, answer] { client.Send(answer); });
}

void Lobby::TellQueue() {
    if (_guests.empty()) return;
    const auto plan = Plan();
    for (size_t i = 0; i < _guests.size(); ++i) {
        const auto client = _guests[i].Client.lock();
        if (!client || !_guests[i].HasEntered) continue;
        const auto room = SeenBy(static_cast<uint8_t>(i + 1), plan.Room);
        MatchMakingQueueChangedS2C message;
        message.League = plan.League;
        message.Players = Core::New;
        // Guests who haven't entered are left out, bots are not: in a room of 8 with 2 guests, one
        // of them entered, and 3 bots, 4 players show.
        for (size_t place = 0; place < std::min(_guests.size() + _bots, room.Players.size()); ++place)
            if (place >= _guests.size() || _guests[place].HasEntered)
                message.Players.push_back(room.Players[place]);
        client->Send(message);
    }
}

bool Lobby::AreAllThere() const {
    const auto hasEntered = [](const Guest& guest) { return guest.HasEntered; };
    // Without patience it is enough that the users have joined. Otherwise they must have entered
    // too, or the time must be up, however few came.
    if (_pace.Patience.count() == 0) return _guests.size() == _users;
    return (_guests.size() == _users && std::ranges::all_of(_guests, hasEntered)) ||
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
    // Reached an interval after the last bot: 2 guests in a room of 8 get six bots in six turns,
    // and the seventh returns true.
    if (_guests.size() + _bots >= places) return true; // everybody has been seen for a moment
    ++_bots;
    TellQueue();
    return false;
}

} // namespace Tools::GameService
