/*
 * Tests how rewards, goods and prizes are shown, with the game's real definitions, templates,
 * pictures and texts. The fixture binds the services, lends them to the scene and gathers errors
 * raised on the way; the tests put StuffData into slots on a page and look at the objects that
 * grow from it, or run ids through binding adapters and the localizer. Several tests walk whole
 * tables of definitions, so adding content without its picture or text makes them fail. Two tests
 * also save pictures of the page for a person to look at.
 */
#include "Game/Client/Engine/ResourcesSystem/ResourcesLocator.h"
#include "Game/Client/Engine/Stuff/StuffList.h"
#include "Game/Client/Engine/Stuff/StuffTemplateProcessor.h"
#include "Game/Client/Engine/UI/ColorThemes.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/UI/Models/Arsenal/EquipmentInfo.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Enums/StuffTypeCode.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/AvatarDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Scene/BindingAdapter.h"
#include "Kit/Ui/Image.h"
#include "Kit/Ui/Label.h"
#include "tests/Game/Client/Engine/Fight/ContentResources.h"
#include "tests/Game/Client/Engine/UI/Keys.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"
#include "tests/Kit/App/TestApp.h"

#include <fstream>
#include <nlohmann/json.hpp>

namespace Code {

using namespace Game::Client;
using namespace Game::Client::Engine::Stuff;
using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Enums::StuffTypeCode;

/// Rewards, goods and prizes with the real templates, pictures and texts.
class ItemsTest : public Kit::TestApp, protected ClientServices, protected UserProfile::PlayerServices {
protected:
    using enum ClientStuffType;

    // Bindings come before Run, and whatever is resolved comes after it. Slots are added without
    // arguments, so the scene must hold the services before the first slot is made.
    ItemsTest() : PlayerServices(Services) {
        Engine::UI::Keys::Read();
        Services.Bind<Core::Client::ILocalizer>().To<Engine::UI::Keys>().Single();
        Services.Bind<Core::Client::Engine::ResourceSystem::IResourceManager>().ToObject(Bundles);
        Services.Bind<Engine::ResourcesSystem::IResourcesLocator>()
            .To<Engine::ResourcesSystem::ResourcesLocator>()
            .Single();
        Services.Bind<Engine::UI::ColorThemesConfig>().ToSelf().Single();
        Services.Bind<StuffPropertyConverters>().ToSelf().Single();
        Services.Bind<IStuffTemplateProcessor>().To<StuffTemplateProcessor>().Single();
        Profile->Initialize(Entry);
        Services.Run();
        Kit::Scene::SetProgramServices(&Services);
        AddCanvas();
        Templates = Services.Resolve<IStuffTemplateProcessor>();
        Page = Kit::SceneObject::Create("Items", Find("Canvas/Hub"));
        // A binding that fails doesn't stop the test but ends up here, as the place followed by
        // what went wrong. The handler captures this fixture, so the earlier one is kept to be put
        // back at the end.
        _before = Core::SetErrorHandler([this](std::string_view place, std::exception_ptr error) {
            Errors.push_back(fmt::format("{}: {}", place, Core::Describe(error)));
        });
    }
    ~ItemsTest() override {
        // The page goes at once and not with a later frame, while the services and the error
        // handler that its objects may use are still in place.
        Page->DestroyNow();
        Kit::Scene::SetProgramServices(nullptr);
        Core::SetErrorHandler(std::move(_before));
    }

    Kit::Handle<StuffSlot> Show(const Core::Ref<StuffData>& stuff,
                                Core::List<StuffContextType> contexts = {StuffContextType::Common}) {
        const auto object = Kit::SceneObject::Create("Slot", Page);
        const auto slot = object->Add<StuffSlot>();
        // The contexts must be set before the stuff, because the slot chooses its template by
        // them.
        slot->Contexts = std::move(contexts);
        slot->SetStuff(stuff);
        return slot;
    }
    // Makes bare data without asking the extractor: the id and the text keys keep their defaults
    // unless a test sets them.
    static Core::Ref<StuffData> Make(ClientStuffType type, int amount = 1) {
        const auto data = Core::Make<StuffData>();
        data->Type = type;
        data->Amount = amount;
        return data;
    }
    // Reads the picture's file name from the template's copy, which is the slot's first child. A
    // name such as a/b gives b. Without a slash rfind returns npos, adding 1 wraps it to 0, and
    // the whole name is kept.
    static std::string SpriteOf(const Kit::Handle<StuffSlot>& slot) {
        const auto sprite = slot->Object()->Child(0)->Find("Icon/Picture")->Get<Kit::Image>()->Sprite();
        return sprite ? sprite->Name().substr(sprite->Name().rfind('/') + 1) : "";
    }
    /// What an adapter makes of a value.
    Core::Value Convert(const std::string& adapter, const Core::Value& value) {
        // The type of the result depends on the adapter: text for names and descriptions, a sprite
        // for pictures. Callers have to check or know it.
        return Kit::BindingAdapter::Named(adapter, {{"by", adapter}}, Core::TypeOf<std::string>)(value);
    }

    Core::Ref<Engine::Fight::ContentResources> Bundles = Core::Make<Engine::Fight::ContentResources>();
    Core::Ref<IStuffTemplateProcessor> Templates;
    Kit::Handle<Kit::SceneObject> Page;
    std::vector<std::string> Errors;

private:
    Core::ErrorHandler _before;
};

TEST_F(ItemsTest, AllThatCanBeGivenHasAPicture) {
    const auto extractor = Services.Create<Game::Client::Stuff::StuffExtractorService>();
    // Lays out one slot for each definition in a grid, saves the picture and clears the page for
    // the next round.
    const auto show = [&](StuffContextType context, Kit::Vector2 cell, int inRow, const char* picture) {
        int count = 0;
        for (const auto& [id, def] : BaseDataFacade::Instance().StuffDefs()) {
            if (def.TypeId == StuffTypeCode::RandomSelectionSet ||
                def.TypeId == StuffTypeCode::BattlePassTier || def.TypeId == StuffTypeCode::ChangeName)
                continue; // nobody gets these as such
            // The first of every three asks for 1200 and the other two for 1, so one picture shows
            // large and small amounts. Skipped definitions don't raise the count and leave no gap
            // in the grid.
            const auto data = extractor->GetData(id, count % 3 ? 1 : 1200);
            constexpr int Modes[] = {20, 22, 40, 101, 102}; // that players choose from
            if (def.TypeId == StuffTypeCode::GameMode &&
                std::ranges::find(Modes, data->Id) == std::end(Modes))
                continue;
            const auto slot = Show(data, {context});
            // Remainder and whole quotient give column and row. With 9 in a row and cells of 132
            // by 168, count 10 falls in column 1, row 1, at (-560 + 132, 300 - 168) = (-428, 132).
            // Y grows upwards, hence the factor -1.
            const Kit::Vector2 place(static_cast<float>(count % inRow), static_cast<float>(count / inRow));
            slot->Object()->Get<Kit::UiRect>()->SetAnchoredPosition(Kit::Vector2{-560, 300} +
                                                                    place * cell * Kit::Vector2{1, -1});
            ++count;
        }
        Frames(5);
        SavePicture(picture);
        Page->DestroyChildren();
        // A frame lets the destroyed slots go, so that they don't show up in the next picture.
        Frames(1);
    };
    show(StuffContextType::Common, {132, 168}, 9, "items.png");
    show(StuffContextType::SmallReward, {76, 84}, 15, "smallitems.png");
    EXPECT_EQ(Errors, std::vector<std::string>());
    EXPECT_FALSE(Log.Contains("Unable to find template"));
}

TEST_F(ItemsTest, HeapsGrowWithTheAmount) {
    // The amounts sit on both sides of the bounds: 750 still gets heap 0 and 751 gets heap 1,
    // 10,000 gets heap 3 and 10,001 heap 4. An amount equal to a bound belongs to the smaller
    // heap.
    const std::pair<int, const char*> heaps[] = {
        {750, "0"}, {751, "1"}, {10'000, "3"}, {10'001, "4"}, {60'001, "5"}};
    for (const auto& [amount, heap] : heaps)
        EXPECT_EQ(SpriteOf(Show(Make(Resources_Vudovaz, amount))),
                  fmt::format("Resources-icon_meta_currency_murble_{}", heap));
    EXPECT_EQ(SpriteOf(Show(Make(Resources_ZidaDurudud, 141))),
              "Resources-icon_meta_currency_goldmurble_medium");
    // The slots stay on the page in the order they were shown, so child 1 is the one with 751.
    EXPECT_EQ(Page->Child(1)->Child(0)->Find("Foot/Caption")->Get<Kit::Label>()->Text(), "+751");
}

TEST_F(ItemsTest, OneMissingSpriteCostsNothingElse) {
    const auto skin = Make(InventorySkin);
    // No sprite goes by this id, while the label key below is a real one. The picture's binding
    // fails with one error, and the caption's must still do its work.
    skin->Id = 6999;
    skin->LabelLocalizationKey = "CHARACTER_6001_NAME";
    const auto slot = Show(skin);
    ASSERT_EQ(Errors.size(), 1u);
    EXPECT_TRUE(Errors[0].find("Unable to convert string 6999 to sprite!") != std::string::npos) << Errors[0];
    EXPECT_EQ(slot->Object()->Child(0)->Find("Foot/Caption")->Get<Kit::Label>()->Text(), "Splash");
}

TEST_F(ItemsTest, ASlotTakesTheFirstTemplateThereIsAndEndsIt) {
    // Contexts are tried in order. The currency has a template for the first one; the chest set
    // below has none there and falls back to Common.
    const auto slot =
        Show(Make(Resources_Vudovaz, 5), {StuffContextType::Currency, StuffContextType::Common});
    EXPECT_EQ(slot->Object()->Child(0)->Get<StuffTemplate>()->ContextType, StuffContextType::Currency);
    slot->SetStuff(Make(Chest));
    // The old template goes with the frame. Counting children before it could still find both.
    Frames(1);
    ASSERT_EQ(slot->Object()->ChildCount(), 1);
    const auto card = slot->Object()->Child(0);
    EXPECT_EQ(card->Get<StuffTemplate>()->ContextType, StuffContextType::Common);
    // A tint set on the slot has to reach the template that is already there.
    slot->SetTint(Kit::Color::Clear);
    EXPECT_EQ(card->Get<Kit::Graphic>()->Tint(), Kit::Color::Clear);
    slot->SetStuff(nullptr);
    Frames(1);
    EXPECT_EQ(slot->Object()->ChildCount(), 0);

    // Asked directly for a context without a chest template, the processor returns nothing and
    // logs the search instead of throwing.
    EXPECT_FALSE(Templates->Process(StuffContextType::QuestIcon, Make(Chest)));
    EXPECT_TRUE(Log.Contains("Unable to find template for: Type: Chest, Context: QuestIcon"));
}

/// What a player has got.
class GainsData : public Core::Rx::ReactiveObject {
    // The window's text below binds its list to Rewards by name, so a new name here has to be
    // changed there too.
    CLASS(GainsData, Core::Rx::ReactiveObject)
    PROPERTY(Rewards, Core::List<Core::Ref<StuffData>>);
};
MEMBERS(GainsData);

TEST_F(ItemsTest, AWindowWithRewardsNeedsNoCode) {
    // A whole window as data: the list's bind takes its Stuff from the Rewards of whatever source
    // the panel is given, which is why no window class is needed.
    constexpr std::string_view Text = R"(
        { "use": "common/window", "name": "Gains", "rect": { "size": [480, 320] }, "parts": [ { "type": "Panel" } ],
          "children": [
            { "name": "Head", "children": [ { "name": "Caption", "parts": [ { "type": "Label", "Text": "You have got" } ] } ] },
            { "name": "Rewards", "rect": { "at": [0, -28], "size": [440, 160] },
              "parts": [ { "type": "RowLayout", "Spacing": 12, "Alignment": "Center" }, { "type": "StuffList", "bind": { "Stuff": "Rewards" } } ] } ] })";
    // Turns names used in the text, such as common/window, into assets of the wanted type.
    const auto find = [](std::string_view name, const Core::ClassInfo& wanted) {
        return Kit::Assets::Refer(name, wanted);
    };
    const auto window =
        Kit::ObjectTemplate::FromFile(std::as_bytes(std::span(Text)), find)->Root().Copy({.Parent = Page});
    const auto gains = Core::Make<GainsData>();
    gains->SetRewards({Make(Resources_Vudovaz, 750), Make(Resources_ZidaDurudud, 20), Make(Chest)});
    // The source is set once. The later SetRewards has to reach the list through the property's
    // change alone.
    window->Get<Kit::Panel>()->SetSource(gains);
    Frames(5);
    SavePicture("rewards.png");
    const auto rewards = window->Find("Rewards");
    // Counts active children and not all of them, so slots that the list keeps but hides after
    // shrinking from three rewards to one don't matter.
    const auto shown = [&] {
        int count = 0;
        for (int i = 0; i < rewards->ChildCount(); ++i) count += rewards->Child(i)->Active();
        return count;
    };
    EXPECT_EQ(shown(), 3);
    gains->SetRewards({Make(Chest)});
    EXPECT_EQ(shown(), 1);
    EXPECT_EQ(Errors, std::vector<std::string>());
}

TEST_F(ItemsTest, WhatIsSoldIsDescribed) {
    const auto extractor = Services.Create<Game::Client::Stuff::StuffExtractorService>();
    const auto localizer = Services.Resolve<Core::Client::ILocalizer>();
    // The check relies on Localize handing back a key it has no text for. A good can come to
    // several items, and each needs both a label and a description.
    for (const auto& [id, good] : BaseDataFacade::Instance().Shop().Goods())
        for (const auto& item : Stuff::ItemsOf(extractor->GetData(good->StuffId, good->Amount)))
            for (const auto& key : {item->LabelLocalizationKey, item->DescriptionLocalizationKey})
                EXPECT_NE(localizer->Localize(key), key) << "good " << id;
}

TEST_F(ItemsTest, RemindersNameTheBigRewardsOfTheCalendar) {
    const auto localizer = Services.Resolve<Core::Client::ILocalizer>();
    // Texts are required just for days that end a block; the others pass whatever the localizer
    // says. The keys carry the reward's stuff id, so a new big reward in the calendar needs a
    // header and a text of its own.
    for (const auto& day : BaseDataFacade::Instance().DailyLoginRewardDef()->Main)
        for (const auto* part : {"HEADER", "TEXT"}) {
            const auto key = fmt::format("PUSH_TIME_TO_NEXT_BIG_REWARD_{}_{}", part, day->Reward->StuffId);
            EXPECT_TRUE(!day->IsEndOfBlock || localizer->Localize(key) != key) << key;
        }
}

TEST_F(ItemsTest, EveryIdHasItsPicturesAndTexts) {
    // Runs each adapter over each value and expects a result without an exception. Sprites and
    // other objects need no more than that; text is also tested for being a translation and not a
    // bare key.
    const auto check = [&](std::initializer_list<const char*> adapters, const auto& values) {
        for (const std::string adapter : adapters)
            for (const auto& value : values) {
                // Failures inside the loops would all point at the same line, so the trace names
                // the adapter and the value.
                SCOPED_TRACE(fmt::format("{} of {}", adapter, value));
                EXPECT_NO_THROW({
                    const auto found = Convert(adapter, Core::Value(value));
                    if (found.Is<std::string>()) { // a key would have no small letters
                        EXPECT_TRUE(std::ranges::any_of(found.Get<std::string>(), islower))
                            << found.Get<std::string>();
                    }
                });
            }
    };
    // Takes the keys of any table of definitions, so that one helper serves maps with different
    // value types.
    const auto ids = [](const auto& definitions) {
        std::vector<int> ids;
        for (const auto& [id, definition] : definitions) ids.push_back(id);
        return ids;
    };
    const auto& data = BaseDataFacade::Instance();
    const auto& inventory = data.InventoryModel();
    check({"CharacterIdToCharacterName", "CharacterIdToCharacterDescription",
           "CharacterIdToCharacterSkeletonDescriptor", "CharacterIdToCharacterSpriteCharactersAtlas",
           "CharacterIdToSkinSpriteSkinsAtlas", "CharacterIdToSpriteMinimapsAtlas",
           "CharacterIdToSpriteMetaAvatars"},
          ids(data.CharacterDefs()));
    check({"SkinIdToSkinSpriteCharactersAtlas", "SkinIdToSkinSpriteSkinsAtlas",
           "SkinIdToSkinSkeletonDescriptor"},
          ids(inventory.CharacterSkinDefs()));
    check({"InventoryGraveIdToSprite"}, ids(inventory.GraveDefs()));
    check({"InventoryPedestalIdToSprite"}, ids(inventory.PedestalDefs()));
    check({"InventoryPerkIdToSprite"}, ids(data.PerkDefs()));
    check({"InventoryWeaponIdToSprite", "InventoryRageWeaponIdToSprite"}, ids(data.WeaponDefs()));
    std::map<std::string, std::string> gear; // pictures' files, and whose they are
    // Finds items that share a picture under different names. The key is the file's whole content,
    // and emplace leaves an existing entry alone, so on a clash the message can name both the new
    // sprite and the one seen first.
    const auto differ = [&](const char* adapter, const std::vector<int>& items) {
        for (const int id : items) {
            const auto name = Convert(adapter, Core::Value(id)).Get<Core::Ref<const Kit::Sprite>>()->Name();
            std::ifstream file("content/bundles/" + name + ".png", std::ios::binary);
            const auto [same, isNew] = gear.emplace(std::string(std::istreambuf_iterator(file), {}), name);
            EXPECT_TRUE(isNew) << name << " looks like " << same->second;
        }
    };
    // Both calls fill the same map, so a weapon may not look like a perk either.
    differ("InventoryPerkIdToSprite", ids(data.PerkDefs()));
    differ("InventoryWeaponIdToSprite", ids(data.WeaponDefs()));
    check({"InventoryItemIdToName", "InventoryItemIdToDescription"}, ids(inventory.InventoryItems()));
    const auto localizer = Services.Resolve<Core::Client::ILocalizer>();
    // Unlike the check above, this lets a key be empty, since not each piece of equipment has all
    // three texts; a key that is given must have a translation.
    const auto describe = [&](const auto& definitions) {
        for (const auto& [id, definition] : definitions) {
            const auto info = UI::Models::Arsenal::EquipmentInfo::Of(*definition, 0);
            for (const auto& key : {info.Name, info.Description, info.Target})
                EXPECT_TRUE(key.empty() || localizer->Localize(key) != key) << key;
        }
    };
    describe(data.PerkDefs());
    describe(data.WeaponDefs());
    check({"AvatarIdToName", "AvatarIdToSprite"}, ids(data.AvatarDefs()));
    // The argument serves only to tell the enum's type, so any of its values does. Members come
    // from the enum's registered list, and a new one is checked without a change here.
    const auto members = []<class E>(E) {
        std::vector<E> members;
        for (const auto& member : Core::EnumOf<E>().Members())
            members.push_back(static_cast<E>(member.Value));
        return members;
    };
    using Game::Common::Definitions::Enums::RarenessCode;
    using Game::Common::Definitions::Models::Chests::ChestType;
    check({"ChestTypeToName", "ChestTypeToDescription", "ChestTypeToInfo", "ChestTypeToSprite",
           "ChestTypeToCardBackSprite"},
          members(ChestType::Regular));
    auto rarenesses = members(RarenessCode::None);
    check({"RarenessToString", "RarenessToRewardBoardCardSprite", "RarenessToBigOwningSprite",
           "RarenessToBoardForCharacterCards", "RarenessToRewardPodiumSprite"},
          rarenesses);
    // The last rareness adapter isn't asked about the first member, though the five above must
    // handle it.
    rarenesses.erase(rarenesses.begin());
    check({"RarenessToSprite"}, rarenesses);
    std::vector<int> features(16);
    // Fills in the ids 1 to 16.
    std::iota(features.begin(), features.end(), 1);
    check({"FeatureIdToSprite"}, features);
    // The same mode ids as in the picture test above; the two lists should change together.
    check({"GameModeIdToName", "GameModeIdToSprite"}, std::vector{20, 22, 40, 101, 102});
    check({"MultiplicationValueToSprite"}, std::vector{2, 10});
    check({"TagToQuestIconSprite"}, std::vector<std::string>{"ToCollector", "Customize"});
    // An unknown tag must throw and not give an empty picture. Without that, the checks for no
    // exception would prove nothing for this adapter.
    EXPECT_ANY_THROW(Convert("TagToQuestIconSprite", Core::Value("trap")));
}

} // namespace Code
