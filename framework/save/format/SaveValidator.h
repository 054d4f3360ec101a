#pragma once

#include <optional>
#include <string>
#include <vector>

#include "framework/save/format/Save.h"

namespace framework {

// Checks whether a save can be read, and has all parts in `checkKeys`.
class SaveValidator {
public:
    explicit SaveValidator(std::vector<std::string> checkKeys) : checkKeys(std::move(checkKeys)) {}

    bool Validate(const Save& save) const;
    bool Validate(const std::optional<Save>& save) const { return save && Validate(*save); }

private:
    const std::vector<std::string> checkKeys;
};

}  // namespace framework
