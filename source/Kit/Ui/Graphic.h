#pragma once

#include "Kit/Draw/Renderer.h"
#include "Kit/Scene/UiRect.h"
#include "Kit/Ui/UiScope.h"

#include <list>

namespace Kit {

/// Components that change how the graphic of their object is drawn. Several do so in their order.
class IMeshModifier {
public:
    /// At each building of the graphic, whose mesh it may change as it likes.
    virtual void ModifyMesh(Mesh& mesh) = 0;

protected:
    ~IMeshModifier() = default;
};

class IMaterialModifier {
public:
    /// Gives the material to draw with in place of the given one, which others use too.
    virtual Core::Ref<const Material> ModifyMaterial(const Core::Ref<const Material>& material) = 0;

protected:
    ~IMaterialModifier() = default;
};

/// Something seen in the rectangle of its object, on a canvas or on the map. What it shows is built anew only
/// when it is drawn and something about it has changed.
class Graphic : public Renderer {
    CLASS(Graphic, Renderer)
    PROPERTY(Color, Kit::Color) = Kit::Color::White;
    FIELD(TakesHits, bool) = true;

public:
    using Needs = NeedsOf<UiRect>;

    /// It will be built anew when it is drawn next.
    virtual void MarkMeshDirty() { _isMeshDirty = true; }
    /// Its modifiers are asked again for the material.
    void MarkMaterialDirty() { _isMaterialDirty = true; }
    /// What it shows is multiplied by it, which costs no building: controls show their state so.
    void SetTint(Kit::Color tint) { _tint = tint; }
    Kit::Color Tint() const { return _tint; }

    /// What the objects above decide for it.
    const UiContext& Context() const;
    Rect Bounds() const override { return Rectangle()->Own(); }
    void Draw(std::vector<DrawItem>& items) override;

    /// What was drawn at a point of the screen and takes touches there, the top-most first.
    static std::vector<Handle<Graphic>> Hits(Vector2 screenPoint);
    /// The first of them; none when there is none.
    static Handle<Graphic> TopHit(Vector2 screenPoint);

protected:
    void OnAppear() override;
    void OnVanish() override;
    void OnChanged(const Core::Member& member) override { MarkMeshDirty(); }
    void OnMoved() override { _contextVersion = 0; }

    /// Fills the meshes that show it at its present size.
    virtual void Build() = 0;
    /// The mesh for a picture; none is plain white.
    Mesh& MeshOf(const Core::Ref<const Picture>& picture);
    /// One more mesh in front of those so far, with a material of its own.
    Mesh& AddMesh(const Core::Ref<const Picture>& picture, const Core::Ref<const Kit::Material>& material);

private:
    struct Part {
        Core::Ref<const Picture> Picture;
        Core::Ref<const Kit::Material> Material; // none is that of the graphic
        Mesh Mesh;
    };

    void RebuildMesh();
    void RebuildMaterial();
    template <class Visit> static void EachHit(Vector2 screenPoint, Visit visit);
    bool IsHit(Vector3 point, Vector2 screenPoint) const;

    static inline std::vector<Graphic*> _all; // enabled ones
    static inline uint64_t _drawnCount = 0;

    Kit::Color _tint = Kit::Color::White;
    /// Those that show nothing at present keep their memory. The draw list points into it.
    std::list<Part> _parts;
    Rect _builtFor;
    bool _isMeshDirty = true;
    bool _isMaterialDirty = true;
    Core::Ref<const Kit::Material> _baseMaterial;
    Core::Ref<const Kit::Material> _material; // as the modifiers made it
    Masking _masking;                         // as that asks for
    size_t _index = 0;                        // in _all
    uint64_t _drawn = 0;                      // grows from what is behind to what is in front
    mutable const UiContext* _context = nullptr;
    mutable uint32_t _contextVersion = 0; // 0 when it has to be found again
};

} // namespace Kit
