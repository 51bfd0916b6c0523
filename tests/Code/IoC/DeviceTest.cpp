#include "Code/IoC/Device/PhotoBoxController.h"
#include "Code/IoC/Device/PlayGamesPcAdapter.h"
#include "Code/IoC/Device/ShareFeedbackManager.h"
#include "Code/IoC/Device/ShareSender.h"
#include "Core/Logging/LogManager.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Draw/MeshRenderer.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Platform/SdlScreen.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Scene/TestStage.h"
#include "tests/Kit/Services/RecordedDevice.h"

namespace Code::IoC::Device {

using namespace Game::Client;
using App::FeedbackLincCode;
using App::ShareResult;

class PhotoBoxTest : public Kit::TestStage {
protected:
    PhotoBoxTest() { Kit::Drawing::SetScreen(Kit::SdlScreen::Memory(80, 60)); }
    ~PhotoBoxTest() override { Kit::Drawing::SetScreen(nullptr); }

    static void Fill(int layer, Kit::Color32 color) {
        const auto object = Kit::SceneObject::Create("Square");
        object->SetLayer(layer);
        const auto renderer = object->Add<Kit::MeshRenderer>();
        Kit::Mesh mesh;
        mesh.AddQuad({{-2, -2}, {4, 4}});
        renderer->SetMesh(mesh);
        renderer->Color = color;
    }
};

TEST_F(PhotoBoxTest, APhotoShowsItsLayerAlone) {
    const auto camera = Kit::SceneObject::Create("Camera")->Add<Kit::Camera>();
    camera->Kind = Kit::CameraKind::Overlay;
    const auto canvas = Kit::SceneObject::Create("Canvas")->Add<Kit::Canvas>();
    canvas->ScalesWithScreen = true;
    Fill(3, {255, 0, 0});
    Fill(4, {0, 255, 0});
    const auto photo = PhotoBoxController(camera, canvas, 3).TakePhoto(64, 32);
    ASSERT_TRUE(photo);
    EXPECT_EQ(photo->Size(), (Kit::Vector2{64, 32}));
    EXPECT_EQ(photo->Pixels()[16 * 64 + 32], Kit::Color32(255, 0, 0));
    EXPECT_EQ(camera->Mask, ~0u);
    EXPECT_EQ(camera->Kind, Kit::CameraKind::Overlay);
    EXPECT_FALSE(camera->Target);
    EXPECT_TRUE(canvas->ScalesWithScreen);

    camera->Destroy();
    Frame();
    EXPECT_FALSE(PhotoBoxController(camera, canvas, 3).TakePhoto(64, 32));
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
                                  profile, {"help@example.org", "https://example.org"});
    for (const auto code : {FeedbackLincCode::Undefined, FeedbackLincCode::PrivacyPolicy,
                            FeedbackLincCode::Email, static_cast<FeedbackLincCode>(99)})
        feedback.ShareFeedback(code);
    EXPECT_EQ(std::exchange(device->Calls.Lines, {}),
              (std::vector<std::string>{"OpenAddress(https://example.org/lnk/undefined)",
                                        "OpenAddress(https://example.org/lnk/privacypolicy)",
                                        "OpenAddress(mailto:help@example.org)"}));
    feedback.ShareFeedback(FeedbackLincCode::EmailBug);
    const auto letter = device->Calls.Lines.at(0);
    EXPECT_TRUE(letter.find("Device%20model%3A%20Phone%20%26%20Co%0A") != letter.npos) << letter;
    EXPECT_TRUE(letter.find("UID%3A%2077%0A%0AGit") != letter.npos) << letter;

    device->Calls.Lines.clear();
    device->ShareResult = 1;
    ShareSender sender(actions, Core::Ref<Kit::PictureReader>(Core::Make<Kit::SdlPictureReader>()),
                       Core::LogManager::GetLogger("Share"));
    EXPECT_EQ(sender.SendShareMessage("Come", nullptr), ShareResult::Complete);
    EXPECT_EQ(sender.SendShareMessage("Come", Kit::Picture::Target({4, 4})),
              ShareResult::ErrorCantReadTexture);
    EXPECT_EQ(device->Calls.Lines, std::vector<std::string>{"Share(Come, 0)"});
}

TEST(Device, KeysAreShownOnlyOnAPc) {
    struct Mapping : Kit::InputMapping {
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
    EXPECT_EQ(mapping->Keys + rate, 60u);
    device->Features.insert("com.google.android.play.feature.HPE_EXPERIENCE");
    adapter.OnAppStart(setRate);
    EXPECT_EQ(mapping->Keys, 11u);
    EXPECT_EQ(rate, 120);
    adapter.OnAppFinish();
    EXPECT_EQ(mapping->Keys, 0u);
}

} // namespace Code::IoC::Device
