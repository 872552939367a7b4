#pragma once

#include <string>
#include <vector>

// Lists that a profile keeps as JSON under a key; empty if there is none.
namespace SavedLists {

std::vector<std::string> Texts(const std::string& key);
std::vector<int> Numbers(const std::string& key);

}  // namespace SavedLists
