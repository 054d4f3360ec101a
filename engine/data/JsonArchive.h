#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/data/JsonView.h"

namespace engine {

// Reads what a Describe names from a tree. Absent members leave their fields as they are, unknown ones are passed over,
// and what does not fit is an Error such as
// `castles.json: arenas[3].reward_gold: expected a whole number, found "many"`.
class JsonReader : public Archive {
public:
    // `path` is where the tree itself stands in the source: "arenas[3]". The tree must outlive the reader.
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
    Referable* Link(Referable* now,
                    Referable* (*pick)(Object&)) override;  // fails: only scenes and templates have objects
    void Shared(std::shared_ptr<const void>& asset, const std::type_info& type) override;  // by its address; null: none
    [[noreturn]] void Fail(const std::string& why) const override;
    void Warn(const std::string& why) const override;

protected:
    const Json& Here() const { return *places.back().node; }          // the value at which the reader stands
    bool IsAtTop() const { return places.size() == 1; }               // it is the whole tree
    std::string Where() const;                                        // "castles.json: arenas[3].reward_gold"
    [[noreturn]] void FailExpected(std::string_view expected) const;  // ", found ..."

private:
    struct Place {
        const Json* node;
        std::string_view name;  // of a member
        std::size_t index = 0;  // of an item
        std::size_t next = 0;   // members are mostly asked for in the order of the file
    };

    std::string source, path;
    std::vector<Place> places;
};

// Makes a tree of what a Describe names.
class JsonWriter : public Archive {
public:
    JsonWriter();
    ~JsonWriter() override;

    Json& Result() { return *root; }  // the finished tree

    bool Reading() const override { return false; }
    bool Enter(std::string_view name) override;
    void Leave() override;
    bool Filled(bool now) override;  // an empty member is not written
    std::size_t Items(std::size_t now) override;
    std::size_t Keys(std::size_t now) override;
    void Item(std::size_t index, std::string& key) override;
    void Value(bool& value) override;
    void Value(std::int64_t& value) override;
    void Value(double& value) override;
    void Float(float& value) override;
    void Value(std::string& value) override;
    void Tree(Json& value) override;
    Referable* Link(Referable* now, Referable* (*pick)(Object&)) override;  // fails, as in JsonReader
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

// Where the assets come from that data names. The App's owner puts one into each run.
class AssetSource {
public:
    virtual ~AssetSource() = default;
    virtual std::shared_ptr<const void> Load(std::string_view address,
                                             const std::type_info& type) = 0;  // throws when broken
    virtual std::string AddressOf(const void* asset) const = 0;                // empty when it came from elsewhere
};

}  // namespace engine
