// A rectangle in one colour. With an alpha of 0 it is not seen, and still takes touches.
#pragma once

#include "platform/display/DisplayObject.hpp"

namespace platform {

class Quad : public DisplayObject {
public:
    Quad(double width, double height, Color color = WHITE) : mWidth(width), mHeight(height), mColor(color) {}

    Color GetColor() const { return mColor; }
    void SetColor(Color color) { Change(mColor, color); }

protected:
    Rectangle LocalBounds(const Transform& transform) const override {
        return transform.Apply(Rectangle{0, 0, mWidth, mHeight});
    }
    void Draw(Renderer& renderer, const Transform& toStage, double alpha) override {
        renderer.Draw({0, 0, mWidth, mHeight}, toStage, mColor, alpha);
    }

private:
    double mWidth;
    double mHeight;
    Color mColor;
};

}  // namespace platform
