/*
 * The out-of-line part of a model whose logic stands inline in its header.
 */
#include "Game/Client/Fight/UI/MatchResults/TreasuryFirstEmptyModel.h"

namespace Game::Client::Fight::UI::MatchResults {

MEMBERS(TreasuryFirstEmptyModel);

} // namespace Game::Client::Fight::UI::MatchResults
