#pragma once

#include <algorithm>
#include <cstddef>
#include <vector>

namespace foundation {

// A view and not a copy: it shows later changes, and must not be used after the list has been destroyed.
template <class T>
class ImmutableList {
public:
    ImmutableList(const std::vector<T>& list) : list(&list) {}
    ImmutableList(std::vector<T>&&) = delete;

    const T& operator[](std::size_t index) const { return list->at(index); }
    int Count() const { return static_cast<int>(list->size()); }
    int IndexOf(const T& item) const {
        const auto found = std::find(begin(), end(), item);
        return found == end() ? -1 : static_cast<int>(found - begin());
    }
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }

    auto begin() const { return list->begin(); }
    auto end() const { return list->end(); }

private:
    const std::vector<T>* list;
};

}  // namespace foundation
