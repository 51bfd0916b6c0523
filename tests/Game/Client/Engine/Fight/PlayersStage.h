/*
 * Sets up a fight on the client without a server: entities, services and player bodies are made by
 * hand, so that tests can watch what the views do with them. The constructor binds the services
 * first and creates the binder and game view last. AddPlayer then builds a player out of linked
 * entities and registers his skeleton under the id of his profile, where the room view looks it
 * up. PassGameTime moves the fight's tick counter and the stage in step.
 */
#pragma once

#include "Game/Client/Engine/Fight/MatchView/GameView.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"
#include "Game/Common/Fight/PerkSystem/Perks.h"
#include "Game/Common/Fight/SpawnSystem/Enemies/EnemySettingsData.h"
#include "Game/Common/Fight/TimersService.h"
#include "Game/Common/Fight/WeaponSystem/WeaponMirrors.h"
#include "tests/Core/Client/OpenedScreens.h"
#include "tests/Game/Client/Engine/Fight/MatchStage.h"

namespace Game::Client::Engine::Fight {

/// Those that a test allows.
struct StageScreens final : Core::Client::UI::OpenedScreens {
    using OpenedScreens::OpenedScreens;
    // While this is false Show returns null and creates nothing, so a test that wants a screen
    // sets it before the screen is asked for.
    bool CanOpen = false;

protected:
    Core::Ref<Core::Client::UI::ViewModel> Show(const Core::ClassInfo& viewModel, Maker create) override {
        return CanOpen ? OpenedScreens::Show(viewModel, create) : nullptr;
    }
};

/// A definition, to be changed for one test.
template <class Def> Def& Change(const Def& definition) {
    // The change goes into the definition itself, not into a copy, so whoever reads the same
    // definition sees it too. Writing through the result is defined only for an object that wasn't
    // created const.
    return const_cast<Def&>(definition);
}

/// The stage with its binder and game view, and players as the server would tell of them. Number 1 is the own
/// one.
class PlayersStage : public MatchStage {
protected:
    using Player = Client::Fight::Actors::Player;

    /// Without views the fight goes on unseen.
    explicit PlayersStage(bool hasScreen = false, bool hasViews = true) : MatchStage(hasScreen) {
        // Bodies and Screens have initializers at their declarations, which run before this body,
        // so both exist by the time they are bound.
        Services.Bind<Room::IBattleRoomView>().ToObject(Bodies);
        Services.Bind<MatchView::Effects::RavuvevaEffectViewProvider>().ToSelf().Single();
        Services.Bind<MatchView::Effects::PickupEffects>().ToSelf().Single();
        using namespace Fight::Services;
        const auto colors = Resources->PickFromCache<PlayerTeamInfoServiceSettings>(
            PlayerTeamInfoServiceSettings::ResourceId);
        Services.Bind<PlayerTeamInfoService>().ToObject(Core::Make<PlayerTeamInfoService>(Domain(), colors));
        Services.Bind<Core::Client::UI::IUIManager>().ToObject(Screens);
        Services.Bind<BattleScoringManager>().ToObject(Core::Make<BattleScoringManager>(
            Resources->PickFromCache<BattleScoringConfig>(BattleScoringConfig::ResourceId),
            Core::Ref<Core::Coroutines::ICoroutineManager>(Coroutines)));
        Clock = &Entities().Create<Common::Fight::TimersService>();
        Entities().Create<Common::Fight::SpawnSystem::Enemies::EnemySettingsDataProviderEntity>();
        // The clock and the bound services are there either way, so AddPlayer and PassGameTime
        // work without views as well.
        if (!hasViews) return;
        Entities().Create<Room::Binder>();
        Entities().Create<MatchView::GameView>();
    }

    // Entities are made from the inside out, because each one is handed references to those it
    // needs. The initializers capture locals by reference, so they have to run before this method
    // returns.
    Player& AddPlayer(uint8_t netId, uint8_t team, int skin, Common::Base::Vector2 at) {
        using namespace Common::Fight;
        using namespace Client::Fight;
        const auto& definitions = Common::Definitions::BaseDataFacade::Instance();
        const auto& look = definitions.InventoryModel().CharacterSkinDefs().At(skin);
        const auto& items = look.CharacterDef().DefaultItems;
        auto& info = Entities().Create<ProfileData>([&](ProfileData& made) {
            // The offset keeps profile ids apart from net ids: net id 1 gets profile id 7001.
            // Bodies has to use the same sum as its key.
            made.SetId(7000 + netId);
            made.SetName(fmt::format("Player {}", netId));
            made.SetSkinId(skin);
            made.SetMainWeaponDefId(items->MainWeapon);
            made.SetRageWeaponDefId(items->RageWeapon);
            made.SetPerkDefId(items->Perk);
            made.SetLevel(1);
        });
        auto& input = Entities().Create<Input::InputDTO>([&](auto& made) { made.SetOwnerId(netId); });
        // Each call makes a team entity of its own, so two mates share the team's id but not the
        // object.
        auto& players = Entities().Create<PlayerTeam>([&](PlayerTeam& made) { made.SetId(team); });
        auto& scores = Entities().Create<PlayerScores>();
        auto& profile = Entities().Create<BattleProfile>([&](BattleProfile& made) {
            made.SetInfo(info);
            made.SetInput(input);
            made.SetNetId(netId);
            made.SetState(ProfileState::Connected);
            made.SetTeam(players);
            made.SetResults(scores);
        });
        // The perk has the same class for every skin; only its definition ids follow the skin.
        profile.Perks()->Add(Entities().Create<Common::Fight::PerkSystem::BedwetterPerk>([&](auto& made) {
            made.SetPerkDefId(items->Perk);
            made.SetPerkSkinDefId(look.MainPerkSkinDefId);
        }));
        // The player doesn't exist yet at this point, so a weapon starts with its profile alone
        // and gets its player further down.
        const auto arm = [&](int definition, int skinId) -> WeaponSystem::BulletWeapon& {
            return Entities().Create<WeaponSystem::BulletWeapon>([&](auto& made) {
                made.SetProfile(profile);
                made.SetWeaponDefId(definition);
                made.SetWeaponSkinDefId(skinId);
            });
        };
        auto& main = arm(items->MainWeapon, look.MainWeaponSkinDefId);
        auto& rage = arm(items->RageWeapon, look.RageWeaponSkinDefId);
        profile.SetRageModel(Entities().Create<RageSystem::RageModel>([&](auto& made) {
            made.SetMainWeapon(main);
            made.SetRageWeapon(rage);
        }));
        // Comes before the player is created, since TryGetPlayerSkeleton gives null for an id that
        // has no body yet.
        Bodies->Add(*Services.Resolve<Skeleton::ISkeletonManager>(), 7000 + netId, skin);
        auto& state =
            Entities().Create<PredictionDependent::PlayerState>([&](auto& made) { made.SetPosition(at); });
        return Entities().Create<Player>([&](Player& made) {
            made.SetProfile(profile);
            made.SetServerState(state);
            made.SetStartPosition(at);
            made.SetHealth(profile.MaxHeath());
            made.SetStatusEffectHolderBase(Entities().Create<StatusEffectsSystem::StatusEffectHolder>());
            made.SetCurrentCapabilities(Common::Fight::Actors::Capabilities::PlayerCapabilitySet);
            // Closes the circle between the player and his weapons, which had to be made before
            // him.
            main.SetPlayer(made);
            rage.SetPlayer(made);
            // Stands last so that it finds the profile, state, health and weapons already set.
            made.OnStartClient();
        });
    }

    void PassGameTime(double seconds) {
        // Rounding matters here: 0.3 / 0.05 comes out just below 6 in floating point, and cutting
        // it off would lose a tick. One second makes 20 ticks.
        for (auto ticks = std::lround(seconds / 0.05); ticks > 0; --ticks) {
            // The tick goes up before the stage passes its 50 ms, so whatever runs in Pass reads
            // the new tick.
            Clock->SetGameTick(Clock->GameTick() + 1);
            Pass(0.05);
        }
    }

    class PlayerBodies final : public Room::IBattleRoomView {
    public:
        void Add(Skeleton::ISkeletonManager& skeletons, int64_t id, int skin) {
            // Adding the same id again replaces the body it had.
            _bodies[id] = skeletons.TryCreateNow<Kit::SkeletonRenderer>(
                Skeleton::PlayerSkeletonDescriptor::FromDescription(PlayerDescriptor::FromSkinId(skin),
                                                                    Skeleton::SkeletonType::FrontAndBack));
        }
        // Players stand on level 201 whatever the test is about.
        const Common::Definitions::Models::Level::LevelDef& LevelDef() const override {
            return Common::Definitions::BaseDataFacade::Instance().Location().GetLevelDef(201);
        }
        Core::Ref<Skeleton::PlayerSkeletonBuilderResult> TryGetPlayerSkeleton(int64_t id) const override {
            const auto found = _bodies.find(id);
            // An unknown id is an ordinary answer of null, not an error.
            return found != _bodies.end() ? found->second : nullptr;
        }

    private:
        std::map<int64_t, Core::Ref<Skeleton::PlayerSkeletonBuilderResult>> _bodies;
    };

    Core::Ref<StageScreens> Screens = Core::Make<StageScreens>(Services);
    Core::Ref<PlayerBodies> Bodies = Core::Make<PlayerBodies>();
    // Set by the constructor and not owned here; the entity belongs to the fight.
    Common::Fight::TimersService* Clock;
};

} // namespace Game::Client::Engine::Fight
