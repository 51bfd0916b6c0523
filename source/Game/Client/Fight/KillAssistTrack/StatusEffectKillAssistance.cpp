/*
 * Expands MEMBERS for StatusEffectKillAssistance, whose methods are inline in the header.
 */
#include "Game/Client/Fight/KillAssistTrack/StatusEffectKillAssistance.h"

namespace Game::Client::Fight::KillAssistTrack {

MEMBERS(StatusEffectKillAssistance);

} // namespace Game::Client::Fight::KillAssistTrack
