/*
 * Feeds a recycling list with country flags and passes their clicks on as one event. BindItem
 * fills an item and remembers its flag by index, and UnbindItem undoes both, so items holds just
 * the flags in use.
 */
#include "framework/views/CountryListAdapter.h"

#include <algorithm>
#include <utility>

#include "engine/objects/Object.h"
#include "engine/picture/Sprite.h"
#include "framework/views/CountriesContainer.h"
#include "framework/views/FlagController.h"

namespace framework {

CountryListAdapter::CountryListAdapter(std::shared_ptr<const CountriesContainer> container,
                                       std::vector<std::string> countries, int first, int otherwise)
    : container(std::move(container)), countries(std::move(countries)), first(first), otherwise(otherwise) {}

bool CountryListAdapter::IsValidIndex(int index) const { return index >= first && index < std::ssize(countries); }

void CountryListAdapter::BindItem(engine::Object& item, int index, int) {
    auto* flag = item.Get<FlagController>();
    flag->SetData(index);
    // This has to come after SetData, which removes all listeners, including those of the item's
    // previous use.
    flag->OnClick.Connect(flag, [this](int clicked) { OnFlagClicked.Raise(clicked); });
    flag->SetSprite(container->Flag(countries[index]));
    items[index] = flag;
}

void CountryListAdapter::UnbindItem(engine::Object& item, int index, int) {
    auto* flag = item.Get<FlagController>();
    // Drops the click listener, so that an unused item no longer calls this adapter.
    flag->SetData(index);
    flag->SetSprite(nullptr);
    items.erase(index);
}

int CountryListAdapter::GetCountryIndex(const std::string& code) const {
    const int index = CountriesContainer::GetCountryIndex(countries, code);
    return index < 0 ? otherwise : index;
}

const std::string& CountryListAdapter::GetCountryByIndex(int index) const {
    // With first = 1 and five countries, 0 becomes 1 and 9 becomes 4. The list must have more than
    // first entries, since clamp needs a lower bound that isn't above the upper one.
    return countries[std::clamp(index, first, static_cast<int>(countries.size()) - 1)];
}

void CountryListAdapter::SetItemsOpacity(const std::function<float(int)>& selector) const {
    for (const auto& [index, flag] : items)
        if (flag)
            flag->SetOpacity(selector(index));
}

}  // namespace framework
