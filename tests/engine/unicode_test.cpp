#include "engine/text/unicode.h"

#include <gtest/gtest.h>

TEST(Unicode, CountsCharactersOfAllScripts) {
    EXPECT_EQ(unicode::Length(""), 0);
    EXPECT_EQ(unicode::Length("Zoë"), 3);
    EXPECT_EQ(unicode::Length("時計🦀"), 3);
    EXPECT_EQ(unicode::FirstCharacters("Zoë Marlow", 3), "Zoë");
    EXPECT_EQ(unicode::FirstCharacters("Zoë", 9), "Zoë");
    EXPECT_EQ(unicode::FirstCharacters("Zoë", 0), "");
}

TEST(Unicode, ComparesWithoutCase) {
    EXPECT_TRUE(unicode::EqualIgnoringCase("ÉMILE", "émile"));
    EXPECT_TRUE(unicode::EqualIgnoringCase("ΟΔΥΣΣΕΥΣ", "οδυσσευς"));
    EXPECT_TRUE(unicode::EqualIgnoringCase("ИНЕС", "инес"));
    EXPECT_TRUE(unicode::EqualIgnoringCase("I", "i"));
    EXPECT_FALSE(unicode::EqualIgnoringCase("Ines", "Inès"));
}

TEST(Unicode, TellsWordsFromOtherText) {
    for (const char* word : {"Ines", "Zoë", "Zoe\u0308", "инес_7", "ハナ", "हिन्दी", "مريم", "٣"})
        EXPECT_TRUE(unicode::IsWord(word)) << word;
    for (const char* other : {"", "two words", "a-b", "a.b", "½", "🦀", "a\xff"})
        EXPECT_FALSE(unicode::IsWord(other)) << other;
}
