/*
 * Lists the files of a folder or ZIP archive once, when the bundle is made, and looks assets up in
 * that list. files has the real paths and names their lower-case forms, and one index serves both.
 * The searches choose an index and leave the rest to LoadFile, which passes files of content/ on
 * to Assets, or else has Assets::Read build the asset from the bytes and keeps it.
 */
#include "engine/assets/Bundle.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/data/Files.h"
#include "engine/data/ZipReader.h"

namespace engine {

namespace fs = std::filesystem;

namespace {

constexpr std::string_view recordEnding = ".asset";

std::string_view LastPart(std::string_view name) { return name.substr(name.rfind('/') + 1); }
// Cuts at the first dot after the last slash, so "ui/coin.2x.png" gives "ui/coin".
std::string_view WithoutEnding(std::string_view name) { return name.substr(0, name.find('.', name.rfind('/') + 1)); }

std::string NameOf(std::string file) {
    std::transform(file.begin(), file.end(), file.begin(),
                   [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; });
    if (file.ends_with(".json"))
        file.replace(file.size() - 5, 5, recordEnding);
    return file;
}

// Callers pass the real path, since names has lost the .json that the text kind looks for.
bool IsFor(const AssetKinds::Info& kind, std::string_view file) {
    return std::any_of(kind.endings.begin(), kind.endings.end(),
                       [&](const std::string& ending) { return file.ends_with(ending); });
}

}  // namespace

Bundle::Bundle(Assets& assets, const fs::path& place) : assets(assets), place(place) {
    if (fs::is_directory(place)) {
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(place))
            if (entry.is_regular_file())
                files.push_back(entry.path().lexically_relative(place).generic_string());
        // A directory is walked in no fixed order; sorting settles which of several matches comes
        // first. An archive's list keeps its order, because ZipReader::Read takes the index.
        std::sort(files.begin(), files.end());
        const std::string below = place.lexically_relative(Files::Get().Path(Root::Shipped)).generic_string();
        isShipped = !below.empty() && !below.starts_with("..");
        address = below + "/";
    } else {
        archive = std::make_unique<ZipReader>(place);
        archive->CheckAll();
        files = archive->Names();
    }
    for (const std::string& file : files)
        names.push_back(NameOf(file));
}

Bundle::~Bundle() = default;

Bundle::Any Bundle::LoadAny(std::string_view name, std::type_index type) const {
    const AssetKinds::Info& kind = AssetKinds::Get().Of(type);
    for (std::size_t i = 0; i < files.size(); ++i)
        if (IsFor(kind, files[i]) && SameLetters(names[i], name))
            return LoadFile(i, type);
    // No full path fits, so the folder is ignored: "UI/Coin.png" is cut to "Coin" and finds
    // "atlas/coin.png".
    const std::string_view last = WithoutEnding(LastPart(name));
    for (std::size_t i = 0; i < files.size(); ++i)
        if (IsFor(kind, files[i]) && SameLetters(WithoutEnding(LastPart(names[i])), last))
            return LoadFile(i, type, last);
    return {};
}

Bundle::Any Bundle::LoadNamed(std::string_view address, std::type_index type) const {
    for (std::size_t i = 0; i < files.size(); ++i)
        if (WithoutEnding(files[i]) == address && IsFor(AssetKinds::Get().Of(type), files[i]))
            return LoadFile(i, type);
    return {};
}

std::vector<Bundle::Any> Bundle::LoadAll(std::string_view name, std::type_index type) const {
    std::vector<Any> all;
    // The slash keeps "units" from matching "units2/orc.asset". Deeper folders match too.
    const std::string folder = NameOf(std::string(name)) + "/";
    for (std::size_t i = 0; i < files.size(); ++i)
        if (names[i].starts_with(folder) && IsFor(AssetKinds::Get().Of(type), files[i]))
            all.push_back(LoadFile(i, type));
    if (all.empty())
        if (Any one = LoadAny(name, type))
            all.push_back(std::move(one));
    return all;
}

Bundle::Any Bundle::LoadFile(std::size_t index, std::type_index type, std::string_view called) const {
    const std::string& file = files[index];
    if (isShipped)
        return assets.LoadAny(address + std::string(WithoutEnding(file)), type);
    const auto found = loaded.find({index, type});
    if (found != loaded.end())
        return found->second;
    const std::string bytes = archive ? archive->Read(index) : Files::Get().Read(place / file).value_or("");
    std::string own(WithoutEnding(file));
    // Puts in the caller's spelling: "units/orc" called "Orc" becomes "units/Orc". An empty
    // `called` changes nothing.
    own.replace(own.size() - called.size(), called.size(), called);
    const Any asset = assets.Read(type, {own, (place / file).string(), bytes, true}, this);
    // Stored only after Read returns, so a read that throws is tried again next time.
    return loaded[{index, type}] = asset;
}

}  // namespace engine
