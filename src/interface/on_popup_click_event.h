#pragma once

#include "engine/assets/assets.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

class AudioClip;

// A press on its object lets a cloud with a few words rise from it.
class OnPopUpClickEvent final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(OnPopUpClickEvent, (Component), (), (),
                         (PopUpName, PopUpOffsetPosition, PopUpCloudPrefab, PopUpTime, Sound))

public:
    void OnPointerDown(const PointerEvent&) override;
    void ShowPopUp(const std::string& popUpName, const Vec3& objectPosition, Vec2 popUpOffsetPosition);

private:
    std::string PopUpName;  // the words are "str_popup_" and this
    Vec2 PopUpOffsetPosition;
    Ref<SceneObject> PopUpCloudPrefab;
    float PopUpTime = 5;
    Asset<AudioClip> Sound;
};
