#pragma once

#include <optional>
#include <string>
#include <vector>

#include "framework/save/format/Save.h"

namespace framework {

// Decides what counts as a usable save: one that can be read and has these parts.
class SaveValidator {
public:
    explicit SaveValidator(std::vector<std::string> checkKeys) : checkKeys(std::move(checkKeys)) {}

    bool Validate(const Save& save) const;
    bool Validate(const std::optional<Save>& save) const { return save && Validate(*save); }

private:
    const std::vector<std::string> checkKeys;
};

}  // namespace framework
