#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class SceneObject;

// What scenes may do with the interface's buttons.
class InterfaceButtonOptions final : public Component {
    BOOST_DESCRIBE_CLASS(InterfaceButtonOptions, (Component),
                         (SwitchInfoButton, SwitchMapButton, SwitchCameraButton, SwitchAlbumButton, SwitchCameraPanel,
                          GiveAchievement, Lens, Camera),
                         (), ())

public:
    static inline Event<SceneObject*> LensOpen, CameraOpen;  // it is found, there

    void SwitchInfoButton(bool state);
    void SwitchMapButton(bool state);
    void SwitchCameraButton(bool state);
    void SwitchAlbumButton(bool state);
    void SwitchCameraPanel(bool state);
    void GiveAchievement(int achievementIndex);
    void Lens(SceneObject* root) { LensOpen(root); }
    void Camera(SceneObject* root) { CameraOpen(root); }
};
