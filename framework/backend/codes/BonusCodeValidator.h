/*
 * Classifies what a player enters as a link or a bonus code, by patterns and a list of promo codes
 * from the configuration.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/language/Pattern.h"
#include "framework/backend/client/Configuration.h"

namespace framework {

class BonusCodeValidator {
public:
    enum class DataValidationType { None, Link, Code };

    explicit BonusCodeValidator(const zelk::BonusCodePatternsConfig& config);

    DataValidationType ValidateCodeOrLink(const std::string& codeOrLink) const;
    bool CheckUrlValid(const std::string& url) const;
    bool CheckCodeValid(const std::string& code) const;
    std::optional<std::string> ParseCodeFromLink(const std::string& link) const;

private:
    // Must stay declared before the patterns: members are initialized in this order, and the
    // patterns are built from this copy.
    const zelk::BonusCodePatternsConfig config;
    std::vector<engine::Pattern> links, codes;
};

}  // namespace framework
