#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Json.h"

namespace engine {

class Object;

// A real object that never wakes: its classes, fields and child places can be read without creating anything.
// An asset: content/templates/units/archer.json. Instantiate(&root) copies it; switched off, it gives inactive copies.
class Template : public std::enable_shared_from_this<Template> {
public:
    // `address`: "templates/units/archer". Throws an Error that names file, object and field.
    static std::shared_ptr<const Template> Read(const Json& data, const std::string& address);

    Template() = default;
    Template(const Template&) = delete;
    Template& operator=(const Template&) = delete;
    ~Template();

    Object& Root() const { return *root; }

private:
    std::unique_ptr<Object> root;
    std::vector<std::shared_ptr<const Template>> named;  // copies may need them at any time
};

}  // namespace engine
