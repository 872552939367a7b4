#include "core/saving/saver_adapter.h"
#include "core/time_manager.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "interactives/camera_interactive.h"
#include "kits/pictures.h"

namespace {

struct ObelPhotoInfo {
    Asset<Sprite> image;
    std::string room;  // where it was taken
    LocalizedString localizationId;
    bool isEnable = false;  // it is there from the start
};
BOOST_DESCRIBE_STRUCT(ObelPhotoInfo, (), (image, room, localizationId, isEnable))

// A book of two photographs a page. Those that are still to be taken leave their corners empty.
class ObelAlbumController final : public Component {
    BOOST_DESCRIBE_CLASS(ObelAlbumController, (Component), (OnArrowButtonClick, OnBackButtonClick), (),
                         (_photos, _leftImage, _rightImage, _leftText, _rightText, _pageCounter, _pageEnumerators,
                          _leftButton, _rightButton))

public:
    void OnArrowButtonClick(int direction) {
        _curPage += direction;
        Show(2 * _curPage, *_leftImage, *_leftText);
        Show(2 * _curPage + 1, *_rightImage, *_rightText);
        if (_curPage < std::ssize(_pageEnumerators)) {
            ObjectWith(*_pageCounter).SetActive(true);
            _pageCounter->SetSprite(_pageEnumerators[_curPage]);
        }
        _leftButton->SetActive(_curPage > 0);
        _rightButton->SetActive(_curPage + 1 < std::ssize(_pageEnumerators));
    }
    void OnBackButtonClick() { Object().SetActive(false); }

protected:
    void OnEnabled() override {
        TimeManager::SetPause(true);
        OnArrowButtonClick(0);
    }
    void OnDisabled() override { TimeManager::SetPause(false); }

private:
    void Show(int number, Pictured& image, Text& text) const {
        const ObelPhotoInfo* photo = number < std::ssize(_photos) ? &_photos[number] : nullptr;
        const bool isThere = photo && SaverAdapter::GetBool(CameraObelInteractive::KeyOf(photo->room), photo->isEnable);
        ObjectWith(image).SetActive(isThere);
        text.Object().SetActive(isThere);
        if (!isThere) return;
        image.SetSprite(photo->image);
        text.SetLocalizedText(photo->localizationId);
    }

    List<ObelPhotoInfo> _photos;
    Ref<Pictured> _leftImage, _rightImage;
    Ref<Text> _leftText, _rightText;
    Ref<Pictured> _pageCounter;
    List<Asset<Sprite>> _pageEnumerators;  // one for each page
    Ref<SceneObject> _leftButton, _rightButton;

    int _curPage = 0;
};

REGISTER_COMPONENT(ObelAlbumController);

}  // namespace
