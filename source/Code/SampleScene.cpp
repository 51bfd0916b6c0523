/*
 * Builds a whole demonstration scene in code, without a template. MakeSampleScene reads the files
 * through Content, sets up the camera and the walker's stage, and then lays the page with its
 * title, list, button and help text over them. The helpers return handles that later steps build
 * on: the sparkles follow the walker's skeleton, and the button's handler drives skeleton,
 * sparkles and status label together. A missing file ends the building with an error.
 */
#include "Code/SampleScene.h"

#include "Core/Io/Files.h"
#include "Kit/Assets/Font.h"
#include "Kit/Base/Time.h"
#include "Kit/Draw/SpriteRenderer.h"
#include "Kit/Effects/ParticleSystem.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Skeleton/BoneFollower.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/ClipRect.h"
#include "Kit/Ui/Image.h"
#include "Kit/Ui/Label.h"
#include "Kit/Ui/LayoutGroup.h"
#include "Kit/Ui/ScrollView.h"
#include "Kit/Ui/UiInput.h"

namespace Code {

using namespace Kit;

namespace {

constexpr Color Night = {0.13f, 0.12f, 0.24f}, Panel = {0.20f, 0.18f, 0.36f}, Row = {0.27f, 0.25f, 0.46f},
                Light = {0.93f, 0.92f, 1}, Soft = {0.70f, 0.68f, 0.88f}, Gold = {1, 0.84f, 0.36f};

constexpr float PixelsPerUnit = 100;

/// What the page is made of.
struct Content {
    Core::Files Files;
    Core::Ref<const Font> Plain, Bold;
    Core::Ref<const Sprite> Panel;

    // Reads what several boxes share just once: both fonts and the panel picture.
    explicit Content(const std::filesystem::path& folder) : Files(folder) {
        Plain = ReadFont("DejaVuSans.ttf");
        Bold = ReadFont("DejaVuSans-Bold.ttf");
        const auto panel = Sprite::Of(ReadPicture("pictures/panel.png"));
        // Has to be set here, while the sprite can still be changed: the member holds it as const.
        panel->Border = {14, 14, 14, 14};
        Panel = panel;
    }

    // Turns a missing file into an error that names its full path, so callers needn't check the
    // result.
    std::vector<std::byte> Read(const std::string& name) const {
        auto file = Files.Read(name);
        if (!file) Core::Fail(Core::ErrorKind::FileNotFound, "There is no {0}", Files.PathOf(name).string());
        return std::move(*file);
    }
    std::string ReadText(const std::string& name) const {
        const auto file = Read(name);
        // The length is given explicitly because the bytes have no closing zero.
        return {reinterpret_cast<const char*>(file.data()), file.size()};
    }
    Core::Ref<const Picture> ReadPicture(const std::string& name) const {
        return SdlPictureReader().Read(Read(name));
    }
    // Fonts come from the system's folder and not from the content folder, so the DejaVu fonts
    // must be installed there.
    static Core::Ref<const Font> ReadFont(const std::string& name) {
        const Core::Files system("/usr/share/fonts/truetype/dejavu");
        auto file = system.Read(name);
        if (!file) Core::Fail(Core::ErrorKind::FileNotFound, "There is no {0}", system.PathOf(name).string());
        return Core::Make<Font>(std::move(*file));
    }
};

/// Places are measured from the lower left corner of the parent.
Handle<UiRect> AddBox(const Handle<SceneObject>& parent, std::string name, const Rect& place) {
    const auto box = SceneObject::Create(std::move(name), parent)->GetOrAdd<UiRect>();
    // With both anchors in one point, the size delta set below is the box's full size; with the
    // pivot in the same corner, the position is that of the box's lower left corner.
    box->SetAnchorMin({0, 0});
    box->SetAnchorMax({0, 0});
    box->SetPivot({0, 0});
    box->SetAnchoredPosition(place.Min);
    box->SetSizeDelta(place.Size);
    return box;
}

Handle<Image> AddPanel(const Handle<SceneObject>& parent, std::string name, const Rect& place,
                       const Content& content, Color color) {
    const auto image = AddBox(parent, std::move(name), place)->Object()->Add<Image>();
    image->SetSprite(content.Panel);
    image->SetMode(ImageMode::Stretched);
    image->SetColor(color);
    return image;
}

Handle<Label> AddLabel(const Handle<SceneObject>& parent, const Rect& place,
                       const Core::Ref<const Font>& font, float size, Color color, std::string text,
                       Alignment alignment = Alignment::Left) {
    const auto label = AddBox(parent, "Label", place)->Object()->Add<Label>();
    label->SetFont(font);
    label->SetFontSize(size);
    label->SetColor(color);
    label->SetAlignment(alignment);
    label->SetText(std::move(text));
    // Lets a press reach the button or the list that the text lies on.
    label->TakesHits = false;
    return label;
}

/// Strolls to and fro.
class Walker : public Component {
    CLASS(Walker, Component)
    FIELD(From, float) = 0;
    FIELD(To, float) = 0;
    FIELD(Speed, float) = 0.9f; // units in a second

protected:
    // The sign of Speed is the direction, so turning round needs no further state.
    void OnUpdate() override {
        Vector3 place = Transform()->LocalPosition();
        place.X += Speed * Time::ScaledDelta();
        if (place.X < From || place.X > To) {
            // Puts the walker back on the edge before it turns; left outside, it could turn again
            // in a shorter next frame and get stuck. With To at 5.1 and a frame of 0.1 seconds,
            // 5.05 + 0.09 = 5.14 becomes 5.1, and the next frame gives 5.01.
            place.X = std::clamp(place.X, From, To);
            Speed = -Speed;
        }
        Transform()->SetLocalPosition(place);
        // A negative width mirrors the creature on its way back.
        Transform()->SetLocalScale({Speed < 0 ? -1.0f : 1.0f, 1, 1});
    }
};
MEMBERS(Walker);

/// The picture with the creature that walks before it.
Handle<SkeletonRenderer> AddStage(const Content& content) {
    const auto backdrop = SceneObject::Create("Backdrop")->Add<SpriteRenderer>();
    backdrop->SetSprite(Sprite::Of(content.ReadPicture("pictures/arena.png")));
    backdrop->Transform()->SetPosition({3, 1.7f, 0});

    const auto atlas =
        Core::Make<const SkeletonAtlas>(content.ReadText("skeletons/walker.regions.json"),
                                        content.ReadPicture("skeletons/walker.png"), "Skeleton/Tint");
    const auto creature = SceneObject::Create("Walker");
    creature->Transform().SetPosition({1.5f, 0.35f, 0});
    const auto skeleton = creature->Add<SkeletonRenderer>();
    skeleton->SetData(
        Core::Make<const SkeletonData>(content.ReadText("skeletons/walker.json"), atlas, 0.01f));
    // Between the backdrop and the sparkles, which take 2.
    skeleton->SortingOrder = 1;
    // Loops on track 0 and leaves track 1 to the wave that the button starts.
    skeleton->Tracks().Set(0, "walk", true);
    const auto walker = creature->Add<Walker>();
    // From must not exceed To, or std::clamp is undefined. The start at 1.5 lies between them, so
    // the first frame makes no jump. One way is 4.2 units, about 4.7 seconds at a speed of 0.9.
    walker->From = 0.9f;
    walker->To = 5.1f;
    return skeleton;
}

// Needs the skeleton from AddStage, whose bone the sparkles follow.
Handle<ParticleSystem> AddSparkles(const Content& content, const Handle<SkeletonRenderer>& skeleton) {
    const auto object = SceneObject::Create("Sparkles");
    const auto follower = object->Add<BoneFollower>();
    follower->Skeleton = skeleton;
    follower->SetBone("feeler");
    // A child of the follower, so that its own offset and turn hold while the bone moves the
    // parent.
    const auto sparkles = SceneObject::Create("Sparkle", object)->Add<ParticleSystem>();
    sparkles->Transform()->SetLocalPosition({0.02f, 0.42f, 0});
    sparkles->Transform()->SetLocalAngles({0, 0, 90});
    // At 24 a second and lifetimes from 0.5 to 1.1 seconds, some 12 to 26 sparks are alive at a
    // time.
    sparkles->Settings = {.Loop = true,
                          .Rate = 24,
                          .Shape = ParticleShape::Cone,
                          .Length = 0.1f,
                          .Angle = 60,
                          .InWorld = true,
                          .Gravity = 1.5f,
                          .Lifetime = {0.5f, 1.1f},
                          .Speed = {0.6f, 1.6f},
                          .Size = {0.08f, 0.2f},
                          .Color = Gold};
    sparkles->Sprite = Sprite::Of(content.ReadPicture("effects/spark.png"));
    sparkles->SortingOrder = 2;
    return sparkles;
}

// Name and details of each row. AddList takes the count from the array, so a new entry needs no
// other change.
constexpr std::pair<std::string_view, std::string_view> Places[] = {
    {"Moonlit Pier", "4 players, each for themselves"},
    {"Old Foundry", "two teams of three"},
    {"Whispering Reeds", "hold the middle"},
    {"Glass Garden", "6 players, one crown"},
    {"Sunken Theatre", "two teams of two"},
    {"Copper Bazaar", "collect and carry"},
    {"Windy Ledge", "do not fall"},
    {"Lantern Alley", "two teams of three"},
    {"Frozen Orchard", "4 players, each for themselves"},
    {"Clockwork Yard", "all against the machine"},
};

void AddList(const Handle<SceneObject>& page, const Content& content) {
    constexpr float Width = 520, RowHeight = 70, Gap = 8, Shown = 6;
    // Room for six rows and the five gaps between them: 6 * 70 + 5 * 8 = 460.
    const float height = Shown * RowHeight + (Shown - 1) * Gap;
    // Leaves a margin of 16 on each side of the view: it starts at 40 where the view starts at 56,
    // and is 32 larger both ways.
    AddPanel(page, "List", {{40, 40}, {Width + 32, height + 32}}, content, Panel);
    const auto view = AddBox(page, "View", {{56, 56}, {Width, height}});
    // Cuts off the rows that reach beyond the view.
    view->Object()->Add<ClipRect>();
    const auto rows = AddBox(view->Object(), "Rows", {{0, 0}, {Width, height}});
    // Hangs the rows from the view's upper left corner instead of AddBox's lower left, so that the
    // list begins with its first row and grows downwards. Ten rows take 10 * 70 + 9 * 8 = 772,
    // which leaves 312 to scroll to.
    rows->SetAnchorMin({0, 1});
    rows->SetAnchorMax({0, 1});
    rows->SetPivot({0, 1});
    rows->SetAnchoredPosition({0, 0});
    const auto column = rows->Object()->Add<ColumnLayout>();
    column->SetSpacing(Gap);
    // Replaces the height given above with that of the rows.
    column->SetFitsHeight(true);
    for (size_t i = 0; i < std::size(Places); ++i) {
        // The position stays empty because the column layout places the row.
        const auto row =
            AddPanel(rows->Object(), fmt::format("Row {}", i + 1), {{}, {Width, RowHeight}}, content, Row)
                ->Object();
        // Badge and number are both children of the row, hence the same place for both. Rows 1, 4,
        // 7 and 10 get the gold one.
        AddPanel(row, "Badge", {{14, 15}, {40, 40}}, content, i % 3 == 0 ? Gold : Soft);
        AddLabel(row, {{14, 15}, {40, 40}}, content.Bold, 20, Night, fmt::format("{}", i + 1),
                 Alignment::Center);
        AddLabel(row, {{70, 34}, {440, 28}}, content.Bold, 20, Light, std::string(Places[i].first));
        AddLabel(row, {{70, 11}, {440, 22}}, content.Plain, 15, Soft, std::string(Places[i].second));
    }
    const auto scroll = view->Object()->Add<ScrollView>();
    scroll->Content = rows;
}

} // namespace

void MakeSampleScene(const std::filesystem::path& folder, Audio& audio) {
    const Content content(folder);
    audio.LoadBank("sample", content.Read("sounds.zip"));

    // One unit of the map is 100 of the page, whose middle is the camera's.
    const auto camera = SceneObject::Create("Camera")->Add<Camera>();
    // Half of the page's height: 360 / 100 = 3.6 units.
    camera->Size = 360 / PixelsPerUnit;
    camera->Background = Night;
    const auto skeleton = AddStage(content);
    const auto sparkles = AddSparkles(content, skeleton);

    const auto canvas = SceneObject::Create("Canvas")->Add<Canvas>();
    canvas->ScalesWithScreen = true;
    // Scales by the window's height, as the camera does, so that page and map keep in step when
    // the width changes.
    canvas->Match = 1;
    canvas->Object()->Add<UiInput>();
    const auto frame = SceneObject::Create("Page", canvas->Object())->GetOrAdd<UiRect>();
    // The places below are measured within these 1280 by 720. The help panel, for one, ends at 640
    // + 600 = 1240 and so keeps a margin of 40, like the list on the left.
    frame->SetSizeDelta({1280, 720});
    const auto page = frame->Object();

    AddLabel(page, {{40, 620}, {560, 70}}, content.Bold, 52, Light, "Murble Arena");
    AddLabel(page, {{40, 572}, {560, 40}}, content.Plain, 26, Soft,
             "Where shall we <color=#FFD65C>meet</color> tonight?");
    AddList(page, content);

    const auto button =
        AddPanel(page, "Hello", {{640, 268}, {240, 72}}, content, Gold)->Object()->Add<Button>();
    // A child of the button, so its place counts from the button's corner and covers it whole.
    AddLabel(button->Object(), {{0, 0}, {240, 72}}, content.Bold, 26, Night, "Say hello", Alignment::Center);
    const auto status =
        AddLabel(page, {{904, 268}, {336, 72}}, content.Plain, 18, Soft, "Nobody has said hello yet.");
    AddPanel(page, "Help", {{640, 40}, {600, 188}}, content, Panel);
    AddLabel(
        page, {{664, 56}, {552, 156}}, content.Plain, 18, Light,
        "This page shows what the program has learnt so far. Drag the list to look further down. The button "
        "listens to the mouse, to a finger and to the Return key, and the walker hears it.\n\n"
        "<color=#FFD65C>There is no game to play yet.</color>");

    // Copies the handles, but holds the audio by reference, so the audio must outlive the button.
    // The count lives in the handler itself, which is why it is mutable.
    button->Click.Add([=, &audio, count = 0]() mutable {
        ++count;
        status->SetText(count == 1 ? "It has waved back once."
                                   : fmt::format("It has waved back {} times.", count));
        // Plays once over the walk; the empty entry queued after it then frees track 1 again.
        skeleton->Tracks().Set(1, "wave", false);
        skeleton->Tracks().QueueEmpty(1, 0.2f);
        sparkles->Play();
        const auto sound = audio.Create(audio.FindEvent("event:/ui/tick"));
        sound->Start();
        sound->Release();
    });
    // Lets the Return key press the button without a click beforehand.
    Control::Select(button);
}

} // namespace Code
