#pragma once

#include <filesystem>
#include <string>

#include "engine/data/Files.h"
#include "engine/data/Zip.h"
#include "framework/core/QNGC.h"
#include "framework/save/SaveFeature.h"

namespace framework {

// Returns the text of all castles that are stored in these services' folder. Whoever runs the services can read it.
inline std::string KeptCopies(const std::filesystem::path& services) {
    std::string all;
    const auto codec = QNGC::Feature<SaveFeature>()->SaveCodecFactory().Create();
    for (const auto& file : std::filesystem::recursive_directory_iterator(services / "saves"))
        all += codec->DecodeSave({*engine::ReadFromZip(engine::Files::Read(file.path()).value(), "main.state")})
                   .AsString() +
               "\n";
    return all;
}

}  // namespace framework
