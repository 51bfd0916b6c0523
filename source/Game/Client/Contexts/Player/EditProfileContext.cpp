/*
 * Lets the player change his name, name style and avatar, and proposes random names. Style and
 * avatar are plain requests whose reply becomes true or false. The name takes another way: its
 * request travels inside an ads message, and its outcome is told through a separate subject, so
 * that an error too arrives as a result code. The definitions and name parts come from the shared
 * facade.
 */
#include "Game/Client/Contexts/Player/EditProfileContext.h"

#include "Core/Base/Guard.h"
#include "Core/Base/Random.h"
#include "Game/Client/Contexts/UnwrapAds.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/UserNameParts.h"
#include "Game/Common/Protocol/InventoryMessages.h"

namespace Game::Client::Contexts {

MEMBERS(EditProfileContext);

using Common::Definitions::BaseDataFacade;
using Common::Protocol::StatusCode;
using Common::Protocol::Service::AdRewardResultCode;

const Common::Definitions::Models::Defs<Common::Definitions::Models::Inventory::NameStyleDef>&
EditProfileContext::NameStyleDefs() const {
    return BaseDataFacade::Instance().NameStyleDefs();
}

const Common::Definitions::Models::Defs<Common::Definitions::Models::Inventory::AvatarDef>&
EditProfileContext::AvatarDefs() const {
    return BaseDataFacade::Instance().AvatarDefs();
}

// The stream gives one code and then completes, whether the server agrees, refuses or the request
// fails. The name isn't checked here before it is sent.
Core::Rx::Observable<ChangeProfileNameResultCode> EditProfileContext::SetName(const std::string& name) {
    using enum ChangeProfileNameResultCode;
    const auto result = Core::Rx::RxExtensions::CreateSubject<ChangeProfileNameResultCode>();
    // Both outcomes end through this, so no path can forget the completion. It holds the subject
    // by value because it runs after SetName has returned.
    const auto end = [result](ChangeProfileNameResultCode code) {
        result->OnNext(code);
        result->OnCompleted();
    };
    ApiMsgAds::ChangeNameC2S request;
    request.Name = name;
    // The request is wrapped in the common ads envelope, and UnwrapAds takes the matching reply
    // out again; the type named there must be that of the wrapped request.
    Ask(Common::Protocol::Wrap<Common::Protocol::ApiAdsC2S>(request),
        [](const auto& reply) { return UnwrapAds<ApiMsgAds::ChangeNameC2S>(reply)->Result; })
        .Subscribe(
            [end](AdRewardResultCode code) {
                // The two enums differ, so the code is translated: Success stays Success, and
                // every other result becomes UnknownError.
                end(code == AdRewardResultCode::Success ? Success : UnknownError);
            },
            [this, end](const std::exception_ptr& error) {
                Log->Error("Change name operation timed out {0}", Core::Describe(error));
                // Turns the failure into an ordinary item, so the subscriber needs no error
                // handler for it. The cause remains in the log.
                end(UnknownError);
            });
    return Core::Rx::Observable<ChangeProfileNameResultCode>(result);
}

// Gives false for any status but Ok. Unlike SetName, it returns the stream from Ask directly and
// doesn't turn errors into an item.
Core::Rx::Observable<bool> EditProfileContext::SetNameStyle(int nameStyleId) {
    Common::Protocol::SetNameStyleC2S request;
    request.NameStyleId = nameStyleId;
    return Ask(request, [](const auto& reply) { return reply->Status == StatusCode::Ok; });
}

Core::Rx::Observable<bool> EditProfileContext::SetAvatar(int avatarId) {
    Common::Protocol::SetAvatarC2S request;
    request.AvatarId = avatarId;
    return Ask(request, [](const auto& reply) { return reply->Status == StatusCode::Ok; });
}

// Joins a random first and a random last name with a space. The two are drawn independently, so 10
// first and 20 last names give up to 200 combinations. Whether the name is taken isn't checked.
std::string EditProfileContext::GetRandomUserName() const {
    const auto parts = BaseDataFacade::Instance().UserNameParts();
    // The list's size is the bound of the draw, so both lists need at least one name.
    const auto any = [](const Core::List<Core::Text>& names) {
        return names[Core::ConcurrentRandom::Instance().Next(static_cast<int>(names.size()))];
    };
    return Core::Format("{0} {1}", any(parts->FirstNames), any(parts->LastNames));
}

} // namespace Game::Client::Contexts
