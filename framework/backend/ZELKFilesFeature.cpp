#include "framework/backend/ZELKFilesFeature.h"

#include "framework/backend/ContentFiles.h"

namespace framework {

ZELKFilesFeature::ZELKFilesFeature() : Feature(FeatureDependencyType::ZELKFiles, "ZELKFiles Feature") {}

std::string ZELKFilesFeature::TextByName(const std::string& filename) const {
    return ContentFiles::Get().ReadText(filename);
}

}  // namespace framework
