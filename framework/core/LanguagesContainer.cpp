/*
 * Finds the flag to show for a language code. GetLanguageSprite relies on Find, which walks the
 * configured languages and compares the code with each one's own code and its associated codes.
 */
#include "framework/core/LanguagesContainer.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/base/Text.h"
#include "engine/picture/Sprite.h"

namespace framework {

void LanguagesContainer::FlagConfigData::Describe(engine::Archive& archive) {
    archive("languageCode", languageCode)("ownName", ownName)("associationCodes", associationCodes)("languageFlag",
                                                                                                    languageFlag);
}

void LanguagesContainer::Describe(engine::Archive& archive) {
    archive("unknownFlag", unknownFlag)("languages", languages);
}

// The first match in list order wins. An empty code matches nothing, even an entry whose
// languageCode is empty.
const LanguagesContainer::FlagConfigData* LanguagesContainer::Find(const std::string& code) const {
    const auto isCode = [&](const std::string& known) { return engine::SameLetters(known, code); };
    for (const FlagConfigData& language : languages)
        if (!code.empty() && (isCode(language.languageCode) || std::ranges::any_of(language.associationCodes, isCode)))
            return &language;
    return nullptr;
}

// unknownFlag stands in only when no entry matches; a matching entry's languageFlag is returned as
// it is.
const std::shared_ptr<const engine::Sprite>& LanguagesContainer::GetLanguageSprite(const std::string& code) const {
    const FlagConfigData* language = Find(code);
    return language ? language->languageFlag : unknownFlag;
}

}  // namespace framework
