#pragma once

namespace game {

enum class LoaderType {
    None,
    Simple,  // a small sign that something is under way, over the present screen
    Full     // covers everything
};

}  // namespace game
