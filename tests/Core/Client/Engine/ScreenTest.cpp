/*
 * Opens a message box in a whole app that draws to a screen in memory, presses a button by touch
 * and checks that nothing of the box remains. The canvas, the layer and the services are put
 * together by hand, and the UI manager then opens the view from the type of its model. Time passes
 * only through app.Frame. A second box gets two clicks within one frame, of which just the first
 * may count.
 */
#include "Core/Base/Guard.h"
#include "Core/Client/Engine/UI/UIManager.h"
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Core/Client/UI/Views/MessageBox/MessageBoxViewModel.h"
#include "Core/Io/Files.h"
#include "Core/Logging/LoggerProvider.h"
#include "Core/Rx/RxExtensions.h"
#include "Kit/App/App.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Input/Input.h"
#include "Kit/Platform/SdlAudioOutput.h"
#include "Kit/Platform/SdlGlyphSource.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Platform/SdlScreen.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/Image.h"
#include "Kit/Ui/UiInput.h"

#include <gtest/gtest.h>

namespace Core::Client::UI {

using namespace Views::MessageBox;

// The brackets tell a localized text from one that was passed through as it is.
struct Words : ILocalizer {
    std::string Localize(std::string_view key) const override { return "<" + std::string(key) + ">"; }
};

TEST(Screen, MessageBox) {
    LogManager::Initialize(Make<LoggerProvider>(LogLevel::Info));
    // An error that ends in the handler would otherwise leave the test green. ADD_FAILURE marks it
    // as failed and lets it run on.
    SetErrorHandler([](std::string_view context, std::exception_ptr error) {
        ADD_FAILURE() << context << ": " << Describe(error);
    });
    Rx::RxExtensions::Initialize(Make<Rx::RxFacade>());
    Kit::App app("build/test/content/sample", {.Screen = Kit::SdlScreen::Memory(1280, 720),
                                               .Sound = Make<Kit::SdlAudioOutput>("dummy"),
                                               .Pictures = Make<Kit::SdlPictureReader>(),
                                               .Fonts = &Kit::SdlGlyphSource::Open});
    const auto canvas = Kit::SceneObject::Create("Canvas");
    canvas->Add<Kit::Canvas>()->ScalesWithScreen = true;
    canvas->Add<Kit::UiInput>();
    const auto layer = Kit::SceneObject::Create("Messages", canvas);
    // Anchors from 0 to 1 without any extra size stretch the layer over the whole canvas.
    layer->Transform().Object()->Get<Kit::UiRect>()->SetAnchorMin({0, 0});
    layer->Get<Kit::UiRect>()->SetAnchorMax({1, 1});
    layer->Get<Kit::UiRect>()->SetSizeDelta({0, 0});

    Container services;
    services.Bind<ILocalizer>().To<Words>().Single();
    services.Run();
    const auto manager = Make<Engine::UI::UIManager>(services, canvas);
    std::string log;
    const auto model = manager->ShowView<MessageBoxViewModel>();
    ASSERT_TRUE(model);
    model->SetTitle("TITLE");
    model->SetMessage("Do you really want to leave?");
    model->AddButton("YES", [&] { log += "yes "; });
    model->AddButton(
        "NO", [&] { log += "no "; }, true);
    model->AddCloseCommand([&] { log += "close "; });
    for (int i = 0; i < 5; ++i) app.Frame(0.1f);
    // The picture is there to be looked at; nothing is compared with it.
    Files("build").Write("box.png", Kit::SdlPictureReader().Write(*Kit::Drawing::Read(nullptr)));
    const auto buttons = canvas->Find("Messages/MessageBox/Box/Buttons");
    ASSERT_EQ(buttons->ChildCount(), 2)
        << model->Buttons.Count()
        << canvas->Find("Messages/MessageBox")->Get<Engine::UI::View>()->Source().Get();

    // Buttons stand in the order in which they were added, so child 1 is "NO".
    const auto no = buttons->Child(1)->Get<Kit::Image>()->Rectangle();
    // Watches the model without owning it, to count its owners at the end.
    std::weak_ptr<void> life = model.Shared();
    const Kit::Vector3 point = no->Position();
    Kit::Input::Touch(1, {point.X, point.Y}, Kit::PointerPhase::Began);
    // The press needs a frame of its own before the release, so that the two are seen one after
    // the other.
    app.Frame(0.1f);
    Kit::Input::Touch(1, {point.X, point.Y}, Kit::PointerPhase::Ended);
    app.Frame(0.1f);
    // The button's command has run alone: closing the box this way doesn't call the close command
    // as well.
    EXPECT_EQ(log, "no ");
    EXPECT_EQ(layer->ChildCount(), 0);
    EXPECT_FALSE(model->IsInitialized());
    // The one owner left is the variable model, so the manager, the view and the buttons have all
    // let go.
    EXPECT_EQ(life.use_count(), 1);

    // Two fingers, two buttons, one frame.
    log = "";
    auto other = manager->ShowView<MessageBoxViewModel>();
    other->AddButton("YES", [&] { log += "yes "; });
    other->AddButton("NO", [&] { log += "no "; });
    app.Frame(0.1f);
    const auto both = canvas->Find("Messages/MessageBox/Box/Buttons");
    const auto yes = both->Child(0)->Get<Kit::Button>(), second = both->Child(1)->Get<Kit::Button>();
    // Without this reference the test no longer keeps the model alive during the clicks.
    other = nullptr;
    yes->Click.Invoke();
    // The first click has already closed the box, though its objects may last until the next
    // frame, so this one must have no effect.
    second->Click.Invoke();
    EXPECT_EQ(log, "yes ");
    app.Frame(0.1f);
    EXPECT_EQ(layer->ChildCount(), 0);
}

} // namespace Core::Client::UI
