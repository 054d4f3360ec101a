#pragma once

#include <string>

#include "framework/core/features/Feature.h"

namespace framework {

// The framework's parameter files, by name.
class ZELKFilesFeature : public Feature {
public:
    ZELKFilesFeature();

    std::string TextByName(const std::string& filename) const;  // see ContentFiles; empty when missing
};

}  // namespace framework
