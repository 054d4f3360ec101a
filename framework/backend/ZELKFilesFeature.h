#pragma once

#include <optional>
#include <string>

#include "framework/backend/content/ContentFiles.h"
#include "framework/core/features/Feature.h"

namespace framework {

// Reads the framework's parameter files by name.
class ZELKFilesFeature : public InstantFeature {
public:
    ZELKFilesFeature();

    // These functions are shortcuts for ContentFiles, which also reads parameters.
    std::string TextByName(const std::string& filename) const;  // empty if there is no such file
    // Returns the text of a downloaded file; nothing if the file wasn't downloaded.
    std::optional<std::string> GetFileFromZELK(const std::string& filename) const;
    // Returns the text of a downloaded file, with "?" in place of each letter that isn't ASCII.
    std::optional<std::string> RawByName(const std::string& filename) const;

    // Returns the first record whose path contains the name, in upper or lower case. Null if the bundle has no such
    // record or is damaged.
    template <class T>
    engine::Asset<T> GetAssetFromBundleByName(const std::string& bundleName, const std::string& fileName) const {
        return std::dynamic_pointer_cast<const T>(RecordFromBundle(bundleName, fileName));
    }

private:
    static engine::Asset<engine::Record> RecordFromBundle(const std::string& bundleName, const std::string& fileName);
};

}  // namespace framework
