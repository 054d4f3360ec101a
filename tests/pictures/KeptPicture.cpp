/*
 * Compares a drawn picture with a stored one and writes the new picture to disk if they differ too
 * much. LooksLike reads the stored file, lets Compare measure the difference and then passes,
 * fails or replaces the file.
 */
#include "tests/pictures/KeptPicture.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>

namespace tests {

namespace {

engine::Picture Read(const std::filesystem::path& file) {
    // A file that can't be opened gives no bytes here rather than an error.
    std::ifstream in(file, std::ios::binary);
    const std::string bytes{std::istreambuf_iterator<char>(in), std::istreambuf_iterator<char>()};
    return engine::Picture::Load(bytes);
}

void Write(const std::filesystem::path& file, const engine::Picture& picture) {
    std::filesystem::create_directories(file.parent_path());
    const std::vector<std::byte> png = picture.Png();
    std::ofstream(file, std::ios::binary)
        .write(reinterpret_cast<const char*>(png.data()), static_cast<std::streamsize>(png.size()));
}

}  // namespace

Difference Compare(const engine::Picture& a, const engine::Picture& b) {
    // Pictures that can't be compared count as entirely different, which also avoids dividing by
    // zero pixels below.
    if (a.width != b.width || a.height != b.height || a.IsEmpty())
        return {255, 1};
    Difference difference;
    for (std::size_t i = 0; i < a.pixels.size(); ++i) {
        int most = 0;
        // Each pixel packs four channels of 8 bits. If one of 100 pixels differs by 40 in a single
        // channel, the mean is 40 / 400 = 0.1 and the visible share 0.01.
        for (int shift = 0; shift < 32; shift += 8) {
            const int apart =
                std::abs(static_cast<int>(a.pixels[i] >> shift & 0xFF) - static_cast<int>(b.pixels[i] >> shift & 0xFF));
            difference.mean += apart;
            most = std::max(most, apart);
        }
        difference.visible += most > 24;
    }
    difference.mean /= static_cast<double>(a.pixels.size()) * 4;
    difference.visible /= static_cast<double>(a.pixels.size());
    return difference;
}

testing::AssertionResult LooksLike(const engine::Picture& picture, const std::string& kept, double meanDifference) {
    const Difference difference = Compare(picture, Read(kept));
    const bool keep = std::getenv("KEEP_PICTURES") != nullptr;
    // When pictures are being kept, the slightest difference replaces the stored file, while an
    // equal one isn't written again.
    if (difference.mean <= (keep ? 0 : meanDifference))
        return testing::AssertionSuccess();
    // Only the file name is used, so stored pictures of the same name in different folders
    // overwrite each other here.
    const std::filesystem::path written =
        keep ? std::filesystem::path(kept) : "build/pictures" / std::filesystem::path(kept).filename();
    Write(written, picture);
    if (keep)
        return testing::AssertionSuccess();
    return testing::AssertionFailure() << kept << " differs by " << difference.mean << " on average and visibly in "
                                       << difference.visible * 100 << " % of its pixels; the new picture is "
                                       << written.string();
}

}  // namespace tests
