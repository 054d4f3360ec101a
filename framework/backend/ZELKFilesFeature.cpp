#include "framework/backend/ZELKFilesFeature.h"

#include "engine/data/Files.h"

namespace framework {

ZELKFilesFeature::ZELKFilesFeature() : Feature(FeatureDependencyType::ZELKFiles, "ZELKFiles Feature") {}

std::string ZELKFilesFeature::TextByName(const std::string& filename) const {
    const engine::Files& files = engine::Files::Get();
    return files.Read(files.Path(engine::Root::Shipped, "config/" + filename)).value_or("");
}

}  // namespace framework
