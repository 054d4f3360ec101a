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

// Builds the objects of a scene or template from their data. The objects stay inactive.
class NodeReader {
public:
    explicit NodeReader(std::string source);
    ~NodeReader();

    // The data must outlive the reader. The object is called `name` if neither its data nor its template names it.
    void Add(const Json& node, const std::string& name);

    // Reads the fields of all components; call this after the last Add. Paths in references begin at the children of
    // `top`, or at the top objects if it is null.
    void Fill(Object* top);

    std::vector<std::unique_ptr<Object>> tops;
    std::vector<std::shared_ptr<const Template>> named;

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
    std::vector<const Object*> grown;
};

}  // namespace engine
