/*
 * Times opening the list of characters and the page of looks, and changing tabs there, with far
 * more characters and graves than the definitions on disk hold. The stage is built first, then the
 * enlarged definitions, and at last a profile arrives through the test server as it would in play.
 * Because the arsenal context started before the enlarged definitions stood, it is started again
 * after the profile is in. Each benchmark makes its own stage, so nothing carries over to the
 * next.
 */
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Customize/CustomizeViewModel.h"
#include "bench/Code/ScreenMeter.h"

namespace Code {

namespace Screens = Game::Client::Engine::UI::ViewModels;
using Screens::Customize::CustomizationSection;

/// 30 characters, and 60 cards with graves for each of them. Nobody draws what is shown.
class Heroes final : public ScreenMeter<> {
public:
    Heroes() : _world(Many()) {
        // Only odd ids go into the profile, so 6001 and 6003 are owned and 6002 isn't. The list
        // then has both kinds to show.
        for (const auto& [id, def] : Game::Common::Definitions::BaseDataFacade::Instance().CharacterDefs())
            if (id % 2 != 0) Entry.Characters[id] = Game::Common::Entities::Inventory::UserCharacterDto();
        Game::Common::Protocol::ChangeProfileS2C news;
        news.Profile = Entry;
        Server->Receive(news);
        const auto arsenal =
            Core::As<Contexts::ArsenalContext>(Rooms->Current->RequestContext<Contexts::IArsenalContext>());
        arsenal->Dispose(); // it has begun with the few
        arsenal->Initialize();
    }
    // Runs before _world is destroyed, so the screens go while the large definitions still stand.
    ~Heroes() { Manager->ResetLayers(); }
    /// With its first frame.
    auto OpenList() {
        const auto list = Manager->ShowView<Screens::Arsenal::ArsenalViewModel>();
        Frame();
        return list;
    }
    auto OpenLooks() {
        const auto looks = Manager->ShowView<Screens::Customize::CustomizeViewModel>();
        looks->InitWithData(6001, CustomizationSection::Grave);
        Frame();
        return looks;
    }

private:
    static Game::Common::Definitions::Models::Dto::DefinitionsDto Many() {
        auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
        auto& characters = definitions.Customization->CharacterDefs;
        // Ids already taken are passed over, and each free one gets a copy of 6001, which
        // therefore has to exist. The copy still bears the number 6001 until its Id is set to its
        // key.
        for (int id = 6001; characters.size() < 30; ++id) {
            if (characters.Contains(id)) continue;
            characters[id] = *characters[6001];
            characters[id]->Id = id;
        }
        // Pictures go by the last three digits. What belongs to a set and suits everybody has two cards.
        auto& graves = definitions.Customization->GraveDefs;
        // The loop below writes into graves, so it walks over a copy that doesn't grow under it.
        const auto few = graves;
        // Five passes: grave 7 becomes 7, 20007, 40007, 60007 and 80007. The step is a multiple of
        // 1000, which keeps the last three digits. The first pass, with 0, puts the originals into
        // collection 1 too.
        for (int more = 0; more < 100'000; more += 20'000)
            for (const auto& [id, grave] : few) {
                auto copy = *grave;
                copy.Id = id + more;
                copy.CollectionId = 1;
                graves[copy.Id] = copy;
            }
        return definitions;
    }
    Game::Common::Definitions::TestDefinitions _world;
};

void HeroesOpen(benchmark::State& state) {
    Heroes heroes;
    heroes.MeasureOpening(state, [&] { return heroes.OpenList(); });
}
BENCHMARK(HeroesOpen)->Unit(benchmark::kMicrosecond);

void LooksOpen(benchmark::State& state) {
    Heroes heroes;
    heroes.MeasureOpening(state, [&] { return heroes.OpenLooks(); });
}
BENCHMARK(LooksOpen)->Unit(benchmark::kMicrosecond);

void TabChanges(benchmark::State& state) {
    Heroes heroes;
    const auto looks = heroes.OpenLooks();
    for (auto _ : state) {
        state.PauseTiming();
        // The page stands on Grave after each pass. Going to Skin with the clock stopped makes
        // each measured step a true change of tabs.
        looks->Open(CustomizationSection::Skin);
        heroes.Frame();
        state.ResumeTiming();
        looks->Open(CustomizationSection::Grave);
        heroes.Frame();
    }
}
BENCHMARK(TabChanges)->Unit(benchmark::kMicrosecond);

} // namespace Code
