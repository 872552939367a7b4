#pragma once

#include "engine/base/list.h"
#include "hidden_objects/pages/ho_pages_base.h"

enum class ButtonsModeEnum { Single, SwapWhenSelected };  // the chosen tab has a look of its own
BOOST_DESCRIBE_ENUM(ButtonsModeEnum, Single, SwapWhenSelected)

struct PageForTabs : HOPage {
    ButtonsModeEnum ButtonsMode = ButtonsModeEnum::Single;
    Ref<SceneObject> Button, SelectedButton;
    Ref<HOPagesBase> ChildHOPage;  // pages within this page
};
BOOST_DESCRIBE_STRUCT(PageForTabs, (HOPage), (ButtonsMode, Button, SelectedButton, ChildHOPage))

// Each page has a button of its own: tabs, drawers.
class HOPagesTabs final : public HOPagesBase {
    BOOST_DESCRIBE_CLASS(HOPagesTabs, (HOPagesBase), (Pages, SwitchPage), (), (_buttonSounds))

public:
    List<PageForTabs> Pages;
    void SwitchPage(int pageNumber);

    void UpdatePage(bool isWithAnimation) override;
    HintGroups GetHintPositionsForObjects(const SceneObjects& findObjects) override;
    bool IsAnyPageHasAnyOfObject(const SceneObjects& things) const override;
    bool IsCurrentPageHasAnyOfObject(const SceneObjects& things) const override;

protected:
    void Prepare() override;

private:
    int Count() const { return static_cast<int>(Pages.size()); }
    List<Asset<AudioClip>> _buttonSounds;
    int _current = 0;
};
