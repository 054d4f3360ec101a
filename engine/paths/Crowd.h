#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Numbers.h"

namespace engine {

class Ground;

// Makes room between those who stand and walk close together. They step aside from their place and come back to it;
// whoever is on his way goes on all the same.
class Crowd {
public:
    struct Body {
        const Ground* ground = nullptr;  // bodies on different ones pass through each other
        Vec2 at;                         // its place, were it alone
        Vec2 heading;                    // of length 1; zero: it stands
        Vec2 aside;                      // how far it stepped from there
        float radius = 0.5f;
        float yielding = 1;  // against that of others; 0: it never gives way
    };

    std::vector<Body> bodies;  // filled anew for each step, in an order that does not depend on memory

    void StepAside(float seconds);

private:
    struct Seen {  // as the step began
        Vec2 place;
        float radius;
        int next;  // in the same cell
    };

    int CellOf(float at) const;
    void Sort();
    static Vec2 OnGround(const Body& body, Vec2 before, Vec2 wanted);
    Vec2 Push(int self) const;  // how far the neighbours want it away

    float reach = 1;  // how far apart two bodies may touch
    std::uint32_t mask = 0;
    std::vector<int> first;  // the bodies of each cell, as chains
    std::vector<Seen> seen;
};

}  // namespace engine
