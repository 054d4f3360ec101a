#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/data/JsonView.h"

namespace engine {

// Reads the fields that a Describe function names from a JSON tree. Fields that are missing in the tree keep their
// value, and unknown members are ignored. Values whose type doesn't fit throw an Error such as `castles.json:
// arenas[3].reward_gold: expected a whole number, found "many"`.
class JsonReader : public Archive {
public:
    // `path` is the tree's own place in the source, such as "arenas[3]". The tree must exist as long as the reader.
    JsonReader(JsonView tree, std::string_view source, std::string path = {});

    bool Reading() const override { return true; }
    bool Enter(std::string_view name) override;
    void Leave() override;
    bool Filled(bool now) override;
    std::size_t Items(std::size_t now) override;
    std::size_t Keys(std::size_t now) override;
    void Item(std::size_t index, std::string& key) override;
    void Value(bool& value) override;
    void Value(std::int64_t& value) override;
    void Value(double& value) override;
    void Value(std::string& value) override;
    void Tree(Json& value) override;
    Referable* Link(Referable* now, Referable* (*pick)(Object&)) override;
    void Shared(std::shared_ptr<const void>& asset, const std::type_info& type) override;
    [[noreturn]] void Fail(const std::string& why) const override;
    void Warn(const std::string& why) const override;

protected:
    const Json& Here() const { return *places.back().node; }
    bool IsAtTop() const { return places.size() == 1; }
    std::string Where() const;  // "castles.json: arenas[3].reward_gold"
    [[noreturn]] void FailExpected(std::string_view expected) const;

private:
    struct Place {
        const Json* node;
        std::string_view name;
        std::size_t index = 0;
        // The index at which the search for the next member begins.
        std::size_t next = 0;
    };

    std::string source, path;
    std::vector<Place> places;
};

class JsonWriter : public Archive {
public:
    JsonWriter();
    ~JsonWriter() override;

    Json& Result() { return *root; }

    bool Reading() const override { return false; }
    bool Enter(std::string_view name) override;
    void Leave() override;
    bool Filled(bool now) override;  // members without a value aren't written
    std::size_t Items(std::size_t now) override;
    std::size_t Keys(std::size_t now) override;
    void Item(std::size_t index, std::string& key) override;
    void Value(bool& value) override;
    void Value(std::int64_t& value) override;
    void Value(double& value) override;
    void Float(float& value) override;
    void Value(std::string& value) override;
    void Tree(Json& value) override;
    Referable* Link(Referable* now, Referable* (*pick)(Object&)) override;
    void Shared(std::shared_ptr<const void>& asset, const std::type_info& type) override;
    [[noreturn]] void Fail(const std::string& why) const override;
    void Warn(const std::string& why) const override;

protected:
    Json& Here() { return *places.back().node; }

private:
    enum class State { Open, Filled, Empty };
    struct Place {
        Json* node;
        State state = State::Open;
    };

    std::unique_ptr<Json> root;
    std::vector<Place> places;
};

// Finds the assets that data names. Assets.cpp implements it.
class AssetSource {
public:
    virtual ~AssetSource() = default;
    virtual std::shared_ptr<const void> Load(std::string_view address, const std::type_info& type) = 0;
    virtual std::string AddressOf(const void* asset) const = 0;  // empty if the asset doesn't come from this source
};

}  // namespace engine
