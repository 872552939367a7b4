#include "engine/text/unicode.h"

#include <unicode/uchar.h>
#include <unicode/utf8.h>

#include <algorithm>

namespace unicode {

namespace {

// Calls `visit` with each character and the place behind it until it says stop by returning false.
template <class Visit>
void EachCharacter(std::string_view text, Visit visit) {
    const int length = static_cast<int>(text.size());
    for (int i = 0; i < length;) {
        UChar32 character;
        U8_NEXT_OR_FFFD(text.data(), i, length, character);
        if (!visit(character, i)) return;
    }
}

void Append(std::string& text, UChar32 character) {
    char bytes[U8_MAX_LENGTH];
    int length = 0;
    U8_APPEND_UNSAFE(bytes, length, character);
    text.append(bytes, length);
}

}  // namespace

int Length(std::string_view text) {
    int count = 0;
    EachCharacter(text, [&](UChar32, int) { return ++count, true; });
    return count;
}

std::string_view FirstCharacters(std::string_view text, int count) {
    int end = 0;
    EachCharacter(text, [&](UChar32, int next) { return count-- > 0 && (end = next, true); });
    return text.substr(0, end);
}

std::string FoldCase(std::string_view text) {
    std::string folded;
    EachCharacter(text, [&](UChar32 character, int) {
        Append(folded, u_foldCase(character, U_FOLD_CASE_DEFAULT));
        return true;
    });
    return folded;
}

bool EqualIgnoringCase(std::string_view a, std::string_view b) { return FoldCase(a) == FoldCase(b); }

bool IsWord(std::string_view text) {
    constexpr auto wordCategories = U_GC_L_MASK | U_GC_M_MASK | U_GC_ND_MASK | U_GC_PC_MASK;
    bool isWord = !text.empty();
    EachCharacter(text,
                  [&](UChar32 character, int) { return isWord = (U_GET_GC_MASK(character) & wordCategories) != 0; });
    return isWord;
}

}  // namespace unicode
