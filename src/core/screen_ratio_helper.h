#pragma once

#include "engine/base/geometry.h"

// How a frame around the picture lies on a screen of another shape.
struct OuterImageSettings {
    Vec2 Offset;
    float PixelsPerUnitMultiplier = 100;
};

// Reckons what is left free of a screen around a picture of fixed proportions, and the resolution that fills the rest.
class ScreenRatioHelper {
public:
    struct Data {
        Box cameraRect;  // parts of the screen
        Vec2 newResolution;
        OuterImageSettings outerImageSettings;
    };
    static Data GetDataDependOnScreen(bool isWideScreen, Vec2 targetResolution);

    static Box GetCameraRectForWideScreen(Vec2 screen, float targetAspectRatio);
    static Box GetCameraRectForSquareScreen(Vec2 screen, float targetAspectRatio);
    static OuterImageSettings GetOuterImageSettings(const Box& cameraRect, Vec2 newResolution);
};
