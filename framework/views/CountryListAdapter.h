#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Event.h"
#include "framework/uikit/lists/InfiniteAdapter.h"

namespace framework {
class CountriesContainer;
class FlagController;

class CountryListAdapter : public InfiniteAdapter {
public:
    // first: the lowest index that can be shown. otherwise: the index for codes that aren't in the list.
    CountryListAdapter(std::shared_ptr<const CountriesContainer> container, std::vector<std::string> countries,
                       int first, int otherwise);

    engine::Event<int> OnFlagClicked;

    bool IsValidIndex(int index) const override;
    void BindItem(engine::Object& item, int index, int type) override;
    void UnbindItem(engine::Object& item, int index, int type) override;

    std::pair<int, int> Ends() const { return {first, static_cast<int>(countries.size()) - 1}; }
    int GetCountryIndex(const std::string& code) const;
    const std::string& GetCountryByIndex(int index) const;  // returns the nearest country if the index is out of range
    void SetItemsOpacity(const std::function<float(int index)>& selector) const;

private:
    const std::shared_ptr<const CountriesContainer> container;
    const std::vector<std::string> countries;
    const int first, otherwise;
    std::map<int, engine::Ref<FlagController>> items;
};

}  // namespace framework
