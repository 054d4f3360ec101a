#include "game/data/RecordBundle.h"

#include "engine/assets/Assets.h"
#include "engine/data/Files.h"
#include "engine/data/ZipReader.h"
#include "engine/language/LetterCase.h"

namespace game {

namespace fs = std::filesystem;

static std::string Small(std::string_view name) { return engine::ChangeCase(name, engine::LetterCase::Lower); }

fs::path RecordBundle::Shipped(std::string_view name) {
    return engine::Files::Get().Path(engine::Root::Shipped, "records/" + std::string(name));
}

RecordBundle::RecordBundle(const fs::path& place) : isShipped(fs::is_directory(place)) {
    if (isShipped) {
        const fs::path content = engine::Files::Get().Path(engine::Root::Shipped);
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(place))
            if (entry.is_regular_file())
                Add({{}, entry.path().lexically_relative(content).generic_string(), {}});
        return;
    }
    const engine::ZipReader archive(place);
    archive.CheckAll();
    for (std::size_t i = 0; i < archive.Names().size(); ++i)
        if (!archive.Names()[i].ends_with('/'))
            Add({{}, archive.Names()[i], archive.Read(i)});
}

void RecordBundle::Add(engine::AssetFile file) {
    const fs::path path = file.name;
    if (path.extension() != ".json" && path.extension() != ".asset")
        return;
    file.address = (path.parent_path() / path.stem()).generic_string();
    files.emplace(Small(path.stem().string()), std::move(file));
}

std::vector<std::string> RecordBundle::Names() const {
    std::vector<std::string> names;
    for (const auto& [key, file] : files)
        names.push_back(fs::path(file.address).filename().string());
    return names;
}

engine::Asset<engine::Record> RecordBundle::Load(std::string_view name) const {
    const auto found = files.find(Small(name));
    if (found == files.end())
        return {};
    if (isShipped)
        return engine::Assets::Get().LoadNow<engine::Record>(found->second.address);
    engine::AssetFile file = found->second;
    file.address = name;  // archives write "archer", and the record's name is "Archer"
    return std::static_pointer_cast<const engine::Record>(
        engine::AssetKinds::Get().Of(typeid(engine::Record)).read(file));
}

}  // namespace game
