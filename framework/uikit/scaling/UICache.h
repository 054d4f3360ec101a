#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace framework {

class Atlas;
class IScaleSelector;

// Finds the atlas and the scale selector of each family of canvases: "core" for the framework's own screens, "game" for
// those of the game. Unregistering only removes the given object, because the next scene may already have registered
// another one.
class UICache {
public:
    static UICache& Instance();

    void RegisterAtlas(const std::string& key, std::shared_ptr<Atlas> atlas);
    void UnregisterAtlas(std::string_view key, const Atlas& atlas);
    std::shared_ptr<Atlas> TakeAtlas(std::string_view key) const;

    void RegisterSelector(const std::string& key, IScaleSelector& selector);
    void UnregisterSelector(std::string_view key, const IScaleSelector& selector);
    IScaleSelector* TakeSelector(std::string_view key) const;

private:
    std::map<std::string, std::shared_ptr<Atlas>, std::less<>> atlasByKey;
    std::map<std::string, IScaleSelector*, std::less<>> selectorByKey;
};

}  // namespace framework
