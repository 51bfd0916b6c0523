#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/Label.h"

namespace Code::Widgets {

/// Shows another character in place of one while the text is too wide for its label: a new line for a space.
class CharTextPreprocessor : public Kit::Component, public Kit::ITextPreprocessor {
    CLASS(CharTextPreprocessor, Kit::Component)
    FIELD(OldChar, std::string) = " ";
    FIELD(NewChar, std::string) = "\n";

public:
    using Needs = Kit::NeedsOf<Kit::Label>;
    std::string PreprocessText(const std::string& text) override;

protected:
    void OnEnable() override {
        Object()->Get<Kit::Label>()->SetPreprocessor(Kit::Handle<CharTextPreprocessor>(*this));
    }
    void OnDisable() override { Object()->Get<Kit::Label>()->SetPreprocessor({}); }
};

} // namespace Code::Widgets
