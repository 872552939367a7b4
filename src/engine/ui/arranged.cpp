#include "engine/ui/arranged.h"

#include "engine/objects/missing.h"

#include <algorithm>

namespace {

// One thing's new size may ask for others'. Things that never agree go on with the next frame.
constexpr int MostRounds = 4;

}  // namespace

void Arranged::OnEnabled() {
    auto& all = Arrangement::Get()._arranged;
    if (std::find(all.begin(), all.end(), Ref<Arranged>(this)) == all.end()) all.push_back(this);
}

void Arrangement::Update() {
    std::erase_if(_arranged, [](const Ref<Arranged>& one) { return !one || !one->IsActiveAndEnabled(); });
    bool hasChanged = true;
    for (int round = 0; hasChanged && round < MostRounds; ++round) {
        hasChanged = false;
        for (const auto& one : _arranged) try {
                hasChanged |= one->Arrange();
            } catch (...) {
                ReportFailure(one.Get(), "being arranged");
            }
    }
}
