#pragma once

namespace app {

void PackPages();  // draws all shipped pictures onto their pages, so that no player waits for it

}  // namespace app
