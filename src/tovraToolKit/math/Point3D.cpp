/*
 * Moves and turns a point in place: the turning methods overwrite the coordinates through Set,
 * while Norm, Dist and toString only read them. RotEx0 and RotQx0 work out sines and cosines and
 * leave the turning to RotmEx0 and RotmQx0.
 */
#include "tovraToolKit/math/Point3D.hpp"

#include <cmath>

#include "platform/base/Text.hpp"

namespace tovra {

const Point3D Point3D::ZERO;

double Point3D::Norm() const { return std::sqrt(_x * _x + _y * _y + _z * _z); }

double Point3D::Dist(const Point3D& other, bool squared) const {
    const double x = _x - other._x;
    const double y = _y - other._y;
    const double z = _z - other._z;
    const double square = x * x + y * y + z * z;  // this way, the result is exact for whole numbers
    return squared ? square : std::sqrt(square);
}

void Point3D::Add(const Point3D& other) {
    _x += other._x;
    _y += other._y;
    _z += other._z;
}

void Point3D::Substract(const Point3D& other) {
    _x -= other._x;
    _y -= other._y;
    _z -= other._z;
}

std::string Point3D::toString() const {
    using platform::NumberToText;
    return "x:" + NumberToText(_x) + " y:" + NumberToText(_y) + " z:" + NumberToText(_z);
}

void Point3D::RotEx0(double x, double y, double z) {
    RotmEx0(std::cos(x), std::sin(x), std::cos(y), std::sin(y), std::cos(z), std::sin(z));
}

void Point3D::RotmEx0(double cosX, double sinX, double cosY, double sinY, double cosZ, double sinZ) {
    // Three turns in a row, each from the coordinates that the one before left, so their order
    // matters. With a z angle of 90 degrees alone, (1, 0, 0) becomes (0, 1, 0).
    Set(_x * cosZ - _y * sinZ, _x * sinZ + _y * cosZ, _z);
    Set(_x * cosY - _z * sinY, _y, _x * sinY + _z * cosY);
    Set(_x, _y * cosX - _z * sinX, _y * sinX + _z * cosX);
}

void Point3D::RotQx0(double angle, const Point3D& axis) {
    // A quaternion holds half the angle: 90 degrees about (0, 0, 1) gives w = z = 0.707, and 2 * w
    // * z = 1 takes x wholly to y.
    const double sine = std::sin(angle / 2);
    RotmQx0(std::cos(angle / 2), sine * axis._x, sine * axis._y, sine * axis._z);
}

void Point3D::RotQxP(double angle, const Point3D& axis, const Point3D& pivot) {
    Substract(pivot);
    RotQx0(angle, axis);
    Add(pivot);
}

void Point3D::RotmQx0(double w, double x, double y, double z) {
    // All three sums are made before Set writes, so each reads the old coordinates.
    Set(_x * (1 - 2 * (y * y + z * z)) + _y * (2 * x * y - 2 * w * z) + _z * (2 * w * y + 2 * x * z),
        _x * (2 * x * y + 2 * w * z) + _y * (1 - 2 * (x * x + z * z)) + _z * (2 * y * z - 2 * w * x),
        _x * (2 * x * z - 2 * w * y) + _y * (2 * w * x + 2 * y * z) + _z * (1 - 2 * (x * x + y * y)));
}

}  // namespace tovra
