#include "engine/web/RequestKey.h"

#include "engine/data/Md5.h"

namespace engine {

std::string RequestKey(KeyOrder order, std::string_view text, std::string_view rand, std::string_view secret) {
    std::string joined;
    if (order == KeyOrder::TextRandSecret)
        joined.append(text).append(rand);
    else
        joined.append(rand).append(text);
    return Md5(joined.append(secret));
}

std::string ContentKey(std::string_view rand, std::string_view secret, std::string_view md5) {
    return std::string(rand) + "-" + RequestKey(KeyOrder::RandTextSecret, secret, rand, md5);
}

}  // namespace engine
