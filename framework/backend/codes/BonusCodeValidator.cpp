/*
 * Sorts a text into link, bonus code or neither, and takes the code out of a link. The constructor
 * builds the patterns once from its own copy of the configuration, and the other methods only
 * search with them.
 */
#include "framework/backend/codes/BonusCodeValidator.h"

#include <algorithm>

#include "engine/language/LetterCase.h"

namespace framework {

BonusCodeValidator::BonusCodeValidator(const zelk::BonusCodePatternsConfig& given)
    : config(given),
      links(config.BonusLinkPatterns.begin(), config.BonusLinkPatterns.end()),
      codes(config.BonusCodePatterns.begin(), config.BonusCodePatterns.end()) {}

BonusCodeValidator::DataValidationType BonusCodeValidator::ValidateCodeOrLink(const std::string& codeOrLink) const {
    if (codeOrLink.empty())
        return DataValidationType::None;
    // Links are tried first, so a text that fits both kinds of pattern counts as a link.
    if (CheckUrlValid(codeOrLink))
        return DataValidationType::Link;
    return CheckCodeValid(codeOrLink) ? DataValidationType::Code : DataValidationType::None;
}

bool BonusCodeValidator::CheckUrlValid(const std::string& url) const {
    return std::ranges::any_of(links, [&](const engine::Pattern& pattern) { return pattern.FoundIn(url); });
}

bool BonusCodeValidator::CheckCodeValid(const std::string& code) const {
    const auto lower = [](const std::string& text) { return engine::ChangeCase(text, engine::LetterCase::Lower); };
    // A listed promo code must equal the whole text except for case: GOLD10 fits Gold10. Empty
    // entries are skipped, or they would make an empty text valid.
    return std::ranges::any_of(
               config.PromoCodes,
               [&](const std::string& promo) { return !promo.empty() && lower(promo) == lower(code); }) ||
           std::ranges::any_of(codes, [&](const engine::Pattern& pattern) { return pattern.FoundIn(code); });
}

std::optional<std::string> BonusCodeValidator::ParseCodeFromLink(const std::string& link) const {
    // A pattern that yields no code, or an empty one, doesn't end the search.
    for (const engine::Pattern& pattern : links)
        if (const std::optional<std::string> code = pattern.Group(link, config.CodeKey); code && !code->empty())
            return code;
    return {};
}

}  // namespace framework
