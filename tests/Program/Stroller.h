#pragma once

#include "Core/Client/Engine/UI/ViewBase.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/Graphic.h"
#include "tests/Program/AppStage.h"

namespace Code {

/// Somebody walks through the menus, as fast as the machine can: each frame is a tenth of a second, and
/// nothing is drawn that nobody looks at, nor played.
class Stroller : public AppStage {
protected:
    Stroller(int matchSeconds, int lobbySeconds, Tools::GameService::Settings settings = {})
        : AppStage(matchSeconds, lobbySeconds, std::move(settings), 4, false) {}

    /// What is drawn only has to be there for a finger.
    class Darkness final : public Kit::Screen {
    public:
        Kit::Vector2 Size() const override { return {1280, 720}; }
        std::vector<int> RefreshRates() const override { return {60}; }
        void SetTarget(Core::Ptr<const Kit::Picture>) override {}
        void Clear(Kit::Color) override {}
        void Draw(const Kit::Batch&) override {}
        std::vector<Kit::Color32> Read() override { return std::vector<Kit::Color32>(1280 * 720); }
        void Show() override {}
    };
    bool BeginsInTheHub() {
        if (!ReachesTheHub()) return false;
        Clock.Step(Core::TimeSpan::FromSeconds(0.1));
        Kit::Drawing::SetScreen(Core::Make<Darkness>());
        return true;
    }

    bool IsInHubRoom() {
        const auto room = Program->Services().Resolve<Rooms::IRoomController>()->Room();
        return room && room->Type() == Rooms::RoomTypeCode::Meta;
    }
    /// The screen that has the focus.
    static std::string Front() {
        for (const auto& view : Kit::Scene::FindAll<Core::Client::Engine::UI::View>()) {
            const auto shown = Core::As<Core::Client::UI::ViewModel>(view->Source());
            if (shown && shown->IsInitialized() && shown->IsFocused()) return view->Object()->Path();
        }
        return "nothing";
    }
    /// A finger on its middle would press it.
    static bool IsInFront(const Kit::SceneObject& object) {
        const auto hit = Kit::Graphic::TopHit(PlaceOf(object));
        return hit && (&*hit->Object() == &object || hit->Object()->IsBelow(object));
    }
    /// By the back key; what doesn't listen to it wants to be taken or answered.
    void GoBack() {
        const auto before = Front();
        for (int i = 0; i < 2; ++i) { // once for what lies on the page
            Kit::Input::SetKey(Kit::Key::Escape, true);
            Kit::Input::SetKey(Kit::Key::Escape, false);
            Frames(8);
            if (Front() != before || before == TitleScreen) return;
        }
        Kit::Drawing::Arrange();
        Kit::Handle<Kit::Button> answer;
        for (const auto& button : Kit::Scene::FindAll<Kit::Button>()) {
            const auto& object = *button->Object();
            const auto isAnswer = [&](const char* name) { return object.Name() == name; };
            constexpr const char* Answers[] = {"Take", "Claim", "Close", "GotIt"};
            if ((std::ranges::any_of(Answers, isAnswer) || object.Parent()->Name() == "Buttons") &&
                object.Path().starts_with(before) && button->CanInteract() && IsInFront(object))
                answer = button; // the last one of a question says no
        }
        if (answer)
            TapOn(*answer->Object());
        else if (const auto screen = Find(before); screen && before != TitleScreen)
            TapOn(*screen); // it may want a tap anywhere
        Frames(4);
    }
};

} // namespace Code
