#pragma once

#include "bonus_room/preview_controller.h"

// What is played from the bonus room.

// The bonus chapter, from where the player left it.
class BonusChapterPreviewController final : public PreViewController {
    BOOST_DESCRIBE_CLASS(BonusChapterPreviewController, (PreViewController), (), (), (_backgroundImage))

private:
    std::vector<Page> FindPages() const override;
    void Select(const Page& page) override;
    static void StartBonusGame();

    Asset<Sprite> _backgroundImage;  // none: that of its first place
};

// Places to go back to once their story is told, for what still lies about there.
class ExpeditionPreViewController final : public PreViewController {
    BOOST_DESCRIBE_CLASS(ExpeditionPreViewController, (PreViewController), (), (), ())

public:
    void Show() override { ComeOutOfTheDark(0); }
    void Hide() override { GoIntoTheDark(0); }

private:
    std::vector<Page> FindPages() const override;
    void Select(const Page& page) override;
};

// Mini-games or searches, whichever its ID says, as soon as they were won in the story.
class PuzzlesAndHOPsPreviewController final : public PreViewController {
    BOOST_DESCRIBE_CLASS(PuzzlesAndHOPsPreviewController, (PreViewController), (), (), (_bestTimeObject, _bestTimeText))

private:
    bool AreSearches() const { return ID() != BONUSROOMPREVIEWID::PUZZLES; }
    std::vector<Page> FindPages() const override;
    void OnPageShown(const Page& page) override;
    void Select(const Page& page) override;

    Ref<SceneObject> _bestTimeObject;
    Ref<Text> _bestTimeText;
};
