#pragma once

#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "interface/fading_window.h"

#include <boost/describe/class.hpp>

#include <string>

class Button;
class Image;
class Text;

// Shows a picture as large as the screen allows. Until it is loaded the small one stands in.
class ShowLotPreviewWindow final : public FadingWindow {
    BOOST_DESCRIBE_CLASS(ShowLotPreviewWindow, (FadingWindow), (Hide), (), (_imgPreivew, _txtHeader, _btnClose))

public:
    void Show(const Asset<Sprite>& card, const std::string& picture, const std::string& title);
    void Hide();

protected:
    void OnCreated() override;

private:
    Routine LoadLarge(std::string picture);

    Ref<Image> _imgPreivew;
    Ref<Text> _txtHeader;
    Ref<Button> _btnClose;  // may also be bound in the scene
    RoutineHandle _loading;
};
