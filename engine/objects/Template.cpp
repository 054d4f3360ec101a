#include "engine/objects/Template.h"

#include <algorithm>
#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/objects/NodeReader.h"
#include "engine/objects/Object.h"

namespace engine {

namespace {

// The templates that are being read, each because the one before names it.
class Chain {
public:
    class Link {
    public:
        explicit Link(const std::string& address) : names(Singles::Now().Of<Chain>().names) {
            const bool again = std::find(names.begin(), names.end(), address) != names.end();
            names.push_back(address);
            if (!again)
                return;
            std::string way;
            for (const std::string& name : names)
                way += (way.empty() ? "" : " > ") + name;
            names.pop_back();
            throw Error("a template cannot contain itself: " + way);
        }
        Link(const Link&) = delete;
        Link& operator=(const Link&) = delete;
        ~Link() { names.pop_back(); }

    private:
        std::vector<std::string>& names;
    };

private:
    std::vector<std::string> names;
};

}  // namespace

std::shared_ptr<const Template> Template::Read(const Json& data, const std::string& address) {
    const Chain::Link link(address);
    NodeReader reader(address + ".json");
    reader.Add(data, address.substr(address.rfind('/') + 1));
    reader.Fill(reader.tops.front().get());

    auto made = std::make_shared<Template>();
    made->root = std::move(reader.tops.front());
    made->named = std::move(reader.named);
    made->root->origin = std::shared_ptr<const Template>(std::shared_ptr<const Template>(), made.get());
    return made;
}

Template::~Template() = default;

}  // namespace engine
