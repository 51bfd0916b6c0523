/*
 * Measures how fast packed definitions open and how fast they are read. Archive packs an enlarged
 * sample world into a temporary folder once, and each benchmark works on that one file.
 * OpenArchive and FirstRead open a database of their own in each round, while the last two put one
 * behind the shared facade and ask it again and again.
 */
#include "Core/Logging/LogManager.h"
#include "Core/Logging/LoggerProvider.h"
#include "Core/ZipDb/ZipDbWriter.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/ResourcesModel.h"
#include "Game/Common/Definitions/Models/DefinitionsDb.h"
#include "Game/Common/Entities/Inventory/UserCharacterDto.h"
#include "tests/Core/Io/TempFolder.h"
#include "tools/PackDefinitions/ReadDefinitions.h"

#include <benchmark/benchmark.h>

namespace Game::Common::Definitions {

namespace {

using Models::DefinitionsDb, Models::Dto::DefinitionsDto;

/// The sample world with some hundred weapons, skins, enemies and goods, as a real one has them.
const std::filesystem::path& Archive() {
    // Declared before the path, so it is destroyed after it. Both last until the program ends, and
    // the lambda runs on the first call only.
    static const Core::TempFolder folder;
    static const auto path = [] {
        Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Error));
        auto world = Tools::PackDefinitions::ReadDefinitions("content/definitions");
        const auto multiply = [](auto& defs, int firstId) {
            // A copy, so that it doesn't depend on where the map keeps its entries while 400 more
            // go in.
            const auto sample = defs.begin()->second;
            for (int i = 0; i < 400; ++i) {
                defs[firstId + i] = sample;
                // The copy still carries the sample's id, which has to match its key.
                defs[firstId + i]->Id = firstId + i;
            }
        };
        multiply(world.Customization->WeaponDefs, 2100);
        multiply(world.Customization->CharacterSkinDefs, 6200);
        multiply(world.BattleObject->EnemyViewDefs, 100);
        multiply(world.GoodDefs, 1000);
        // The copies would otherwise all share the StoreProductId of the one good they were made
        // from.
        for (auto& [id, good] : world.GoodDefs)
            if (id >= 1000) good->StoreProductId = "";
        const auto path = folder.Path / "data.raw";
        Core::WriteZipDb(path, world, {"LocationDefs"});
        return path;
    }();
    return path;
}

void OpenArchive(benchmark::State& state) {
    // Builds the archive before the loop, or the first round would be charged for the packing.
    Archive();
    for (auto _ : state) benchmark::DoNotOptimize(DefinitionsDb(Archive()).Version()->Value);
}
BENCHMARK(OpenArchive);

template <class Read> void FirstRead(benchmark::State& state, Read read) {
    Archive();
    for (auto _ : state) {
        state.PauseTiming();
        // A new database each round, since a second read from the same one would no longer be a
        // first read. Opening and destroying it both happen with the clock stopped.
        auto db = std::make_unique<DefinitionsDb>(Archive());
        state.ResumeTiming();
        read(*db);
        state.PauseTiming();
        db.reset();
        state.ResumeTiming();
    }
}
// The section's name serves both as the benchmark's label and as the method to call.
#define FIRST_READ(Section) BENCHMARK_CAPTURE(FirstRead, Section, [](auto& db) { db.Section(); })
FIRST_READ(Common);
FIRST_READ(Customization);
FIRST_READ(Battle);
FIRST_READ(BattleObject);
FIRST_READ(Attribute);
FIRST_READ(CutScenes);
FIRST_READ(MapAnimationSettings);
FIRST_READ(Chest);
FIRST_READ(TrophyRoad);
FIRST_READ(BattlePass);
FIRST_READ(Quest);
FIRST_READ(StuffSet);
FIRST_READ(GoodDefs);
FIRST_READ(SpecialOffer);
FIRST_READ(UserNameParts);
FIRST_READ(Tutorial);
// Locations are read one at a time by id, so the macro, which passes no arguments, doesn't fit.
BENCHMARK_CAPTURE(FirstRead, Location, [](auto& db) { db.LocationDefs(201); });

void CommonSettingsInATick(benchmark::State& state) {
    // This sets the database of the shared instance, so it stays in use after the benchmark
    // returns.
    BaseDataFacade::Instance().UseDatabase(Core::Make<DefinitionsDb>(Archive()), false);
    for (auto _ : state)
        benchmark::DoNotOptimize(BaseDataFacade::Instance().CommonSettings()->Aggr->MaxPassiveEnemies);
}
BENCHMARK(CommonSettingsInATick);

void ResourcesOfAMatch(benchmark::State& state) {
    BaseDataFacade::Instance().UseDatabase(Core::Make<DefinitionsDb>(Archive()), false);
    const Entities::Inventory::UserCharacterDto character{
        .Skin = 6101, .MainWeapon = 2001, .RageWeapon = 2002, .Perk = 1001};
    // Eight pointers to the one local character, which must outlive the loop.
    const std::vector<Core::Ptr<const Entities::Inventory::UserCharacterDto>> players(8, &character);
    for (auto _ : state)
        benchmark::DoNotOptimize(BaseDataFacade::Instance().Resources().GetLocationResources(
            201, Enums::GameModeIdent::DefaultFor(Enums::GameModeCode::BattleForVudovaz), players));
}
BENCHMARK(ResourcesOfAMatch);

} // namespace

} // namespace Game::Common::Definitions
