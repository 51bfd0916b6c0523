#pragma once

#include "Kit/Base/Time.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Scene/Stage.h"
#include "bench/Allocations.h"

#include <benchmark/benchmark.h>

namespace Kit {

/// Counts what it would draw.
class NoScreen final : public Screen {
public:
    Vector2 Size() const override { return {1280, 720}; }
    std::vector<int> RefreshRates() const override { return {60}; }
    void SetTarget(Core::Ptr<const Picture>) override {}
    void Clear(Color) override {}
    void Draw(const Batch& batch) override {
        ++Batches;
        Vertices += batch.Mesh.Vertices.size();
    }
    std::vector<Color32> Read() override { return {}; }
    void Show() override {}

    size_t Batches = 0;
    size_t Vertices = 0;
};

/// Runs frames without a display, and reports what one costs: time, batches and vertices that a screen would
/// get, allocations.
class FrameMeter {
public:
    FrameMeter() { Drawing::SetScreen(_screen); }
    ~FrameMeter() {
        Drawing::SetScreen(nullptr);
        Stage::Clear();
    }

    /// `change` is called before each frame with its number.
    void Run(benchmark::State& state, Core::FunctionRef<void(int frame)> change) {
        int frame = 0;
        while (frame < 10) Frame(++frame, change);
        _screen->Batches = _screen->Vertices = allocations = 0;
        for (auto _ : state) Frame(++frame, change);
        const auto report = [&](const char* name, size_t count) {
            state.counters[name] = static_cast<double>(count) / static_cast<double>(state.iterations());
        };
        report("batches", _screen->Batches);
        report("vertices", _screen->Vertices);
        report("allocations", allocations);
    }

private:
    static void Frame(int frame, Core::FunctionRef<void(int frame)> change) {
        Time::Advance(1 / 60.0f);
        change(frame);
        Stage::Advance();
        Drawing::DrawFrame();
        Stage::EndFrame();
    }

    const Core::Ref<NoScreen> _screen = Core::Make<NoScreen>();
};

} // namespace Kit
