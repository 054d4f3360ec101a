/*
 * Collects the folders that hold pictures, then loads the atlas of each at three scales and puts
 * its textures on a renderer.
 */
#include "tools/program/PackPages.h"

#include <set>

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/picture/AtlasPages.h"
#include "engine/picture/Renderer.h"
#include "engine/picture/Texture.h"

namespace tools {

namespace fs = std::filesystem;

void PackPages() {
    const fs::path content = engine::Files::Get().Path(engine::Root::Shipped);
    // A set, so that a folder with many pictures is loaded once per scale. The names are relative
    // to the content and use forward slashes on each platform.
    std::set<std::string> folders;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(content))
        if (const fs::path kind = entry.path().extension(); kind == ".svg" || kind == ".png")
            folders.insert(fs::relative(entry.path().parent_path(), content).generic_string());

    // One pixel is enough, as nothing is drawn; the textures just need a renderer to be put on.
    engine::Renderer renderer(1, 1);
    for (const std::string& folder : folders)
        for (const float scale : {1.0f, 1.5f, 2.0f}) {
            const auto atlas = engine::AtlasPages::Get().Load(folder, scale);
            for (const auto& [name, sprite] : atlas->All())
                sprite.texture->On(renderer);
        }
    engine::Log(engine::LogLevel::Info, "Packed the pictures of " + std::to_string(folders.size()) + " folders.");
}

}  // namespace tools
