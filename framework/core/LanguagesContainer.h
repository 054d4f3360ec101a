/*
 * Holds the configured languages with their flags, and one flag for codes that match none of them.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

namespace engine {
class Archive;
struct Sprite;
}  // namespace engine

namespace framework {

class LanguagesContainer {
public:
    struct FlagConfigData {
        void Describe(engine::Archive& archive);

        std::string languageCode, ownName;          // "de", "Deutsch"
        std::vector<std::string> associationCodes;  // codes of other languages with the same flag
        std::shared_ptr<const engine::Sprite> languageFlag;
    };

    void Describe(engine::Archive& archive);

    std::shared_ptr<const engine::Sprite> unknownFlag;
    // The order matters: if two entries share a code, Find returns the earlier one.
    std::vector<FlagConfigData> languages;

    // The pointer leads into languages, so it is valid only until that list changes.
    const FlagConfigData* Find(const std::string& code) const;
    const std::shared_ptr<const engine::Sprite>& GetLanguageSprite(const std::string& code) const;
};

}  // namespace framework
