#pragma once

namespace game {

enum class LoaderType {
    None,
    Simple,  // a small wheel in front of the current screen
    Full
};

}  // namespace game
