#pragma once

#include "game/common/Singleton.h"

namespace game {

// Says which touches of a battle's map are ignored now. The code that sets a lock must also remove it.
class TapLocks : public Singleton<TapLocks> {
public:
    bool isDrag = false;  // the map is being dragged
    // An object on the map was pressed, so dragging doesn't move the map until the finger is lifted.
    bool isLockDrag = false;
    bool isLockClick = false;        // a drag has just ended, so lifting the finger isn't a tap
    bool isLockClickForOne = false;  // an object on the map has taken this tap, so the ground ignores it

    // Set by lessons. They switch off dragging the map, the lock above, taps on objects, and the button over a building
    // site.
    bool isLockDragFull = false;
    bool isLockSetClickForOne = false;
    bool isLockClickMapObject = false;
    bool isNotBlockSelectAllButton = false;  // the button "All" works although isLockClickMapObject is set
    bool isLockHighlightPlace = false;

    void SetLockClickForOne() { isLockClickForOne |= !isLockSetClickForOne; }
    void LiftFinger() { isDrag = isLockDrag = isLockClick = isLockClickForOne = false; }
};

}  // namespace game
