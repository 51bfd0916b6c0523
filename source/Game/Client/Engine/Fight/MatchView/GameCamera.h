#pragma once

#include "Core/Client/Engine/VibrationManager.h"
#include "Game/Client/Engine/Fight/MatchView/PlayerView.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Draw/Camera.h"

namespace Game::Client::Engine::Fight::MatchView {

using CameraShakeType = Common::Definitions::Models::Inventory::WeaponSkinDef::CameraShakeType;

/// Lengths are units of the map, times milliseconds.
struct GameCameraShakeSetting {
    RECORD(GameCameraShakeSetting);
    bool IsPunch = false; // one recoil instead of a tremble
    int Duration = 1000;
    float Strength = 1;
    int Vibrato = 10;
    float Randomness = 0; // degrees
    float Elasticity = 0.2f;
    bool FadeOut = true;
    bool Snapping = false;
    float MinRadius = 0;
    float MaxRadius = 5; // nobody farther away feels it
    float MaxRadiusEffect = 0.75f;
    int VibrationDuration = 0;
};

class GameCameraConfig final : public Kit::DataAsset {
    CLASS(GameCameraConfig, Kit::DataAsset)
    FIELD(SoftCameraShakeSetting, GameCameraShakeSetting);
    FIELD(MediumCameraShakeSetting, GameCameraShakeSetting);
    FIELD(HardCameraShakeSetting, GameCameraShakeSetting);
    FIELD(ReturnCameraShakeTimeout, int) = 100;
    FIELD(MinCameraShakeStrength, float) = 0;
    FIELD(VibratePeriod, int) = 0; // between the beats of a long one

public:
    static constexpr const char* ResourceId = "prefabs_camera_gamecameraconfig";
    /// Null for none.
    const GameCameraShakeSetting* GetShakeSetting(CameraShakeType type) const;
};

/// Follows a player. The camera itself is a child, so that a shake moves the picture and not the way.
class GameCamera final : public FightView, public ISingleton {
    CLASS(GameCamera, FightView, ISingleton)
    PROPERTY(PlayerView, Link<MatchView::PlayerView>) = {};

public:
    static constexpr float CameraSize = 3.3f;
    static constexpr int Order = 10; // players have moved when it looks

    void Inject(Core::Maybe<Core::Client::Engine::VibrationManager> vibration) { _vibration = vibration; }
    void Rules(ListenerContext& context) override;

    /// The direction is that of a shot; none for an explosion.
    void Shake(CameraShakeType type, Kit::Vector2 position, Kit::Vector2 direction);

    /// It stands where the match begins.
    bool IsCameraReady() const { return _isReady; }
    const Kit::Handle<Kit::Camera>& Camera() const { return _camera; }
    /// On the map.
    Kit::Vector2 Position() const { return _position; }
    void SetPosition(Kit::Vector2 position);
    void SetCameraSize(float size);

protected:
    void OnUpdate() override;
    void OnDestroy() override;

private:
    struct RunningShake {
        GameCameraShakeSetting How;
        float Strength;
        Kit::Vector2 Direction;
        float Time = 0;
    };

    bool CheckCamera();
    void CheckCameraScale(float seconds);
    void AdvanceShake(float seconds);
    static Kit::Vector2 OffsetOf(const RunningShake& shake);

    Core::Ref<Core::Client::Engine::VibrationManager> _vibration;
    Core::Ref<const GameCameraConfig> _config;
    Kit::Handle<Kit::Camera> _camera;
    Kit::Handle<Kit::Transform> _listener;
    std::vector<float> _perkBlurScales; // of the effects on the player, the oldest first
    Kit::Vector2 _position;
    bool _isReady = false;

    std::optional<RunningShake> _shake;
    float _zoomFrom = CameraSize, _zoomTo = CameraSize;
    float _zoomTime = 1; // of its way, from 0 to 1
};

} // namespace Game::Client::Engine::Fight::MatchView
