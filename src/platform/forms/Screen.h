#pragma once

namespace vmreport {

/// The shape of the mouse pointer.
struct Screen {
  enum Pointer { Default = 0, Busy = 11 };
  inline static int MousePointer = Default;
};

/// The busy pointer until the end of the block, whatever ends it; then the former one.
class BusyPointer {
 public:
  BusyPointer() { Screen::MousePointer = Screen::Busy; }
  ~BusyPointer() { Screen::MousePointer = former_; }
  BusyPointer(const BusyPointer&) = delete;
  BusyPointer& operator=(const BusyPointer&) = delete;

 private:
  int former_ = Screen::MousePointer;
};

}  // namespace vmreport
