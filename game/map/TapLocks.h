#pragma once

#include "game/common/Singleton.h"

namespace game {

// What a finger on the battle must not do now. Whoever locks something unlocks it.
class TapLocks : public Singleton<TapLocks> {
public:
    bool isDrag = false;             // the map is being dragged
    bool isLockDrag = false;         // something on the map took the press: until it ends, the map stays
    bool isLockClick = false;        // just after a drag
    bool isLockClickForOne = false;  // the next tap was meant for something on the map

    // Lessons switch these.
    bool isLockDragFull = false;
    bool isLockSetClickForOne = false;
    bool isLockClickMapObject = false;
    bool isNotBlockSelectAllButton = false;  // although map objects cannot be tapped
    bool isLockHighlightPlace = false;

    void SetLockClickForOne() { isLockClickForOne |= !isLockSetClickForOne; }
    void LiftFinger() { isDrag = isLockDrag = isLockClick = isLockClickForOne = false; }
};

}  // namespace game
