#pragma once

#include <SDL.h>
#include <algorithm>
#include <cstddef>
#include <memory>
#include <utility>

#include "engine/base/Numbers.h"

namespace engine {

// A list to which many elements are added at once and then filled in. A vector would write each of them twice.
template <class T>
class Room {
public:
    T* Add(std::size_t more) {
        if (count + more > capacity)
            Grow(count + more);
        return items.get() + std::exchange(count, count + more);
    }
    void Clear() { count = 0; }
    bool IsEmpty() const { return count == 0; }
    std::size_t Count() const { return count; }
    T& operator[](std::size_t index) { return items[index]; }
    T* begin() const { return items.get(); }
    T* end() const { return items.get() + count; }

private:
    void Grow(std::size_t least) {
        capacity = std::max(least, 2 * capacity);
        std::unique_ptr<T[]> larger(new T[capacity]);
        std::copy(begin(), end(), larger.get());
        items = std::move(larger);
    }

    std::unique_ptr<T[]> items;
    std::size_t count = 0, capacity = 0;
};

struct Batch {
    Room<SDL_Vertex> vertices;
    Room<int> indices;
    Room<Vec2> places;  // the corners of the mesh that is being drawn, in pixels of the target
};

}  // namespace engine
