#include "framework/backend/client/FilesState.h"

#include "engine/data/Files.h"
#include "engine/data/Md5.h"
#include "engine/phone/Device.h"

namespace framework::zelk {

using engine::Files;
namespace fs = std::filesystem;

fs::path FilesVersion::BaseDirectory() const {
    const std::string services = engine::Md5(engine::Web::Get().mark);
    return Files::Get().Path(engine::Root::Data,
                             "zelk/files/" + services + "/" + std::to_string(Number) + "_" + std::to_string(Group));
}

FilesState::FilesState() : currentAppVersion(engine::Device::Get().Data().version) {}

void FilesState::Describe(engine::Archive& archive) {
    ModuleState::Describe(archive);
    archive("app_version", archive.Reading() ? lastAppVersion : currentAppVersion)("at_services", versions);
}

std::optional<fs::path> FilesState::GetFilePath(const std::string& fileName) const {
    const FilesVersion active = Here().Active;
    if (active == FilesVersion())
        return {};
    Files::CheckName(fileName);
    const fs::path path = active.ResourceDirectory() / fileName;
    std::error_code error;
    return fs::is_regular_file(path, error) ? std::optional(path) : std::nullopt;
}

}  // namespace framework::zelk
