/*
 * Tests the device-facing services against a recorder that keeps each outgoing call as a line of
 * text, and the card photographer against a small screen in memory. The recorder is passed both as
 * the source of facts about the device and as the receiver of actions, so a test sets facts on it,
 * runs the service and compares the recorded lines. The photo test builds a scene instead, lets a
 * frame pass and then looks at pixels and at the state the card is left in.
 */
#include "Code/IoC/Device/PhotoBoxController.h"
#include "Code/IoC/Device/PlayGamesPcAdapter.h"
#include "Code/IoC/Device/ShareFeedbackManager.h"
#include "Code/IoC/Device/ShareSender.h"
#include "Core/Logging/LogManager.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Platform/SdlScreen.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/Image.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Scene/TestStage.h"
#include "tests/Kit/Services/RecordedDevice.h"

namespace Code::IoC::Device {

using namespace Game::Client;
using App::FeedbackLincCode;
using App::ShareResult;

class PhotoBoxTest : public Kit::TestStage {
protected:
    // The screen belongs to Drawing and not to the fixture, so it is set for each test and taken
    // away again in the destructor.
    PhotoBoxTest() { Kit::Drawing::SetScreen(Kit::SdlScreen::Memory(80, 60)); }
    ~PhotoBoxTest() override { Kit::Drawing::SetScreen(nullptr); }
};

TEST_F(PhotoBoxTest, ACardIsPhotographedAtItsFullSizeAndHangsAsBefore) {
    const auto canvas = Kit::SceneObject::Create("Canvas");
    canvas->Add<Kit::Canvas>();
    const auto window = Kit::SceneObject::Create("Window", canvas);
    const auto card = Kit::SceneObject::Create("Card", window);
    // A second child behind the card gives the sibling index a meaning: a card hung back at the
    // end would come out at 1 instead of 0.
    Kit::SceneObject::Create("Button", window);
    card->SetTag("PhotoCard");
    const auto image = card->Add<Kit::Image>();
    image->SetColor(*Kit::Color::Parse("#FF0000"));
    const auto rectangle = card->Get<Kit::UiRect>();
    rectangle->SetSize({64, 32});
    // At a quarter of its size the card covers 16 by 8 units, so a photo taken at the present
    // scale could not fill 64 by 32.
    rectangle->SetLocalScale({0.25f, 0.25f, 1});
    rectangle->SetAnchoredPosition({7, 5});
    Frame();
    const auto photo = PhotoBoxController().TakePhoto(64, 32);
    ASSERT_TRUE(photo);
    EXPECT_EQ(photo->Size(), (Kit::Vector2{64, 32}));
    // Pixels lie row by row, 64 to a row: 0 and 63 are the ends of the first row, 31 * 64 = 1984
    // and 2047 those of the last. Red in all four means that the card fills the photo.
    for (const size_t corner : {0u, 63u, 31u * 64, 31u * 64 + 63})
        EXPECT_EQ(photo->Pixels()[corner], Kit::Color32(255, 0, 0));
    EXPECT_EQ(card->Path(), "Canvas/Window/Card");
    EXPECT_EQ(card->SiblingIndex(), 0);
    EXPECT_EQ(rectangle->LocalScale().X, 0.25f);
    EXPECT_EQ(rectangle->AnchoredPosition(), (Kit::Vector2{7, 5}));

    card->Destroy();
    Frame();
    // With no tagged card left there is nothing to photograph, so the result is empty and an error
    // is reported.
    EXPECT_FALSE(PhotoBoxController().TakePhoto(64, 32));
    EXPECT_NE(TakeErrors(), "");
}

TEST(Device, SendsPlayersAndTheirMessagesOut) {
    const Core::RecordedLog log;
    const auto device = Core::Make<Kit::RecordedDevice>();
    device->Is.Model = "Phone & Co";
    const Core::Ref<Kit::Device> facts = device;
    const Core::Ref<Kit::DeviceActions> actions = device;
    const auto profile = Core::Make<Helpers::PrivateUserProfileData>();
    profile->UserId = 77;
    ShareFeedbackManager feedback(actions, facts, Core::Make<App::ClientIdentity>(Core::Dep(facts), 800, 600),
                                  profile, {}, {"help@example.org", "https://example.org"});
    // Four codes go in and three calls come out, because 99 opens nothing.
    for (const auto code : {FeedbackLincCode::Undefined, FeedbackLincCode::PrivacyPolicy,
                            FeedbackLincCode::Email, static_cast<FeedbackLincCode>(99)})
        feedback.ShareFeedback(code);
    // The exchange also empties the recorded lines, so that the letter below is found at index 0.
    EXPECT_EQ(std::exchange(device->Calls.Lines, {}),
              (std::vector<std::string>{"OpenAddress(https://example.org/lnk/undefined)",
                                        "OpenAddress(https://example.org/lnk/privacypolicy)",
                                        "OpenAddress(mailto:help@example.org)"}));
    feedback.ShareFeedback(FeedbackLincCode::EmailBug);
    const auto letter = device->Calls.Lines.at(0);
    // In percent-encoding %3A is a colon, %26 an ampersand and %0A a line break. An ampersand left
    // bare in the model's name would end the body of the mail address early.
    EXPECT_TRUE(letter.find("Device%20model%3A%20Phone%20%26%20Co%0A") != letter.npos) << letter;
    EXPECT_TRUE(letter.find("UID%3A%2077%0A%0AGit") != letter.npos) << letter;

    device->Calls.Lines.clear();
    device->ShareResult = 1;
    ShareSender sender(actions, Core::Ref<Kit::PictureReader>(Core::Make<Kit::SdlPictureReader>()),
                       Core::LogManager::GetLogger("Share"), "https://example.org");
    EXPECT_EQ(sender.SendShareMessage("Come", nullptr), ShareResult::Complete);
    // The picture is a render target, which the reader can't read. The sender gives up before it
    // reaches the device, so the earlier message stays the sole Share call.
    EXPECT_EQ(sender.SendShareMessage("Come", Kit::Picture::Target({4, 4})),
              ShareResult::ErrorCantReadTexture);
    EXPECT_EQ(device->Calls.Lines, std::vector<std::string>{"Share(Come, 0)"});
}

TEST(Device, KeysAreShownOnlyOnAPc) {
    struct Mapping : Kit::InputMapping {
        // Keeps just the number of keys in the first group; at(0) throws if a map comes without
        // groups.
        void SetMap(const Kit::InputMap& map) override { Keys = map.Groups.at(0).Actions.size(); }
        void ClearMap() override { Keys = 0; }
        size_t Keys = 0;
    };
    const Core::RecordedLog log;
    const auto device = Core::Make<Kit::RecordedDevice>();
    const auto mapping = Core::Make<Mapping>();
    PlayGamesPcAdapter adapter(Core::Ref<Kit::Device>(device), Core::Ref<Kit::InputMapping>(mapping),
                               Core::LogManager::GetLogger("Pc"));
    int rate = 60;
    const auto setRate = [&](int value) { rate = value; };
    adapter.OnAppStart(setRate);
    // One sum checks two things: no keys are mapped and the rate is still 60.
    EXPECT_EQ(mapping->Keys + rate, 60u);
    // The feature appears after the adapter was built, so OnAppStart has to ask for it on each
    // call and not once in the constructor.
    device->Features.insert("com.google.android.play.feature.HPE_EXPERIENCE");
    adapter.OnAppStart(setRate);
    EXPECT_EQ(mapping->Keys, 11u);
    EXPECT_EQ(rate, 120);
    adapter.OnAppFinish();
    EXPECT_EQ(mapping->Keys, 0u);
}

} // namespace Code::IoC::Device
