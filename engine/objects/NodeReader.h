#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Classes.h"
#include "engine/base/Json.h"

namespace engine {

class Component;
class Object;
class Template;

// Builds the objects of one scene or template from their data. They sleep.
class NodeReader {
public:
    explicit NodeReader(std::string source);  // "templates/units/archer.json", for errors
    ~NodeReader();

    // The data must outlive the reader. `name`: when it has none.
    void Add(const Json& node, const std::string& name);

    // The components' fields, once all objects are there. References begin at the children of `top`; none: at the tops.
    void Fill(Object* top);

    std::vector<std::unique_ptr<Object>> tops;
    std::vector<std::shared_ptr<const Template>> named;  // the data refers to them

private:
    class Fields;
    struct Part {
        Component* component;
        const Json* data;
        std::string path;
    };

    std::unique_ptr<Object> Begin(const Json& node, const std::string& path);
    void Read(const Json& node, Object& object, const std::string& path);
    void ReadComponents(const Json& list, Object& object, const std::string& path);
    void ReadChildren(const Json& list, Object& object, const std::string& path);
    static Object* Replace(Object& former, Object* next);

    void FindParts(Object* top);

    const std::string source;
    std::vector<Part> parts;
    std::vector<const Object*> grown;  // copies with children that their template has not got
};

}  // namespace engine
