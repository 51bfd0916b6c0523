/*
 * Gives picture tests a base that shows views with their content, lets time pass in fixed steps
 * and writes what is drawn to files. A test shows a view through Manager, calls Play up to the
 * moment it wants, saves one picture or a set of shapes, and ends with ExpectNoErrors, which reads
 * the log gathered so far.
 */
#pragma once

#include "Core/Client/Engine/UI/UIManager.h"
#include "Game/Client/Engine/Stuff/StuffTemplateProcessor.h"
#include "Game/Common/Protocol/ProfileMessages.h"
#include "Kit/Assets/Assets.h"
#include "tests/Core/Chron/TestClock.h"
#include "tests/Game/Client/Contexts/ContextTest.h"
#include "tests/Game/Client/Engine/Fight/ContentResources.h"
#include "tests/Game/Client/Engine/Rooms/RoomServices.h"
#include "tests/Game/Client/Engine/UI/WindowServices.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"
#include "tests/Kit/App/TestApp.h"

namespace Code {

using namespace Game::Client;

/// Screens of the hub and around it as the player sees them, with the texts and pictures of the content.
class PicturedScreens : public Kit::TestApp,
                        protected ClientServices,
                        protected UserProfile::PlayerServices,
                        protected Game::Client::Engine::UI::WindowServices {
protected:
    PicturedScreens();
    ~PicturedScreens() override;

    // The lambda keeps the pointer and not the text, so the name has to outlive the binding, as a
    // string literal does.
    template <class T> void BindContent(const char* name) {
        Services.Bind<T>().By([name](const Core::Request&) { return Kit::Assets::Find<T>(name); }).Single();
    }
    void ExpectNoErrors() const {
        for (const auto& line : Log.Lines()) EXPECT_FALSE(line.starts_with("Error")) << line;
    }
    /// In 4:3, 16:9 and 21:9.
    void SaveShapes(const std::string& name) {
        // 1280 comes last, so whatever the test saves afterwards is 16:9 again.
        for (const int width : {960, 1680, 1280}) {
            Kit::Drawing::SetScreen(Kit::SdlScreen::Memory(width, 720));
            // Time goes on between the shapes: each is taken 0.2 s after the one before.
            Play(2);
            SavePicture(width == 1280 ? name + ".png" : fmt::format("{}_{}.png", name, width));
        }
    }
    // A step is 0.1 s, so Play(12) is 1.2 s. The clock moves first, so coroutines and the frame
    // already meet the new time.
    void Play(int frames) {
        for (int i = 0; i < frames; ++i) {
            Clock.Advance(Core::TimeSpan::FromSeconds(0.1)); // however long the pictures take
            Coroutines->Update(0.1f);
            Frames(1);
        }
    }

    Core::TestClock Clock;
    Core::Ref<Contexts::RecordedRooms> Rooms = Core::Make<Contexts::RecordedRooms>();
    Core::Ref<Game::Client::Engine::Fight::ContentResources> Resources =
        Core::Make<Game::Client::Engine::Fight::ContentResources>();
    Core::Ref<Game::Client::Engine::Rooms::TestPreloader> Preloader =
        Core::Make<Game::Client::Engine::Rooms::TestPreloader>();
    // A shared_ptr<void> still destroys the real object, by the deleter it was created with.
    std::shared_ptr<void> Hub; // its services
    Core::Ref<Core::Client::Engine::UI::UIManager> Manager;
};

} // namespace Code
