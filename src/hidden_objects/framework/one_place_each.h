#pragma once

#include <string>
#include <vector>

// Where things begin that only trade places, counted from 0: two on one place could never be put right. If the scene
// says so all the same, whoever came too late gets a place that is left.
std::vector<int> OnePlaceEach(std::vector<int> places, const std::string& stage);
