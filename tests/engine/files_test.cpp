/*
 * Checks that files written in the background read back as their newest version, that failures are
 * told at once or later, and that a folder can be claimed only once. Each test works in its own
 * folder, which the fixture removes afterwards.
 */
#include "engine/base/files.h"

#include "engine/base/report.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <iterator>

namespace {

class FilesTest : public testing::Test {
protected:
    ~FilesTest() override { std::filesystem::remove_all(_folder); }
    const std::filesystem::path _folder = OwnFolder("files_test");
};

TEST_F(FilesTest, ShowTheNewestOfManyVersionsAtOnce) {
    const std::filesystem::path file = _folder / "deep/save";
    for (int version = 0; version < 50; ++version) {
        ASSERT_TRUE(files::WriteSoon(file, std::string(10000, 'x') + std::to_string(version)));
        if (version % 10 != 0) continue;
        // Read has to give the newest version even if its writing is still under way. The x before
        // the number keeps version 10 from passing for 0.
        EXPECT_TRUE(files::Read(file)->ends_with("x" + std::to_string(version)));
    }
    files::FinishWriting();
    EXPECT_TRUE(files::Read(file)->ends_with("x49"));
    const std::filesystem::directory_iterator left(file.parent_path());
    EXPECT_EQ(std::distance(begin(left), end(left)), 1) << "nothing lies about beside it";
}

TEST_F(FilesTest, TellWhatCannotBeWritten) {
    const Report::Capture reports;
    files::Write(_folder / "file", "");
    // A plain file stands where a folder is needed, so both ways of writing fail at once and each
    // reports it.
    EXPECT_FALSE(files::WriteSoon(_folder / "file/below", "x"));
    EXPECT_FALSE(files::Write(_folder / "file/below", "x"));
    EXPECT_EQ(reports.Count("Can't save file below. Cause "), 2);
}

// As on a worn disk, which takes what is written and fails afterwards.
TEST_F(FilesTest, TellOnceWhatIsLostAfterAll) {
    const Report::Capture reports;
    std::vector<std::filesystem::path> lost;
    const Subscription listener = files::OnLost.Listen([&](const auto& file) { lost.push_back(file); });
    // A folder with content takes the file's name. WriteSoon still accepts the text, and the
    // failure comes to light only when it is written.
    std::filesystem::create_directories(_folder / "save/in the way");
    EXPECT_TRUE(files::WriteSoon(_folder / "save", "x"));
    files::FinishWriting();
    // The second round must not tell the same loss again.
    for (int frame = 0; frame < 2; ++frame) files::TellWhatIsLost();
    EXPECT_EQ(lost, std::vector{_folder / "save"});
}

TEST_F(FilesTest, LetOnlyOneGameUseAFolder) {
    EXPECT_TRUE(files::Claim(_folder));
    EXPECT_FALSE(files::Claim(_folder));
    EXPECT_TRUE(files::Claim(_folder / "other"));
}

}  // namespace
