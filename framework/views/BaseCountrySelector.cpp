/*
 * Connects a strip of flags, its paginator and a title into a country choice. Inject of a derived
 * class builds the adapter and passes it to Setup, and Initiate then places the strip on the first
 * country. Clicks on flags and pages reported by the paginator lead to OnCountrySelected, which
 * updates the title, the opacities and the listeners. Setup has to come first, because the other
 * methods use the adapter without checking it.
 */
#include "framework/views/BaseCountrySelector.h"

#include <utility>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/ScrollView.h"
#include "framework/uikit/lists/HorizontalInfiniteController.h"
#include "framework/views/CountriesContainer.h"
#include "framework/views/CountryListAdapter.h"
#include "framework/views/ScrollPaginator.h"

namespace framework {

void BaseCountrySelector::Describe(engine::Archive& archive) {
    archive.Needs("List", infiniteController).Needs("List", paginator).Needs("Title", countryText);
    archive("needAnyCountry", needAnyCountry)("precedingItemOpacity", precedingItemOpacity);
    archive("onCountryChange", OnCountryChange);
}

void BaseCountrySelector::Setup(std::shared_ptr<CountryListAdapter> countries) {
    adapter = std::move(countries);
    infiniteController->SetAdapter(adapter);
    paginator->ends = adapter->Ends();
    adapter->OnFlagClicked.Connect(this, &BaseCountrySelector::SelectSmooth);
}

void BaseCountrySelector::Initiate(const std::string& code) {
    paginator->OnPageSelected.Connect(this, &BaseCountrySelector::OnCountrySelected);
    const int index = adapter->GetCountryIndex(code);
    infiniteController->Initiate(index);
    // The strip now begins at this flag, so the paginator's position 0 stands for this index.
    paginator->indexOffset = index;
    // Called directly so that the title and the listeners get the first country without any
    // scrolling.
    OnCountrySelected(index);
}

void BaseCountrySelector::Select(const std::string& code) {
    const int index = adapter->GetCountryIndex(code);
    // The strip goes back to position 0 before the list is placed anew, so that position 0 and
    // indexOffset refer to the same flag again.
    paginator->MoveToIndex(0, true);  // also stops a movement to another flag
    infiniteController->ToIndex(index, false);
    paginator->indexOffset = index;
    // If the paginator is already on this page, the selection is made here; otherwise its stored
    // page is reset instead.
    if (paginator->CurrentPage() == index)
        OnCountrySelected(index);
    else
        paginator->ResetSelectedPageIndex();
}

// Positions count from the flag at which the strip was last placed: with an offset of 5, flag 7 is
// at position 2 and flag 4 at -1.
void BaseCountrySelector::SelectSmooth(int index) { paginator->MoveToIndex(index - paginator->indexOffset, false); }

void BaseCountrySelector::OnCountrySelected(int index) {
    selected = adapter->GetCountryByIndex(index);
    countryText->text = engine::TextTable::Get().Find(selected);
    // With index 3, flags 0 to 2 get precedingItemOpacity and those from 3 on are fully opaque.
    adapter->SetItemsOpacity([&](int other) { return other < index ? precedingItemOpacity : 1; });
    // Raised even if the country is the same as before, so listeners must tolerate repeats.
    OnCountryChange.Raise(selected);
}

void CountrySelector::Inject(const std::shared_ptr<const CountriesContainer>& container) {
    // Here needAnyCountry affects the index offset, while the list is passed on as it is. It must
    // be set before Inject.
    Setup(std::make_shared<CountryListAdapter>(container, container->countries,
                                               CountriesContainer::GetIndexOffset(needAnyCountry),
                                               CountriesContainer::DefaultCountryIndex));
}

void SearchCountrySelector::Inject(const std::shared_ptr<const CountriesContainer>& container,
                                   const std::vector<std::string>& important) {
    // needAnyCountry goes into the making of the sorted list, so the index offset is 0, and so is
    // the default index.
    Setup(std::make_shared<CountryListAdapter>(container, container->GetCountriesSorted(needAnyCountry, important), 0,
                                               0));
}

}  // namespace framework
