#include "framework/backend/client/FilesState.h"

#include "engine/data/Files.h"
#include "engine/phone/Device.h"

namespace framework::zelk {

using engine::Files;
namespace fs = std::filesystem;

fs::path FilesVersion::BaseDirectory() const {
    return Files::Get().Path(engine::Root::Data, "zelk/files/" + std::to_string(Number) + "_" + std::to_string(Group));
}

FilesState::FilesState() : currentAppVersion(engine::Device::Get().Data().version) {}

void FilesState::Describe(engine::Archive& archive) {
    ModuleState::Describe(archive);
    archive("app_version", archive.Reading() ? lastAppVersion : currentAppVersion)("version", ActiveVersion)(
        "next_version", NextVersion);
}

std::optional<fs::path> FilesState::GetFilePath(const std::string& fileName) const {
    if (ActiveVersion.Number == 0 && ActiveVersion.Group == 0)
        return {};
    Files::CheckName(fileName);
    const fs::path path = ActiveVersion.ResourceDirectory() / fileName;
    std::error_code error;
    return fs::is_regular_file(path, error) ? std::optional(path) : std::nullopt;
}

}  // namespace framework::zelk
