#pragma once

#include "Kit/Draw/Screen.h"

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;
struct SDL_Vertex;
struct SDL_Window;

namespace Kit {

/// Draws with SDL: in a window with the graphics processor, or into memory without a display.
class SdlScreen : public Screen {
public:
    static Core::Ref<SdlScreen> Window(const std::string& title, int width, int height);
    static Core::Ref<SdlScreen> Memory(int width, int height);
    ~SdlScreen() override;

    Vector2 Size() const override;
    std::vector<int> RefreshRates() const override;
    bool IsSeen() const override;
    void SetTarget(Core::Ptr<const Picture> target) override;
    void Clear(Color color) override;
    void Draw(const Batch& batch) override;
    std::vector<Color32> Read() override;
    void Show() override;

private:
    /// The device's copies of a picture, one for each look and halving, as they are needed.
    struct Copies {
        std::weak_ptr<const Asset> Picture;
        int Version = 0;
        int Frames = 0; // since the last of them was made, or the pixels were let go
        std::array<std::array<SDL_Texture*, MostHalvings + 1>, 4> Textures = {};
    };

    SdlScreen() = default;
    SDL_Texture* Find(const Picture& picture, Look look, int halvings = 0);
    SDL_Texture* Upload(const Picture& picture, Look look, int halvings);
    static void Free(Copies& copies);
    void DropUnneeded();
    bool Scale(SDL_Texture* texture, const SDL_Vertex& first, const SDL_Vertex& last);
    void DrawScaled(const SDL_Vertex& first, const SDL_Vertex& last);
    const Mesh& Nearby(const Mesh& mesh) const;

    SDL_Window* _window = nullptr;
    SDL_Surface* _memory = nullptr;
    SDL_Renderer* _renderer = nullptr;
    SDL_Texture* _scaled = nullptr; // what was scaled last, when no graphics card does it
    std::unordered_map<const Picture*, Copies> _pictures;
    float _scale = 1;       // in memory all is drawn at twice the size: that smoothes edges
    bool _composes = false; // blends by any formula
    Vector2 _size;          // of the target
};

} // namespace Kit
