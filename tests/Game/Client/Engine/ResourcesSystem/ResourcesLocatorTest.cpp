/*
 * Checks how the locator rewrites resource ids for a room. A converter is set, requests and direct
 * lookups go through it, and it is taken away again, all against a fake store that holds a plain
 * and a snowy asset.
 */
#include "Game/Client/Engine/ResourcesSystem/ResourcesLocator.h"

#include "Kit/Assets/TextAsset.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Client/Engine/ResourceSystem/FakeResources.h"

#include <gtest/gtest.h>

namespace Game::Client::Engine::ResourcesSystem {

using namespace Core::Client::Engine::ResourceSystem;
using Kit::TextAsset;

TEST(ResourcesLocatorTest, ARoomPutsItsOwnAssetsInPlaceOfOthers) {
    const auto resources = Core::Make<FakeResources>();
    resources->Assets["hud"] = Core::Make<TextAsset>("plain");
    resources->Assets["snow_hud"] = Core::Make<TextAsset>("snow");
    ResourcesLocator locator{Core::Ref<IResourceManager>(resources)};
    const auto load = [&] {
        const auto group = Core::Make<Core::Rx::CompositeDisposable>();
        const auto request = locator.Request<TextAsset>("HUD", group);
        // The fake answers requests only when told to, so this comes before the result is read.
        resources->Deliver();
        return request->Result()->Text();
    };
    EXPECT_EQ(load(), "plain");
    // The capital is deliberate. "HUD" has to end up as "snow_hud", so case is evened out after
    // the conversion as well.
    const auto toSnow = [](const std::string& id) { return "Snow_" + id; };
    locator.SetResourceIdConverter(toSnow);
    EXPECT_EQ(load(), "snow");
    EXPECT_EQ(locator.Get<TextAsset>("Hud")->Text(), "snow");
    // Takes the plain id: the converter applies to freeing too, and it is "snow_hud" that is given
    // back.
    locator.Free("hud");
    EXPECT_EQ(resources->References["snow_hud"], 0);

    EXPECT_EQ(Core::MessageOf([&] { locator.SetResourceIdConverter(toSnow); }),
              "Trying to set new resource id converter while it is already set!");
    // A converter has to be cleared with null before another can be set, even if it is the same
    // one.
    locator.SetResourceIdConverter(nullptr);
    EXPECT_EQ(load(), "plain");
}

} // namespace Game::Client::Engine::ResourcesSystem
