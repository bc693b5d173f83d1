#pragma once

#include <string>

#include "engine/json/JsonNode.h"

namespace dezaz::shop::offers {

// For the designers of an advanced offer: writes its look with every key that they may set, and with no other.
struct ALOModelJsonCreator {
    ALOModelJsonCreator();

    // Nulls and unknown keys are passed over. Fails for an input that is no JSON.
    void ImportJson();
    void GenerateJson() { output = aloModel.Dump(); }

    std::string input;
    JsonNode aloModel;
    std::string output;
};

}  // namespace dezaz::shop::offers
