/*
 * Works out where a picture of fixed proportions lies in the middle of the screen, as parts from 0
 * to 1, and from that the resolution and the frame's settings. A wide screen has its free strips
 * left and right, another one above and below.
 */
#include "core/screen_ratio_helper.h"

#include "engine/drawing/screen.h"

#include <algorithm>
#include <cmath>

ScreenRatioHelper::Data ScreenRatioHelper::GetDataDependOnScreen(bool isWideScreen, Vec2 target) {
    const Vec2 screen = Screen::Get().Size();
    const float aspect = screen.x / screen.y, targetAspect = target.x / target.y;
    Data data;
    if (isWideScreen) {
        // For a target of 1024x768 on 1920x1080, a quarter of the width is free: the picture goes
        // from 0.125 to 0.875, and the resolution is 1365x768.
        data.cameraRect = GetCameraRectForWideScreen(screen, targetAspect);
        data.newResolution = {std::trunc(aspect * target.y), target.y};
    } else {
        data.cameraRect = GetCameraRectForSquareScreen(screen, targetAspect);
        data.newResolution = {target.x, std::trunc(target.x / aspect)};
    }
    data.outerImageSettings = GetOuterImageSettings(data.cameraRect, data.newResolution);
    return data;
}

Box ScreenRatioHelper::GetCameraRectForWideScreen(Vec2 screen, float targetAspectRatio) {
    const float free = (screen.x - targetAspectRatio * screen.y) / screen.x;
    return {{free / 2, 0}, {1 - free / 2, 1}};
}

Box ScreenRatioHelper::GetCameraRectForSquareScreen(Vec2 screen, float targetAspectRatio) {
    const float free = (screen.y - screen.x / targetAspectRatio) / screen.y;
    return {{0, free / 2}, {1, 1 - free / 2}};
}

OuterImageSettings ScreenRatioHelper::GetOuterImageSettings(const Box& cameraRect, Vec2 newResolution) {
    // The margin on one side, doubled, gives both strips: 2 * 0.125 * 1365 = 341.25 wide, so the
    // multiplier is about 82.9.
    const float high = 2 * cameraRect.min.y * newResolution.y, wide = 2 * cameraRect.min.x * newResolution.x;
    return {{2 * high, 2 * wide}, 100 - std::max(high, wide) / 20};
}
