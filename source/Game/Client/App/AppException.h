/*
 * Gives the client one exception type for failures that end a flow, and the interface that
 * receives it. The thrower picks an AppExceptionCode, adds a text or lets the code's name stand
 * for one, and may attach the exception that caused it. Codes without a number of their own count
 * on from the one before, so inserting one shifts those after it, up to the next explicit number.
 * Discovery_BadResponse, for example, is 3003, two after Discovery_NetworkError at 3001.
 */
#pragma once

#include "Core/Base/Enum.h"
#include "Core/Base/Error.h"

namespace Game::Client::App {

/// What stopped the client, by families of a thousand.
ENUM(AppExceptionCode, int, None, RestartOnDisconnect, RestartOnChangeLanguage, InitErrors = 1000,
     Init_ResultProviderNoResult, Init_ResultProviderTypeMismatch, Init_ContentDirCreation,
     Init_NonValidGameState, NetworkErrors = 2000, Network_DisconnectedFromServer,
     Network_ConnectionToServerFailed = 2003, Network_OperationRequestTimeout, Network_DisconnectByPing,
     Network_ServerCommunicationError, Network_PingHandlerInitialize, Network_OperationHandleFail,
     Network_PingTimeoutByDisconnectDuration, DiscoveryErrors = 3000, Discovery_NetworkError,
     Discovery_NoServersWereFound, Discovery_BadResponse, Discovery_ApplicationIsOutOfDate,
     Discovery_SelectServer, ResourcesErrors = 4000, Resources_ClearCacheFailed,
     Resources_InitializationFailed = 4003, Resources_IncorrectMode, Resources_DeleteLocalDataFailed,
     Resources_UnzipLocalDataFailed, Resources_DatabaseDownloadFailed,
     Resources_SoundMasterBankFailToLoad = 4019, Resources_Room_DownloadFailed,
     Resources_WarmupCommonResourcesFailed, Resources_FontLocaleModify, Resources_InternalFontLocaleModify,
     DefinitionsErrors = 5000, Definitions_DownloadFailed, Definitions_InitializationFailed,
     LocaleErrors = 6000, Locale_LoadStaticFailed, Locale_DownloadDynamicFailed, Locale_UnzipDynamicFailed,
     Locale_LoadDynamicFailed, Auth_Errors = 7000, Auth_AuthFailed, Auth_IdentityError, Auth_ChangeAccount,
     Auth_PrivacyPolicyRejected, Auth_ClientIdentity, Auth_DeleteAccount, Auth_AccountLink = 7500,
     Auth_AccountLink_AuthFailedPlayGames, Auth_AccountLink_AuthFailedGameCenter,
     Auth_AccountLink_AuthFailedFacebook, Auth_AccountLink_AuthChangeErrorReconnect,
     Auth_AccountLink_AccountLinked, GameLogic = 8000, GameLogic_Profile_GetInitial,
     GameLogic_Profile_Initialize, GameLogic_InitStep_GetInitialState, GameLogic_InitStep_InitialState,
     GameLogic_QuestGetAll, GameLogic_QuestInitialize, GameLogic_GameModeSlots,
     GameLogic_SocialTeamServicesInitializationFailed, GameLogic_SocialFriendsServicesInitializationFailed,
     Store = 9000, Store_InitError, ForceToDefaultRoom = 10000, ForceToDefaultRoom_PvPLogicError,
     ForceToDefaultRoom_EnteringTimeoutExceeded, ForceToDefaultRoom_CriticalPing,
     ForceToDefaultRoom_RoomInitializationFailed, ForceToDefaultRoom_ServerUnavailable,
     ForceToDefaultRoom_UserNotAllowed, AdvertisingError = 12000, Advertising_Initialize,
     PluginsError = 13000, Plugins_EngineGamingService_Initialize);

/// An error that stops the flow and reaches the player.
struct AppException : Core::Error {
    // The second argument decides between the constructors: with AppException(code, 250) the 250
    // is taken as milliseconds and the message is the code's name. Left out, the time is 0 and the
    // cause is null.
    AppException(AppExceptionCode code, std::string message, int timeMs = 0,
                 std::exception_ptr innerException = nullptr);
    /// Its message is the code's name.
    explicit AppException(AppExceptionCode code, int timeMs = 0, std::exception_ptr innerException = nullptr);

    // Dividing by 1000 gives the family: Auth_AccountLink_AuthFailedFacebook is 7503 and so
    // belongs to 7000. The two restart codes, 1 and 2, lie below the first family.
    AppExceptionCode Code;
    // 0 is also the default, so it doesn't tell an instant failure from one that nobody timed.
    int TimeMs; // how long the failed step took, where it tells
    // Null when no other exception lies behind this one. Test it before std::rethrow_exception,
    // which must not be given a null pointer.
    std::exception_ptr InnerException;
};

/// Decides what the player sees of an error.
class IErrorHandler {
public:
    virtual ~IErrorHandler() = default;
    virtual void Handle(const AppException& exception) = 0;
};

} // namespace Game::Client::App
