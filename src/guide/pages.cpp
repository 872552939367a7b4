#include "guide/pages.h"

#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "guide/big_image.h"

namespace StrategyGuide {

ImageController& PageImageContainer::CreateImage(const Asset<Sprite>& sprite, const Ref<BigImage>& zoomImage) {
    SceneObject& object = Instantiate(_imagePrefab->Object(), &Object());
    object.SetLocalPosition({});
    object.SetLocalAngle(0);
    ImageController& image = *object.Get<ImageController>();
    image.Init(sprite, zoomImage);
    _setImageControllers.emplace_back(image);
    return image;
}

REGISTER_COMPONENT(PageImageContainer);
REGISTER_COMPONENT(Page);
REGISTER_COMPONENT(Chapter);

}  // namespace StrategyGuide
