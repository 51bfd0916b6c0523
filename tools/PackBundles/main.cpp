#include "tools/PackBundles/PackBundles.h"

#include <iostream>

/// pack-bundles <folder of the content> <folder of the bundles> <name of the manifest's bundle>
int main(int count, char** arguments) {
    if (count != 4) {
        std::cerr << "usage: pack-bundles <content/> <bundles/> <manifest>\n";
        return 2;
    }
    try {
        Tools::PackBundles::PackBundles(arguments[1], arguments[2], arguments[3]);
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
