/*
 * Gives out the one reader that SetCurrent has put in place.
 */
#include "Kit/Assets/PictureReader.h"

namespace Kit {

const PictureReader& PictureReader::Current() {
    return *_current;
}

} // namespace Kit
