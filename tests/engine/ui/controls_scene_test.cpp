#include "engine/drawing/renderer.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/carousel.h"
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "engine/ui/text_field.h"
#include "engine/ui/toggle.h"
#include "engine/ui/ui_rect.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

TEST(ControlsScene, AnswersToThePlayer) {
    Play game("controls");
    game.Frames(2);

    EXPECT_FALSE(game.Get<Button>("sleeping").IsInteractable());
    game.Press("press");
    EXPECT_TRUE(game.Get<Button>("sleeping").IsInteractable());

    game.Press("night");
    EXPECT_TRUE(game.Get<Toggle>("night").IsOn());
    EXPECT_FALSE(game.Get<Toggle>("day").IsOn());

    game.Drag("volume/way/handle", "volume/track");
    EXPECT_NEAR(game.Get<Slider>("volume").Value(), 0.5f, 0.01f);
    EXPECT_NEAR(game.Get<Image>("meter").FillAmount(), 0.5f, 0.01f);

    game.Press("window/left/name");
    game.Type("Ines");
    EXPECT_EQ(game.Get<Text>("name/label").GetText(), "Ines");
    game.Screenshot("controls");

    const float former = game.Find("line_1").Position().y;
    game.Drag("line_3", "line_1").Wait(2);
    EXPECT_GT(game.Find("line_1").Position().y, former + 100);
    EXPECT_FALSE(game.PlaceToPress(game.Find("line_1")));

    game.Press("close");
    EXPECT_FALSE(game.IsShown("window"));
    game.Press("corner");
    EXPECT_TRUE(game.IsShown("window"));
}
