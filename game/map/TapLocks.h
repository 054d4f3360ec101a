#pragma once

#include "game/common/Singleton.h"

namespace game {

// Says which touches of a battle's map are ignored now.
class TapLocks : public Singleton<TapLocks> {
public:
    bool isDrag = false;
    // The player has pressed one of his objects, or one of the map's, so dragging doesn't move the map until he lifts
    // the finger.
    bool isLockDrag = false;
    bool isLockClick = false;        // a drag has just ended, so lifting the finger isn't a tap
    bool isLockClickForOne = false;  // an object on the map has taken this tap, so the ground ignores it

    // The locks below are set by lessons.
    bool isLockDragFull = false;        // the map can't be dragged or zoomed
    bool isLockSetClickForOne = false;  // taps on objects also reach the ground: isLockClickForOne isn't set
    bool isLockClickMapObject = false;
    bool isNotBlockSelectAllButton = false;  // the button "All" works although isLockClickMapObject is set
    bool isLockHighlightPlace = false;       // the button over a building site does nothing

    void SetLockClickForOne() { isLockClickForOne |= !isLockSetClickForOne; }
    void LiftFinger() { isDrag = isLockDrag = isLockClick = isLockClickForOne = false; }
};

}  // namespace game
