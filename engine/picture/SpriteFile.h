#pragma once

#include <array>
#include <filesystem>
#include <optional>
#include <string>

#include "engine/base/Numbers.h"
#include "engine/picture/Picture.h"

namespace engine {

class Archive;
class Files;

// A picture file in content/: an SVG, or a PNG with one or more pixels for each canvas unit ("name@2x.png").
class SpriteFile {
public:
    // Reads the file and the `.json` file beside it, but doesn't draw the picture yet. Returns nothing for other kinds
    // of files. Throws if the picture has no valid size, or if the `.json` file is damaged.
    static std::optional<SpriteFile> Read(const Files& files, const std::filesystem::path& file);
    void Describe(Archive& archive);

    std::filesystem::path file;
    std::string bytes;
    std::string name;  // without the extension and "@2x"
    Vec2 size;         // canvas units
    std::array<float, 4> border{};
    bool isSoft = false;  // true: the picture has no sharp edges, so it needn't be drawn again in a larger size
    Vec2 pivot{0.5f, 0.5f};
    float pixelsPerUnit = 100;

    PixelSize Pixels(float scale) const;
    bool IsDrawing() const { return isDrawing; }
    static Picture Draw(const std::filesystem::path& file, std::string_view bytes, PixelSize size);

private:
    bool isDrawing = true;  // true: an SVG, which is sharp at any size
    PixelSize own;          // size of a PNG
};

}  // namespace engine
