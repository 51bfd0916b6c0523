/*
 * Registers the developer switches, tells whether a group has one switched on, and keeps the
 * advertising switches in the local preferences.
 */
#include "Game/Client/DebugTools/DevToolSettings.h"

namespace Game::Client::DebugTools {

MEMBERS(DevToolFlags);
MEMBERS(DevToolMetaSettings);
MEMBERS(DevToolDebugInfo);
MEMBERS(DevToolCommonState);
MEMBERS(DevToolPlayerState);
MEMBERS(DevToolPlayerShapeState);
MEMBERS(DevToolPlayerEquipmentState);
MEMBERS(DevToolZombieState);
MEMBERS(DevToolZombieShapeState);

bool DevToolFlags::HasAnyShowFlags() const {
    // Reads each member as a bool, so a derived group must not declare members of another type.
    // The const_cast serves reading only.
    return std::ranges::any_of(Class().Members(), [this](const Core::BoundMember& flag) {
        return flag.Get(const_cast<DevToolFlags*>(this)).Get<bool>();
    });
}

DevToolMetaSettings::DevToolMetaSettings(Core::Ref<Core::ILocalPlayerPrefs> prefs) {
    // Each key equals the property's name, which is also what OnPropertyChanged writes. Renaming a
    // property therefore loses its stored value.
    PutAdvertisingManagerTestSuiteEnable(prefs->GetBool("AdvertisingManagerTestSuiteEnable"));
    PutAdvertisingManagerDebugLogEnable(prefs->GetBool("AdvertisingManagerDebugLogEnable"));
    PutAdvertisingManagerWaterfallEnable(prefs->GetBool("AdvertisingManagerWaterfallEnable"));
    PutAdvertisingManagerIsDebug(prefs->GetBool("AdvertisingManagerIsDebug"));
    _prefs = std::move(prefs);
}

void DevToolMetaSettings::OnPropertyChanged(const Core::Member& member) {
    // The prefix decides: AdvertisingManagerIsDebug is stored, ShowQuestsId is not. The cast
    // requires every property with this prefix to be a bool.
    if (member.Name.starts_with("AdvertisingManager"))
        _prefs->SetBool(std::string(member.Name), *static_cast<const bool*>(member.Address(this)));
    ReactiveObject::OnPropertyChanged(member);
}

} // namespace Game::Client::DebugTools
