#pragma once

#include "Kit/Draw/Material.h"
#include "Kit/Draw/Mesh.h"

namespace Kit {

/// What of a picture fills the triangles.
enum class Look : uint8_t {
    Plain,
    Silhouette, // its shape in white
    Grey,
    TimesAlpha, // its colours are multiplied by its alpha
};

/// Triangles that are drawn in one go. Positions are pixels from the lower left corner.
struct Batch {
    Core::Ptr<const Picture> Picture; // none is plain white
    Look Look = Kit::Look::Plain;
    int Halvings = 0; // of the picture's sides, so that one that is shown much smaller keeps all it shows
    Blend Blend = Kit::Blend::Normal;
    Mesh Mesh;
};

constexpr int MostHalvings = 2;

/// The back end that shows pictures. It knows nothing of scenes.
class Screen {
public:
    virtual ~Screen() = default;

    /// In pixels.
    virtual Vector2 Size() const = 0;
    /// How many pictures it can show in a second; several where the device lets one choose.
    virtual std::vector<int> RefreshRates() const = 0;
    /// Whether anybody can see what it shows.
    virtual bool IsSeen() const { return true; }

    /// All that follows is drawn into that picture, which the device keeps; none is the screen itself.
    virtual void SetTarget(Core::Ptr<const Picture> target) = 0;
    virtual void Clear(Color color) = 0;
    virtual void Draw(const Batch& batch) = 0;
    /// The pixels of the target, from the upper row to the lower.
    virtual std::vector<Color32> Read() = 0;
    /// Ends a frame: what was drawn is seen.
    virtual void Show() = 0;
};

} // namespace Kit
