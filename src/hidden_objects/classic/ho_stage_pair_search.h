#pragma once

#include "hidden_objects/framework/pair_stage.h"

// Pairs all over the scene. The panel counts them, or names each.
class HOStagePairSearch : public PairStage {
public:
    enum class PanelMode { BIGTEXTCOUNTER = 1, TASKPANEL = 2 };
    BOOST_DESCRIBE_NESTED_ENUM(PanelMode, BIGTEXTCOUNTER, TASKPANEL)

private:
    BOOST_DESCRIBE_CLASS(HOStagePairSearch, (PairStage), (), (),
                         (_isInverseLight, _isNotChangeLightAfterSuccessFind, _panelMode))

public:
    void LoadStage() override;

protected:
    void ShowPanel();
    std::vector<std::string> AvailableTasks() const override;
    void SetTaskLocked(const std::string& taskName, TaskLock lock) override;
    void ShowInPanel(const HOPairTask& completed, bool isWithAnimation) override;
    float LightWhen(bool isPicked) const override { return isPicked == _isInverseLight ? 0.0f : 1.0f; }
    bool IsLitWhenFound() const override { return _isNotChangeLightAfterSuccessFind; }

private:
    bool _isInverseLight = false;
    bool _isNotChangeLightAfterSuccessFind = false;
    PanelMode _panelMode = PanelMode::BIGTEXTCOUNTER;
};
