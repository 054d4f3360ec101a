#pragma once

#include <string>
#include <string_view>
#include <typeinfo>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"

namespace engine {

// Goes through the fields and actions that Describe functions name. It ignores everything that a derived class doesn't
// override.
class Visitor : public Archive {
public:
    bool Reading() const override { return false; }
    bool Enter(std::string_view name) override { return false; }
    void Leave() override {}
    bool Filled(bool now) override { return now; }
    std::size_t Items(std::size_t now) override { return now; }
    void Item(std::size_t index, std::string& key) override {}
    void Value(bool& value) override {}
    void Value(std::int64_t& value) override {}
    void Value(double& value) override {}
    void Value(std::string& value) override {}
    void Tree(Json& value) override {}
    Referable* Link(Referable* now, Referable* (*pick)(Object&)) override { return now; }
    void Shared(std::shared_ptr<const void>& asset, const std::type_info& type) override {}
    [[noreturn]] void Fail(const std::string& why) const override { throw Error(why); }
    void Warn(const std::string& why) const override {}
};

}  // namespace engine
