#include "engine/base/Text.h"

#include <algorithm>
#include <charconv>
#include <cstdint>
#include <utility>

namespace engine {

std::string_view Trimmed(std::string_view text, std::string_view blanks) {
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    return text.substr(0, text.find_last_not_of(blanks) + 1);
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> pieces;
    for (std::size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
        pieces.push_back(text.substr(0, end));
    pieces.push_back(text);
    return pieces;
}

template <class Number>
std::optional<Number> ToNumber(std::string_view text) {
    Number number{};
    const char* end = text.data() + text.size();
    const auto [stop, problem] = std::from_chars(text.data(), end, number);
    return problem == std::errc() && stop == end ? std::optional(number) : std::nullopt;
}
template std::optional<int> ToNumber(std::string_view text);
template std::optional<std::int64_t> ToNumber(std::string_view text);
template std::optional<float> ToNumber(std::string_view text);
template std::optional<double> ToNumber(std::string_view text);

bool SameLetters(std::string_view a, std::string_view b) {
    const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; };
    return std::equal(a.begin(), a.end(), b.begin(), b.end(), [&](char x, char y) { return lower(x) == lower(y); });
}

namespace {

std::size_t Difference(std::string_view a, std::string_view b) {
    std::vector<std::size_t> row(b.size() + 1);
    for (std::size_t j = 0; j <= b.size(); ++j)
        row[j] = j;
    for (std::size_t i = 1; i <= a.size(); ++i) {
        std::size_t corner = std::exchange(row[0], i);
        for (std::size_t j = 1; j <= b.size(); ++j) {
            const std::size_t changed = corner + !SameLetters(a.substr(i - 1, 1), b.substr(j - 1, 1));
            corner = row[j];
            row[j] = std::min({changed, row[j] + 1, row[j - 1] + 1});
        }
    }
    return row.back();
}

}  // namespace

std::string_view Nearest(std::string_view name, const std::vector<std::string_view>& known) {
    std::string_view nearest;
    std::size_t least = -1;
    for (const std::string_view other : known)
        if (const std::size_t difference = Difference(name, other); difference < least) {
            least = difference;
            nearest = other;
        }
    return nearest;
}

}  // namespace engine
