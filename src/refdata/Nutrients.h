#pragma once

#include <array>

namespace vmreport {

/// Nitrogen, phosphate, potash and magnesium: a content, a norm or an amount. They travel together, so that a
/// rule is written once:  const Nutrients need = norm * yield;
struct Nutrients {
  double N = 0, P2O5 = 0, K2O = 0, Mg = 0;

  /// One of the four, for what is done to each in turn:  for (auto nutrient : Nutrients::all) sum.*nutrient
  using Member = double Nutrients::*;
  static constexpr std::array<Member, 4> all = {&Nutrients::N, &Nutrients::P2O5, &Nutrients::K2O,
                                                &Nutrients::Mg};

  /// What the function makes of each of the four, together with the same nutrient of the others.
  template <class Function, class... Others>
  Nutrients map(Function function, const Others&... others) const {
    Nutrients result;
    for (const Member nutrient : all) result.*nutrient = function(this->*nutrient, others.*nutrient...);
    return result;
  }

  /// As a figure that is held in single precision.
  Nutrients single() const {
    return map([](double value) { return static_cast<float>(value); });
  }

  Nutrients operator+(const Nutrients& other) const {
    return {N + other.N, P2O5 + other.P2O5, K2O + other.K2O, Mg + other.Mg};
  }
  Nutrients operator-(const Nutrients& other) const {
    return {N - other.N, P2O5 - other.P2O5, K2O - other.K2O, Mg - other.Mg};
  }
  Nutrients operator*(double factor) const { return {N * factor, P2O5 * factor, K2O * factor, Mg * factor}; }
  /// Per hectare, per animal: of nothing it is 0.
  Nutrients per(double divisor) const {
    return divisor == 0 ? Nutrients() : map([&](double value) { return value / divisor; });
  }
  Nutrients& operator+=(const Nutrients& other) { return *this = *this + other; }
  Nutrients& operator-=(const Nutrients& other) { return *this = *this - other; }
  bool operator==(const Nutrients&) const = default;
};

}  // namespace vmreport
