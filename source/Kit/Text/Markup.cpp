/*
 * Turns text into characters that each carry their own size, colour or icon. The reader walks the
 * text from the front: what it understands as a tag changes its stacks or adds an icon, everything
 * else becomes a character that takes the top of the stacks. Plain reading skips all that and
 * gives each character the same size. Results are appended to what the list already holds.
 */
#include "Kit/Text/Markup.h"

#include "Core/Base/Utf8.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Assets/Sprite.h"
#include "Kit/Base/Say.h"

#include <charconv>
#include <fmt/format.h>
#include <set>

namespace Kit {

namespace {

Markup::IconFinder& Icons() {
    static Markup::IconFinder finder = [](std::string_view set, std::string_view name) {
        return Core::Ref<const Sprite>(Assets::Find<Sprite>(fmt::format("{}/{}", set, name)));
    };
    return finder;
}

/// Once for each: a label may be laid out every second.
void ReportMissing(std::string_view set, std::string_view name) {
    static std::set<std::string> reported;
    auto text = fmt::format("There is no icon {} in {}", name, set);
    // The whole message is the key, so the same icon missing from another set is reported too.
    if (reported.insert(text).second) Say(Core::LogLevel::Warn, text);
}

/// Reads one text; each kind of tag has a stack, whose last entry holds.
class Reader {
public:
    Reader(float size, std::vector<StyledCharacter>& into) : _size(size), _into(into) {}

    void Read(std::string_view text) {
        while (!text.empty()) {
            if (text.front() == '<') {
                const size_t end = text.find('>');
                // Without a closing bracket, or when the tag isn't understood, the opening bracket
                // alone is taken as a character and reading goes on right behind it.
                if (end != text.npos && Apply(text.substr(1, end - 1))) {
                    text.remove_prefix(end + 1);
                    continue;
                }
            }
            Add({.Character = Core::TakeCharacter(text)});
        }
    }

private:
    void Add(StyledCharacter character) {
        character.Size = _sizes.empty() ? _size : _sizes.back();
        if (!_colors.empty()) character.Color = _colors.back();
        _into.push_back(std::move(character));
    }

    /// False for what is no tag.
    bool Apply(std::string_view tag) {
        if (tag == "/size") return Close(_sizes);
        if (tag == "/color") return Close(_colors);
        if (tag.starts_with("size=")) return Open(_sizes, ReadSize(tag.substr(5)));
        if (tag.starts_with("color=")) return Open(_colors, Color::Parse(tag.substr(6)));
        if (tag.starts_with("sprite=")) return AddIcon(tag.substr(7));
        return false;
    }

    template <class T> static bool Open(std::vector<T>& stack, std::optional<T> value) {
        if (value) stack.push_back(*value);
        return value.has_value();
    }
    template <class T> static bool Close(std::vector<T>& stack) {
        // A closing tag with nothing open is swallowed, not shown.
        if (!stack.empty()) stack.pop_back();
        return true;
    }

    std::optional<float> ReadSize(std::string_view text) const {
        const bool isShare = text.ends_with('%');
        if (isShare) text.remove_suffix(1);
        float value = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
        constexpr float Largest = 1000;
        // The whole text has to be a number, so 50px is refused. Written this way round the test
        // refuses NaN too, which from_chars can read.
        if (error != std::errc() || end != text.data() + text.size() || !(value >= 0 && value <= Largest))
            return std::nullopt;
        // A share is of the whole text, not of the size around it: at 40, 50% within 200% is 20.
        return isShare ? _size * value / 100 : value;
    }

    /// Takes `"Set" name="Icon"`.
    bool AddIcon(std::string_view text) {
        const auto take = [&](std::string_view opening) -> std::string_view {
            if (!text.starts_with(opening)) return {};
            text.remove_prefix(opening.size());
            const size_t end = text.find('"');
            if (end == text.npos) return {};
            const auto value = text.substr(0, end);
            text.remove_prefix(end + 1);
            return value;
        };
        const auto set = take("\"");
        const auto name = take(" name=\"");
        // Anything left behind the name makes it no tag, and it is shown as text.
        if (set.empty() || name.empty() || !text.empty()) return false;
        auto icon = Icons()(set, name);
        // A missing icon is still added, with neither character nor icon, and TextLayout leaves a
        // gap for it.
        if (!icon) ReportMissing(set, name);
        Add({.Icon = std::move(icon)});
        return true;
    }

    float _size;
    std::vector<StyledCharacter>& _into;
    std::vector<float> _sizes;
    std::vector<Color> _colors;
};

} // namespace

void Markup::Read(std::string_view text, float size, std::vector<StyledCharacter>& into) {
    Reader(size, into).Read(text);
}

void Markup::ReadPlain(std::string_view text, float size, std::vector<StyledCharacter>& into) {
    while (!text.empty()) into.push_back({.Character = Core::TakeCharacter(text), .Size = size});
}

Markup::IconFinder Markup::SetIcons(IconFinder finder) {
    // Handing back the old one lets the caller restore it.
    return std::exchange(Icons(), std::move(finder));
}

} // namespace Kit
