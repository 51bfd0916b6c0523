#pragma once

#include "Core/Io/Files.h"
#include "Kit/App/App.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Input/Input.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Platform/SdlScreen.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Scene/UiRect.h"
#include "Kit/Ui/Canvas.h"

#include <gtest/gtest.h>

namespace Kit {

/// Looks at a program's screen and puts a finger on it.
class Visitor {
protected:
    ~Visitor() = default;
    virtual App& Visited() = 0;

    /// The build puts it beside the tests.
    static std::filesystem::path ContentFolder() {
        return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../content";
    }
    /// Of a tenth of a second.
    void Frames(int count) {
        for (int i = 0; i < count; ++i) Visited().Frame(0.1f);
    }
    void Touch(Vector2 place, PointerPhase phase) {
        Input::Touch(0, place, phase);
        Visited().Frame(1 / 60.0f);
    }
    /// By its path from a root: "Canvas/Hub/Page". None when there is none.
    static Handle<SceneObject> Find(std::string_view path) {
        const auto slash = path.find('/');
        for (const auto& scene : Scene::All())
            for (const auto& root : scene->Roots())
                if (root->Name() == path.substr(0, slash))
                    return slash == path.npos ? root : root->Find(path.substr(slash + 1));
        return {};
    }
    /// Where the middle of an object is seen, in pixels.
    static Vector2 PlaceOf(const SceneObject& object) {
        const auto rectangle = object.Get<UiRect>();
        const auto center = rectangle->ToWorld(rectangle->Own().Center());
        const auto canvas = UiScope::ContextAt(object).Canvas;
        return canvas && canvas->Camera ? canvas->Camera->ToScreen(center) : center.Flat();
    }
    /// Presses the middle of an object, or of one of its children.
    void Tap(std::string_view path, int child = -1) {
        Drawing::Arrange(); // which gives what is new its place
        auto object = Find(path);
        ASSERT_TRUE(object) << path;
        if (child >= 0) object = object->Child(child);
        const auto place = PlaceOf(*object);
        Touch(place, PointerPhase::Began);
        Touch(place, PointerPhase::Ended);
    }
    /// Into the folder of the build, for who wants to see.
    static void SavePicture(std::string_view name) {
        Drawing::DrawFrame();
        Core::Files("build").Write(std::string(name), SdlPictureReader().Write(*Drawing::Read(nullptr)));
    }
};

} // namespace Kit
