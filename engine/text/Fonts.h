#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/text/Font.h"

namespace engine {

class Archive;
class FontFace;

// The fonts of content/fonts/fonts.json.
class Fonts {
public:
    static Fonts& Get();

    Fonts();
    ~Fonts();

    Font& Find(std::string_view name, bool bold);  // an unknown name: "main", and a warning
    std::string Pictures() const;                  // the device's own font of emoji, a file; empty: none

private:
    struct Entry {
        void Describe(Archive& archive);

        std::string plain, bold;             // files; without a bold one the plain one stands in
        std::vector<std::string> fallbacks;  // other fonts, asked in order for what is missing in this one
        std::string pictures;                // of "emoji": a file of the device
    };
    struct Pair {
        std::unique_ptr<Font> plain, bold;
    };

    const FontFace& Open(const std::string& file);
    Pair Make(const Entry& entry);

    std::map<std::string, Entry, std::less<>> entries;
    std::map<std::string, std::unique_ptr<FontFace>, std::less<>> faces;  // by file
    std::map<std::string, Pair, std::less<>> fonts;
};

}  // namespace engine
