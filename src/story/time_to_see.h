#pragma once

// What comes up by itself, or where somebody turns one page after the other, may lie under a press that means something
// else. For so many seconds none counts there.
constexpr float TimeToSee = 0.6f;
