#pragma once

#include <string>

#include "engine/language/LetterCase.h"
#include "engine/objects/Component.h"

namespace engine {

// Shows a translated text in the player's language, until other code writes a different text. If data sets no `key`,
// the Text component beside it contains the key at first.
class LocalLabel : public Component {
public:
    void Describe(Archive& archive) override;
    void OnCreate() override;
    void OnEnable() override;

    LetterCase letters = LetterCase::Keep;
    const std::string& Key() const { return key; }

private:
    void Write();

    // The translation's key. Copies of the object also need it, because their Text is already translated.
    std::string key;
    std::string written;
};

}  // namespace engine
