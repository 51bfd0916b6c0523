/*
 * Runs a page whose objects and links come from a template. Open loads the sounds and the template
 * and then hands the page its audio, which SayHello needs. OnWake sets the walker going and fills
 * the list, OnUpdate fits the view to the window, and SayHello answers the greeting with a wave,
 * sparkles and a sound.
 */
#include "Code/SamplePage.h"

#include "Kit/Assets/Assets.h"
#include "Kit/Assets/TextAsset.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/Image.h"

namespace Code {

using Kit::Assets, Kit::Handle, Kit::Label;

FIELDS(SamplePlace, Name, Details);
MEMBERS(SamplePage);

void SamplePage::Open(Kit::Audio& audio) {
    audio.LoadBank("sample", Assets::Find<Kit::TextAsset>("sounds")->Bytes());
    Kit::Scene::Load(*Assets::Find<Kit::ObjectTemplate>("page"));
    // Only the address is kept, so the audio must outlive the page.
    Kit::Scene::FindFirst<SamplePage>()->_audio = &audio;
}

void SamplePage::OnWake() {
    const auto text = [](std::string_view name) { return Assets::Find<Kit::TextAsset>(name)->Text(); };
    const auto atlas = Core::Make<const Kit::SkeletonAtlas>(
        text("skeletons/walker.regions"), Assets::Find<Kit::Picture>("skeletons/walker"), "Skeleton/Tint");
    Walker->SetData(Core::Make<const Kit::SkeletonData>(text("skeletons/walker"), atlas, 0.01f));
    Walker->Tracks().Set(0, "walk", true);
    Feeler->SetBone("feeler");

    for (size_t i = 0; i < Places.size(); ++i) {
        const auto row = Row->Root().Copy({.Parent = Rows->Object()});
        const auto write = [&](std::string_view path, const std::string& text) {
            row->Find(path)->Get<Label>()->SetText(text);
        };
        write("Badge/Number", std::to_string(i + 1));
        write("Name", Places[i].Name);
        write("Details", Places[i].Details);
        // Gilds the badges 1, 4, 7 and so on; the others keep the template's colour.
        if (i % 3 == 0) row->Find("Badge")->Get<Kit::Image>()->SetColor(*Kit::Color::Parse("#FFD65C"));
    }
    Kit::Control::Select(Hello);
}

/// Both the canvas and the map behind it show the whole page, whatever the shape of the window.
void SamplePage::OnUpdate() {
    const Kit::Vector2 page = Rectangle()->Size(), screen = Kit::Drawing::ScreenSize();
    // The page's own height, or more where the window is too narrow for its width. A page of 1280
    // by 720 in a window of 1024 by 768 needs 1280 * 768 / 1024 = 960, so Match is 0 and the
    // camera's size 4.8. At 1920 by 1080 it stays 720, with Match 1 and size 3.6.
    const float height = std::max(page.Y, page.X * screen.Y / screen.X);
    Canvas->Match = height > page.Y ? 0 : 1;
    Camera->Size = height / 2 / 100; // a unit of the map is as long as 100 of the page
}

void SamplePage::SayHello() {
    ++_hellos;
    Status->SetText(_hellos == 1 ? "It has waved back once."
                                 : fmt::format("It has waved back {} times.", _hellos));
    // The wave has a track of its own, so the walk on track 0 goes on beneath it.
    Walker->Tracks().Set(1, "wave", false);
    Walker->Tracks().QueueEmpty(1, 0.2f);
    Sparkles->Play();
    const auto sound = _audio->Create(_audio->FindEvent("event:/ui/tick"));
    sound->Start();
    sound->Release();
}

} // namespace Code
