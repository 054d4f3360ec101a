#pragma once

#include <memory>

namespace engine {

class Object;

// A real object that never wakes: its classes, fields and child places can be read without creating anything.
// An asset: content/templates/units/archer.json. Instantiate(&root) copies it; switched off, it gives inactive copies.
class Template {
public:
    explicit Template(Object* root);
    Template(const Template&) = delete;
    Template& operator=(const Template&) = delete;
    ~Template();

    Object& Root() const { return *root; }

private:
    Object* root;
};

}  // namespace engine
