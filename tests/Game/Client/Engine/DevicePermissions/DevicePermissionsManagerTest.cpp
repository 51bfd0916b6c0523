/*
 * Checks when the player is asked about notifications and what his answer leads to. The phone's
 * permissions and the screens are replaced by simple ones, so a test sees the question as one more
 * opened screen, presses its button, and then plays the system's part by setting the phone's
 * status. What decides whether to ask is the player's total reputation and the status of the
 * permission.
 */
#include "Game/Client/Engine/DevicePermissions/DevicePermissionsManager.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "tests/Core/Client/OpenedScreens.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"

namespace Game::Client::Engine::DevicePermissions {

using Core::Client::Engine::UI::Extensions::MessageBoxModel;
using Kit::PermissionStatus;

/// Asks its owner.
struct Phone : Kit::Permissions {
    PermissionStatus Notifications() const override { return Status; }
    // The request stays pending until a test sets the status, as the system would after its own
    // dialog.
    void RequestNotifications() override { Status = PermissionStatus::RequestPending; }
    PermissionStatus Status = PermissionStatus::NotRequested;
};

class DevicePermissionsManagerTest : public UserProfile::PlayerTest {
protected:
    DevicePermissionsManagerTest() {
        Services.Bind<Kit::Permissions>().ToObject(Device);
        Services.Bind<Core::Client::UI::IUIManager>().ToObject(Screens);
        // Both bindings must be there before the manager is created from these services.
        Manager = Services.Create<DevicePermissionsManager>();
        Profile->Initialize(Entry);
    }
    /// Asks, and presses a button if there is one; false when nobody was asked.
    bool Ask(int reputation, size_t button) {
        Entry.Resources[UserProfile::ResourceType::TotalReputation] = reputation;
        Push();
        // The list of screens grows only if a question was opened, so an unchanged size means that
        // nobody was asked.
        const auto before = Screens->All.size();
        Coroutines->RunCoroutine(Manager->Validate({DevicePermissionType::Notifications}));
        if (Screens->All.size() == before) return false;
        const auto box = Core::As<MessageBoxModel>(Screens->All.back()->GetModel());
        // The handler is copied out, so that it outlives the box if the click closes it.
        const auto click = box->Buttons.Items()[button]->Click;
        click();
        Pass(0.1);
        return true;
    }

    Core::Ref<Phone> Device = Core::Make<Phone>();
    Core::Ref<Core::Client::UI::OpenedScreens> Screens =
        Core::Make<Core::Client::UI::OpenedScreens>(Services);
    Core::Ref<DevicePermissionsManager> Manager;
};

TEST_F(DevicePermissionsManagerTest, AsksAgainWhenThePlayerHasComeFurtherUntilHeAgrees) {
    constexpr size_t No = 0, Yes = 1;
    // Refused at 40, the question returns at 140 but not at 139: he must have earned 100 more.
    EXPECT_TRUE(Ask(40, No));
    EXPECT_FALSE(Ask(139, No));
    EXPECT_TRUE(Ask(140, Yes));
    EXPECT_EQ(Device->Status, PermissionStatus::RequestPending);
    // Now the system refuses. The manager notices while time passes and logs it, and after that
    // even a reputation of 1000 brings no question.
    Device->Status = PermissionStatus::Denied;
    Pass(0.1);
    EXPECT_TRUE(Log.Contains("Request failed: Denied"));
    EXPECT_FALSE(Ask(1000, No));
}

TEST_F(DevicePermissionsManagerTest, WhatIsAllowedIsNotAskedFor) {
    Device->Status = PermissionStatus::Allowed;
    EXPECT_FALSE(Ask(40, 0));
    // With the permission already given, no reputation is stored for a later question either.
    EXPECT_FALSE(Prefs->Exists("DevicePermissionTriggerNotificationReputation"));
}

} // namespace Game::Client::Engine::DevicePermissions
