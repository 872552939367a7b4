/*
 * Sets the picture of the pointer and hides it when play asks for that. One instance stays across
 * scenes; it listens to the settings, so that a changed option brings the default cursor up again.
 * That cursor is a still picture, a series of frames or a moving arrow, and the two moving kinds
 * run as a routine held in _animation.
 */
#include "interface/cursor_manager.h"

#include "core/hidden_pointer.h"
#include "core/kept_objects.h"
#include "core/time_manager.h"
#include "engine/base/report.h"
#include "engine/drawing/screen.h"
#include "engine/ports/ports.h"
#include "engine/reflection/register.h"

void CursorManager::OnStarted() {
    // A later copy removes itself before it subscribes to anything.
    if (Instance) return World::Get().Destroy(Object());
    Instance = this;
    DontDestroyOnLoadObjectsHandler::Add(Object());
    ReadGameMode();
    if (Settings::Instance) {
        Settings::Instance->OnGameModeSettingsChanged.Add(this, &CursorManager::ReadGameMode);
        Settings::Instance->OnOptionsChanged.Add(this, &CursorManager::SetDefaultCursor);
    }
    CheckHotspots();
    SetDefaultCursor();
}

void CursorManager::OnUpdate() {
    // Worked out anew on each update: over the interface or during a pause the pointer is visible
    // even where play wants it hidden.
    Screen::Get().SetCursorHidden(HiddenPointer::IsWanted() && !IsOverInterface && !TimeManager::Pause());
}

// Nothing updates the state after this, so a hidden pointer would stay hidden.
void CursorManager::OnDisabled() { Screen::Get().SetCursorHidden(false); }

void CursorManager::CheckHotspots() {
    for (const auto& [name, value] : reflection::EntriesOf(boost::describe::describe_enumerators<CURSORTYPE>())) {
        const auto type = static_cast<CURSORTYPE>(value);
        // Only kinds that have a picture need a hotspot, so the others raise no warning.
        const bool isUsed =
            _nonAnimatedCursors.contains(type) || _frameAnimatedCursors.contains(type) || _arrowCursors.contains(type);
        if (isUsed && !_cursorsHotspots.contains(type))
            Report::Warning(std::string("CursorManager: no hotspot found for ") + name + " cursor.");
    }
}

// What isn't listed is the system's arrow.
void CursorManager::SetOSCursor(CURSORTYPE cursorType, bool isInterface) {
    const std::string system = Ports::Get().device->System();
    const bool isWindows = system.starts_with("Windows");
    if (!isWindows && !system.starts_with("Mac")) return;
    const Picture &hand = isWindows ? _windowsHandCursor : _macosHandCursor,
                  &sizeAll = isWindows ? _windowsSizeAllCursor : _macosSizeAllCursor,
                  &up = isWindows ? _windowsUpCursor : _macosSizeAllCursor;
    const std::map<CURSORTYPE, Picture> cursors = {{CURSORTYPE::LOUPE, sizeAll}, {CURSORTYPE::GET, hand},
                                                   {CURSORTYPE::FINGER, hand},   {CURSORTYPE::QUESTION, sizeAll},
                                                   {CURSORTYPE::USE, hand},      {CURSORTYPE::DLG, sizeAll},
                                                   {CURSORTYPE::UP, up},         {CURSORTYPE::DOWN, sizeAll},
                                                   {CURSORTYPE::LEFT, sizeAll},  {CURSORTYPE::RIGHT, sizeAll}};
    const auto cursor = cursors.find(cursorType);
    // The interface gets its cursor in any case, the rest only while _doesCursorChange is set.
    // Otherwise a null picture is passed.
    const bool isShown = (isInterface || _doesCursorChange) && cursor != cursors.end();
    Screen::Get().SetCursor(isShown ? cursor->second : nullptr, {});
}

void CursorManager::SetDefaultCursor() {
    constexpr CURSORTYPE Type = CURSORTYPE::DEFAULT;
    // Has to come first: a routine still running would put its own picture back at its next step.
    _animation.Stop();
    if (Settings::Instance && !Settings::Instance->OtherSettingsCurrent()->CustomIcons)
        return Screen::Get().SetCursor(nullptr, {});
    const Vec2 hotspot = _cursorsHotspots[Type];
    if (_nonAnimatedCursors.contains(Type))
        Screen::Get().SetCursor(_nonAnimatedCursors[Type], hotspot);
    else if (_frameAnimatedCursors.contains(Type))
        _animation = StartRoutine(PlayFrames(_frameAnimatedCursors[Type], hotspot));
    else if (_arrowCursors.contains(Type))
        _animation = StartRoutine(Bob(_arrowCursors[Type], hotspot, false));
}

Routine CursorManager::PlayFrames(std::vector<Picture> frames, Vec2 hotspot) {
    // An empty list ends the loop before the remainder is taken, which would otherwise divide by
    // zero.
    for (std::size_t i = 0; !frames.empty(); i = (i + 1) % frames.size()) {
        Screen::Get().SetCursor(frames[i], hotspot);
        co_await RealSeconds(0.15f);
    }
}

// It goes ever faster one way, and comes back likewise.
Routine CursorManager::Bob(Picture arrow, Vec2 hotspot, bool isUpright) {
    Screen::Get().SetCursor(arrow, hotspot);
    for (int step = 0, direction = 1;;) {
        // The steps run 1, 2, 3, 4, 0, then -1, -2, -3, -4, 0, as the remainder keeps its sign in
        // C++. Added up, the hotspot moves by 1, 3, 6, 10, 10, then 9, 7, 4, 0, 0, so it is back
        // where it began after ten steps, about 0.7 seconds, and doesn't drift.
        step = (step + direction) % 5;
        if (step == 0) direction = -direction;
        (isUpright ? hotspot.y : hotspot.x) += static_cast<float>(step);
        Screen::Get().SetCursor(arrow, hotspot);
        co_await RealSeconds(0.07f);
    }
}

REGISTER_COMPONENT(CursorManager);
