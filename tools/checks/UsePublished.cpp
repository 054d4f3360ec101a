#include "tools/checks/UsePublished.h"

#include <optional>
#include <string>

#include "engine/data/Files.h"
#include "engine/translations/TextTable.h"
#include "framework/backend/content/ContentFiles.h"

namespace tools {

namespace fs = std::filesystem;

void UsePublished(const fs::path& offered) {
    framework::ContentFiles& files = framework::ContentFiles::Get();
    files.findDownloaded = [offered](const std::string& name) {
        return fs::is_regular_file(offered / name) ? std::optional(offered / name) : std::nullopt;
    };
    files.readDownloaded = [offered](const std::string& name) { return engine::Files::Read(offered / name); };
    engine::TextTable::Get().LayOver(files.readDownloaded);
}

}  // namespace tools
