#include "core/saving/saver_adapter.h"
#include "engine/drawing/draw_order.h"
#include "engine/drawing/drawable.h"
#include "engine/drawing/particle_system.h"
#include "engine/input/pointer.h"
#include "interface/closable.h"
#include "scenes/finds.h"
#include "tests/frontend/newcomer.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

// Whatever is opened where nobody plays, and closed again, leaves the screen as it was.

namespace {

using Paths = std::set<std::string>;

struct OpenedRoom {
    const char* scene;
    std::set<std::string> waysOut;  // and what can't be closed
    int count;                      // of what can be opened, at least
};
void PrintTo(const OpenedRoom& room, std::ostream* out) { *out << room.scene; }

const OpenedRoom Rooms[] = {
    {"MainMenuPort", {"keepsakes", "play"}, 4},
    {"BonusRoom", {"shop", "select", "again"}, 45},
    {"ShopScreen", {}, 10},
};

class Traces : public testing::TestWithParam<OpenedRoom> {
protected:
    // With all that lies inside. Returns how many there were.
    int OpenAndClose(const SceneObject* around = nullptr) {
        int count = 0;
        for (const Ref<SceneObject>& object : WhatHears()) {
            if (!object || !CanBePressed(*object)) continue;
            const Paths before = WhatIsThere();
            game->Press(Vec2(object->Position()));
            Rest();
            if (around && CanBePressed(*around)) return count;  // it is closed already
            if (CanBePressed(*object)) continue;                // nothing has opened
            count += 1 + OpenAndClose(object.Get());
            for (int tries = 0; tries < 3 && !CanBePressed(*object); ++tries) {
                game->PressKey(Key::Escape);
                Rest();
            }
            Paths changed;
            std::ranges::set_symmetric_difference(before, WhatIsThere(), std::inserter(changed, changed.end()));
            EXPECT_EQ(changed, Paths()) << "after " << object->Path();
        }
        return count;
    }

    std::unique_ptr<Play> game;

private:
    void Rest() { game->Point({0, 383}).Wait(1.1f).Settle(); }

    static bool CanBePressed(const SceneObject& object) {
        const SceneObject* hit = Pointer::Get().HitAt(object.Position());
        return hit && hit->IsWithin(object);
    }

    static std::vector<Ref<SceneObject>> WhatHears() {
        std::vector<Ref<SceneObject>> found;
        for (const SceneObject* root : World::Get().ActiveScene().Roots())
            for (const Component* component : root->GetAllInChildren<Component>(Search::WithInactive)) {
                SceneObject& object = component->Object();
                const bool hears =
                    dynamic_cast<const IPointerDown*>(component) || dynamic_cast<const IPointerClick*>(component);
                const bool closes = object.Get<PressedByBackKey>();
                if (hears && !closes && !GetParam().waysOut.contains(object.Name())) found.emplace_back(object);
            }
        return found;
    }

    static Paths WhatIsThere() {
        Paths paths;
        std::vector<float> opacities;
        for (const auto& [fader, outer] : DrawOrder::Get().Faders())
            opacities.push_back((outer < 0 ? 1 : opacities[outer]) * fader->Opacity());
        for (const auto& [drawable, mask, fader] : DrawOrder::Get().Pictures())
            if (!dynamic_cast<const ParticleSystem*>(drawable) && (fader < 0 || opacities[fader] > 0))
                paths.insert(drawable->Object().Path());
        for (const Ref<SceneObject>& object : WhatHears())
            if (CanBePressed(*object)) paths.insert("a press on " + object->Path());
        return paths;
    }
};

}  // namespace

TEST_P(Traces, AreLeftByNothing) {
    if (GetParam().scene == std::string("MainMenuPort")) {
        game = std::make_unique<Newcomer>("Ada");
    } else {
        game = std::make_unique<Play>(GetParam().scene);
        for (const char* type : {"Collectibles", "SecretRoom"}) {
            FoundList list(type);
            for (int i = 0; i < list.Length(); ++i) list.Set(i, FoundList::Seen);
            list.Keep();
        }
        SaverAdapter::Save();
        game->Restart();
    }
    game->Wait(1);
    EXPECT_GE(OpenAndClose(), GetParam().count);
}

INSTANTIATE_TEST_SUITE_P(, Traces, testing::ValuesIn(Rooms), [](const auto& info) { return info.param.scene; });
