#include "tests/minigames/look.h"

#include "engine/animation/pictured.h"
#include "engine/animation/tintable.h"
#include "engine/assets/assets.h"
#include "engine/drawing/drawable.h"
#include "engine/drawing/sprite.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "interface/person.h"
#include "kits/puppet.h"
#include "tests/driver/play.h"

#include <algorithm>
#include <cmath>
#include <sstream>

static constexpr Vec2 Aside{0, 380};  // on the board: where the pointer lights up nothing

Look::Look(Play& game, const SceneObject& root)
    : _things(See((game.Point(root.ToWorld().Point(Aside)).Wait(0.3f), root))) {
    for (const float seconds : {0.2f, 0.5f}) {
        game.Wait(seconds);
        const Things now = See(root);
        for (const Things& some : {_things, now})
            for (const auto& [path, things] : some)
                if (!AreAlike(At(path, _things), At(path, now))) _lively.insert(path);
    }
}

Look::Things Look::See(const SceneObject& root) {
    Things things;
    const auto add = [&](const SceneObject& object, const auto& addTree) -> void {
        if (!object.IsActive() || object.Get<Person>() || object.Get<Puppet>()) return;
        for (const Component* component : object.Components()) {
            const auto* tint = dynamic_cast<const Tintable*>(component);
            if (!tint || !component->IsEnabled() || dynamic_cast<const IFader*>(component)) continue;
            Thing thing{.place = root.ToWorld().InversePoint(object.Position()),
                        .size = Vec2(object.Scale()) / Vec2(root.Scale()),
                        .angle = object.Angle() - root.Angle(),
                        .color = tint->GetColor()};
            thing.color.a *= CanvasGroup::AlphaOf(object);
            if (thing.color.a < 0.01f) continue;
            if (const auto* picture = dynamic_cast<const Pictured*>(component); picture && picture->GetSprite())
                thing.shows = Assets::Get().KeyOf(picture->GetSprite().get());
            if (const auto* text = dynamic_cast<const Text*>(component)) thing.shows = text->GetText();
            things[object.Path()].push_back(thing);
        }
        for (const SceneObject* child : object.Children()) addTree(*child, addTree);
    };
    add(root, add);
    for (auto& [path, some] : things)
        std::ranges::sort(some, {}, [](const Thing& thing) {
            const auto whole = [](float place) { return std::lround(place + 0.2f); };  // halves are not always quite so
            return std::tuple(whole(thing.place.x), whole(thing.place.y), thing.shows);
        });
    return things;
}

std::vector<Look::Thing> Look::At(const std::string& path, const Things& things) {
    const auto found = things.find(path);
    return found == things.end() ? std::vector<Thing>() : found->second;
}

bool Look::AreAlike(const std::vector<Thing>& some, const std::vector<Thing>& others) {
    return std::ranges::equal(some, others, [](const Thing& a, const Thing& b) {
        const float turn = std::abs(std::remainder(a.angle - b.angle, 360.f));
        const auto isNear = [](float x, float y) { return std::abs(x - y) < 0.02f; };
        return (a.place - b.place).Length() < 2 && (a.size - b.size).Length() < 0.01f && turn < 0.5f &&
               isNear(a.color.r, b.color.r) && isNear(a.color.g, b.color.g) && isNear(a.color.b, b.color.b) &&
               isNear(a.color.a, b.color.a) && a.shows == b.shows;
    });
}

std::string Look::Thing::Describe() const {
    std::ostringstream text;
    text << shows << " at " << std::lround(place.x) << ", " << std::lround(place.y) << ", angle " << std::lround(angle)
         << ", size " << size.x << " x " << size.y << ", colour " << color.r << " " << color.g << " " << color.b << " "
         << color.a;
    return text.str();
}

std::string Look::DifferencesFrom(const Look& other) const { return Compare(other, false); }

std::string Look::MovesFrom(const Look& other) const { return Compare(other, true); }

std::string Look::Compare(const Look& other, bool onlyMoves) const {
    std::set<std::string> paths;
    for (const Look* look : {this, &other})
        for (const auto& [path, things] : look->_things)
            if (!_lively.contains(path) && !other._lively.contains(path)) paths.insert(path);
    std::ostringstream lines;
    for (const std::string& path : paths) {
        const std::vector<Thing> now = At(path, _things), then = At(path, other._things);
        if (AreAlike(now, then) || (onlyMoves && now.size() != then.size())) continue;
        lines << path << "\n";
        for (const Thing& thing : now) lines << "  now:  " << thing.Describe() << "\n";
        for (const Thing& thing : then) lines << "  then: " << thing.Describe() << "\n";
    }
    return lines.str();
}
