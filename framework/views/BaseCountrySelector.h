#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "engine/widgets/BoundEvent.h"

namespace engine {
class Text;
}

namespace framework {
class CountriesContainer;
class CountryListAdapter;
class HorizontalInfiniteController;
class ScrollPaginator;

// Lets the player choose a country from a strip of flags. The flag that stops at the strip's beginning is selected.
class BaseCountrySelector : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    bool needAnyCountry = false;
    float precedingItemOpacity = 0.5f;
    engine::BoundEvent<const std::string&> OnCountryChange;

    void Initiate(const std::string& code);  // must be called once, after Inject of the derived class
    void Select(const std::string& code);
    const std::string& Selected() const { return selected; }

protected:
    void Setup(std::shared_ptr<CountryListAdapter> countries);

private:
    void OnCountrySelected(int index);
    void SelectSmooth(int index);

    engine::Ref<HorizontalInfiniteController> infiniteController;
    engine::Ref<ScrollPaginator> paginator;
    engine::Ref<engine::Text> countryText;
    std::shared_ptr<CountryListAdapter> adapter;
    std::string selected;
};

// An unknown code selects the unknown country.
class CountrySelector : public BaseCountrySelector {
public:
    void Inject(const std::shared_ptr<const CountriesContainer>& container);
};

class SearchCountrySelector : public BaseCountrySelector {
public:
    void Inject(const std::shared_ptr<const CountriesContainer>& container, const std::vector<std::string>& important);
};

}  // namespace framework
