#pragma once

#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

class Image;
class Text;

// Shows a picture as large as the screen allows. Until it is loaded the small one stands in.
class ShowLotPreviewWindow final : public Component {
    BOOST_DESCRIBE_CLASS(ShowLotPreviewWindow, (Component), (), (), (_imgPreivew, _txtHeader))

public:
    void Show(const Asset<Sprite>& card, const std::string& picture, const std::string& title);

private:
    Routine LoadLarge(std::string picture);

    Ref<Image> _imgPreivew;
    Ref<Text> _txtHeader;
    RoutineHandle _loading;
};
