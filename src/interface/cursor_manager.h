#pragma once

#include "core/settings.h"
#include "core/singleton.h"
#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"

#include <boost/describe/enum.hpp>

#include <map>
#include <vector>

enum class CURSORTYPE { DEFAULT, LOUPE, GET, FINGER, QUESTION, USE, DLG, UP, DOWN, LEFT, RIGHT, NONE };
BOOST_DESCRIBE_ENUM(CURSORTYPE, DEFAULT, LOUPE, GET, FINGER, QUESTION, USE, DLG, UP, DOWN, LEFT, RIGHT, NONE)

// What the mouse pointer looks like: the system's own, or one of the game's if the player wants it so. It may
// be still, change its picture, or bob like an arrow. It hides while something is carried (HiddenPointer).
class CursorManager final : public StaticInstance<CursorManager> {
    BOOST_DESCRIBE_CLASS(CursorManager, (StaticInstance<CursorManager>), (SetDefaultCursor), (),
                         (_nonAnimatedCursors, _frameAnimatedCursors, _arrowCursors, _cursorsHotspots, _windowsUpCursor,
                          _windowsHandCursor, _windowsSizeAllCursor, _macosHandCursor, _macosSizeAllCursor))

public:
    bool IsOverInterface = false;  // what the pointer is over says so

    void ShowCursor(CURSORTYPE, bool /*isInterface*/) {}        // the game keeps to one cursor
    void SetOSCursor(CURSORTYPE cursorType, bool isInterface);  // one that looks like the system's, where it has some
    void SetDefaultCursor();

protected:
    void OnCreated() override {}  // counts from its start on
    void OnStarted() override;
    void OnUpdate() override;
    void OnDisabled() override;

private:
    using Picture = Asset<Sprite>;
    Routine PlayFrames(std::vector<Picture> frames, Vec2 hotspot);
    Routine Bob(Picture arrow, Vec2 hotspot, bool isUpright);
    void CheckHotspots();
    void ReadGameMode() { _doesCursorChange = Settings::IsOn(BOOLOPTIONS::ICONCHANGE); }

    std::map<CURSORTYPE, Picture> _nonAnimatedCursors, _arrowCursors;
    std::map<CURSORTYPE, std::vector<Picture>> _frameAnimatedCursors;
    std::map<CURSORTYPE, Vec2> _cursorsHotspots;  // from the upper left
    Picture _windowsUpCursor, _windowsHandCursor, _windowsSizeAllCursor, _macosHandCursor, _macosSizeAllCursor;
    bool _doesCursorChange = true;  // over things in the scene, too

    RoutineHandle _animation;
};
