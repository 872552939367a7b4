#pragma once

#include <string>
#include <vector>

// Lists that a profile keeps as JSON under a key; empty if there is none.
namespace SavedLists {

std::vector<std::string> Texts(const std::string& key);
std::vector<int> Numbers(const std::string& key);

// Adds those texts that aren't there yet, at the end: what counts by its place in the list stays where it was.
// Tells whether that, or a first list, is new.
bool Add(const std::string& key, const std::vector<std::string>& texts);

}  // namespace SavedLists
