/*
 * Adds a player's profile and the services built on it to ContextTest. PlayerServices puts its
 * bindings into the container of the base, which is why ContextTest comes first among the bases. A
 * test enters a room with EnterWith, and changes the profile later by editing Entry and calling
 * Push.
 */
#pragma once

#include "Game/Client/Contexts/Contests/ChampionshipContext.h"
#include "Game/Client/Contexts/PlayerPrefsInfoIO.h"
#include "Game/Client/TimerLogic/TimerManager.h"
#include "Game/Client/UserProfile/VipPassInfo.h"
#include "tests/Game/Client/Contexts/ContextTest.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"

namespace Game::Client::Contexts {

/// A room for a player with a profile.
class PlayerContextTest : public ContextTest, protected UserProfile::PlayerServices {
protected:
    PlayerContextTest() : PlayerServices(Services) {
        Services.Bind<UserProfile::VipPassInfo>().ToSelf().Single();
        Services.Bind<TimerLogic::ITimerManager>().To<TimerLogic::TimerManager>().Single();
        Services.Bind<IChampionshipInfoIO>().To<PlayerPrefsChampionshipInfoIO>().Single();
        Services.Bind<ChampionshipNews>().ToSelf().Single();
        // Done before a room is entered, so that contexts find the profile when they start.
        Profile->Initialize(Entry);
    }

    /// Enters a room with that context alone.
    template <class IContext> Core::Ref<IContext> EnterWith(std::string_view context) {
        // Replaces the current room, so contexts from an earlier call are no longer those of the
        // current one.
        Enter({context});
        return Rooms->Current->RequestContext<IContext>();
    }
    // Sends the whole profile the way the server does, so that contexts react as they would to a
    // real change.
    void Push() {
        Common::Protocol::ChangeProfileS2C message;
        message.Profile = Entry;
        Server->Receive(message);
    }
};

} // namespace Game::Client::Contexts
