#include <fmt/core.h>

int main() {
    fmt::print("murble-arena 0.1\n");
    fmt::print("no game service configured\n");
    return 0;
}
