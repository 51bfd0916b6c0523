/*
 * Follows the player's view with the camera, fits the zoom to his character and blur effects, and
 * shakes the picture on demand. Following moves the outer object, while a shake moves only the
 * camera below it, so the two don't disturb each other. Each frame advances the shake first, then
 * waits for CheckCamera to find a starting place, and only after that zooms and follows. Shake
 * replaces a running shake with the new one.
 */
#include "Game/Client/Engine/Fight/MatchView/GameCamera.h"

#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Fight/GameModes/GameModes.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Base/Random.h"
#include "Kit/Base/Time.h"
#include "Kit/Scene/ObjectTemplate.h"

#include <numbers>

namespace Game::Client::Engine::Fight::MatchView {

using Common::Definitions::Models::StatusEffects::StatusEffectType;
using Kit::Vector2;

FIELDS(GameCameraShakeSetting, IsPunch, Duration, Strength, Vibrato, Randomness, Elasticity, FadeOut,
       Snapping, MinRadius, MaxRadius, MaxRadiusEffect, VibrationDuration);
MEMBERS(GameCameraConfig);
MEMBERS(GameCamera);

namespace {

constexpr float Height = 20; // above the map
constexpr float ZoomSeconds = 0.5f;

// The built-in templates are needed for a fight to be seen and heard, so a missing one is an error
// rather than an empty handle.
Kit::Handle<Kit::Transform> AddBuiltIn(const char* name, const Kit::Handle<Kit::SceneObject>& parent) {
    const auto found = Kit::Assets::Find<Kit::ObjectTemplate>(name);
    if (!found) Core::Fail(Core::ErrorKind::KeyNotFound, "{0} is missing in the program's content", name);
    return found->Root().Copy({.Parent = parent})->Transform();
}

} // namespace

const GameCameraShakeSetting* GameCameraConfig::GetShakeSetting(CameraShakeType type) const {
    switch (type) {
    case CameraShakeType::Soft: return &SoftCameraShakeSetting;
    case CameraShakeType::Medium: return &MediumCameraShakeSetting;
    case CameraShakeType::Hard: return &HardCameraShakeSetting;
    default: return nullptr;
    }
}

void GameCamera::Rules(ListenerContext& context) {
    // The camera has to exist before the subscriptions below, as SetCameraSize writes to it.
    _camera = AddBuiltIn("StaticResources/Prefabs/BattleCamera", Object())->Object()->GetBelow<Kit::Camera>();
    // The listener has no parent, so it doesn't take on the camera's height; OnUpdate places it.
    _listener = AddBuiltIn("StaticResources/Prefabs/SoundListener", {});
    SetPosition({});

    context.For<Client::Fight::GameModes::GameModeBase>().When(LifetimeEventType::Created).Do([this](auto&) {
        SetCameraSize(CameraSize);
    });
    context.For(*this)
        .On([](const GameCamera& camera) {
            return camera.PlayerView()->Model()->StatusEffectHolderBase()->StatusEffects();
        })
        .BindCollection([this](const auto& event) {
            if (event.Change == CollectionChange::Cleared) return _perkBlurScales.clear();
            if (*event.Key != StatusEffectType::Blur) return;
            if (event.Change == CollectionChange::Removed) {
                if (!_perkBlurScales.empty()) _perkBlurScales.erase(_perkBlurScales.begin());
                return;
            }
            // Each blur adds one scale. It comes from the first item of the player who caused it,
            // if that player has a perk; otherwise, and for values of zero or less, it is 1 and
            // leaves the zoom as it is.
            float scale = 1;
            const auto initiator = (*event.Item)->InitiatorId();
            for (const auto player : Domain().All<Client::Fight::Actors::Player>())
                if (player->PlayerNetId() == initiator && player->IsAnyPerk())
                    scale = player->Item(0)->AttributeSet().GetCurrentValue(
                        Common::Definitions::Models::Attributes::AttributeType::PerkBlurScale);
            _perkBlurScales.push_back(scale > 0 ? scale : 1);
        });
}

void GameCamera::OnDestroy() {
    if (_vibration) _vibration->Stop();
    FightView::OnDestroy();
}

void GameCamera::SetPosition(Vector2 position) {
    _position = position;
    Transform()->SetPosition({position.X, position.Y, -Height});
}

void GameCamera::SetCameraSize(float size) {
    _camera->Size = _zoomFrom = _zoomTo = size;
    // Marks the zoom as finished, so the new size holds at once and CheckCameraScale is free to
    // look for the next target.
    _zoomTime = 1;
}

void GameCamera::OnUpdate() {
    // The listener gets the position without the shake, so trembling doesn't move the sound. It is
    // set before the camera moves and so follows one frame behind.
    if (_listener) _listener->SetPosition(_position);
    const float seconds = Kit::Time::ScaledDelta();
    AdvanceShake(seconds);
    if (!PlayerView() || !CheckCamera() || seconds <= 0) return;
    CheckCameraScale(seconds);
    const auto target = PlayerView()->Transform()->Position().Flat();
    // Covers a part of the distance that grows with the frame time: a frame of 0.02 seconds covers
    // a tenth, and one of 0.2 or more goes all the way.
    SetPosition(Kit::Lerp(_position, target, Kit::Clamp01(seconds * 5)));
}

// Jumps once to the starting place, so the camera doesn't glide in from the origin. It waits for a
// living player, or in the tutorial modes for his server state, and is tried each frame until
// then. Without a camera spawn in the location it starts at the player.
bool GameCamera::CheckCamera() {
    if (_isReady) return true;
    const auto player = PlayerView()->Model();
    if (!player) return false;
    using enum Common::Definitions::Enums::GameModeCode;
    const bool isTutorial = Room().GameMode == Tutorial || Room().GameMode == TutorialBattle;
    if (isTutorial ? !player->ServerState() : player->IsDead()) return false;
    const auto& settings =
        Common::Definitions::BaseDataFacade::Instance().Location().GetInteractiveObjectSettings(Room().Id);
    SetPosition(ToEngine(settings.CameraSpawn ? settings.CameraSpawn->Position : player->Position()));
    return _isReady = true;
}

void GameCamera::CheckCameraScale(float seconds) {
    // A running zoom is finished before a new target is looked at, so a change midway takes effect
    // afterwards.
    if (_zoomTime < 1) {
        _zoomTime = std::min(1.0f, _zoomTime + seconds / ZoomSeconds);
        _camera->Size = Kit::Lerp(_zoomFrom, _zoomTo, Kit::SmoothStep(_zoomTime));
        return;
    }
    const auto profile = PlayerView()->Model().Then(&Client::Fight::Actors::Player::Profile);
    if (!profile || !profile->CharacterDef) return;
    float target = profile->CharacterDef->CameraZoomOutSize + CameraSize;
    // The smallest scale wins, and they don't multiply. A base size of 10 with scales 0.8 and 0.6
    // gives 6.
    if (!_perkBlurScales.empty()) target *= *std::ranges::min_element(_perkBlurScales);
    if (std::abs(target - _camera->Size) <= 0.001f) return;
    _zoomFrom = _camera->Size;
    _zoomTo = target;
    _zoomTime = 0;
}

// Nearby shakes have full strength, and it falls off between the two radii. With radii 5 and 15
// and a radius effect of 0.8, a distance of 10 leaves 1 - 0.5 * 0.8 = 0.6. Beyond the outer
// radius, or at a share of 0.1 or less, neither shake nor vibration starts.
void GameCamera::Shake(CameraShakeType type, Vector2 position, Vector2 direction) {
    if (type == CameraShakeType::None) return;
    // Loaded at the first shake and tried again at the next if it wasn't found. The vibration gets
    // its period from the same settings.
    if (!_config) {
        _config = Resources().Get<GameCameraConfig>(GameCameraConfig::ResourceId);
        if (_config && _vibration) _vibration->Initialize(_config->VibratePeriod);
    }
    const auto* how = _config ? _config->GetShakeSetting(type) : nullptr;
    if (!how) return;
    const float distance = Kit::Distance(position, _position);
    const float range = how->MaxRadius - how->MinRadius;
    float share = distance > how->MaxRadius ? 0.0f : 1.0f;
    if (share > 0 && distance > how->MinRadius && range > 0.1f)
        share -= Kit::Clamp01((distance - how->MinRadius) / range) * how->MaxRadiusEffect;
    if (share <= 0.1f) return;
    // A shake that does start is never weaker than the configured minimum, however far its source.
    _shake = RunningShake{*how, std::max(how->Strength * share, _config->MinCameraShakeStrength), direction};

    const float vibration = static_cast<float>(how->VibrationDuration) / 1000;
    if (!_vibration || vibration <= 0) return;
    // A setting of 150 ms gives a single pulse, and one of 500 vibrates for half a second.
    vibration < 0.2f ? _vibration->VibrateOnce() : _vibration->Vibrate(vibration);
}

Vector2 GameCamera::OffsetOf(const RunningShake& shake) {
    const auto& how = shake.How;
    // The part of the duration that has passed, from 0 to 1. A duration of zero counts as one
    // millisecond, which avoids a division by zero.
    const float share = Kit::Clamp01(shake.Time * 1000 / static_cast<float>(std::max(how.Duration, 1)));
    const float rounds = static_cast<float>(how.Vibrato) * share;
    const float strength = shake.Strength * (how.FadeOut ? 1 - share : 1);
    if (how.IsPunch) {
        // Back at once, then to and fro by what is left of it.
        const float swing =
            share < 0.1f ? share * 10 : std::cos(rounds * std::numbers::pi_v<float>) * (1 - share);
        // The minus sends the first push against the given direction. With a vibrato of 10,
        // halfway through, the swing is cos(5 pi) * 0.5 = -0.5; such swings to the other side are
        // scaled by the elasticity.
        return shake.Direction * -strength * (swing < 0 ? swing * how.Elasticity : swing);
    }
    // Each round turns the direction by half a circle, and the sine is zero at whole rounds, so
    // the side changes while the offset is zero. At 2.5 rounds the offset is at its full strength
    // on one side, at 3.5 on the other.
    const float angle = std::floor(rounds) * 180 + Kit::Random::Range(-how.Randomness, how.Randomness) + 70;
    return Kit::DirectionAt(angle) * strength * std::abs(std::sin(rounds * std::numbers::pi_v<float>));
}

void GameCamera::AdvanceShake(float seconds) {
    if (!_shake) return;
    _shake->Time += seconds;
    auto& place = *_camera->Transform();
    // Seconds past the end of the shake; negative while it still runs.
    const float over = _shake->Time - static_cast<float>(_shake->How.Duration) / 1000;
    if (over < 0) {
        auto offset = OffsetOf(*_shake);
        if (_shake->How.Snapping) offset = {std::round(offset.X), std::round(offset.Y)};
        return place.SetLocalPosition(offset);
    }
    // The way back.
    const float left = 1 - over * 1000 / static_cast<float>(std::max(_config->ReturnCameraShakeTimeout, 1));
    place.SetLocalPosition(left > 0 ? place.LocalPosition() * left : Kit::Vector3());
    if (left <= 0) _shake.reset();
}

} // namespace Game::Client::Engine::Fight::MatchView
