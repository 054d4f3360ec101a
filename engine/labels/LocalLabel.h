#pragma once

#include <string>

#include "engine/language/LetterCase.h"
#include "engine/objects/Component.h"

namespace engine {

// Shows a translated text, and follows the player's language, until somebody writes something else there. The Text
// beside it holds the key at first.
class LocalLabel : public Component {
public:
    void Describe(Archive& archive) override;
    void OnCreate() override;
    void OnEnable() override;

    LetterCase letters = LetterCase::Keep;
    const std::string& Key() const { return key; }

private:
    void Write();

    std::string key;  // in data only where it is not the Text's: a copy is made of a label that is translated already
    std::string written;
};

}  // namespace engine
