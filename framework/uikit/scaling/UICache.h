#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace framework {

class Atlas;
class IScaleSelector;

// What the families of canvases share: "core" are the framework's own screens, "game" those of the game.
// Whoever unregisters takes only itself away: the next scene's may stand there already.
class UICache {
public:
    static UICache& Instance();

    void RegisterAtlas(const std::string& key, std::shared_ptr<Atlas> atlas);  // in place of an earlier one
    void UnregisterAtlas(std::string_view key, const Atlas& atlas);
    std::shared_ptr<Atlas> TakeAtlas(std::string_view key) const;  // none for an unknown key

    void RegisterSelector(const std::string& key, IScaleSelector& selector);
    void UnregisterSelector(std::string_view key, const IScaleSelector& selector);
    IScaleSelector* TakeSelector(std::string_view key) const;

private:
    std::map<std::string, std::shared_ptr<Atlas>, std::less<>> atlasByKey;
    std::map<std::string, IScaleSelector*, std::less<>> selectorByKey;
};

}  // namespace framework
