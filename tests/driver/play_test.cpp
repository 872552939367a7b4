#include "tests/driver/play.h"

#include <gtest/gtest.h>

TEST(Play, OpensAScene) {
    Play("rm_quay").Screenshot("quay").Screenshot("quay_phone", 1707, 768).Screenshot("quay_tablet", 1024, 768);
}
