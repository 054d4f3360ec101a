#pragma once

#include <optional>
#include <string>

#include "framework/backend/content/ContentFiles.h"
#include "framework/core/features/Feature.h"

namespace framework {

// The framework's parameter files, by name.
class ZELKFilesFeature : public InstantFeature {
public:
    ZELKFilesFeature();

    // For all of these see ContentFiles, which also reads parameters.
    std::string TextByName(const std::string& filename) const;                      // empty when missing
    std::optional<std::string> GetFileFromZELK(const std::string& filename) const;  // only what was downloaded
    std::optional<std::string> RawByName(const std::string& filename) const;        // the same in ASCII, else with "?"

    // The first whose path has the name in it, in any letter case. None: the bundle has no such record, or is broken.
    template <class T>
    engine::Asset<T> GetAssetFromBundleByName(const std::string& bundleName, const std::string& fileName) const {
        return std::dynamic_pointer_cast<const T>(RecordFromBundle(bundleName, fileName));
    }

private:
    static engine::Asset<engine::Record> RecordFromBundle(const std::string& bundleName, const std::string& fileName);
};

}  // namespace framework
