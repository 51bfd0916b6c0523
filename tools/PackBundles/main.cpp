#include "tools/PackBundles/PackBundles.h"

#include <iostream>

/// pack-bundles <folder of the content> <folder of the resources>
int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "usage: pack-bundles <content/> <resources/>\n";
        return 2;
    }
    try {
        Tools::PackBundles::PackBundles(arguments[1], arguments[2]);
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
