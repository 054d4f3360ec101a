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

    Font& Find(std::string_view name, bool bold);  // for an unknown name, logs a warning and returns "main"
    // Path of the device's emoji font; empty if fonts.json names none. The file may be missing.
    std::string Pictures() const;

private:
    struct Entry {
        void Describe(Archive& archive);

        std::string plain, bold;             // files; if there is no bold one, the plain one is used for bold text
        std::vector<std::string> fallbacks;  // other fonts, tried in order for characters that this one lacks
        std::string pictures;                // for the font "emoji": a file on the device
    };
    struct Pair {
        std::unique_ptr<Font> plain, bold;
    };

    const FontFace& Open(const std::string& file);
    Pair Make(const Entry& entry);

    std::map<std::string, Entry, std::less<>> entries;
    std::map<std::string, std::unique_ptr<FontFace>, std::less<>> faces;
    std::map<std::string, Pair, std::less<>> fonts;
};

}  // namespace engine
