#pragma once

#include <functional>
#include <optional>
#include <string>

#include "frame/Farm.h"

namespace vmreport {

inline const std::string lineBreak = "\r\n";
inline const std::string paragraph = "\r\n\r\n";

/// How an export tells the user of an error. Each trap runs a body, turns its error into one form of message
/// and answers whether the body reached its end. The first error is kept, so that an incomplete run can't
/// pass for a whole one.
class ExportTraps {
 public:
  using Body = std::function<void()>;

  /// Messages come in the language that the farm has at their time.
  explicit ExportTraps(const Farm& farm) : farm_(farm) {}

  std::string translated(const std::string& german, const std::string& french) const;
  /// The heading of an error message, and the advice that ends it.
  std::string GetFehlertext() const;
  std::string GetHinweistext() const;
  /// A critical message below the heading.
  void complain(const std::string& text) const;

  /// Heading, description and advice.
  bool step(const Body&, const std::string& prefix = {});
  /// The same with the statement that the body asked last.
  bool query(const Body&, const std::string& statement);
  /// Heading and description.
  bool critical(const Body&);
  /// The procedure's name, description and number.
  bool named(const std::string& procedure, const Body&);
  /// Whatever `tell` makes of the error.
  bool run(const Body&, const std::function<void(const Error&)>& tell);

  const std::optional<std::string>& firstError() const { return firstError_; }
  void forget() { firstError_.reset(); }

 private:
  const Farm& farm_;
  std::optional<std::string> firstError_;
};

}  // namespace vmreport
