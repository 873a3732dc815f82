#pragma once

#include <string>

#include "platform/Memo.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// The land plots of a year in five classes of tenure. A plot has one row. Of one that is partly ceded, each
/// ceded part has a row, and what they leave to the farm at any time has another.
class clsE50Grundstuecke : public FarmReader {
 public:
  explicit clsE50Grundstuecke(Farm farm = {});

  /// How many rows stand for land that is owned, leased, leased out and held in exchange.
  std::int32_t AnzahlGrundstueckeEigentum() const { return counts_[Owned]; }
  std::int32_t AnzahlGrundstueckePacht() const { return counts_[Leased]; }
  std::int32_t AnzahlGrundstueckeVerpachtet() const { return counts_[LeasedOut]; }
  std::int32_t AnzahlGrundstueckeAustausch() const { return counts_[Exchanged]; }

  /// Whether blank rows fill the page up to ten.
  void PaperVersion(bool onPaper) { onPaper_ = onPaper; }

  /// Adds the rows and counts of the year to those that are there. An error is trapped and ends them.
  void Berechnen();
  /// Computes, and hands out all rows.
  Recordset CloneRS();

 private:
  enum Tenure { Owned, Leased, LeasedOut, Exchanged, Tenures };
  struct TenureClass;

  static const TenureClass* classOf(const Recordset& plot, bool isRemainder);

  void addPlot(const Recordset& plot);
  void addCededPart(const Recordset& plot, const Recordset& cession);
  /// The whole plot when the remainder is missing.
  void addOwnPart(const Recordset& plot, const Value& remainder);

  void beginRow(const Recordset& plot);
  void classify(const TenureClass& tenureClass);
  void writeContract(const Recordset& contract, const char* partner);
  const std::string& text(const char* key);

  Recordset result_;
  std::int32_t counts_[Tenures] = {};
  bool onPaper_ = false;
  Memo<std::string, std::string> texts_;
};

}  // namespace vmreport
