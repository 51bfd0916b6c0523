#pragma once

#include "Core/Records/Type.h"

namespace Kit {

class Brush;
struct DrawItem;

/// How an item becomes coloured triangles. Materials name a program; whoever needs a new one registers it.
/// A name that nobody registered draws the picture times the colour, and says so once.
class Program {
public:
    using Function = void (*)(const DrawItem& item, Brush& brush);

    Program() : Program("Sprites/Default") {}
    explicit Program(std::string_view name);

    static void Register(std::string_view name, Function function);

    const std::string& Name() const { return _entry->Name; }
    void Draw(const DrawItem& item, Brush& brush) const;

    static std::optional<Program> Parse(std::string_view name) { return Program(name); }
    static Program ReadJson(const Core::Json& json);
    friend bool operator==(Program, Program) = default;

private:
    struct Entry {
        std::string Name;
        Function Draw = nullptr;
        bool IsMissed = false;
    };
    static Entry& Find(std::string_view name);

    Entry* _entry;
};

} // namespace Kit

template <> struct std::hash<Kit::Program> {
    size_t operator()(Kit::Program program) const { return std::hash<std::string>()(program.Name()); }
};
