/*
 * Reads the names of enumeration members out of the text that the compiler gives for a template's
 * arguments, then searches them in either direction. The constructor does all the parsing; the
 * names are views into that text, so it must outlive the EnumNames.
 */
#include "engine/base/Enums.h"

#include "engine/base/Text.h"

namespace engine {

// `listed` ends in "[values = <(engine::Align)-1, engine::Align::UpperLeft, engine::Align::Upper, ...>]".
EnumNames::EnumNames(std::string_view listed, int first) {
    listed = listed.substr(listed.find("values = ") + 9);
    listed = listed.substr(1, listed.rfind('>') - 1);
    // value must advance for skipped entries too, because an entry's place in the text is what
    // tells its number.
    for (int value = first; !listed.empty(); ++value) {
        const std::size_t end = listed.find(", ");
        const std::string_view member = listed.substr(0, end);
        listed = end == listed.npos ? std::string_view() : listed.substr(end + 2);
        // A number without a member is written as a cast, such as "(engine::Align)-1", with no
        // "::" after the last bracket. The check for "::" keeps members whose type is in an
        // "(anonymous namespace)::".
        if (const std::size_t type = member.rfind(')'); type != member.npos && member.find("::", type) == member.npos)
            continue;
        // "engine::Align::Upper" gives "Upper". Without a colon, rfind gives npos, and npos + 1 is
        // 0, so the whole text is kept.
        names.emplace_back(value, member.substr(member.rfind(':') + 1));
    }
}

std::string_view EnumNames::NameOf(int value) const {
    for (const auto& [known, name] : names)
        if (known == value)
            return name;
    return {};
}

std::optional<int> EnumNames::ValueOf(std::string_view name) const {
    for (const auto& [value, known] : names)
        if (SameLetters(known, name))
            return value;
    return {};
}

std::vector<std::string_view> EnumNames::All() const {
    std::vector<std::string_view> all;
    for (const auto& [value, name] : names)
        all.push_back(name);
    return all;
}

}  // namespace engine
