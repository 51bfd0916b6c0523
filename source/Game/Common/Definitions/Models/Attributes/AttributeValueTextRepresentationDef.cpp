/*
 * Finds the words that stand for an attribute's value by searching the ranges of its type.
 */
#include "Game/Common/Definitions/Models/Attributes/AttributeValueTextRepresentationDef.h"

namespace Game::Common::Definitions::Models::Attributes {

FIELDS(AttributeValueRange, From, To, Text);
FIELDS(AttributeValueTextRepresentationDef, ValueRanges);

std::string AttributeValueTextRepresentationDef::GetTextForValue(AttributeTypeForUi attributeType,
                                                                 float value) const {
    // The first range that fits wins. With ranges from 0 to 10 and from 10 to 20, the value 10
    // takes the text of the first, and 10.5 that of the second.
    if (const auto ranges = ValueRanges.Get(attributeType))
        for (const auto& range : *ranges)
            if (range->From < value && value <= range->To) return range->Text;
    // Reached when the type has no ranges or none of them fits.
    return "";
}

} // namespace Game::Common::Definitions::Models::Attributes
