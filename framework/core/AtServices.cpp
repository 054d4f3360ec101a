#include "framework/core/AtServices.h"

#include "engine/base/Singles.h"
#include "engine/web/Web.h"

namespace framework {

const std::string& MarkHere() { return ServicesMarks::Get().Here(); }
bool IsOfHere(const std::string& mark) { return mark == MarkHere(); }

ServicesMarks& ServicesMarks::Get() { return engine::Singles::Now().Of<ServicesMarks>(); }

void ServicesMarks::DescribeState(engine::Archive& state) {
    const std::string& seal = engine::Web::Get().mark;
    std::map<std::string, std::string> marks = bySeal;
    // Only seals are saved: an address can lead to other services on another device.
    if (seal.starts_with(engine::Web::sealBegin))
        marks.emplace(seal, Here());
    state("marks", marks);
    if (state.Reading())
        bySeal = std::move(marks);
}

const std::string& ServicesMarks::Here() const {
    const engine::Web& web = engine::Web::Get();
    if (const auto known = bySeal.find(web.mark); known != bySeal.end())
        return known->second;
    return web.formerMark.empty() ? web.mark : web.formerMark;
}

}  // namespace framework
