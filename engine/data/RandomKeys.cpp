/*
 * Gives random hexadecimal text from the system. While values from Next are waiting, Hex and
 * Identifier hand these out instead, in order and unchanged, whatever length was asked for.
 */
#include "engine/data/RandomKeys.h"

#include <algorithm>
#include <cstdint>
#include <unistd.h>
#include <utility>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/data/FileHandle.h"
#include "engine/data/Hex.h"

namespace engine {

namespace {

std::string Draw(int digits) {
    // Rounded up, because a byte gives two digits: 5 digits take 3 bytes, and the sixth digit is
    // cut off.
    std::vector<std::uint8_t> bytes((digits + 1) / 2);
    for (std::size_t done = 0; done < bytes.size(); done += 256)  // the system returns at most 256 bytes in one call
        if (getentropy(bytes.data() + done, std::min<std::size_t>(256, bytes.size() - done)) != 0)
            throw Error("The system gives no random bytes: " + Reason());
    return Hex(bytes).substr(0, digits);
}

}  // namespace

RandomKeys& RandomKeys::Get() { return Singles::Now().Of<RandomKeys>(); }

std::string RandomKeys::Hex(int digits) { return next.empty() ? Draw(digits) : Take(); }

std::string RandomKeys::Identifier() {
    if (!next.empty())
        return Take();
    std::string value = Draw(32);
    value[12] = '4';  // these two digits mark the identifier as a random one
    value[16] = "89ab"[value[16] % 4];
    // The positions count the dashes already inserted, so they must go from left to right.
    for (const int dash : {8, 13, 18, 23})
        value.insert(dash, "-");
    return value;
}

void RandomKeys::Next(std::string value) { next.push_back(std::move(value)); }

// `next` must not be empty; both callers check this.
std::string RandomKeys::Take() {
    std::string value = std::move(next.front());
    next.pop_front();
    return value;
}

}  // namespace engine
