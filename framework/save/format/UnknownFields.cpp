#include "framework/save/format/UnknownFields.h"

#include <nlohmann/json.hpp>
#include <unordered_set>

#include "engine/data/JsonArchive.h"

namespace framework {

using engine::Json;

namespace {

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

    // The members of an object that nobody has asked for, and those of its members. Null: there are none.
    Json Unknown(const Json& object) const {
        Json unknown;
        if (!object.is_object() || whole.contains(&object))
            return unknown;
        for (const auto& [name, value] : object.items())
            if (Json inner = asked.contains(&value) ? Unknown(value) : value; !inner.is_null())
                unknown[name] = std::move(inner);
        return unknown;
    }

private:
    bool Note() { return asked.insert(&Here()), true; }

    std::unordered_set<const Json*> asked, whole;
};

void Add(const Json& unknown, Json& to) {
    for (const auto& [name, value] : unknown.items())
        if (!to.contains(name))
            to[name] = value;
        else if (value.is_object() && to[name].is_object())
            Add(value, to[name]);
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

void UnknownFields::AddTo(Json& part) const {
    if (fields->is_object() && part.is_object())
        Add(*fields, part);
}

}  // namespace framework
