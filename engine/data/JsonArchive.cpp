#include "engine/data/JsonArchive.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/base/Text.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"

namespace engine {

namespace {

std::string Shown(const Json& value) {
    constexpr std::size_t most = 60;
    if (value.is_object())
        return "an object";
    if (value.is_array())
        return "a list";
    if (value.is_string() && value.get_ref<const std::string&>().size() > most)
        return WriteJson(value.get_ref<const std::string&>().substr(0, most) + "...");
    return WriteJson(value);
}

AssetSource& Source(const Archive& archive) {
    AssetSource* source = Singles::Now().Find<AssetSource>();
    if (!source)
        archive.Fail("names an asset, but this run can't load assets");
    return *source;
}

}  // namespace

JsonReader::JsonReader(JsonView tree, std::string_view source, std::string path)
    : source(source), path(std::move(path)), places{{&tree.Tree(), {}}} {}

// Prefers a member with exactly this name, and otherwise accepts one with other upper and lower case.
bool JsonReader::Enter(std::string_view name) {
    if (Here().is_null())
        return false;
    if (!Here().is_object())
        FailExpected("an object");
    const Json::object_t::Container& members = Here().get_ref<const Json::object_t&>();
    const auto enter = [&](std::size_t at) {
        places.back().next = at + 1;
        places.push_back({&members[at].second, members[at].first});
        return true;
    };
    const std::size_t count = members.size(), next = places.back().next;
    for (std::size_t i = 0; i < count; ++i)
        if (const std::size_t at = next + i < count ? next + i : next + i - count; members[at].first == name)
            return enter(at);
    for (std::size_t at = 0; at < count; ++at)
        if (SameLetters(members[at].first, name))
            return enter(at);
    return false;
}

void JsonReader::Leave() { places.pop_back(); }

bool JsonReader::Filled(bool) { return !Here().is_null(); }

std::size_t JsonReader::Items(std::size_t) {
    if (Here().is_null())
        return kept;
    if (!Here().is_array())
        FailExpected("a list");
    return Here().size();
}

std::size_t JsonReader::Keys(std::size_t) {
    if (Here().is_null())
        return kept;
    // Some servers write an empty object as an empty list.
    if (!Here().is_object() && !(Here().is_array() && Here().empty()))
        FailExpected("an object");
    return Here().size();
}

void JsonReader::Item(std::size_t index, std::string& key) {
    if (Here().is_array()) {
        places.push_back({&Here()[index], {}, index});
        return;
    }
    const Json::object_t::Container& members = Here().get_ref<const Json::object_t&>();
    const auto& [name, value] = members[index];
    key = name;
    places.push_back({&value, name});
}

void JsonReader::Value(bool& value) {
    if (Here().is_null())
        return;
    if (!Here().is_boolean())
        FailExpected("true or false");
    value = Here().get<bool>();
}

void JsonReader::Value(std::int64_t& value) {
    const Json& here = Here();
    if (here.is_null())
        return;
    if (here.is_number_unsigned() && here.get<std::uint64_t>() > std::numeric_limits<std::int64_t>::max())
        FailExpected("a whole number below 2^63");
    if (here.is_number_float()) {
        const double found = here.get<double>();
        if (found != std::trunc(found) || std::fabs(found) >= 9.2e18)
            FailExpected("a whole number");
        value = static_cast<std::int64_t>(found);
    } else if (here.is_number()) {
        value = here.get<std::int64_t>();
    } else {
        FailExpected("a whole number");
    }
}

void JsonReader::Value(double& value) {
    if (Here().is_null())
        return;
    if (!Here().is_number())
        FailExpected("a number");
    value = Here().get<double>();
}

void JsonReader::Value(std::string& value) {
    if (Here().is_null())
        return;
    if (Here().is_structured())
        FailExpected("a text");
    value = JsonView(Here()).Text();
}

void JsonReader::Tree(Json& value) { value = Here(); }

Referable* JsonReader::Link(Referable*, Referable* (*)(Object&)) {
    Fail("only scenes and templates can refer to objects");
}

void JsonReader::Shared(std::shared_ptr<const void>& asset, const std::type_info& type) {
    std::string address;
    Value(address);
    try {
        asset = address.empty() ? nullptr : Source(*this).Load(address, type);
    } catch (const Error& error) {
        Fail(error.what());
    }
}

std::string JsonReader::Where() const {
    std::string where = source;
    std::string steps = path;
    for (std::size_t i = 1; i < places.size(); ++i)
        if (places[i].name.data())
            steps.append(steps.empty() ? "" : ".").append(places[i].name);
        else
            steps.append("[").append(std::to_string(places[i].index)).append("]");
    return steps.empty() ? where : where.append(where.empty() ? "" : ": ").append(steps);
}

void JsonReader::Fail(const std::string& why) const { throw Error(Where() + ": " + why); }
void JsonReader::Warn(const std::string& why) const { Log(LogLevel::Warning, Where() + ": " + why); }

void JsonReader::FailExpected(std::string_view expected) const {
    Fail("expected " + std::string(expected) + ", found " + Shown(Here()));
}

JsonWriter::JsonWriter() : root(std::make_unique<Json>()), places{{root.get()}} {}
JsonWriter::~JsonWriter() = default;

bool JsonWriter::Enter(std::string_view name) {
    places.push_back({&Here()[std::string(name)]});
    return true;
}

void JsonWriter::Leave() {
    const Place left = places.back();
    places.pop_back();
    if (left.state == State::Filled && left.node->is_null())
        *left.node = Json::object();  // the object is written even if it has no members
    if (left.state != State::Empty || !Here().is_object())
        return;
    Json::object_t::Container& members = Here().get_ref<Json::object_t&>();
    if (&members.back().second == left.node)
        members.pop_back();
}

bool JsonWriter::Filled(bool now) {
    places.back().state = now ? State::Filled : State::Empty;
    return now;
}

std::size_t JsonWriter::Items(std::size_t now) {
    Here() = Json::array();
    return now;
}

std::size_t JsonWriter::Keys(std::size_t now) {
    Here() = Json::object();
    return now;
}

void JsonWriter::Item(std::size_t, std::string& key) {
    if (Here().is_array()) {
        places.push_back({&Here().get_ref<Json::array_t&>().emplace_back()});
        return;
    }
    Json::object_t::Container& members = Here().get_ref<Json::object_t&>();
    places.push_back({&members.emplace_back(key, nullptr).second});
}

void JsonWriter::Value(bool& value) { Here() = value; }
void JsonWriter::Value(std::int64_t& value) { Here() = value; }
void JsonWriter::Value(double& value) { Here() = value; }
void JsonWriter::Float(float& value) { Here() = Shortest(value); }
void JsonWriter::Value(std::string& value) { Here() = value; }
void JsonWriter::Tree(Json& value) { Here() = value; }

Referable* JsonWriter::Link(Referable*, Referable* (*)(Object&)) {
    Fail("only scenes and templates can refer to objects");
}

void JsonWriter::Shared(std::shared_ptr<const void>& asset, const std::type_info&) {
    if (!Filled(asset != nullptr))
        return;
    std::string address = Source(*this).AddressOf(asset.get());
    if (address.empty())
        Fail("an asset without an address cannot be written");
    Value(address);
}

void JsonWriter::Fail(const std::string& why) const { throw Error("While writing a record: " + why); }
void JsonWriter::Warn(const std::string& why) const { Log(LogLevel::Warning, "While writing a record: " + why); }

}  // namespace engine
