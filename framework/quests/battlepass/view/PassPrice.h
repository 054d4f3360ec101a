#pragma once

namespace engine {
class Text;
}

namespace framework {

// What the pass costs, as the store writes it, also when the store answers late. Empty: it cannot be bought.
void ShowPassPrice(engine::Text& text, int battlePassId);

}  // namespace framework
