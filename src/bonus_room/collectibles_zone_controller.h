#pragma once

#include "engine/animation/tween.h"
#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "engine/input/input_lock.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

class CanvasGroup;
class CollectiblesMechanicsBase;
class Image;
class Text;

// A find from near by. It fades in as the find on its shelf fades out.
class CollectiblesZoneController final : public Component {
    BOOST_DESCRIBE_CLASS(CollectiblesZoneController, (Component), (Close), (), (_nameText, _descriptionText, _image))

public:
    void Init();
    void Open(const std::string& name, const std::string& description, const Asset<Sprite>& picture,
              CollectiblesMechanicsBase& collectibleToHide);
    void OpenCustomPrefab(CollectiblesMechanicsBase& collectibleToHide);  // that shows what it was made to show
    void Close();

private:
    void ChangeZoneState(bool toOpen);
    void HasChanged(bool isOpen);

    Ref<Text> _nameText, _descriptionText;
    Ref<Image> _image;

    Ref<CanvasGroup> _canvasGroup;
    Ref<CollectiblesMechanicsBase> _collectibleInRoom;
    InputLock::Token _lock;  // while it comes or goes
};
