/*
 * Checks that a Track turns a share of its length into a place, and that a pointer leads something
 * along it without jumping between legs. Shares run from 0 to 1 over the whole length, so on the
 * 200 long Bay a step of 0.1 is 20 units.
 */
#include "kits/track.h"

#include <gtest/gtest.h>

namespace {

// Down, to the right, and up again: 100, 20 and 80 long.
const Track Bay({{0, 100}, {0, 0}, {20, 0}, {20, 80}});

}  // namespace

TEST(Track, IsMeasuredAlongItsWay) {
    // A share of 0.55 is 110 units: 100 down the first leg and 10 along the second, hence (10, 0).
    for (const auto& [share, place] : std::vector<std::pair<float, Vec2>>{
             {0, {0, 100}}, {0.25f, {0, 50}}, {0.5f, {0, 0}}, {0.55f, {10, 0}}, {0.8f, {20, 40}}, {1, {20, 80}}}) {
        EXPECT_NEAR(Bay.At(share).x, place.x, 0.01f) << share;
        EXPECT_NEAR(Bay.At(share).y, place.y, 0.01f) << share;
    }
}

TEST(Track, LeadsRoundCornersAndNeverAcross) {
    struct Case {
        const char* what;
        float from;
        Vec2 pointer;
        float to;
    };
    // In the second case the pointer lies exactly on the third leg, at share 0.9, yet the result
    // stays at 0.2, because the way there first leads further from the pointer. In the third, 0.45
    // is (0, 10), and both corners are passed to reach (20, 0), which is 120 of 200.
    for (const auto& [what, from, pointer, to] :
         std::initializer_list<Case>{{"along", 0, {-30, 60}, 0.2f},
                                     {"the other side is nearer, but across", 0.2f, {20, 60}, 0.2f},
                                     {"round both corners in one go", 0.45f, {20, -10}, 0.6f},
                                     {"back again", 0.6f, {-5, 10}, 0.45f},
                                     {"past its end", 0.9f, {25, 300}, 1},
                                     {"past its beginning", 0.1f, {-9, 300}, 0}})
        EXPECT_NEAR(Bay.Lead(from, pointer), to, 0.001f) << what;
}

TEST(Track, LetsAHandCutItsCorners) {
    const std::vector<Vec2> sharp = {{0, 0}, {100, 20}, {0, 40}};
    const Vec2 before{90, 18}, after{80, 26};  // without ever being at the very corner
    const Track strict(sharp), kind(sharp, 20);
    // Both legs are equally long, so the corner is at 0.5, and the side of 0.5 tells which leg was
    // reached.
    EXPECT_LT(strict.Lead(strict.Lead(0, before), after), 0.5f);
    EXPECT_GT(kind.Lead(kind.Lead(0, before), after), 0.5f);
    EXPECT_LT(kind.Lead(kind.Lead(0, {50, 10}), {50, 30}), 0.5f) << "but not right across";
}
