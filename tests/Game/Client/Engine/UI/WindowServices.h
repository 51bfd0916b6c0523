/*
 * Gives tests simple versions of the platform services that windows ask for, and binds them into a
 * container in one step. A fixture derives from WindowServices and passes its container; windows
 * resolved from it then talk to the same objects that the fixture holds. Through those refs a test
 * can set what a service answers and read what was asked of it.
 */
#pragma once

#include "Core/Ioc/Container.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/App/IPlatformInfo.h"
#include "Game/Client/App/IShareFeedbackManager.h"
#include "Game/Client/App/IStoreReviewManager.h"
#include "Game/Client/DebugTools/IDevToolsCommandsFilter.h"

namespace Game::Client::Engine::UI {

// Keeps the codes in the order of the calls, repeats included, so a test can tell one share from
// two.
struct TestFeedback : Client::App::IShareFeedbackManager {
    void ShareFeedback(Client::App::FeedbackLincCode code) override { Shared.push_back(code); }
    std::vector<Client::App::FeedbackLincCode> Shared;
};

struct TestPlatform : Client::App::IPlatformInfo {
    Client::App::InputScheme InputScheme() const override { return Used; }
    // Takes the first of the available schemes, so a test that changes the list must leave at
    // least one in it.
    Client::App::InputScheme DefaultInputScheme() const override { return Available[0]; }
    const std::vector<Client::App::InputScheme>& AvailableInputSchemes() const override { return Available; }
    // The flag is ignored: the scheme in use and the saved one are a single field here, so a
    // change shows in both at once.
    void SetInputScheme(Client::App::InputScheme scheme, bool) override { Used = scheme; }
    Client::App::InputScheme GetSavedInputScheme() const override { return Used; }
    std::vector<Client::App::InputScheme> Available = {Client::App::InputScheme::Touchscreen,
                                                       Client::App::InputScheme::Controller};
    Client::App::InputScheme Used = Client::App::InputScheme::Touchscreen;
};

struct TestReviews : Client::App::IStoreReviewManager {
    bool IsBlocked() const override { return false; }
    // Hands out the subject itself, so a test can push a value into Shown to tell the listeners
    // about the review window.
    Core::Rx::Observable<bool> RateNativeWindowLaunchInfo() const override { return Shown; }
    void Initialize() override {}
    void LaunchReviewFlow() override { ++Launched; }
    void Dispose() override {}
    Core::Ref<Core::Rx::ISubject<bool>> Shown = Core::Rx::RxExtensions::CreateSubject<bool>();
    int Launched = 0;
};

/// One tool of each kind.
struct TestTools : DebugTools::IDevToolsCommandsFilter {
    std::vector<DebugTools::CommandGroup>
    GetCommandGroups(Common::Entities::Room::RoomTypeCode,
                     Common::Entities::Account::UserRoleCode) const override {
        // Both tools write to the same list through this pointer, so the object must outlive the
        // groups it gives out.
        const auto note = [this](int value) { Used.push_back(value); };
        // Room type and role are not looked at, so everyone gets the same two tools; the first
        // takes a number and the second does not ask for one.
        return {{DebugTools::DevToolCategory::Common,
                 {{.Name = "Number", .Use = note, .TakesNumber = true}, {.Name = "Once", .Use = note}}}};
    }
    // Mutable because the tools are made in a const method and yet have to record their use.
    mutable std::vector<int> Used;
};

/// What the windows above the hub ask for beside the hub's own services.
struct WindowServices {
    // The refs below have their initialisers, so all four objects exist before this body binds
    // them.
    explicit WindowServices(Core::Container& services) {
        services.Bind<Client::App::IShareFeedbackManager>().ToObject(Feedback);
        services.Bind<Client::App::IPlatformInfo>().ToObject(Platform);
        services.Bind<Client::App::IStoreReviewManager>().ToObject(Reviews);
        services.Bind<DebugTools::IDevToolsCommandsFilter>().ToObject(Tools);
    }

    Core::Ref<TestFeedback> Feedback = Core::Make<TestFeedback>();
    Core::Ref<TestPlatform> Platform = Core::Make<TestPlatform>();
    Core::Ref<TestReviews> Reviews = Core::Make<TestReviews>();
    Core::Ref<TestTools> Tools = Core::Make<TestTools>();
};

} // namespace Game::Client::Engine::UI
