#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

class Button;
class Image;
class LineLayout;
struct AdData;

// What one picture of a row leads to, and how a press on it is reported.
struct CarouselCellData {
    CarouselCellData() = default;
    CarouselCellData(std::string url, const AdData& promo, std::string option);

    std::string URL, CrossPromoID, PlacementID, Option, AdsId;
};

class CarouselCellView final : public Component {
    BOOST_DESCRIBE_CLASS(CarouselCellView, (Component), (), (), (URLButton))

public:
    void Refresh(const CarouselCellData& data);
    Ref<Image> Picture() const;  // which the button shows

private:
    void OnClick();

    Ref<Button> URLButton;
    CarouselCellData _data;
};

// A row of pictures. Beside what it is leafed through with, it has one cell as a pattern for all.
class CarouselTemplateView final : public Component {
    BOOST_DESCRIBE_CLASS(CarouselTemplateView, (Component), (), (), (_cell))

public:
    CarouselCellView& Add(const CarouselCellData& data);

private:
    Ref<CarouselCellView> _cell;
};

// Moves the things of a row together or apart as the screen is wide.
class DynamicSpacing final : public Component {
    BOOST_DESCRIBE_CLASS(DynamicSpacing, (Component), (), (), (layoutGroup, minWidth, maxWidth, minSpacing, maxSpacing))

protected:
    void OnUpdate() override;

private:
    Ref<LineLayout> layoutGroup;
    float minWidth = 800, maxWidth = 1920;
    float minSpacing = 15, maxSpacing = -300;
};
