#pragma once

// Who says how few pieces begin may leave it as usual where they end, though that is told for more of them.
template <class List>
void CutToLengthOf(const List& first, List& last) {
    if (last.size() > first.size()) last.resize(first.size());
}
