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

std::optional<std::string> ZELKFilesFeature::RawByName(const std::string& filename) const {
    std::optional<std::string> text = GetFileFromZELK(filename);
    if (!text)
        return {};
    std::string ascii;
    for (const char letter : *text) {
        const auto byte = static_cast<unsigned char>(letter);
        if (byte < 0x80)
            ascii += letter;
        else if (byte >= 0xC0)  // where a letter of several bytes begins
            ascii += '?';
    }
    return ascii;
}

}  // namespace framework
