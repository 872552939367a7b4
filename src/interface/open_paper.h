#pragma once

// Something lies open to be read: a letter, the notebook. What is said of the place below it waits until it has been
// put away, if that began before it was opened.
class OpenPaper {
public:
    OpenPaper() {
        ++s_open;
        ++s_opened;
    }
    ~OpenPaper() { --s_open; }
    OpenPaper(const OpenPaper&) = delete;
    OpenPaper& operator=(const OpenPaper&) = delete;

    static int CountOpened() { return s_opened; }  // so far
    static bool HasComeSince(int opened) { return s_open > 0 && s_opened > opened; }

private:
    static inline int s_open = 0, s_opened = 0;
};

// Any press on such a sheet or beside it puts it away: nobody aims at it.
struct IPutAwayByAnyPress {
protected:
    virtual ~IPutAwayByAnyPress() = default;
};
