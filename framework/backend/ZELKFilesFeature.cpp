#include "framework/backend/ZELKFilesFeature.h"

namespace framework {

ZELKFilesFeature::ZELKFilesFeature() : Feature(FeatureDependencyType::ZELKFiles, "ZELKFiles Feature") {}

std::string ZELKFilesFeature::TextByName(const std::string& filename) const {
    return ContentFiles::Get().ReadText(filename);
}

std::optional<std::string> ZELKFilesFeature::GetFileFromZELK(const std::string& filename) const {
    const ContentFiles& files = ContentFiles::Get();
    return files.readDownloaded ? files.readDownloaded(filename) : std::nullopt;
}

}  // namespace framework
