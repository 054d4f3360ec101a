#include "engine/data/JsonText.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdint>
#include <iterator>
#include <nlohmann/json.hpp>
#include <vector>

#include "engine/base/Error.h"

namespace engine {

namespace {

constexpr std::size_t mostLevels = 64, mostMembers = 10'000, mostBytes = 64 << 20;

// The container in which a JSON object keeps its members. Adding to this is faster than adding to the object, which
// first looks for a member with the same name.
using Members = Json::object_t::Container;

// Stops reading a text that has too many levels, or an object with too many members.
class Builder : public nlohmann::json_sax<Json> {
public:
    Json root;
    std::string fault;

    bool null() override { return Put(nullptr); }
    bool boolean(bool value) override { return Put(value); }
    bool number_integer(number_integer_t value) override { return Put(value); }
    bool number_unsigned(number_unsigned_t value) override { return Put(value); }
    bool number_float(number_float_t value, const string_t&) override { return Put(value); }
    bool string(string_t& value) override { return Put(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool start_object(std::size_t) override { return Open(Json::object()); }
    bool start_array(std::size_t) override { return Open(Json::array()); }
    bool end_array() override { return open.pop_back(), true; }

    bool key(string_t& name) override {
        Members& members = open.back()->get_ref<Json::object_t&>();
        if (members.size() == mostMembers)
            return fault = "more than " + std::to_string(mostMembers) + " members in one object", false;
        members.emplace_back(std::move(name), nullptr);
        return true;
    }

    bool end_object() override {
        DropRepeated(open.back()->get_ref<Json::object_t&>());
        open.pop_back();
        return true;
    }

    bool parse_error(std::size_t, const std::string&, const Json::exception& error) override {
        // The library's message is like "[json.exception.parse_error.101] parse error at line 1, column 5: ...; last
        // read: '...'". The last part is removed, because it may be long or secret, and the error will be logged.
        const std::string_view text = error.what();
        const std::size_t place = text.find(" at ");
        fault = place == text.npos ? "a number that is too large" : text.substr(place + 4);
        fault = fault.substr(0, fault.find("; last read"));
        return false;
    }

private:
    Json* Add(Json value) {
        if (open.empty())
            return &(root = std::move(value));
        Json& parent = *open.back();
        if (parent.is_array())
            return &parent.get_ref<Json::array_t&>().emplace_back(std::move(value));
        return &(static_cast<Members&>(parent.get_ref<Json::object_t&>()).back().second = std::move(value));
    }

    bool Put(Json value) { return Add(std::move(value)), true; }

    bool Open(Json value) {
        if (open.size() == mostLevels)
            return fault = "more than " + std::to_string(mostLevels) + " levels", false;
        open.push_back(Add(std::move(value)));
        return true;
    }

    // If several members have the same name, the first keeps its place but gets the value of the last.
    void DropRepeated(Members& members) {
        names.clear();
        for (std::size_t i = 0; i < members.size(); ++i)
            names.emplace_back(members[i].first, i);
        std::sort(names.begin(), names.end());
        const auto sameName = [](const auto& a, const auto& b) { return a.first == b.first; };
        if (std::adjacent_find(names.begin(), names.end(), sameName) == names.end())
            return;
        std::vector<bool> repeated(members.size());
        for (auto first = names.begin(), next = first + 1; next != names.end(); ++next)
            if (sameName(*first, *next)) {
                members[first->second].second = std::move(members[next->second].second);
                repeated[next->second] = true;
            } else {
                first = next;
            }
        Members kept;
        for (std::size_t i = 0; i < members.size(); ++i)
            if (!repeated[i])
                kept.push_back(std::move(members[i]));
        members.swap(kept);
    }

    std::vector<Json*> open;
    std::vector<std::pair<std::string_view, std::size_t>> names;
};

class Writer {
public:
    explicit Writer(bool indented) : indented(indented) {}

    void Write(const Json& value) {
        switch (value.type()) {
            case Json::value_t::object:
                return WriteMembers(value);
            case Json::value_t::array:
                return WriteItems(value);
            case Json::value_t::string:
                return WriteText(value.get_ref<const std::string&>());
            case Json::value_t::number_integer:
                return WriteDigits(value.get<std::int64_t>());
            case Json::value_t::number_unsigned:
                return WriteDigits(value.get<std::uint64_t>());
            case Json::value_t::number_float:
                return WriteFraction(value.get<double>());
            case Json::value_t::boolean:
                text += value.get<bool>() ? "true" : "false";
                return;
            default:
                text += "null";
        }
    }

    std::string text;

private:
    void WriteMembers(const Json& value) {
        if (value.size() > mostMembers)  // throws before writing a file that couldn't be read again
            throw Error("Cannot write " + std::to_string(value.size()) + " members in one JSON object; " +
                        std::to_string(mostMembers) + " are the most that can be read back.");
        text += '{';
        ++level;
        bool first = true;
        for (const auto& [name, member] : value.get_ref<const Json::object_t&>()) {
            text += first ? "" : ",";
            first = false;
            NewLine();
            WriteText(name);
            text += indented ? ": " : ":";
            Write(member);
        }
        --level;
        if (!first)
            NewLine();
        text += '}';
    }

    void WriteItems(const Json& value) {
        const bool inOneLine = std::none_of(value.begin(), value.end(), [](const Json& item) {
            return item.is_structured() || item.is_string();  // only lists such as [x, y, z] are written on one line
        });
        text += '[';
        ++level;
        bool first = true;
        for (const Json& item : value) {
            text += first ? "" : indented && inOneLine ? ", " : ",";
            first = false;
            if (!inOneLine)
                NewLine();
            Write(item);
        }
        --level;
        if (!inOneLine)
            NewLine();
        text += ']';
    }

    void WriteText(const std::string& value) {
        const bool isPlain = std::all_of(value.begin(), value.end(),
                                         [](char c) { return c >= ' ' && c < 127 && c != '"' && c != '\\'; });
        if (isPlain)
            text.append("\"").append(value).append("\"");
        else
            text += Json(value).dump(-1, ' ', false, Json::error_handler_t::replace);
    }

    void WriteFraction(double value) {
        if (!std::isfinite(value))
            text += "null";
        else if (value == std::trunc(value) && std::fabs(value) < 9e18)
            WriteDigits(static_cast<std::int64_t>(value));
        else
            WriteDigits(value);
    }

    template <class Number>
    void WriteDigits(Number value) {
        char digits[32];
        text.append(digits, std::to_chars(digits, std::end(digits), value).ptr);
    }

    void NewLine() {
        if (indented)
            text.append("\n").append(level * 4, ' ');
    }

    const bool indented;
    std::size_t level = 0;
};

}  // namespace

Json ParseJson(std::string_view text, std::string_view source) {
    const auto fail = [&](const std::string& why) { throw Error(std::string(source) + ": " + why); };
    while (!text.empty() && text.back() == '\0')
        text.remove_suffix(1);
    if (text.find_first_not_of(" \t\r\n") == text.npos)
        return nullptr;
    if (text.size() > mostBytes)
        fail("more than " + std::to_string(mostBytes >> 20) + " MB of JSON");
    if (const std::size_t zero = text.find('\0'); zero != text.npos)
        fail("a zero byte at " + std::to_string(zero));  // the library would ignore everything after it
    Builder builder;
    if (!Json::sax_parse(text, &builder))
        fail(builder.fault);
    return std::move(builder.root);
}

std::string WriteJson(const Json& tree, bool indented) {
    Writer writer(indented);
    writer.Write(tree);
    if (indented)
        writer.text += '\n';
    return std::move(writer.text);
}

}  // namespace engine
