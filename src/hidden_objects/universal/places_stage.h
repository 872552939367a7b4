#pragma once

#include "engine/base/list.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/framework/stage_panel.h"
#include "hidden_objects/universal/universal_ho_stage.h"

class Tintable;

// On which place each thing stands, -1 for none.
struct PlacesState : IHoStageState {
    List<int> ObjectsPositions;
};
BOOST_DESCRIBE_STRUCT(PlacesState, (), (ObjectsPositions))

// Things belong to places, the first to the first and so on. A text tells how many are right: <count2> of <count1>, so
// <count3> are still wrong.
class AUniversalHOPlacesStage : public AUniversalHOStage<PlacesState> {
public:
    enum class PanelMode { BigTextInPanel, BigTextInMiniPanel };
    BOOST_DESCRIBE_NESTED_ENUM(PanelMode, BigTextInPanel, BigTextInMiniPanel)

private:
    BOOST_DESCRIBE_CLASS(AUniversalHOPlacesStage, (AUniversalHOStage<PlacesState>), (), (),
                         (_panelMode, _miniPanelParameters, _lightAnimationTime))

public:
    float LightAnimationTime() const { return _lightAnimationTime; }

    void Close() override { _panel.Leave(); }
    bool IsWin() const override { return CountRight() == Count(); }
    int GetTotalValueForCounter() const override { return Count(); }
    int GetCurrentValueForCounter() const override { return CountRight(); }

protected:
    static constexpr int Nowhere = -1;

    virtual int CountPlaces() const = 0;
    virtual bool CanLieNowhere() const { return false; }
    template <class Things, class Places>
    void ForgetPairsWithGaps(Things& things, Places& places) const;
    void Mend(PlacesState& state, const PlacesState& fresh) const override;

    void ReportGap(int number) const;

    int Count() const { return static_cast<int>(_state.ObjectsPositions.size()); }
    int PlaceOf(int thing) const { return _state.ObjectsPositions[thing]; }
    bool IsRight(int thing) const { return PlaceOf(thing) == thing; }
    int CountRight() const;
    int ThingOn(int place) const;

    void OnCameRight() const;  // one of them

    void InitPanel();
    void PanelShow();
    void PanelUpdate();
    void CloseNote() const;  // before a hint

private:
    PanelMode _panelMode = PanelMode::BigTextInPanel;
    MiniTaskPanelSettings _miniPanelParameters;
    float _lightAnimationTime = 0.1f;

    StagePanel _panel;
};

template <class Things, class Places>
void AUniversalHOPlacesStage::ForgetPairsWithGaps(Things& things, Places& places) const {
    for (std::size_t i = things.size(); i-- > 0;) {
        const bool hasPlace = i < places.size();
        if (things[i] && hasPlace && places[i]) continue;
        ReportGap(static_cast<int>(i) + 1);
        if (things[i]) things[i]->SetEnabled(false);  // nobody can take it
        things.erase(things.begin() + i);
        if (hasPlace) places.erase(places.begin() + i);
    }
    std::erase(places, nullptr);
}

// A thing or a place. What lights up on it says whether both belong together.
class AUniversalHOPlacePart : public HOTarget {
    BOOST_DESCRIBE_CLASS(AUniversalHOPlacePart, (HOTarget), (), (), (_correctLights, _wrongLights))

public:
    using Lights = std::vector<Ref<Tintable>>;

    void ShowWhetherRight(bool isRight, float seconds = 0) const;
    void PutLightsOut(float seconds = 0) const;

protected:
    static void Fade(const Lights& lights, bool isVisible, float seconds);

private:
    Lights _correctLights, _wrongLights;
};
