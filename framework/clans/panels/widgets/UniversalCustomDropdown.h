/*
 * Fills a dropdown with one radio item per option and marks the one whose id equals the status of
 * checkHandler. A click on an item passes its id to checkHandler, and the marks follow when
 * OnStatusUpdated calls UpdateItems. The dropdown button brings the marks up to date and then asks
 * ICustomDropdownCheck whether the list may open.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/clans/panels/widgets/BaseCheckHandler.h"
#include "framework/clans/panels/widgets/CustomDropdownItem.h"
#include "framework/clans/panels/widgets/UniversalCustomDropdownSettings.h"

namespace framework {

template <class T>
struct UniversalCustomDropdownOption {
    void Describe(engine::Archive& archive) { archive("index", index)("optionKey", optionKey); }

    // Must convert to int with static_cast, as an enum does. The number becomes the item's id and
    // the status, so two options with the same one would be marked together.
    T index{};
    std::string optionKey;
};

class ICustomDropdownCheck {
public:
    virtual ~ICustomDropdownCheck() = default;
    // Asked at each click on the dropdown button; false keeps the list closed.
    virtual bool CheckDropDownButton() = 0;
};

// The choice is stored in checkHandler, which other code may change, too.
template <class T>
class UniversalCustomDropdown : public engine::Referable {
public:
    // check, settings and checkHandler are kept by reference and must still exist when the button
    // or an item is clicked. The options are needed during construction alone.
    UniversalCustomDropdown(ICustomDropdownCheck& check, UniversalCustomDropdownSettings& settings,
                            BaseCheckHandler& checkHandler,
                            const std::vector<UniversalCustomDropdownOption<T>>& options)
        : checkHandler(checkHandler) {
        for (const auto& option : options) {
            // itemList is still empty at the first option, so three options get two dividers.
            if (!itemList.empty())
                settings.AddDivider();
            const std::string text = engine::TextTable::Get().Find(option.optionKey);
            CustomDropdownItem& item = settings.AddItem(static_cast<int>(option.index), text, true);
            item.OnClicked.Connect(this, [this](int id) { this->checkHandler.SetStatus(id); });
            itemList.emplace_back(&item);
        }
        settings.dropdownButton->onClick.Connect(this, [this, &check, &settings] {
            UpdateItems(this->checkHandler.Status());
            if (check.CheckDropDownButton())
                settings.ShowDropDown();
        });
        checkHandler.OnStatusUpdated.Connect(this, &UniversalCustomDropdown::UpdateItems);
        UpdateItems(checkHandler.Status());
    }

private:
    // A status that matches no option leaves all items unmarked.
    void UpdateItems(int status) {
        for (const engine::Ref<CustomDropdownItem>& item : itemList)
            if (item)
                item->SetButtonActive(item->Id() == status);
    }

    BaseCheckHandler& checkHandler;
    std::vector<engine::Ref<CustomDropdownItem>> itemList;
};

}  // namespace framework
