#include "Game/Client/Rooms/RoomFactory.h"

namespace Game::Client::Rooms {

namespace {

const Core::ClassInfo& ClassFor(RoomTypeCode type) {
    for (const auto* info : Core::ClassInfo::All())
        if (const auto* mark = info->IsA(Core::ClassOf<BaseRoom>()) ? info->Mark<RoomTypeCode>() : nullptr;
            mark && *mark == type)
            return *info;
    Core::Fail(Core::ErrorKind::KeyNotFound, "There is no class for rooms of type {0}", type);
}

} // namespace

Core::Ref<BaseRoom> RoomFactory::Create(const RoomDescriptorRef& descriptor, const JoinContext& context) {
    return MakeOrReport(_services, [&] {
        const Core::Value extra[] = {Core::Value(descriptor), Core::Value(context)};
        return _services.Create<BaseRoom>(ClassFor(descriptor->Descriptor->RoomType),
                                          std::span<const Core::Value>(extra));
    });
}

/// His match may begin all the same. So he is signed in anew, and comes to where he is. If nothing comes then
/// either, he is told.
void RoomFactory::ReportMissing(RoomTypeCode code) {
    using enum App::AppExceptionCode;
    _services.Resolve<App::IErrorHandler>()->Handle(App::AppException(
        code == RoomTypeCode::Null ? Network_ServerCommunicationError : Network_OperationRequestTimeout));
}

} // namespace Game::Client::Rooms
