#pragma once

#include "Core/Client/ILocalizer.h"

#include <fstream>
#include <map>
#include <nlohmann/json.hpp>

namespace Game::Client::Engine::UI {

/// The keys are the texts, where the test gives no others.
struct Keys : Core::Client::ILocalizer {
    std::string Localize(std::string_view key) const override {
        const auto text = Texts.find(std::string(key));
        return text != Texts.end() ? text->second : std::string(key);
    }
    /// Those of the game, in English.
    static void Read() {
        for (const auto* file : {"content/locale/English.json", "content/app/locale/English.json"}) {
            const auto texts = nlohmann::json::parse(std::ifstream(file));
            for (const auto& [key, text] : texts.items()) Texts[key] = text.get<std::string>();
        }
    }
    static inline std::map<std::string, std::string> Texts;
};

} // namespace Game::Client::Engine::UI
