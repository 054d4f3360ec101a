#include "framework/save/format/UnknownFields.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <unordered_set>

#include "engine/data/JsonArchive.h"

namespace framework {

using engine::Json;

namespace {

// Returns a record's first member. Records in a list may change places, so they are recognised by that member.
std::string NameOf(const Json& record) { return record.is_object() && !record.empty() ? record.front().dump() : ""; }

bool IsOneOfAKind(const Json& record, const Json& among) {
    const auto isAlike = [&](const Json& other) { return NameOf(other) == NameOf(record); };
    return !among.is_array() || std::ranges::count_if(among, isAlike) == 1;
}

class NotingReader : public engine::JsonReader {
public:
    using JsonReader::JsonReader;

    bool Enter(std::string_view name) override { return JsonReader::Enter(name) && Note(); }
    void Item(std::size_t index, std::string& key) override {
        JsonReader::Item(index, key);
        Note();
    }
    void Tree(Json& value) override {
        JsonReader::Tree(value);
        whole.insert(&Here());
    }

    // The fields that nobody has asked for: whole members in "own", and those inside of known members in "in". Null if
    // there are none.
    Json Unknown(const Json& tree) const {
        Json unknown;
        if (!tree.is_structured() || whole.contains(&tree))
            return unknown;
        for (const auto& [name, value] : tree.items())
            if (!asked.contains(&value))
                unknown["own"][name] = value;
            else if (Json inner = Unknown(value); !inner.is_null() && IsOneOfAKind(value, tree))
                unknown["in"][tree.is_array() ? NameOf(value) : name] = std::move(inner);
        return unknown;
    }

private:
    bool Note() { return asked.insert(&Here()), true; }

    std::unordered_set<const Json*> asked, whole;
};

void Add(const Json& unknown, Json& to) {
    if (to.is_object() && unknown.contains("own"))
        for (const auto& [name, value] : unknown["own"].items())
            if (!to.contains(name))
                to[name] = value;
    if (to.is_structured() && unknown.contains("in"))
        for (auto& [name, value] : to.items())  // records that no longer exist aren't restored
            if (const auto inner = unknown["in"].find(to.is_array() ? NameOf(value) : name);
                inner != unknown["in"].end())
                Add(*inner, value);
}

}  // namespace

UnknownFields::UnknownFields() : fields(std::make_unique<Json>()) {}
UnknownFields::~UnknownFields() = default;

void UnknownFields::Read(const Json& part, std::string_view source,
                         const std::function<void(engine::Archive& archive)>& describe) {
    *fields = nullptr;
    NotingReader reader(part, source);
    describe(reader);
    *fields = reader.Unknown(part);
}

void UnknownFields::AddTo(Json& part) const { Add(*fields, part); }

}  // namespace framework
