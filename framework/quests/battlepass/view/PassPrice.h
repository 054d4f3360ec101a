#pragma once

namespace engine {
class Text;
}

namespace framework {

// Shows the price of the pass as the store formats it, and updates it if the store answers later. The text is empty if
// the pass can't be bought.
void ShowPassPrice(engine::Text& text, int battlePassId);

}  // namespace framework
