/*
 * Holds one value per view state and picks the one that fits the current state, with a ready set
 * of colors for the usual case.
 */
#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"

namespace framework {

enum class ViewState { Undefined = -1, Normal, Loading, Success, Error, Disabled };

template <class T>
class ByState {
public:
    void Describe(engine::Archive& archive) {
        archive("normal", normal)("loading", loading)("success", success)("error", error)("disabled", disabled);
    }
    const T& Of(ViewState state) const {
        switch (state) {
            case ViewState::Loading:
                return loading;
            case ViewState::Success:
                return success;
            case ViewState::Error:
                return error;
            case ViewState::Disabled:
                return disabled;
            // Normal and Undefined both end here, so an unset state looks like the normal one.
            default:
                return normal;
        }
    }

    T normal{}, loading{}, success{}, error{}, disabled{};
};

// The values follow the order of the fields: normal white, loading yellow, success green, error
// red, disabled gray.
inline ByState<engine::Color> UsualStateColors() {
    return {{1, 1, 1, 1}, {1, 235 / 255.0f, 4 / 255.0f, 1}, {0, 1, 0, 1}, {1, 0, 0, 1}, {0.5f, 0.5f, 0.5f, 1}};
}

}  // namespace framework
