/*
 * Holds a value's changes over time as a list of keys, and reads such lists from an archive. At
 * blends neighbouring keys, while Last picks one key for values without a blend. Both search from
 * the start and rely on the order of times that DescribeValue checks after reading.
 */
#pragma once

#include <algorithm>
#include <cstddef>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Ease.h"

namespace engine {

// The ease applies to the change from the previous key to this one.
template <class T>
struct Key {
    float time = 0;
    T value{};
    Ease::Kind ease = Ease::Linear;
};

template <class T>
void DescribeValue(Archive& archive, Key<T>& key) {
    const std::size_t count = archive.Items(3);
    if (count != 2 && count != 3)
        archive.Fail("expected [time, value] or [time, value, ease]");
    std::string none;
    archive.Item(0, none);
    archive.Any(key.time);
    archive.Leave();
    archive.Item(1, none);
    archive.Any(key.value);
    archive.Leave();
    // With only two items, the key keeps its ease, which is Linear by default.
    if (count == 3) {
        archive.Item(2, none);
        archive.Any(key.ease);
        archive.Leave();
    }
}

template <class T>
class Keys {
public:
    std::vector<Key<T>> all;

    bool IsEmpty() const { return all.empty(); }

    T At(float time) const {  // blends the keys before and after this time; there must be a key
        const Key<T>* next = all.data();
        const Key<T>* const end = next + all.size();
        // Passing keys with exactly this time makes the last of several equal ones count, and the
        // divisor below can't be zero.
        while (next != end && next->time <= time)
            ++next;
        if (next == all.data())
            return next->value;
        const Key<T>& before = next[-1];
        if (next == end)
            return before.value;
        // Between keys at 1 and 3 seconds, the time 1.5 gives 0.25; linear values 10 and 20 then
        // blend to 12.5.
        const float share = (time - before.time) / (next->time - before.time);
        return Mix(before.value, next->value, next->ease == Ease::Linear ? share : Ease(next->ease)(share));
    }

    // Needs at least one key; before the first key's time, the first value already applies.
    const T& Last(float time) const {  // for values that can't be blended: the latest that was set
        std::size_t last = 0;
        while (last + 1 < all.size() && all[last + 1].time <= time)
            ++last;
        return all[last].value;
    }
};

template <class T>
void DescribeValue(Archive& archive, Keys<T>& keys) {
    archive.Any(keys.all);
    const auto later = [](const Key<T>& a, const Key<T>& b) { return a.time < b.time; };
    // Equal times pass this check, so two keys at one time can make a value jump.
    if (archive.Reading() && !std::is_sorted(keys.all.begin(), keys.all.end(), later))
        archive.Fail("expected keys in the order of their times");
}

}  // namespace engine
