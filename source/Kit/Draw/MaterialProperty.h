#pragma once

#include "Kit/Draw/Renderer.h"

namespace Kit {

/// A value that the material of this object's renderer has for it alone.
class MaterialMember : public Component {
    CLASS(MaterialMember, Component)
    FIELD(Name, std::string);

protected:
    void OnAppear() override;
    void OnChanged(const Core::Member& member) override;
    virtual void WriteTo(Renderer& renderer, PropertyId id) const = 0;

private:
    Handle<Renderer> _renderer;
    std::optional<PropertyId> _id;
};

/// A number. Clips and bindings change it:
///     { "type": "MaterialProperty", "Name": "_FillAmount", "bind": { "Value": "PerkCharge" } }
class MaterialProperty final : public MaterialMember {
    CLASS(MaterialProperty, MaterialMember)
    PROPERTY(Value, float) = 0;

protected:
    void WriteTo(Renderer& renderer, PropertyId id) const override { renderer.SetProperty(id, Value()); }
};

class MaterialColor final : public MaterialMember {
    CLASS(MaterialColor, MaterialMember)
    PROPERTY(Value, Color) = Color::White;

protected:
    void WriteTo(Renderer& renderer, PropertyId id) const override { renderer.SetProperty(id, Value()); }
};

} // namespace Kit
