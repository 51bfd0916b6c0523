/*
 * Declares how the player's name, name style and avatar are offered and changed, as an interface
 * and the final class that implements it on ContextBase. The two Defs getters return references,
 * so a caller reads the choices without owning them. Each setter gives its outcome through an
 * Observable, so a caller has to subscribe to learn whether the change went through.
 */
#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Helpers/UserProfileName.h"

namespace Game::Client::Contexts {

using Common::Helpers::ChangeProfileNameResultCode;

/// How the player shows himself to others.
class IEditProfileContext {
public:
    // Virtual, so that an implementation can be destroyed through a pointer to this interface.
    virtual ~IEditProfileContext() = default;

    virtual const Common::Definitions::Models::Defs<Common::Definitions::Models::Inventory::NameStyleDef>&
    NameStyleDefs() const = 0;
    virtual const Common::Definitions::Models::Defs<Common::Definitions::Models::Inventory::AvatarDef>&
    AvatarDefs() const = 0;

    /// An answer that doesn't come is UnknownError.
    virtual Core::Rx::Observable<ChangeProfileNameResultCode> SetName(const std::string& name) = 0;
    /// These two tell whether the server agrees.
    virtual Core::Rx::Observable<bool> SetNameStyle(int nameStyleId) = 0;
    virtual Core::Rx::Observable<bool> SetAvatar(int avatarId) = 0;
    // Returned by value: the caller may alter the name before handing it to SetName.
    virtual std::string GetRandomUserName() const = 0;
};

class EditProfileContext final : public ContextBase, public IEditProfileContext {
    CLASS(EditProfileContext, ContextBase, IEditProfileContext)
public:
    using ContextBase::ContextBase;

    const Common::Definitions::Models::Defs<Common::Definitions::Models::Inventory::NameStyleDef>&
    NameStyleDefs() const override;
    const Common::Definitions::Models::Defs<Common::Definitions::Models::Inventory::AvatarDef>&
    AvatarDefs() const override;
    Core::Rx::Observable<ChangeProfileNameResultCode> SetName(const std::string& name) override;
    Core::Rx::Observable<bool> SetNameStyle(int nameStyleId) override;
    Core::Rx::Observable<bool> SetAvatar(int avatarId) override;
    std::string GetRandomUserName() const override;
};

} // namespace Game::Client::Contexts
