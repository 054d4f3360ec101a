#include "engine/objects/Template.h"

#include <utility>

#include "engine/objects/NodeReader.h"
#include "engine/objects/Object.h"

namespace engine {

std::shared_ptr<const Template> Template::Read(const Json& data, const std::string& address) {
    NodeReader reader(address + ".json");
    reader.Add(data, address.substr(address.rfind('/') + 1));
    reader.Fill(reader.tops.front().get());

    auto made = std::make_shared<Template>();
    made->root = std::move(reader.tops.front());
    made->named = std::move(reader.named);
    if (made->root->origin)
        // Keeps the template from which this one was built, and with it everything to which its parts refer.
        made->named.push_back(std::move(made->root->origin));
    made->root->origin = std::shared_ptr<const Template>(std::shared_ptr<const Template>(), made.get());
    return made;
}

Template::~Template() = default;

}  // namespace engine
