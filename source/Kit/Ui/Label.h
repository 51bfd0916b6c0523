#pragma once

#include "Kit/Text/TextLayout.h"
#include "Kit/Ui/Graphic.h"

namespace Kit {

/// Changes what a label shows, not what it says.
class ITextPreprocessor {
public:
    virtual std::string PreprocessText(const std::string& text) = 0;

protected:
    ~ITextPreprocessor() = default;
};

/// A text in its rectangle, on a canvas or on the map.
class Label : public Graphic {
    CLASS(Label, Graphic)
    PROPERTY(Text, std::string);
    PROPERTY(Font, Core::Ref<const Kit::Font>);
    PROPERTY(FontSize, float) = 36;
    PROPERTY(HasMarkup, bool) = true;
    PROPERTY(Wraps, bool) = true;
    PROPERTY(Shortens, bool) = false; // a line that is too long ends in "…"
    PROPERTY(Alignment, Kit::Alignment) = Kit::Alignment::UpperLeft;

public:
    /// What a text would take with the settings of this label, in lines of at most that width.
    Vector2 PreferredSize(std::string_view text, float width = std::numeric_limits<float>::infinity()) const;
    /// None takes it away.
    void SetPreprocessor(Handle<ITextPreprocessor> preprocessor);

    void Draw(std::vector<DrawItem>& items) override;

protected:
    void OnChanged(const Core::Member& member) override;
    void Build() override;

private:
    TextStyle Style() const;
    void AddGlyph(const PlacedCharacter& character);
    void AddIcon(const PlacedCharacter& character);
    /// How many pixels of the screen a unit of its own space covers, in steps unless it is at rest.
    float PixelsPerUnit() const;

    TextLayout _layout;
    std::optional<Rect> _laidOutIn; // none when it has to be laid out again
    float _pixelsPerUnit = 0;       // of the glyphs in use
    Handle<ITextPreprocessor> _preprocessor;
};

} // namespace Kit
