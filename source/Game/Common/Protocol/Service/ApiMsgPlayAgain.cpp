/*
 * Lists the fields of each play-again message for the record macros, in the order the header
 * declares them.
 */
#include "Game/Common/Protocol/Service/ApiMsgPlayAgain.h"

namespace Game::Common::Protocol::Service {

FIELDS(ApiMsgPlayAgain);
FIELDS(ApiMsgPlayAgain::AgreeC2S);
FIELDS(ApiMsgPlayAgain::AgreeS2C, Result);
FIELDS(ApiMsgPlayAgain::StateS2C, Mode, UntilTimerFinish, Members);
FIELDS(ApiMsgPlayAgain::GoToMatchmakingS2C, Descriptor);

} // namespace Game::Common::Protocol::Service
