#pragma once

namespace tools {

void PackPages();  // draws all shipped pictures onto their pages, so that no player waits for it

}  // namespace tools
