#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Json.h"

namespace engine {

class Object;

// An object that is never active, and is copied with Instantiate(&Root()). It is an asset, such as
// content/templates/units/archer.json. If its root is switched off, so are the copies.
class Template : public std::enable_shared_from_this<Template> {
public:
    // `address` is, for example, "templates/units/archer". Throws an Error if the data is wrong.
    static std::shared_ptr<const Template> Read(const Json& data, const std::string& address);

    Template() = default;
    Template(const Template&) = delete;
    Template& operator=(const Template&) = delete;
    ~Template();

    Object& Root() const { return *root; }

private:
    std::unique_ptr<Object> root;
    std::vector<std::shared_ptr<const Template>> named;
};

}  // namespace engine
