/*
 * Serves the definitions from a zip archive through the IDefinitionsDb interface. Each getter
 * names its section by a pointer to the matching member of DefinitionsDto, which also fixes the
 * type that comes back, and leaves the reading to the one reader that all of them share. A new
 * section needs a member there and a getter here.
 */
#pragma once

#include "Core/ZipDb/ZipDbReader.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"
#include "Game/Common/Definitions/Models/IDefinitionsDb.h"

namespace Game::Common::Definitions::Models {

/// The definitions in an archive. Each section is read when somebody first asks for it; one without an entry
/// raises an error.
class DefinitionsDb : public IDefinitionsDb {
    using All = Dto::DefinitionsDto;

public:
    // Takes the archive from a file; the other constructor takes one that is already in memory and
    // moves the bytes into the reader.
    explicit DefinitionsDb(const std::filesystem::path& path) : _archive(path) {}
    explicit DefinitionsDb(std::vector<std::byte> archive) : _archive(std::move(archive)) {}

    // The reader holds the archive, so there is nothing else to release here.
    void Dispose() override { _archive.Dispose(); }

    // The first Get fetches the section, the second takes the plain pointer out of its box.
    // Sections that are maps or lists have no box, so their getters stop after the first.
    Core::Ptr<const VersionDto> Version() override { return _archive.Get(&All::Version).Get(); }
    Core::Ptr<const Dto::DefinitionCommonDto> Common() override { return _archive.Get(&All::Common).Get(); }
    Core::Ptr<const Dto::DefinitionCustomizationDto> Customization() override {
        return _archive.Get(&All::Customization).Get();
    }
    Core::Ptr<const Dto::DefinitionBattleDto> Battle() override { return _archive.Get(&All::Battle).Get(); }
    Core::Ptr<const Dto::DefinitionBattleObjectDto> BattleObject() override {
        return _archive.Get(&All::BattleObject).Get();
    }
    Core::Ptr<const Dto::DefinitionAttributeDto> Attribute() override {
        return _archive.Get(&All::Attribute).Get();
    }
    // Asks for a single location by its id, where the other getters ask for a whole section.
    Core::Ptr<const Level::LocationDef> LocationDefs(int locationId) override {
        return _archive.TryGetValue(&All::LocationDefs, locationId);
    }
    // Returns a reference, so the reader has to keep the section after this call; a temporary copy
    // would leave callers with a dangling reference.
    const Defs<Level::MapAnimationsDef>& MapAnimationSettings() override {
        return _archive.Get(&All::MapAnimationSettings);
    }
    Core::Ptr<const Dto::DefinitionChestDto> Chest() override { return _archive.Get(&All::Chest).Get(); }
    Core::Ptr<const TrophyRoad::TrophyRoadDef> TrophyRoad() override {
        return _archive.Get(&All::TrophyRoad).Get();
    }
    Core::Ptr<const BattlePass::BattlePassDto> BattlePass() override {
        return _archive.Get(&All::BattlePass).Get();
    }
    Core::Ptr<const Dto::DefinitionQuestDto> Quest() override { return _archive.Get(&All::Quest).Get(); }
    const Defs<Stuff::StuffSetDef>& StuffSet() override { return _archive.Get(&All::StuffSet); }
    const Defs<StoreShop::GoodDef>& GoodDefs() override { return _archive.Get(&All::GoodDefs); }
    const Core::List<Core::Box<SpecialOffer::SpecialOfferEntry>>& SpecialOffer() override {
        return _archive.Get(&All::SpecialOffer);
    }
    Core::Ptr<const Models::UserNameParts> UserNameParts() override {
        return _archive.Get(&All::UserNameParts).Get();
    }
    Core::Ptr<const Tutorial::TutorialDef> Tutorial() override { return _archive.Get(&All::Tutorial).Get(); }
    // The member is called CutScenesDef, unlike the getter.
    Core::Ptr<const CutScenes::CutScenesDef> CutScenes() override {
        return _archive.Get(&All::CutScenesDef).Get();
    }

private:
    Core::ZipDbReader<All> _archive;
};

} // namespace Game::Common::Definitions::Models
