#pragma once

#include <filesystem>
#include <string_view>

#include "engine/data/TempFolder.h"

namespace framework {

// The game's content, in which a test can replace files by its own.
class OwnContent : public engine::TempFolder {
public:
    OwnContent() {
        namespace fs = std::filesystem;
        for (const auto& entry : fs::recursive_directory_iterator("content")) {
            const fs::path to = Path() / entry.path().lexically_relative("content");
            if (entry.is_directory())
                fs::create_directory(to);
            else
                fs::create_symlink(fs::absolute(entry.path()), to);
        }
    }
    void Write(std::string_view name, std::string_view bytes) const {
        std::filesystem::remove(Path() / name);  // removes only the link to the game's file
        TempFolder::Write(name, bytes);
    }
};

}  // namespace framework
