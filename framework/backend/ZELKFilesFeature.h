#pragma once

#include <optional>
#include <string>

#include "framework/backend/content/ContentFiles.h"
#include "framework/core/features/Feature.h"

namespace framework {

// Shortcuts for ContentFiles.
class ZELKFilesFeature : public InstantFeature {
public:
    ZELKFilesFeature();

    std::string TextByName(const std::string& filename) const;  // empty if there is no such file
    // Returns nothing if the file wasn't downloaded.
    std::optional<std::string> GetFileFromZELK(const std::string& filename) const;
    // Returns the text of a downloaded file, with "?" in place of each letter that isn't ASCII.
    std::optional<std::string> RawByName(const std::string& filename) const;

    // Finds a record by a part of its path. Returns null if the bundle lacks such a record or is damaged.
    template <class T>
    engine::Asset<T> GetAssetFromBundleByName(const std::string& bundleName, const std::string& fileName) const {
        return std::dynamic_pointer_cast<const T>(RecordFromBundle(bundleName, fileName));
    }

private:
    static engine::Asset<engine::Record> RecordFromBundle(const std::string& bundleName, const std::string& fileName);
};

}  // namespace framework
