/*
 * Lets a component be copied through its own Describe, without a special copy function per class.
 * The common base class leads flags, numbers, counts and keys to the virtual Plain, so the two
 * subclasses differ in the direction of that call and in how they treat strings, trees, references
 * and assets. A player starts at the front and only moves on, so each recording needs a cleared
 * tape and a new player.
 */
#pragma once

#include <cstddef>
#include <memory>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "engine/base/Archive.h"

namespace engine {

// The values of a component's described fields. CopyRecorder writes them, and CopyPlayer reads them.
class CopyTape {
public:
    void Clear();

    // Values lie back to back without padding, so a number may be misaligned and has to be copied
    // out with memcpy.
    std::vector<std::byte> bytes;
    // Kept apart from the bytes, because a shared_ptr must be copied as an object to count its
    // owners.
    std::vector<std::shared_ptr<const void>> assets;
    std::vector<Json> trees;
};

// The recorder and the player are passed to the same Describe, so the values come in the same order.
class CopyArchive : public Archive {
public:
    explicit CopyArchive(CopyTape& tape) : tape(tape) {}

    bool Filled(bool now) override;
    std::size_t Items(std::size_t now) override;
    // Names aren't recorded; the order alone tells which value belongs to which field.
    bool Enter(std::string_view name) override { return true; }
    void Leave() override {}
    void Item(std::size_t index, std::string& key) override { Value(key); }
    void Value(bool& value) override { Plain(&value, sizeof value); }
    void Value(std::int64_t& value) override { Plain(&value, sizeof value); }
    void Value(double& value) override { Plain(&value, sizeof value); }
    using Archive::Value;
    [[noreturn]] void Fail(const std::string& why) const override;
    void Warn(const std::string& why) const override;

protected:
    CopyTape& tape;
};

class CopyRecorder : public CopyArchive {
public:
    using CopyArchive::CopyArchive;
    using CopyArchive::Value;

    bool Reading() const override { return false; }
    bool Plain(void* value, std::size_t size) override;
    void Value(std::string& value) override;
    void Tree(Json& value) override;
    Referable* Link(Referable* now, Referable* (*pick)(Object&)) override;
    void Shared(std::shared_ptr<const void>& asset, const std::type_info& type) override;
};

class CopyPlayer : public CopyArchive {
public:
    using CopyArchive::CopyArchive;
    using CopyArchive::Value;

    bool Reading() const override { return true; }
    bool Plain(void* value, std::size_t size) override;
    void Value(std::string& value) override;
    void Tree(Json& value) override;
    Referable* Link(Referable* now, Referable* (*pick)(Object&)) override;
    void Shared(std::shared_ptr<const void>& asset, const std::type_info& type) override;

private:
    std::size_t nextByte = 0, nextAsset = 0, nextTree = 0;
};

}  // namespace engine
