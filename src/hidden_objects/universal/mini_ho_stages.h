#pragma once

#include "hidden_objects/framework/words_stage.h"

enum class HOPANELTYPE { MINITASKPANEL = 1, MINIITEMPANEL = 3 };  // names or pictures
BOOST_DESCRIBE_ENUM(HOPANELTYPE, MINITASKPANEL, MINIITEMPANEL)

// The tasks are names or pictures in the small panel. A task's picture is a copy of the object called as the task and
// "ItemPanelObject".
class MiniHOStageWithTaskPanel final : public FindStage {
    BOOST_DESCRIBE_CLASS(MiniHOStageWithTaskPanel, (FindStage), (PanelType, MiniItemPanelCellsCount), (), ())

public:
    HOPANELTYPE PanelType = HOPANELTYPE::MINITASKPANEL;
    int MiniItemPanelCellsCount = 3;  // in view

    void Init(StagedHOController& controller) override;
    void LoadStage() override;
};

// The tasks are words of a text in the small panel.
class MiniHOStageHighlightedWords final : public WordsStage {
    BOOST_DESCRIBE_CLASS(MiniHOStageHighlightedWords, (WordsStage), (PanelType, MiniItemPanelCellsCount), (),
                         (_taskPanelSettings))

public:
    HOPANELTYPE PanelType = HOPANELTYPE::MINITASKPANEL;  // either shows the text
    int MiniItemPanelCellsCount = 3;

    void LoadStage() override;

protected:
    std::string Text() const override;

private:
    MiniTaskPanelSettings _taskPanelSettings;
};
