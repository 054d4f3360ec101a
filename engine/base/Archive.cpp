/*
 * Handles values that need more than one basic call: places, colours, enums and class names. The
 * functions build on the virtual calls of Archive, so one function serves reading and writing, and
 * Reading() guards the steps for one direction. Null data leaves places, colours and enums as they
 * were.
 */
#include "engine/base/Archive.h"

#include <cmath>
#include <nlohmann/json.hpp>

namespace engine {

// Text with broken UTF-8 would make a plain dump throw, and the real message would be lost.
static std::string Shown(const Json& tree) { return tree.dump(-1, ' ', false, Json::error_handler_t::replace); }

void Archive::Float(float& value) {
    double wide = value;
    Value(wide);
    value = static_cast<float>(wide);
}

bool Archive::IsNull(const Json& tree) { return tree.is_null(); }

void Archive::Pair(float* numbers, int count) {
    constexpr float farthest = 100'000;  // far larger places would overflow when code converts them to whole numbers
    const std::size_t items = Items(count);
    if (items == kept)
        return;
    const auto found = static_cast<int>(items);
    // A place on the map is often written without its depth.
    if (found != count && !(count == 3 && found == 2))
        Fail("expected " + std::to_string(count) + " numbers, found " + std::to_string(found));
    std::string key;
    // Runs over the numbers found, so [3, 4] read into a Vec3 leaves z as it was.
    for (int i = 0; i < found; ++i) {
        Item(i, key);
        Any(numbers[i]);
        // Written as a negation so that NaN, which fails every comparison, is refused too.
        if (Reading() && !(std::fabs(numbers[i]) <= farthest))
            Fail("expected a place or size below " + Shown(farthest) + ", found " + Shown(numbers[i]));
        Leave();
    }
}

void Archive::Colour(Color& color) {
    Json tree;
    if (!Reading())
        tree = {Shortest(color.r), Shortest(color.g), Shortest(color.b), Shortest(color.a)};
    Tree(tree);
    if (!Reading() || tree.is_null())
        return;
    if (tree.is_array() && (tree.size() == 3 || tree.size() == 4)) {
        float parts[4] = {0, 0, 0, 1};
        for (std::size_t i = 0; i < tree.size(); ++i) {
            if (!tree[i].is_number())
                Fail("expected a number between 0 and 1, found " + Shown(tree[i]));
            parts[i] = tree[i].get<float>();
        }
        color = {parts[0], parts[1], parts[2], parts[3]};
        return;
    }
    const std::string text = tree.is_string() ? tree.get<std::string>() : std::string();
    // The digits are checked here because stoul would also accept a sign, spaces or "0x".
    if ((text.size() != 6 && text.size() != 8) || text.find_first_not_of("0123456789abcdefABCDEF") != text.npos)
        Fail("expected a colour such as \"FF8800\", \"FF880080\" or [1, 0.5, 0, 0.5], found " + Shown(tree));
    // Without alpha the colour is opaque: "FF8800" becomes FF8800FF, and its parts 255, 136, 0 and
    // 255 are divided by 255.
    const unsigned long bits = std::stoul(text.size() == 6 ? text + "FF" : text, nullptr, 16);
    const auto part = [bits](int shift) { return static_cast<float>(bits >> shift & 0xFF) / 255; };
    color = {part(24), part(16), part(8), part(0)};
}

int Archive::EnumValue(const EnumNames& names, int now) {
    Json tree;
    if (!Reading()) {
        if (const std::string_view name = names.NameOf(now); !name.empty())
            tree = name;
        else
            tree = now;
    }
    Tree(tree);
    if (!Reading() || tree.is_null())
        return now;
    // The wrong JSON type goes to Misfit, which fails unless an archive overrides it. An unknown
    // name or number only warns below, and the field keeps its value.
    if (!tree.is_string() && !tree.is_number_integer()) {
        Misfit("expected one of " + Listed(names.All()) + ", found " + Shown(tree));
        return now;
    }
    if (tree.is_string()) {
        if (const std::optional<int> value = names.ValueOf(tree.get_ref<const std::string&>()))
            return *value;
    } else if (const auto value = tree.get<std::int64_t>();
               !names.NameOf(std::in_range<int>(value) ? value : -2).empty()) {
        return static_cast<int>(value);
    }
    Warn("unknown value " + Shown(tree) + "; known: " + Listed(names.All()));
    return now;
}

std::string Archive::ClassName(std::type_index base, std::string_view now) {
    std::string name(now);
    (*this)("type", name);
    // Checked before Polymorphic makes the object. If the data has no "type", the name is still
    // that of the present object.
    if (Reading() && !Classes::Get().Find(base, std::string_view(name)))
        Fail("unknown type \"" + name + "\"; known: " + Listed(Classes::Get().Names(base)));
    return name;
}

}  // namespace engine
