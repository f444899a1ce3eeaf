// A point, size or offset in space.
#pragma once

#include <string>

namespace tovra {

class Point3D {
public:
    double _x = 0;
    double _y = 0;
    double _z = 0;

    static const Point3D ZERO;

    Point3D(double x = 0, double y = 0, double z = 0) : _x(x), _y(y), _z(z) {}

    void Set(double x, double y, double z) { *this = Point3D(x, y, z); }
    double Norm() const;
    double Dist(const Point3D& other, bool squared = false) const;
    void Add(const Point3D& other);
    void Substract(const Point3D& other);
    bool Equals(const Point3D& other) const { return *this == other; }
    bool operator==(const Point3D&) const = default;

    // Replaces each coordinate by what the function makes of it.
    template <class Function>
    void ForEach(Function function) {
        for (double* coordinate : {&_x, &_y, &_z}) *coordinate = function(*coordinate);
    }

    std::string toString() const;

    // Angles are in radians. Turns about the z axis, then y, then x.
    void RotEx0(double x, double y, double z);
    void RotmEx0(double cosX, double sinX, double cosY, double sinY, double cosZ, double sinZ);
    // Turns about an axis of length 1 through the origin, or through a pivot.
    void RotQx0(double angle, const Point3D& axis);
    void RotQxP(double angle, const Point3D& axis, const Point3D& pivot);
    // Turns about the origin by a quaternion of length 1.
    void RotmQx0(double w, double x, double y, double z);
};

}  // namespace tovra
