#pragma once

#include "engine/base/list.h"
#include "hidden_objects/framework/hide_effects.h"
#include "hidden_objects/pages/ho_pages_base.h"

struct PageForCovers : HOPage {
    Ref<SceneObject> Button;  // the closed cover
    AdditionalHideEffectsList OpenEffects, CloseEffects;
};
BOOST_DESCRIBE_STRUCT(PageForCovers, (HOPage), (Button, OpenEffects, CloseEffects))

// Doors and lids, all shut at first. Only a few stay open; the next one shuts them all.
class HOPagesCovers final : public HOPagesBase {
    BOOST_DESCRIBE_CLASS(HOPagesCovers, (HOPagesBase), (OpenPage), (), (_maxOpenedPagesCount, _pages))

public:
    void OpenPage(int pageNumber);

    void UpdatePage(bool isWithAnimation) override;
    HintGroups GetHintPositionsForObjects(const SceneObjects& findObjects) override;
    bool IsAnyPageHasAnyOfObject(const SceneObjects& things) const override;
    bool IsCurrentPageHasAnyOfObject(const SceneObjects& things) const override;

protected:
    void Prepare() override;

private:
    bool IsOpen(int page) const;
    Routine Move();

    int _maxOpenedPagesCount = 2;
    List<PageForCovers> _pages;

    List<int> _open;
    List<bool> _isSeenOpen;
};
