/*
 * Swaps OldChar for NewChar throughout a text, but only when its preferred width exceeds the
 * label's.
 */
#include "Code/Widgets/Text/CharTextPreprocessor.h"

namespace Code::Widgets {

MEMBERS(CharTextPreprocessor);

std::string CharTextPreprocessor::PreprocessText(const std::string& text) {
    const auto label = Object()->Get<Kit::Label>();
    // An empty OldChar must leave here: it would match without moving on, and the loop wouldn't
    // end.
    if (OldChar.empty() || label->PreferredSize(text).X <= label->Rectangle()->Size().X) return text;
    std::string changed;
    size_t from = 0;
    for (auto found = text.find(OldChar); found != text.npos; found = text.find(OldChar, from)) {
        changed.append(text, from, found - from).append(NewChar);
        from = found + OldChar.size();
    }
    return changed.append(text, from);
}

} // namespace Code::Widgets
